namespace Client.Tests;

public sealed class FirstRoadTests
{
    [Fact]
    public void A_new_player_comes_from_the_first_picture_to_the_home_screen()
    {
        using var journey = new Journey("Splash");
        journey.See("Title");
        journey.Frames(3);
        journey.Shoot("title");
        journey.Tap("TouchPlane");
        journey.Frames(3);
        journey.Shoot("terms");
        journey.Tap("同意する");
        journey.Frames(2);
        journey.Shoot("start");
        journey.Tap("はじめから");
        journey.See("SchoolSelect");
        journey.Frames(2);
        journey.Shoot("registered");
    }

    [Fact]
    public void Schools()
    {
        using var journey = new Journey("SchoolSelect");
        journey.See("SchoolSelect");
        journey.Write("Name", "はまかぜ");
        journey.Frames(0.5);
        journey.Shoot("name");
        journey.Tap("Ok");
        journey.Frames(1.5);
        for (int i = 0; i < 5; i++)
        {
            journey.Shoot("school");
            journey.Tap("Next");
            journey.Frames(0.8);
        }
    }
}
