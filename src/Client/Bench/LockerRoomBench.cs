using QV;

namespace Client;

/// <summary>Measures the locker room under its menus, with five characters who walk about.</summary>
static class LockerRoomBench
{
    const double RunInSeconds = 3;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.PRACTICE, "--player", "veteran");
        game.Settle(RunInSeconds);
        yield return new("locker room, five figures", Bench.Median(600, game.Frame), "ms", 8);
    }
}
