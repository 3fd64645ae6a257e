/*
 * Runs groups of measurements by name and prints a line for each Figure they return. Bench.Run
 * picks the groups, and the groups time their work with Median, which returns milliseconds.
 * RunAnew starts the program a second time, for the matches in a full run and for StartBench, and
 * returns what the child printed. UiBench builds a crowded screen from a fixed random seed and
 * measures it in three states: all redrawn, one small region changing, and nothing changing.
 */
using System.Diagnostics;
using Engine.Desktop;

namespace Client;

/// <summary>The result of one measurement, and its goal.</summary>
public sealed record Figure(string Name, double Value, string Unit, double Goal)
{
    /// <summary>
    /// Lower is better: a value of 10.5 with a goal of 11 is reached. A goal of 0 means that there
    /// is none, and then neither goal nor verdict is printed.
    /// </summary>
    public override string ToString() =>
        $"{Name, -52}{Value, 9:0.0#} {Unit, -6}{(Goal > 0 ? $"goal {Goal:0.##}" : ""), -12}{(Goal <= 0 ? "" : Value <= Goal ? "reached" : "MISSED")}";
}

/// <summary>Measures the speed of the game and prints the results. The measurements run in the published program, one after another.</summary>
static class Bench
{
    const string Match = "match";

    /// <summary>
    /// The order here is the order of the runs and of the names in the error message.
    /// </summary>
    static (string Name, Func<IEnumerable<Figure>> Run)[] Groups(IReadOnlyList<string> chosen) =>
        [
            ("start", StartBench.Run),
            ("ui", UiBench.Run),
            ("home", HomeBench.Run),
            ("menus", () => MenuBench.Run(chosen)),
            ("scout", ScoutBench.Run),
            ("cards", CardsBench.Run),
            ("ranking", RankingBench.Run),
            ("window", WindowBench.Run),
            ("stage", StageBench.Run),
            ("assets", AssetBench.Run),
            ("server", ServerBench.Run),
            ("simulation", SimulationBench.Run),
            ("tables", TablesBench.Run),
            ("requests", RequestBench.Run),
            ("figures", FigureBench.Run),
            ("story", StoryBench.Run),
            ("messenger", MessengerBench.Run),
            ("practice", static () => LockerRoomBench.Run().Concat(DrillBench.Run()).Concat(PracticeRunBench.Run())),
            ("3d", PeopleBench.Run),
            ("cuts", CutBench.Run),
            (Match, MatchBench.Run),
        ];

    /// <summary>
    /// Without names, every group runs. Otherwise the first word must name a group, while
    /// MenuBench.Run receives the whole list and can read further words.
    /// </summary>
    public static int Run(IReadOnlyList<string> chosen)
    {
        var groups = Groups(chosen);
        if (chosen is [var first, ..] && !groups.Any(group => group.Name == first))
            throw new OptionException(
                $"There is no group '{first}'. Known: {string.Join(", ", groups.Select(static group => group.Name))}"
            );
        // When the match group is named, it runs in this process. The child started below is given
        // the name, so it does not start another child.
        foreach (var (name, run) in groups)
            // Run in a process of its own: memory that earlier groups have left would be freed during the matches and spoil the figures.
            if (chosen.Count == 0 && name == Match)
                Console.Write(RunAnew("--bench", Match));
            else if (chosen.Count == 0 || chosen.Contains(name))
                foreach (var figure in run())
                    Console.WriteLine(figure);
        return 0;
    }

    /// <summary>Runs this program again with other options, and returns its output.</summary>
    public static string RunAnew(params IEnumerable<string> options) => RunAnew(new Dictionary<string, string?>(), options);

    /// <summary>
    /// The child inherits this process's environment, and the given variables are set on top of it.
    /// </summary>
    public static string RunAnew(IReadOnlyDictionary<string, string?> environment, params IEnumerable<string> options)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(Bench).Assembly.Location, .. options])
        {
            RedirectStandardOutput = true,
        };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var process = Process.Start(start)!;
        // Must come before the wait: a child that fills the pipe would stop until someone reads,
        // and would never exit.
        string told = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return told;
    }

    /// <summary>The median of several runs, in milliseconds.</summary>
    public static double Median(int runs, Action run)
    {
        // Needs at least one run. This array of 8 bytes a run is allocated on the calling thread,
        // which UiBench subtracts from its count.
        var times = new double[runs];
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        // Of 5 sorted times this is the third; of an even number, such as 150, the upper of the
        // two middle ones.
        return times[runs / 2];
    }
}

/// <summary>Starts this program and measures the time until its first frame is drawn.</summary>
static class StartBench
{
    public static IEnumerable<Figure> Run()
    {
        // The time includes the launch and the exit of the child, because RunAnew waits for both.
        double time = Bench.Median(5, static () => Bench.RunAnew("--first-frame"));
        yield return new("start to the first drawn frame", time, "ms", 600);
    }
}

/// <summary>
/// Measures a full screen: 400 pictures of 20 sprites, 60 stretched panels, 1,500 outlined glyphs, 5 clipped regions, and a faded group.
/// </summary>
static class UiBench
{
    /// <summary>
    /// Must have at least 30 characters, since Fill cuts that many from it for each label.
    /// </summary>
    const string Text = "環湾リーグ第三節土曜日朱雀館体育館今日はいい風ですね朝練参加者募集中";

    public static IEnumerable<Figure> Run()
    {
        using var window = new Window("Bench", 1280, 720, isHidden: true);
        using var app = new App(new(window.Renderer, window));
        var live = new Label { Text = "0", Size = 60 };
        var root = SceneObject.Flat("Busy", new Canvas());
        Fill(root, live);
        root.Show();
        // Finish is part of the frame, so the time covers the picture too.
        void Frame()
        {
            app.Frame(1 / 60.0);
            window.Renderer.Finish();
        }
        // Warms up, so that the cost of the first frames stays out of the median.
        for (int i = 0; i < 20; i++)
            Frame();
        int count = 0;
        double all = Bench.Median(
            150,
            () =>
            {
                root.Get<Canvas>()!.MarkChanged();
                app.Drawing.RedrawAll();
                Frame();
            }
        );
        yield return new("busy screen, all drawn anew", all, "ms", 11);

        // The counter gets a canvas of its own above the busy one, so its changes can be told
        // apart from the rest of the screen.
        var region = SceneObject.Flat("Live", new Canvas { Order = 1 });
        var counter = new Label { Text = "0", Size = 60 };
        SceneObject.Flat("Counter", counter);
        region.AddChild(counter);
        region.Show();
        for (int i = 0; i < 20; i++)
        {
            counter.Text = $"{count++}";
            Frame();
        }
        double part = Bench.Median(
            150,
            () =>
            {
                // Carries on from the warm-up at 20 and starts again after 99, so the text never
                // has more than two digits.
                counter.Text = $"{count++ % 100}";
                Frame();
            }
        );
        yield return new("busy screen, one live region", part, "ms", 3);

        // Draws the last change of the counter before the allocations are read; from here on
        // nothing changes.
        Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        double still = Bench.Median(300, Frame);
        // The measurement itself allocates one array.
        long used = GC.GetAllocatedBytesForCurrentThread() - before - 300 * 8 - 200;
        yield return new("still screen", still, "ms", 1);
        // The allowance taken off above can exceed what was really used, so the result is kept
        // from going below zero.
        yield return new("allocation in a still frame", Math.Max(used, 0) / 300.0, "bytes", 1);
    }

    static void Fill(SceneObject root, Label live)
    {
        var random = new Random(1);
        var sprites = Enumerable.Range(0, 20).Select(i => Round(i)).ToArray();
        // The borders leave a middle of 60 - 28 - 28 = 4 to stretch. The corners, with a radius of
        // 20, lie within the borders and keep their shape.
        var panel = new DrawnSprite(new(60, 60), Panel) { Border = new(28, 28, 28, 28) };
        SceneObject Put(Component graphic, float x, float y, float w, float h, SceneObject parent)
        {
            var node = SceneObject.Flat("Part", graphic);
            parent.AddChild(node);
            node.Rect.SizeDelta = new(w, h);
            node.Rect.AnchoredPosition = new(x, y);
            return node;
        }
        // Takes two numbers from the seeded sequence at each call. Adding, removing or reordering
        // calls moves the parts, and the results can then no longer be compared with earlier ones.
        System.Numerics.Vector2 Spot() => new(random.Next(-900, 900), random.Next(-500, 500));
        for (int i = 0; i < 400; i++)
            Put(new Image { Sprite = sprites[i % 20] }, Spot().X, Spot().Y, 60, 60, root);
        for (int i = 0; i < 60; i++)
            Put(new Image { Sprite = panel }, Spot().X, Spot().Y, 300, 120, root);
        // 50 labels of 30 characters make the 1,500 glyphs.
        for (int i = 0; i < 50; i++)
            Put(
                new Label
                {
                    Text = Text[..30],
                    Size = 24,
                    Outline = 3,
                    Wraps = false,
                },
                Spot().X,
                Spot().Y,
                800,
                40,
                root
            );
        for (int i = 0; i < 5; i++)
        {
            // The picture inside is 300 by 300 and larger than the mask, so there is something to
            // clip.
            var cut = Put(new RectMask(), Spot().X, Spot().Y, 200, 100, root);
            Put(new Image { Sprite = sprites[i] }, 0, 0, 300, 300, cut);
        }
        var group = Put(new CanvasGroup { Alpha = 0.5f }, 0, 0, 400, 400, root);
        Put(live, 0, 0, 400, 100, group);
    }

    /// <summary>
    /// Steps of 18 degrees spread the 20 sprites over the whole circle of hues.
    /// </summary>
    static DrawnSprite Round(int i) =>
        new(
            new(60, 60),
            canvas =>
            {
                using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColor.FromHsv(i * 18, 80, 90) };
                canvas.DrawCircle(30, 30, 28, paint);
            }
        );

    static void Panel(SkiaSharp.SKCanvas canvas)
    {
        using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColors.White.WithAlpha(200) };
        canvas.DrawRoundRect(0, 0, 60, 60, 20, 20, paint);
    }
}
