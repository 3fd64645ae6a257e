namespace Client.Tests;

/// <summary>Home is where every way begins and ends: nothing on it may leave the player in front of a locked screen.</summary>
public sealed class HomeTests
{
    static readonly string[] Ways =
    [
        "Touch", "Voice", "Costume", "BuyMedals", "News", "Mission", "Present", "PassChat", "Card", "Shop",
        "Match", "Practice", "Story", "CharacterTop", "Scout", "Option",
    ];

    [Fact]
    public void Every_button_of_home_and_menu_leads_on_and_back()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Frames(2);
        while (journey.Has("閉じる"))
        {
            journey.Shoot("greeting");
            journey.Tap("閉じる");
            journey.Frames(1);
        }
        journey.Shoot("home");
        foreach (string way in Ways)
        {
            if (!journey.Has(way))
                journey.Tap("Head");
            journey.Tap(way);
            journey.Frames(1.5);
            journey.Shoot(way);
            while (journey.Has("閉じる"))
            {
                journey.Tap("閉じる");
                journey.Frames(1);
            }
        }
    }
}
