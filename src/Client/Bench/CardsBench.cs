/*
 * Measures opening, sorting and scrolling the card list against a local server in a temporary
 * folder. Run starts the server and the game, waits in the waiting room until the player's data is
 * there, fills the collection up to 300 cards and only then lets Measure open the list. The steps
 * of Measure build on each other: the list must be open before it can be scrolled, and one full
 * pass must precede the timed ones.
 */
using System.Diagnostics;
using Engine.Desktop;
using QV;
using QV.CardList;
using QV.Proxy;
using Tollbeck;

namespace Client;

/// <summary>Measures the card list of a player with 300 cards. The sample content has fewer, so some of them are owned several times.</summary>
static class CardsBench
{
    const int Cards = 300;
    const int ScrollFrames = 240;
    const int Passes = 3;

    /// <summary>How far the list is scrolled in a frame.</summary>
    const float ScrollStep = 40;

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var options = Options.Read(["--data", root, "--scene", SceneConstants.WAITING_ROOM, "--player", "veteran"]);
        var folder = Launch.FolderOf(options);
        var local = new LocalWorld(folder, options);
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720, isHidden: true);
            using var app = new App(new(window.Renderer, window));
            Launch.Start(app, options, folder, local);
            var driver = new Driver { IsStarting = () => local.IsStarting };
            driver.See(SceneConstants.WAITING_ROOM);
            driver.Settle();
            FillCollection();
            // Measure is lazy, so its figures are collected here, while the window, the app and
            // the server still exist.
            return [.. Measure(app, window, driver)];
        }
        finally
        {
            // The server stops before its folder is deleted. Task.Run keeps its continuations off
            // this thread, which is blocked meanwhile.
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }

    static IEnumerable<Figure> Measure(App app, Window window, Driver driver)
    {
        long start = Stopwatch.GetTimestamp();
        SceneTransitioner.Instance.NextScene(SceneConstants.CARD_LIST).Forget();
        // The presenter appears some frames after the request, so frames run until it is
        // initialized. One more then draws the finished list, and its time counts too.
        while (app.Scenes.Find<CardListPresenter>() is not { IsInitialized: true })
            Frame();
        Frame();
        yield return new("card list opens, 300 cards", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 300);
        driver.Settle();

        var model = new CardListModel();
        yield return new(
            "slowest sort",
            Enum.GetValues<QVConstants.App.Card.CardSortType>()
                .Max(type => Bench.Median(41, () => model.FilterAndSortList(new CardSort(type)))),
            "ms",
            2
        );

        var list = app.Scenes.Find<CardListView>()!.Cards;
        // One pass to the end draws every glyph and uploads every picture.
        while (list.Offset.Y < list.Room.Y - ScrollStep)
            Scroll();
        // The loop ends within one step of the end, so this call wraps the list round to its top.
        Scroll();
        yield return new("scrolling frame", Bench.Median(ScrollFrames / 2, Scroll), "ms", 8);
        // The same frames with drawing hidden show how much of the time is left without it.
        app.Drawing.IsHidden = true;
        yield return new("scrolling frame without rasterising", Bench.Median(ScrollFrames / 2, Scroll), "ms", 0);
        app.Drawing.IsHidden = false;
        // A buffer that has to grow does so in one pass only, and the smallest value leaves that pass out.
        long bytes = Enumerable.Range(0, Passes).Min(_ => Allocated(Scroll));
        yield return new("allocation in a scrolling frame", bytes / (double)ScrollFrames, "bytes", 1);

        void Scroll()
        {
            // Wraps at the end: with a room of 1,000, an offset of 980 is followed by 20.
            list.Offset = new(0, (list.Offset.Y + ScrollStep) % list.Room.Y);
            Frame();
        }

        void Frame()
        {
            app.Frame(1 / 60.0);
            window.Renderer.Finish();
        }
    }

    static long Allocated(Action scroll)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < ScrollFrames; i++)
            scroll();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>
    /// Must run after the player's data has arrived and before the list opens, and needs at least
    /// one card that is not in storage.
    /// </summary>
    static void FillCollection()
    {
        var data = ProxyBase.Data!;
        var listed = data.Card.Values.Where(static card => card.IsStorage == 0).ToArray();
        // With 120 listed cards, i = 120 repeats the first one under id 1,000,120. The high base
        // gives each added card an id of its own.
        for (int i = listed.Length; i < Cards; i++)
        {
            var copy = new UCardDO(listed[i % listed.Length].VO).VO;
            copy.id = 1_000_000 + i;
            data.UpdateGetData(new() { u_card = [copy] });
        }
    }
}
