/*
 * Starts a course in auto mode at double speed and times one change between drills. The clock runs
 * from the moment the fade begins after the first drill's result until the next drill has its
 * players and one more frame is drawn.
 */
using System.Diagnostics;
using Performances.Drills;
using QV;
using QV.Practice;
using QV.Tools;

namespace Client;

/// <summary>Measures a practice course in auto mode: how long the covered screen waits for the server and for the next drill.</summary>
static class PracticeRunBench
{
    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", nameof(PracticeRunTest), "--player", "veteran");
        game.Settle(1);
        PracticeAutoModeController.SetAutoMode(true);
        PracticeDoubleSpeedModeController.SetDoubleSpeedMode(true);
        game.App.Scenes.Find<PracticeRunTest>()!.StartCourse().Forget();
        PracticeBase? Drill() => game.App.Scenes.Find<PracticeBase>();
        Until(() => Drill() is { IsShowResultAnimation: true });
        var first = Drill()!;
        Until(static () => PracticeSceneFadeManager.Instance.IsFading);
        long start = Stopwatch.GetTimestamp();
        // The old drill must be gone as well, because the search could still find it, and it has
        // players too.
        Until(() => first.IsDestroyed && Drill() is { Players.Count: > 0 });
        game.Frame();
        yield return new("from the end of a menu to the next one", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 1000);

        void Until(Func<bool> isSeen)
        {
            // The two minutes apply to each wait separately, and a course that stops raises an
            // exception instead of hanging the benchmark.
            for (var watch = Stopwatch.StartNew(); !isSeen(); game.Frame())
                if (watch.Elapsed > TimeSpan.FromMinutes(2))
                    throw new TimeoutException("The practice did not go on");
        }
    }
}
