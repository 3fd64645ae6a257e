/*
 * Starts each match by navigation from within one running game, so that loading times and memory
 * can be compared from match to match. Each pass waits for the versus view, skips to the cheer,
 * plays it, skips to the end and waits until the result scene has settled. Run drives all of this
 * through Until, which draws frames until a condition holds, because the game advances only when
 * this thread gives it frames. The lists gather one entry per match, and the figures are yielded
 * after the last one.
 */
using System.Diagnostics;
using QV;
using QV.Match;
using QV.Tools;
using QV.UI;
using Tollbeck;
using static QV.Match.MatchConst;

namespace Client;

/// <summary>Plays fifteen league matches one after another, each with its cheer and its result.</summary>
static class MatchBench
{
    const int Matches = 15;
    const int WatchedFrames = 600;
    const double LongFrame = 0.25;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.HOME, "--player", "veteran");
        game.Settle(1);
        List<double> loads = [];
        List<double> memory = [];
        double frame = 0;
        for (int seed = 0; seed < Matches; seed++)
        {
            // The server's record is set back before each match, so that all fifteen start with
            // the same mp.
            game.OnServer(static visit => visit.User.mp = 1);
            long start = Stopwatch.GetTimestamp();
            Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs(Seed: seed)).Forget();
            // The loading scene must be seen first. Otherwise the next condition could be tested
            // before the navigation has begun.
            Until(game, static () => App.Current.Scenes.Find(SceneConstants.TIPS_LOADING) != null);
            Until(game, static () => MatchManager.Instance is { View.Versus.IsShown: true });
            loads.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
            var match = MatchManager.Instance!;
            Until(game, () => match.State == MatchState.MatchDuring, longFrames: true);
            // Only the second match is sampled, so the frames come after one complete match has
            // already been played and loaded.
            if (seed == 1)
                frame = Bench.Median(WatchedFrames, game.Frame);
            match.SkipMatch();
            // The remainder makes the cheered member change from match to match and keeps the
            // number below the size of the team.
            Cheer(game, match, member: seed % QVConstants.Match.InGame.TEAM_MEMBER_MAX);
            match.SkipMatch();
            Until(game, () => match.Resources.MatchResultController != null, longFrames: true);
            match.ChangeState(MatchState.MatchResult);
            Until(
                game,
                static () => App.Current.Scenes.Find(SceneConstants.MATCH_RESULT) != null && App.Current.IsSettled,
                longFrames: true
            );
            // Index 0 is the first match, so the growth compares the middle value of entries 12 to
            // 14 with that of entries 4 to 6.
            memory.Add(Environment.WorkingSet / 1048576.0);
        }
        yield return new("confirmation to the versus view, the first match", loads[0], "s", 0);
        // Fourteen values remain without the first. Index 15 / 2 = 7 is the eighth of them in
        // rising order, the upper of the two middle ones.
        yield return new("confirmation to the versus view, later ones", loads.Skip(1).Order().ElementAt(Matches / 2), "s", 1);
        yield return new("a frame of the highlights with the HUD", frame, "ms", 20);
        yield return new("memory at the end of a match", memory.Max(), "MB", 700);
        // The first matches fill the caches of pictures and sounds, and the heap of the C library grows until the sixth. A page of
        // pictures more or less, 16 MB, comes and goes.
        yield return new(
            "growth from the fifth to seventh match to the last three",
            memory[^3..].Order().ElementAt(1) - memory[4..7].Order().ElementAt(1),
            "MB",
            10
        );
    }

    /// <summary>Plays the song automatically. Ends when the highlights continue.</summary>
    static void Cheer(BenchGame game, MatchManager match, int member)
    {
        Until(game, () => match.CheerMode == MatchManager.CheerModeState.Select, longFrames: true);
        Click(match.MatchUi.Object, "CheerAuto");
        // Both buttons are clicked again after each frame until the state changes, because a click
        // does nothing while the button is not there yet.
        while (match.State == MatchState.MatchCheerSelect)
        {
            game.Frame(LongFrame);
            Click(match.View.CheerSelect.Object, $"Member{member}");
            Click(match.View.CheerSelect.Object, "CheerStart");
        }
        Until(game, () => match.State == MatchState.MatchDuring, longFrames: true);

        static void Click(SceneObject view, string name) =>
            view.Tree().FirstOrDefault(part => part.Name == name)?.GetBelow<Button>()?.Click();
    }

    /// <summary>
    /// With long frames, each pass moves the game on by a quarter of a second whatever the real
    /// time: ten seconds of play take 40 frames. Without them, the game gets the time that really
    /// passed, which the measured loading needs.
    /// </summary>
    static void Until(BenchGame game, Func<bool> isReached, bool longFrames = false)
    {
        for (long last = Stopwatch.GetTimestamp(); !isReached(); )
        {
            // The notice of a download is the only dialog on the way.
            DialogManager.Instance.CurrentShowDialog?.OnClickAndroidBackKey();
            double seconds = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            game.Frame(longFrames ? LongFrame : seconds);
            game.App.Posts.WaitForPost(TimeSpan.FromMilliseconds(1));
        }
    }
}
