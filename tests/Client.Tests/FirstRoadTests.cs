using System.Diagnostics;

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
        journey.Frames(1);
        journey.Shoot("terms");
        journey.Tap("同意する");
        journey.Frames(1);
        journey.Shoot("start");
        journey.Tap("はじめから");
        journey.See("SchoolSelect");
        journey.Frames(1);
        journey.Write("Name", "はまかぜ");
        journey.Frames(0.5);
        journey.Shoot("name");
        journey.Tap("これでOK");
        journey.Frames(1);
        journey.Tap("Next");
        journey.Frames(1);
        journey.Shoot("school");
        journey.Tap("ここに決める！");
        journey.Frames(1);
        journey.Shoot("sure");
        journey.Tap("決定");
        journey.Tap("はい");
        journey.Frames(1.5);
        journey.Shoot("loading");
        journey.Until("the movie", () => journey.Has("MovieButton"));
        journey.Shoot("movie");
        journey.Until("home", () => journey.App.Scenes.Find("Home") is { IsLoaded: true });
        // The guide shows the screen.
        for (int i = 0; i < 7; i++)
        {
            journey.Until("the lesson", () => journey.Has("TapPlane"));
            journey.Frames(0.6);
            journey.Shoot("help");
            journey.Tap("TapPlane");
        }
        journey.See("Home");
        journey.Frames(2);
        journey.Shoot("home");
    }

    /// <summary>What a patient player taps, the most urgent first.</summary>
    internal static readonly string[] Ways =
    [
        "OK",
        "はい",
        "もう一度",
        "閉じる",
        "タイトルへ戻る",
        "同意する",
        "はじめから",
        "これでOK",
        "決定",
        "ここに決める！",
        "TouchPlane",
    ];

    [Fact]
    public void A_new_player_arrives_though_every_request_fails_once()
    {
        string[] calls =
        [
            "maintenance",
            "user/nonce",
            "user/register",
            "user/auth",
            "user/get",
            "plumery/check",
            "user/update",
            "profile/edit",
            "tutorial/step",
            "tutorial/skip",
            "home/top",
            "news/list",
        ];
        using var journey = new Journey("Splash", calls.Select(static call => $"{call}=dropped*1"));
        Travel(journey, "Home");
    }

    [Fact]
    public void A_game_that_was_closed_on_the_way_goes_on_when_it_is_opened_again()
    {
        using var journey = new Journey("Splash");
        foreach (var station in (string[])["SchoolSelect", "OpeningMovie"])
        {
            Travel(journey, station);
            journey.Restart();
        }
        Travel(journey, "Home");
    }

    [Theory]
    [InlineData("Splash", "maintenance=9007*1", "Maintenance", "同意する")]
    [InlineData("Home", "home/top=9008*1", "TemporaryMaintenance", "News")]
    public void Who_meets_a_closed_server_reads_why_and_comes_back_when_it_opens(string scene, string fault, string notice, string way)
    {
        using var journey = new Journey(scene, fault);
        Travel(journey, notice);
        journey.Frames(1);
        journey.Shoot("closed");
        journey.Tap("タイトルへ戻る");
        // A player who is past the tutorial is shown the important news first.
        if (scene == "Home")
            journey.Do("wait NotToday; tap 閉じる");
        journey.Tap("TouchPlane");
        journey.Until("the way on", () => journey.Has(way) || journey.Has("TapPlane"));
    }

    static void Travel(Journey journey, string scene)
    {
        bool IsThere() => journey.App.Scenes.Find(scene) is { IsLoaded: true };
        InputField? Unwritten() =>
            journey.App.Scenes.FindAll<InputField>().FirstOrDefault(static field => field is { Text: "", Object.IsActiveInTree: true });
        var watch = Stopwatch.StartNew();
        while (!IsThere())
        {
            if (Unwritten() is { } field)
                journey.Write(field.Object.Name, "はまかぜ");
            if (Ways.Any(journey.TryTap))
                journey.Shoot("patience");
            journey.Until("something to do", () => Ways.Any(journey.Has) || Unwritten() != null || IsThere());
            Assert.True(watch.Elapsed < TimeSpan.FromMinutes(10), "The road goes round in circles");
        }
    }
}
