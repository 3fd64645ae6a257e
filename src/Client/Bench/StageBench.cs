/*
 * Plays the first story sample in a test scene and yields the median time of its frames, then the
 * bytes that a frame allocates.
 */
using QV.Tools;

namespace Client;

/// <summary>Measures the story stage with as many objects as possible.</summary>
static class StageBench
{
    const int Frames = 300;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", "ADVTestScene");
        game.Settle(1);
        var playground = game.App.Scenes.Find<StagePlayground>()!;
        playground.Continue(StageSamples.All[0].Script + "[anim2dSpeaker id=d timeScale=10][talk]").Forget();
        game.Settle(4);
        yield return new($"story stage, {playground.Stage.Characters.All.Count} people move", Bench.Median(Frames, game.Frame), "ms", 12);
        // Read after the caller has taken the first figure, so its allocations stay out. Only this
        // thread counts.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            game.Frame();
        yield return new("what such a frame allocates", (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames, "bytes", 1);
    }
}
