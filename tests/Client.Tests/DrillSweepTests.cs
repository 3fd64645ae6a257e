/*
 * Plays each chosen drill with every start and two results on one shared journey, and gathers what
 * goes wrong into one report, so that a single run names all faults. Play steps a drill frame by
 * frame, checks distances and clips while it runs, watches it a little longer, and then judges the
 * closing picture. DrillSight looks at the same frames and supplies the hidden times. Faults are
 * kept in a set, so one that recurs with the same text counts once per play.
 */
using Performances;
using Performances.Drills;
using QV.Tools;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Client.Tests;

/// <summary>Plays every drill in every way. DRILLS=Dash,Catch plays only those. A missing motion, prop or sound is a logged warning.</summary>
public sealed class DrillSweepTests
{
    const float Longest = 25;
    const double FrameSeconds = 1 / 20.0;
    /// <summary>
    /// Seconds for which a face may be covered without a break; only a longer spell is a fault.
    /// </summary>
    const double LongestHidden = .25;

    /// <summary>A frame that takes longer. In the long pass, the ball then arrives before its receiver.</summary>
    const int SlowFrame = 110;

    /// <summary>The general clips that a drill may play; their other aliases only stand in for motions that nobody has made.</summary>
    static readonly string[] general = ["idle", "run", "walk"];

    /// <summary>
    /// One player starts only from the centre and two only from a side. Six starts with two results
    /// each make twelve plays per drill.
    /// </summary>
    static readonly (int Count, StartType Side)[] starts =
    [
        (1, StartType.Center),
        (2, StartType.Left),
        (2, StartType.Right),
        (3, StartType.Left),
        (3, StartType.Center),
        (3, StartType.Right),
    ];

    [Fact]
    public void Every_drill_ends_once_and_in_time()
    {
        using var journey = new Journey(ScenePracticePresenter.Preview);
        journey.See(ScenePracticePresenter.Preview);
        // Makes sure that the default list holds the spare steps; otherwise the sweep would pass
        // them over unnoticed.
        Assert.Contains(nameof(PracticeSpareSteps), PracticeTemplates.SceneNames);
        var chosen = Environment.GetEnvironmentVariable("DRILLS")?.Split(',') ?? PracticeTemplates.SceneNames;
        var faults =
            from drill in chosen
            from start in starts
            from result in new[] { ResultType.Fail, start.Count == 3 ? ResultType.SuperGreatSuccess : ResultType.Success }
            let args = new PracticePreviewArgs(drill, start.Count, start.Side, result)
            from fault in Play(journey, args)
            select $"{drill},{start.Count},{start.Side},{result}: {fault}";
        // The query is lazy: the drills are played here, one after another, while the lines are
        // joined.
        string report = string.Join('\n', faults);
        Assert.True(report == "", report);
    }

    static HashSet<string> Play(Journey journey, PracticePreviewArgs args)
    {
        var drill = journey.Await(journey.App.Scenes.Find<ScenePracticePresenter>()!.GoForwardAsync(args));
        HashSet<string> faults = [];
        int ends = 0;
        using var watch = drill.OnCompletedAsObservable.Subscribe(_ => ends++);
        journey.App.Drawing.IsHidden = true;
        var sight = new DrillSight();
        // Gives up after 25 / 0.05 = 500 frames. The frame runs after the checks, so the first
        // look sees the opening stance.
        for (int frame = 0; ends == 0 && frame < Longest / FrameSeconds; journey.App.Frame(++frame == SlowFrame ? .25 : FrameSeconds))
        {
            sight.Look(drill);
            // Only a tackle is meant to bring players together.
            if (drill is not PracticeSliding && AnyTwoWithin(drill, .9f, 1.4f))
                faults.Add("two players run through one another");
            // The spare steps end with poses, which are general clips, too.
            foreach (var player in drill is PracticeSpareSteps ? [] : drill.Players)
                if (player.GetSkeletonAnimation().Playing()?.Clip?.Name is { } clip && char.IsLower(clip[0]) && !general.Contains(clip))
                    faults.Add($"plays the stand-in '{clip}'");
        }
        // Two more seconds show whether the drill completes a second time, and let the closing
        // stance settle before it is judged.
        for (double limit = Time.Now + 2; Time.Now < limit; sight.Look(drill))
            journey.App.Frame(FrameSeconds);
        // Appends one line of measurements per play, so the results of several runs add up in the
        // same file.
        if (Environment.GetEnvironmentVariable("DRILL_SIGHT") is { } file)
            File.AppendAllText(
                file,
                $"{args.Drill},{args.Count},{args.Side},{args.Result}\tfeet {sight.Closest.Distance:0.00} at {sight.Closest.At:0.0} ({sight.Closest.Who})\tface {sight.Hidden.Seconds:0.00} at {sight.Hidden.At:0.0} ({sight.Hidden.Who})\n"
            );
        if (sight.Hidden.Seconds > LongestHidden)
            faults.Add($"a face is hidden for {sight.Hidden.Seconds:0.0} s at {sight.Hidden.At:0.0} ({sight.Hidden.Who})");
        // Zero means that the time ran out, two or more that the drill completed again.
        if (ends != 1)
            faults.Add($"ended {ends} times in {Longest} s");
        // Compares shares of the screen's width: at a width of 1000, the main player must stand
        // between 100 and 900.
        if (drill.Camera.ToScreen(drill.Main.Position).X / Screen.Width is < .1f or > .9f)
            faults.Add("the result does not show the main player");
        if (drill.Players.Any(player => drill.Camera.ToScreen(player.Position).X / Screen.Width is < .03f or > .97f))
            faults.Add("somebody has left the picture of the result");
        // The end needs more room than the run, 1.3 by 2 instead of 0.9 by 1.4, and here a tackle
        // is no exception.
        if (AnyTwoWithin(drill, 1.3f, 2))
            faults.Add("two players end in one another");
        return faults;
    }

    /// <summary>
    /// Take(i) pairs each player with those before him, so three players give the gaps 1-0, 2-0 and
    /// 2-1, and a single player gives none. Both limits must be undercut: with 0.9 and 1.4, a gap
    /// of 0.5 by 1.5 is wide enough.
    /// </summary>
    static bool AnyTwoWithin(PracticeBase drill, float x, float z) =>
        drill
            .Players.SelectMany((one, i) => drill.Players.Take(i).Select(other => one.Position - other.Position))
            .Any(gap => MathF.Abs(gap.X) < x && MathF.Abs(gap.Z) < z);
}
