using QV;
using Tollbeck;

namespace Client;

/// <summary>The home screen of a new player, where the game stands most of the time: only one person moves.</summary>
static class HomeBench
{
    const double GreetingSeconds = 6;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.HOME);
        game.Settle(GreetingSeconds);
        DialogManager.Instance.HideAll();
        game.Settle(1);
        yield return new("home, one person moves", Bench.Median(300, game.Frame), "ms", 5);
        GC.Collect();
        yield return new("memory at home", Environment.WorkingSet / 1048576.0, "MB", 400);
    }
}
