using QV;
using QV.EventDoublesRanking;

namespace Client;

/// <summary>
/// Scrolls through the ranking of the two-on-two event from place 1 to 1,000, three times in new processes. The pictures are drawn by the
/// game's own thread, because the threads of a software driver would measure the load of the machine.
/// </summary>
static class RankingBench
{
    /// <summary>The option with which a new process of this program scrolls through the ranking and prints the duration of each frame.</summary>
    public const string PassageOption = "--page-ranking";
    const int Passages = 3;
    const int Pages = 10;
    const float ScrollStep = 120;

    /// <summary>Shorter frames show nothing new. They are left out, because they would improve the median.</summary>
    const double StillFrame = 0.5;

    public static IEnumerable<Figure> Run()
    {
        var alone = new Dictionary<string, string?> { ["LP_NUM_THREADS"] = "0" };
        (double Worked, double Waited)[] frames =
        [
            .. Enumerable
                .Range(0, Passages)
                .SelectMany(_ => Bench.RunAnew(alone, PassageOption).Split('\n', StringSplitOptions.RemoveEmptyEntries))
                .Select(static line => line.Split(' '))
                .Select(static times => (double.Parse(times[0]), double.Parse(times[1])))
                .OrderBy(static frame => frame.Item1),
        ];
        yield return new("ranking, 1,000 places: usual frame", frames[frames.Length / 2].Worked, "ms", 8);
        yield return new("ranking, 1,000 places: slowest frame", frames[^1].Worked, "ms", 8);
        yield return new("… with its waits for a processor", frames.Max(static frame => frame.Worked + frame.Waited), "ms", 0);
    }

    public static int GoThrough()
    {
        using var game = new BenchGame("--scene", SceneConstants.EVENT_DOUBLES_RANKING, "--player", "veteran");
        game.Settle(1);
        game.App.FrameRate = 60;
        var list = game.App.Scenes.Find<EventDoublesRankingView>()!.RankingScrollView;
        List<string> frames = [];
        for (int page = 0; page < Pages; page++)
        {
            while (list.Offset.Y < list.Room.Y || !list.LowerButton.IsInteractable)
            {
                list.Offset = new(0, Math.Min(list.Offset.Y + ScrollStep, list.Room.Y));
                Frame();
            }
            list.LowerButton.Click();
            do Frame();
            while (list.IsLocked);
        }
        Console.WriteLine(string.Join('\n', frames));
        return 0;

        void Frame()
        {
            game.PacedFrame();
            if (game.LastFrame > StillFrame)
                frames.Add($"{game.LastFrame - game.LastWait} {game.LastWait}");
        }
    }
}
