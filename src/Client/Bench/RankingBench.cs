using QV;
using QV.EventDoublesRanking;

namespace Client;

/// <summary>
/// The ranking of the two-on-two event, scrolled and paged from place 1 to 1,000. New processes do the same three times, and the middle
/// time of each frame counts: what is slow in the game is slow again, what the machine holds up strikes another frame.
/// </summary>
static class RankingBench
{
    /// <summary>With this option a new process of this program goes through the ranking and tells how long each frame took.</summary>
    public const string PassageOption = "--page-ranking";
    const int Passages = 3,
        Pages = 10;
    const float ScrollStep = 120;

    /// <summary>A frame that takes less shows nothing new. While the buttons rest there are many, which would flatter the usual one.</summary>
    const double StillFrame = 0.5;

    public static IEnumerable<Figure> Run()
    {
        // A line for each page. Where one passage needed a frame more, only that page is out of step.
        var passages = Enumerable
            .Range(0, Passages)
            .Select(static _ => Bench.RunAnew(PassageOption).Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(TimesOf).ToArray())
            .ToArray();
        List<double> frames = [];
        for (int page = 0; page < Pages; page++)
        for (int i = 0; i < passages.Max(passage => passage[page].Length); i++)
        {
            double[] times = [.. passages.Where(passage => i < passage[page].Length).Select(passage => passage[page][i]).Order()];
            frames.Add(times[times.Length / 2]);
        }
        frames.Sort();
        yield return new("ranking, 1,000 places: usual frame", frames[frames.Count / 2], "ms", 8);
        yield return new("ranking, 1,000 places: slowest of 100 frames", frames[frames.Count * 99 / 100], "ms", 8);
        yield return new("ranking, 1,000 places: slowest, middle of three", frames[^1], "ms", 8);
        foreach (var passage in passages)
            yield return new("ranking, 1,000 places: slowest in one passage", passage.Max(static page => page.Max()), "ms", 8);
    }

    static double[] TimesOf(string line) => [.. line.Split(' ').Select(double.Parse)];

    public static int GoThrough()
    {
        using var game = new BenchGame("--scene", SceneConstants.EVENT_DOUBLES_RANKING, "--player", "veteran");
        game.Settle(1);
        game.App.FrameRate = 60;
        var list = game.App.Scenes.Find<EventDoublesRankingView>()!.RankingScrollView;
        List<double> frames = [];
        for (int page = 0; page < Pages; page++)
        {
            frames.Clear();
            while (list.Offset.Y < list.Room.Y || !list.LowerButton.IsInteractable)
            {
                list.Offset = new(0, Math.Min(list.Offset.Y + ScrollStep, list.Room.Y));
                Frame();
            }
            list.LowerButton.Click();
            do Frame();
            while (list.IsLocked);
            Console.WriteLine(string.Join(' ', frames));
        }
        return 0;

        void Frame()
        {
            game.PacedFrame();
            if (game.LastFrame > StillFrame)
                frames.Add(game.LastFrame);
        }
    }
}
