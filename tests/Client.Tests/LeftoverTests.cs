/*
 * Plays the same tour of screens and features again and again in one session, and after each round
 * measures heap, textures, meshes and subscriptions at home. Play runs the tour, Measure brings
 * the client to a comparable resting state and returns a Load, and HasSettled holds the newest
 * Load against earlier ones. When the asked rounds are over, more are added only while the figures
 * have not settled. Each feature has to end where the next can begin, which is why the tour keeps
 * passing through home.
 */
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.Rules;
using QV.UI;
using R3;

namespace Client.Tests;

/// <summary>
/// Plays through all features repeatedly, and checks that memory does not grow. ROUNDS=10 plays more rounds than the usual test, and prints
/// the figures of each.
/// </summary>
public sealed class LeftoverTests
{
    /// <summary>
    /// The round of this number is the earliest that a later one is compared with; those before it
    /// only warm up the caches.
    /// </summary>
    const int FirstRounds = 2;
    /// <summary>
    /// Has to be greater than FirstRounds, or there is nothing to compare with: with 3, round 3 is
    /// held against round 2.
    /// </summary>
    const int UsualRounds = 3;
    /// <summary>
    /// Limits only the added rounds; ROUNDS=10 still plays ten.
    /// </summary>
    const int MostRounds = 7;

    /// <summary>
    /// Each name must occur exactly once in Scenes.Rows, because Play looks it up with Single.
    /// </summary>
    static readonly string[] Screens =
    [
        SceneConstants.MISSION,
        SceneConstants.PRESENT_BOX,
        SceneConstants.CARD_LIST,
        SceneConstants.CARD_ALBUM_LIST,
        SceneConstants.CARD_DECK,
        SceneConstants.PLAYER_CARD_DETAILS,
        SceneConstants.CARD_ENHANCE,
        SceneConstants.CARD_BOARD,
        SceneConstants.CHARACTER_TOP,
        SceneConstants.CHARACTER_PROFILE,
        SceneConstants.CHARACTER_BOARD,
        SceneConstants.UNIFORM_CHANGE,
        SceneConstants.MATCH_TOP,
        SceneConstants.EVENT_DOUBLES_TOP,
        SceneConstants.STORY,
        SceneConstants.STORY_SCHOOL,
        SceneConstants.STORY_EVENT,
        SceneConstants.PHOTO_ALBUM,
        SceneConstants.SHOP_BUY_ITEM,
        SceneConstants.EXCHANGE_CATEGORY,
        SceneConstants.EVENT_VOTE,
        SceneConstants.MANAGER_PROFILE,
        SceneConstants.MANAGER_BUSINESS_CARD,
        SceneConstants.FRIEND_TOP,
        SceneConstants.OPTION_TOP,
        SceneConstants.SETTINGS,
        SceneConstants.GALLERY_MUSIC,
        SceneConstants.GALLERY_MOVIE,
    ];

    /// <summary>
    /// What is left after a round. Process is printed for the reader but takes no part in the
    /// comparison, as HasSettled reads only the other four.
    /// </summary>
    readonly record struct Load(long Bytes, long Process, int Textures, int Meshes, int Subscriptions)
    {
        /// <summary>
        /// Both sizes are in units of 1048576 bytes; the shift by 20 does the same division but
        /// drops the fraction.
        /// </summary>
        public override string ToString() =>
            $"{Bytes / 1048576.0:0.0} MB on the heap, {Process >> 20} MB in all, {Textures} textures, {Meshes} meshes, {Subscriptions} subscriptions";
    }

    [Fact]
    public void Rounds_through_all_features_leave_nothing_behind()
    {
        int rounds = int.Parse(Environment.GetEnvironmentVariable("ROUNDS") ?? $"{UsualRounds}");
        // Set before the session starts, since the tracker records only subscriptions made while
        // it is on.
        ObservableTracker.EnableTracking = true;
        using var journey = Journey.Veteran(SceneConstants.HOME);
        journey.See(SceneConstants.HOME);
        var loads = new List<Load>();
        // HasSettled is asked only after the wanted rounds are done. With the usual 3, round 4
        // follows only if round 3 has not settled, and so on up to round 7.
        for (int round = 1; round <= rounds || (round <= MostRounds && !HasSettled(loads)); round++)
        {
            Play(journey);
            loads.Add(Measure(journey));
            Console.WriteLine($"Round {round}: {loads[^1]}");
        }
        Assert.True(HasSettled(loads), string.Join('\n', loads));
    }

    /// <summary>
    /// Caches fill up in the first rounds. Later, pages of glyphs and pictures come and go, the last drill may not be collected yet, and a
    /// single round can end a few MB higher than the one before. A real leak grows with every round.
    /// </summary>
    static bool HasSettled(List<Load> loads)
    {
        const int pages = 3;
        const int drill = 12;
        var last = loads[^1];
        // One earlier round is enough, but it must satisfy all four limits together. After 100 MB
        // the newest round must stay below 103 MB. A leak of 13 subscriptions in every round
        // exceeds the allowance against each earlier round and so never settles.
        return loads
            .Skip(FirstRounds - 1)
            .SkipLast(1)
            .Any(earlier =>
                last.Textures <= earlier.Textures + pages
                && last.Meshes <= earlier.Meshes
                && last.Subscriptions <= earlier.Subscriptions + drill
                && last.Bytes < earlier.Bytes * 1.03
            );
    }

    /// <summary>
    /// The order matters: go home, let things settle, collect, and only then count the
    /// subscriptions.
    /// </summary>
    static Load Measure(Journey journey)
    {
        journey.Await(Navigation.Go(SceneConstants.HOME));
        journey.See(SceneConstants.HOME);
        journey.Settle(3);
        // The tracker forgets only what is collected.
        long bytes = GC.GetTotalMemory(forceFullCollection: true);
        int subscriptions = 0;
        // The tracker offers no number here, so the callback counts the entries.
        ObservableTracker.ForEachActiveTask(_ => subscriptions++);
        var renderer = (RecordingRenderer)journey.App.Drawing.Renderer;
        return new(bytes, Environment.WorkingSet, renderer.LiveTextures, renderer.LiveMeshes, subscriptions);
    }

    static void Play(Journey journey)
    {
        foreach (string screen in Screens)
        {
            journey.Await(Navigation.Go(screen, Scenes.Rows.Single(row => row.Name == screen).SampleArgs?.Invoke()));
            journey.See(screen);
            journey.Frames(0.5);
        }
        Home(journey);
        MessengerTests.OpenAndClose(journey);

        // Repeated in every round, so that later rounds find the same means on the server as the
        // first.
        journey.Arrange(static visit =>
        {
            visit.Keep(ItemIds.FriendPoints, 9000, RouteId.Compensation);
            visit.User.ap = 100;
        });
        journey.OpenScouts();
        journey.Choose(101);
        journey.Draw(2);
        journey.SkipToResult();
        journey.Do("wait 1; tap Decide; wait ScoutTop");

        Home(journey);
        var reader = new StoryReader(journey);
        reader.Open(10001);
        reader.ReadToEnd();
        // The condition also taps away whatever dialogs follow the story. Home is looked for only
        // in a call that found nothing to tap, so no such dialog is left open.
        journey.Until(
            "the way back from the story",
            () => !journey.TryTap("またあとで") && !journey.TryTap("閉じる") && journey.App.Scenes.Find(SceneConstants.HOME) != null
        );

        Home(journey);
        var watcher = new MatchWatcher(journey) { SkipsPlays = true };
        watcher.Start(7);
        watcher.Finish();
        watcher.LeaveResultFor(SceneConstants.MATCH_TOP);

        journey.Do("wait 1");
        Practise(journey);
        Home(journey);
    }

    static void Home(Journey journey)
    {
        journey.Await(Navigation.Go(SceneConstants.HOME));
        journey.See(SceneConstants.HOME);
        journey.Settle();
    }

    static void Practise(Journey journey)
    {
        journey.Await(Navigation.Go("PracticeRunTest"));
        journey.Do("tap StartCourse");
        // The wait below taps nothing but Overview, so the run has to go on by itself.
        QV.Practice.PracticeAutoModeController.SetAutoMode(true);
        // Any of three result pages may come up first. A call that has just tapped Overview does
        // not count as the end.
        journey.Until(
            "the results",
            () =>
                !journey.TryTap("Overview")
                && (journey.Has("Summary/Next") || journey.Has("TeamResult/Next") || journey.Has("CooperationUp/Next"))
        );
        PracticeRunTests.ReadResults(journey);
        journey.Do("tap Next; wait StartPractice");
    }
}
