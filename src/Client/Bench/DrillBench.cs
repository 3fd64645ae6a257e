using System.Diagnostics;
using QV.Tools;

namespace Client;

/// <summary>A drill with three players and a ball, and the change from one drill to the next.</summary>
static class DrillBench
{
    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", nameof(PracticePreview), "--args", "Dash,3,Center,Success,false");
        game.Settle(1);
        var preview = game.App.Scenes.Find<PracticePreview>()!;
        long start = Stopwatch.GetTimestamp();
        for (var loading = preview.GoForwardAsync(new("Balltouch")); !loading.IsCompleted; )
            game.Frame();
        game.Frame();
        yield return new("from one drill to the next", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 1000);
        yield return new("a drill's frame", Bench.Median(480, game.Frame), "ms", 8);
    }
}
