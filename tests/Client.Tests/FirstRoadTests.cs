/*
 * Follows a new player from the first picture through the prologue and the schools to home, also
 * with failing requests, restarts and a closed server. Travel does most of the way: it writes the
 * name where one is asked for and taps the first button of Ways within reach until a condition
 * holds. The tests use it to reach a point, disturb something there, and travel on. Progress lives
 * in the user on the server, in LocalPrefs and in StoryDataController, so faults and settings have
 * to be in place before the step that meets them.
 */
using System.Diagnostics;
using QV;
using QV.ADV;
using QV.AssetBundle;
using QV.Proxy;
using QV.Story;
using QV.Utility;

namespace Client.Tests;

public sealed class FirstRoadTests
{
    [Fact]
    public void A_new_player_comes_from_the_first_picture_to_the_home_screen()
    {
        using var journey = new Journey("Splash");
        journey.Do("wait Title; wait TouchPlane");
        journey.Frames(3);
        journey.Shoot("title");
        journey.Tap("TouchPlane");
        journey.Frames(1);
        journey.Shoot("terms");
        journey.Tap("同意する");
        journey.Frames(1);
        journey.Shoot("start");
        journey.Tap("はじめから");
        journey.See("ADVScene");
        // The first story must play from the shipped assets, before anything has been downloaded.
        Assert.Equal(AssetHooks.Instance.ShippedStore, StoreInUse(journey));
        // The menu stays away until the name is given, so later tests can take its appearance as a
        // sign that the name was accepted.
        Assert.False(journey.Has("OpenMenu"));
        ReadToName(journey);
        journey.Write("Name", "はまかぜ");
        journey.Frames(0.5);
        journey.Shoot("name");
        journey.Tap("これでOK");
        journey.Until("the name in the story", () => journey.Shows("はまかぜさん"));
        journey.Frames(2);
        journey.Shoot("named");
        new StoryReader(journey).ReadToEnd();
        journey.See("SchoolSelect");
        Assert.Equal(AssetHooks.Instance.ShippedStore, StoreInUse(journey));
        // The school follows at once: what it needs comes from this machine.
        journey.Do("wait 1; tap Next; wait 1; shot school; tap 会いにいく！; wait 1; shot sure; tap 決定; wait ADVScene");
        TravelToStory(journey, 1000003);
        journey.Frames(6);
        journey.Shoot("introduction");
        Travel(journey, "SchoolSelect");
        journey.Do("wait SchoolSelect; wait 1; shot visited");
        // A school whose introduction has been read cannot be chosen again while it stands in the
        // middle.
        Assert.False(journey.Has("会いにいく！"));
        // A neighbour comes to the middle when it is tapped.
        journey.Do("tap 1240,360; wait 1");
        Assert.True(journey.Has("会いにいく！"));
        journey.Do("tap 40,360; wait 1");
        // Enter alone leads on to the next school.
        journey.Do("key Enter; wait 1; key Enter; wait 1.5; key Enter; wait 決定; wait 1; key Escape; wait 1");
        // Travel visits the remaining schools by itself; the last episode follows when all
        // introductions are done.
        TravelToStory(journey, 1000007);
        journey.Frames(7);
        journey.Do(
            "shot last; tap OpenMenu; tap Skip; wait 1; shot skip; tap Button0; wait ゲームに必要なデータ; wait 1; shot size; tap はい"
        );
        journey.Frames(1.5);
        journey.Shoot("loading");
        journey.Until("the movie", () => journey.Has("MovieButton"));
        journey.Shoot("movie");
        var movie = journey.App.Scenes.Find<QV.UI.MoviePlayer>()!;
        journey.Until("the movie's end", () => movie.State == QV.UI.MovieState.Ended);
        // The movie covers the download, so nothing may be left to load when it ends.
        Assert.Equal(0, QV.Loading.LongLoading.GetDownloadSize());
        journey.Until("home", () => journey.App.Scenes.Find("Home") is { IsLoaded: true });
        journey.Until("the guide", () => journey.Shows("ここがホームです"));
    }

    /// <summary>The buttons of a player who reads everything, the most urgent first.</summary>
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
        "Button0",
        "TouchPlane",
        // Stories are skipped; only the first is read, until it has asked for the name and shows its menu.
        "StorySkip",
        "Skip",
        "OpenMenu",
        "Screen",
    ];

    [Fact]
    public void A_new_player_arrives_though_every_request_fails_once()
    {
        // Each request is dropped the first time, so the road is only passable if every such
        // failure offers a way to repeat it. Travel takes that way through the buttons in Ways.
        using var journey = new Journey("Splash", "each=dropped*1");
        Travel(journey, "Home");
    }

    [Fact]
    public void A_game_that_was_closed_on_the_way_goes_on_when_it_is_opened_again()
    {
        using var journey = new Journey("Splash");
        TravelToStory(journey, 1000001);
        ReadToName(journey);
        // Closed while the name is being asked, so the question has to come again; Travel then
        // answers it and goes on until the menu shows.
        journey.Restart();
        Travel(journey, () => journey.Has("OpenMenu"));
        journey.Restart();

        // The first episode begins again, but the name is not asked twice.
        TravelToStory(journey, 1000001);
        new StoryReader(journey).ReadToEnd();
        journey.See("SchoolSelect");
        journey.Restart();
        BackAtSchools();
        journey.Do("tap 会いにいく！; tap 決定");
        TravelToStory(journey, 1000002);
        journey.Restart();
        BackAtSchools();
        // The introduction was cut off by the restart, so the school does not count as visited and
        // can still be chosen.
        Assert.True(journey.Has("会いにいく！"));
        TravelToStory(journey, 1000007);
        journey.Restart();
        BackAtSchools();
        // Stops at the movie to restart once more; from there the way must lead home and not back
        // to the schools.
        Travel(journey, "OpeningMovie");
        journey.Restart();
        Travel(journey, "Home");
        Assert.Equal("はまかぜ", ProxyBase.User!.Name);

        // Allows only the title between a restart and the schools. If the terms or the name were
        // asked again, the wait would fail.
        void BackAtSchools() => journey.Do("tap TouchPlane; wait SchoolSelect; wait 1");
    }

    [Fact]
    public void The_name_is_asked_until_the_server_takes_it()
    {
        using var journey = new Journey("Splash");
        TravelToStory(journey, 1000001);
        journey.Break("user/get=dropped*1");
        // Refuses the first name that is sent; the other fault drops one request for the user on
        // the same way.
        journey.Break("profile/edit=9011*1");
        ReadToName(journey);
        // Escape must not close the question, as the name is written right after it. The refusal
        // is read and closed, and then the question has to stand there again.
        journey.Do("key Escape; write Name はまかぜ; tap これでOK; wait 名前を変更できません; wait 1; shot refused; tap 閉じる");
        journey.Do("wait 名前を入力してください");

        // A server that closes meanwhile leads from the shipped assets to its notice, and then through the title.
        journey.Break("profile/edit=9007*1");
        Travel(journey, "Maintenance");
        journey.Do("wait Maintenance; wait 1; shot closed");
        // The closed server never took the name, so this machine must not remember it as given.
        Assert.False(LocalPrefs.Instance.IsExist("FIRST_NAME_EDIT"));
        TravelToStory(journey, 1000001);
        journey.Break("user/auth=dropped*1");
        Travel(journey, "SchoolSelect");
        Assert.Equal("はまかぜ", ProxyBase.User!.Name);
    }

    [Fact]
    public void Without_shipped_assets_the_prologue_is_downloaded_and_the_last_school_leads_to_its_end()
    {
        using var journey = new Journey("Splash");
        // Points to a folder that does not exist, so the prologue has to be downloaded. It must be
        // set before the title leads on to the story.
        AssetHooks.Instance.ShippedStore = Path.Combine(AssetHooks.Instance.ShippedStore, "missing");
        journey.See("Title");
        // Marks four introductions as played, 1000003 to 1000006. Only 1000002 is left, so
        // finishing it must lead straight to the last episode, 1000007.
        for (int story = 1000003; story <= 1000006; story++)
            LocalPrefs.Instance.Set($"SCHOOL_INTRODUCTION_PLAYED_{story}", true);
        Travel(journey, "SchoolSelect");
        journey.Do("tap 会いにいく！; tap 決定");
        TravelToStory(journey, 1000002);
        new StoryReader(journey).ReadToEnd();
        journey.Until("the last episode", static () => StoryDataController.Instance.EpisodeID == 1000007);
        Travel(journey, "Home");
    }

    [Fact]
    public void Who_skips_the_tutorial_at_the_schools_comes_home_through_the_title()
    {
        using var journey = new Journey("Splash");
        Travel(journey, "SchoolSelect");
        journey.Break("tutorial/skip=9001*1");
        // The first attempt meets the fault and the second goes through. Travel runs before each,
        // because the error may have led away from the button.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            Travel(journey, () => journey.Has("TutorialSkip"));
            journey.Do("tap TutorialSkip; tap Button0; wait 2");
        }
        journey.See("Title");
        Assert.False(UserProxy.IsTutorial);
        Travel(journey, "Home");
    }

    [Fact]
    public void An_episode_that_cannot_be_played_is_passed_over()
    {
        using var journey = new Journey("Splash");
        Travel(journey, () => journey.Has("TutorialSkip"));
        journey.Expect("missing");
        // The order matters: the prologue is selected first, and then its episode is replaced by a
        // script that does not exist.
        StoryDataController.Instance.SelectPrologue(1000007);
        StoryDataController.Instance.SetEpisode(1000007, "missing");
        QV.UI.Navigation.Go("ADVScene").Forget();
        journey.Do("wait ADVScene; tap Button0; tap はい");
        // Waits only until the scene is there, not until it is loaded, since being passed on is
        // all that counts.
        journey.Until("the opening", () => journey.App.Scenes.Find("OpeningMovie") != null);
    }

    [Fact]
    public void The_prologue_can_be_read_above_its_loading_scene()
    {
        using var journey = new Journey("PrologueLoading");
        TravelToStory(journey, 1000001);
        Travel(journey, "SchoolSelect");
    }

    [Theory]
    [InlineData("ADVScene")]
    [InlineData("StoryTutorialSceneStep")]
    public void A_script_or_the_step_scene_can_end_the_prologue_early(string scene)
    {
        using var journey = new Journey("Splash");
        Travel(journey, "SchoolSelect");
        journey.See("SchoolSelect");
        // Hands over a script of a single command that sets the end of the tutorial, so either
        // scene has to act on it without the rest of the prologue.
        QV.UI.Navigation.Go(scene, new AdvArgs(new Tarnwick.TextAsset("finish", "[tutorialSetFinish value=1]"u8.ToArray()))).Forget();
        journey.Until("the step", static () => ProxyBase.User!.TutorialStep == 1000);
        Travel(journey, "OpeningMovie");
    }

    [Fact]
    public void The_shipped_episode_can_end_the_prologue_and_the_size_of_the_download_is_still_known()
    {
        using var journey = new Journey("Splash");
        TravelToStory(journey, 1000001);
        // Sets the flag while the first episode is open, as a script would. The report of the step
        // is then dropped once, and Travel has to repeat it.
        StoryDataController.Instance.IsTutorialFinishSkip = true;
        journey.Break("tutorial/step=dropped*1");
        Travel(journey, "StoryTutorialSceneStep");
        // The question about the download must still appear, although the schools were left out.
        Travel(journey, () => journey.Shows("ゲームに必要なデータ"));
        Assert.Equal(1000, ProxyBase.User!.TutorialStep);
        Travel(journey, "OpeningMovie");
        Travel(journey, "Home");
    }

    [Theory]
    [InlineData("Splash", "maintenance=9007*1", "Maintenance", "同意する")]
    [InlineData("Home", "home/top=9008*1", "TemporaryMaintenance", "News")]
    public void Who_meets_a_closed_server_reads_why_and_comes_back_when_it_opens(string scene, string fault, string notice, string way)
    {
        // The fault is there from the start, so it meets the first request of its kind. It holds
        // once, and the server counts as open again afterwards.
        using var journey = new Journey(scene, fault);
        Travel(journey, notice);
        journey.Frames(1);
        journey.Shoot("closed");
        journey.Tap("タイトルへ戻る");
        journey.Do("tap TouchPlane");
        // TapPlane counts as well, because a guide may lie over the expected button and take the
        // taps first.
        journey.Until("the way on", () => journey.Has(way) || journey.Has("TapPlane"));
    }

    /// <summary>The folder of the store from which the scene's assets come.</summary>
    static string? StoreInUse(Journey journey)
    {
        // Asks only for the file, not its data, and goes up two folders from its path: a file at
        // store/kind/file gives store.
        var load = AssetManager.Instance.LoadRawAssetImmediatelyAsync("Se_UI_Adv", withData: false, default);
        journey.Until("a file", () => load.IsCompleted);
        return Path.GetDirectoryName(Path.GetDirectoryName(load.Result!.AbsolutePath));
    }

    /// <summary>
    /// Finds an input field that is both empty and within reach, or null. A filled field does not
    /// count, so the name is not written over and over.
    /// </summary>
    static InputField? Unwritten(Journey journey) =>
        journey.App.Scenes.FindAll<InputField>().FirstOrDefault(field => field.Text == "" && journey.Has(field.Object.Name));

    static void ReadToName(Journey journey) => Travel(journey, () => Unwritten(journey) != null);

    /// <summary>
    /// Both conditions are needed: the episode's number can be set before the scene that plays it
    /// is ready.
    /// </summary>
    static void TravelToStory(Journey journey, int story) =>
        Travel(
            journey,
            () => StoryDataController.Instance.EpisodeID == story && journey.App.Scenes.Find<AdvController>() is { IsInitialized: true }
        );

    /// <summary>
    /// Being found is not enough; the scene must also be loaded, so that the test can use it at
    /// once.
    /// </summary>
    internal static void Travel(Journey journey, string scene) =>
        Travel(journey, () => journey.App.Scenes.Find(scene) is { IsLoaded: true });

    /// <summary>
    /// Returns at once if the goal is already reached. Each round does at most one tap and then
    /// waits for the next thing to do.
    /// </summary>
    static void Travel(Journey journey, Func<bool> isThere)
    {
        var watch = Stopwatch.StartNew();
        while (!isThere())
        {
            // Comes before the tap, as the name would otherwise be confirmed while the field is
            // empty.
            if (Unwritten(journey) is { } field)
                journey.Write(field.Object.Name, "はまかぜ");
            // Find taps as it searches: it tries the buttons in order and stops at the first that
            // takes the tap, so the order of Ways decides. A picture is taken after each such tap,
            // except for Screen, which merely turns the lines of a story.
            if (Array.Find(Ways, journey.TryTap) is not (null or "Screen"))
                journey.Shoot("patience");
            // The goal is part of the condition, because it may be reached while no button is in
            // sight.
            journey.Until("something to do", () => Ways.Any(journey.Has) || Unwritten(journey) != null || isThere());
            // Measures real time, since a circle would keep the game clock going for ever; the
            // message lists what could be tapped at the end.
            Assert.True(watch.Elapsed < TimeSpan.FromMinutes(5), $"The road goes round in circles.\n{TapTargets.Describe()}");
        }
    }
}
