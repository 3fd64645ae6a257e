using System.Diagnostics;
using QV;
using QV.UI;
using Tollbeck;

namespace Client;

/// <summary>Opens every menu screen from home and returns. Measures how long the screen is covered, and how smoothly the cover moves.</summary>
static class MenuBench
{
    const int Listed = 5;
    const double IdleRate = 30;

    /// <param name="Closed">The milliseconds in which the whole screen is covered.</param>
    /// <param name="LongestFrame">The longest frame, in milliseconds, while the cover moves.</param>
    /// <param name="Busy">
    /// The milliseconds of the covered time in which the frame thread works. In the rest it waits for the server or other threads.
    /// </param>
    /// <param name="Load">The processor time without input from the player, in percent of a core.</param>
    sealed record Change(string Scene, double Closed, double Busy, double LongestFrame, double Load);

    /// <param name="chosen">The names of the scenes to measure; empty for all.</param>
    public static IEnumerable<Figure> Run(IReadOnlyList<string> chosen)
    {
        var rows = Scenes.Menus.Where(row => chosen.Contains(row.Name)).ToArray();
        using var game = new BenchGame("--scene", SceneConstants.HOME, "--player", "veteran");
        game.Settle(3);
        List<Change> changes = [];
        foreach (var row in rows.Length > 0 ? rows : Scenes.Menus)
        {
            changes.Add(Open(game, row.Name, row.SampleArgs?.Invoke()));
            changes.Add(Open(game, SceneConstants.HOME, null));
        }
        double usual = changes.Select(static change => change.Closed).Order().ElementAt(changes.Count / 2);
        yield return new("change of menu screens beyond its fade", usual, "ms", 300);
        foreach (var change in Slowest(static change => change.Closed))
        {
            yield return new($"  slowest: {change.Scene}", change.Closed, "ms", 300);
            yield return new("    of it the frame thread works", change.Busy, "ms", 0);
        }
        foreach (var change in Slowest(static change => change.LongestFrame))
            yield return new($"  longest frame of a fade: {change.Scene}", change.LongestFrame, "ms", 33);
        foreach (var change in Slowest(static change => change.Load))
            yield return new($"  core use at rest: {change.Scene}", change.Load, "%", 100);

        IEnumerable<Change> Slowest(Func<Change, double> value) =>
            changes.GroupBy(static change => change.Scene).Select(visits => visits.MaxBy(value)!).OrderByDescending(value).Take(Listed);
    }

    static Change Open(BenchGame game, string scene, SceneArgs? args)
    {
        var fade = PracticeSceneFadeManager.Instance;
        var curtain = game.App.Scenes.Find<Sweep>()!;
        long closedAt = 0;
        double closed = 0;
        double busy = 0;
        double longest = 0;
        Navigation.Go(scene, args).Forget();
        do
        {
            game.PacedFrame();
            if (curtain is { Front: >= 1, Tail: <= 0 })
            {
                busy += closedAt == 0 ? 0 : game.LastFrame;
                closedAt = closedAt == 0 ? Stopwatch.GetTimestamp() : closedAt;
                closed = Stopwatch.GetElapsedTime(closedAt).TotalMilliseconds;
            }
            else
                longest = Math.Max(longest, game.LastFrame);
        } while (fade.IsFading);
        game.Settle(1);
        // Close the dialogs that a screen opens at its first visit.
        while (DialogManager.Instance.CurrentShowDialog is { } dialog)
        {
            dialog.OnClickAndroidBackKey();
            game.Settle(1);
        }
        var used = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < IdleRate; i++)
            game.Frame(1 / IdleRate);
        return new(scene, closed, busy, longest, 100 * (Environment.CpuUsage.TotalTime - used).TotalSeconds);
    }
}
