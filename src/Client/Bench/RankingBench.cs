using QV;
using QV.EventDoublesRanking;

namespace Client;

/// <summary>The ranking of the two-on-two event, scrolled and paged from place 1 to 1,000.</summary>
static class RankingBench
{
    const int Pages = 10;
    const float ScrollStep = 120;

    /// <summary>A frame that takes less shows nothing new. While the buttons rest there are many, which would flatter the usual one.</summary>
    const double StillFrame = 0.5;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.EVENT_DOUBLES_RANKING, "--player", "veteran");
        game.Settle(1);
        game.App.FrameRate = 60;
        var list = game.App.Scenes.Find<EventDoublesRankingView>()!.RankingScrollView;
        List<double> frames = [];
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
        frames.Sort();
        yield return new("ranking, 1,000 places: usual frame", frames[frames.Count / 2], "ms", 8);
        yield return new("ranking, 1,000 places: slowest of 100 frames", frames[frames.Count * 99 / 100], "ms", 8);
        yield return new("ranking, 1,000 places: slowest frame", frames[^1], "ms", 8);

        void Frame()
        {
            game.PacedFrame();
            if (game.LastFrame > StillFrame)
                frames.Add(game.LastFrame);
        }
    }
}
