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

    /// <summary>Shorter frames show nothing new. The median leaves them out, because they would improve it.</summary>
    const double StillFrame = 0.5;

    public static IEnumerable<Figure> Run()
    {
        var alone = new Dictionary<string, string?> { ["LP_NUM_THREADS"] = "0" };
        var frames = Enumerable.Range(0, Passages).SelectMany(passage => Read(passage, Bench.RunAnew(alone, PassageOption))).ToArray();
        double[] busy = [.. frames.Select(static frame => frame.Worked).Where(static time => time > StillFrame).Order()];
        yield return new("ranking, 1,000 places: usual frame", busy[busy.Length / 2], "ms", 8);
        yield return new($"ranking, 1,000 places: slowest frame, best of {Passages}", Slowest(static frame => frame.Worked), "ms", 8);
        yield return new("… with its waits for a processor", Slowest(static frame => frame.Worked + frame.Waited), "ms", 0);

        // The game is slow at the same spot in each passage, a busy machine at another one each time.
        double Slowest(Func<TimedFrame, double> time) =>
            frames
                .GroupBy(static frame => frame.Spot)
                .Max(spot => spot.GroupBy(static frame => frame.Passage).Min(passage => passage.Max(time)));
    }

    /// <param name="Spot">The page, and how far it was scrolled.</param>
    sealed record TimedFrame(int Passage, string Spot, double Worked, double Waited);

    static IEnumerable<TimedFrame> Read(int passage, string lines) =>
        lines
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' '))
            .Select(words => new TimedFrame(passage, words[0], double.Parse(words[1]), double.Parse(words[2])));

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
                Frame(page);
            }
            list.LowerButton.Click();
            do Frame(page);
            while (list.IsLocked);
        }
        Console.WriteLine(string.Join('\n', frames));
        return 0;

        void Frame(int page)
        {
            game.PacedFrame();
            frames.Add($"{page}:{list.Offset.Y} {game.LastFrame - game.LastWait} {game.LastWait}");
        }
    }
}
