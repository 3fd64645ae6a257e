/*
 * Plays cut scenes in a hidden window and records time, processor time and allocation frame by
 * frame. Run sets up the server, the app and a rehearsal scene, and Measure loads the stadium and
 * cast, then plays the chains. Play appends to four lists that Measure turns into figures, so
 * Clear has to come between plays that are not to be mixed. Whatever has to be waited for goes
 * through Until, which keeps the app running on this thread meanwhile.
 */
using System.Diagnostics;
using Engine.Desktop;
using QV.Chara;
using QV.Contracts;
using QV.Tools;

namespace Client;

/// <summary>Measures cuts with twelve players in a full stadium.</summary>
sealed class CutBench(App app, Window window, DebugCutScenePlayer rehearsal)
{
    const string KickOff = "1001";
    /// <summary>
    /// One string is one chain, whose cuts are separated by spaces and played in succession.
    /// </summary>
    static readonly string[] Plays = ["4101 4102", "5401 5402", "6101 6102", "qv_skill_0012 6901 6902"];

    /// <summary>The milliseconds of each frame, except those in which the cut changes.</summary>
    readonly List<double> frames = new(4000);

    /// <summary>The milliseconds of the frames in which the cut changes.</summary>
    readonly List<double> changes = [];

    /// <summary>The processor time of all threads for each frame, in milliseconds.</summary>
    readonly List<double> work = new(4000);

    /// <summary>The bytes that each frame allocates.</summary>
    readonly List<long> bytes = new(4000);

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var folder = new DataFolder(root) { World = DataFolder.Default().World };
        var options = Options.Read(["--scene", "CutBench"]);
        var local = new LocalWorld(folder, options);
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720, isHidden: true);
            using var app = new App(new(window.Renderer, window));
            var rehearsal = new DebugCutScenePlayer();
            // Has to be registered before Launch.Start, which receives the options that name this
            // scene.
            app.Scenes.Register(options.Scene, () => new SceneObject(options.Scene, rehearsal));
            Launch.Start(app, options, folder, local);
            // Collects the lazy figures before the app and the window are disposed.
            return [.. new CutBench(app, window, rehearsal).Measure()];
        }
        finally
        {
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }

    IEnumerable<Figure> Measure()
    {
        Until(() => rehearsal.IsInitialized && app.IsSettled);
        long start = Stopwatch.GetTimestamp();
        // Six players for each side. The last of each, 6 and 16, are the ones that AddSubstitutes
        // places.
        Await(Task.WhenAll(rehearsal.SetStadium(1), rehearsal.SetCast([1, 2, 3, 4, 5, 6], [21, 22, 23, 24, 25, 16])));
        yield return new(
            "twelve players and a stadium, downloaded and loaded",
            Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            "ms",
            1000
        );

        AddSubstitutes();
        // The first play loads and compiles what the second one is measured with.
        Play(KickOff);
        // Drops the frames of the first play, so that only the second counts.
        Clear();
        Play(KickOff);
        yield return new("a frame with twelve players", Median(frames), "ms", 16);
        yield return new("  processor time of all threads", Median(work), "ms", 0);
        yield return new("allocation in a frame of a cut", Median(bytes), "bytes", 1);

        // The kick-off's frames must not enter the figures of the plays, above all not the two
        // maxima.
        Clear();
        Array.ForEach(Plays, Play);
        yield return new("the longest frame at a change of cut", changes.Max(), "ms", 33);
        yield return new("a frame of plays with close-ups and effects", Median(frames), "ms", 16);
        yield return new("  processor time of all threads", Median(work), "ms", 0);
        yield return new("the longest frame of those plays", frames.Max(), "ms", 0);
    }

    /// <summary>The kick-off has ten slots, so the two substitutes warm up beside it.</summary>
    void AddSubstitutes()
    {
        foreach (var (i, substitute) in new[] { rehearsal.Own[^1], rehearsal.Rivals[^1] }.Index())
        {
            var body = rehearsal.Player.GeneratorManager.GetCharaInstance(substitute)!;
            body.SetParent(rehearsal.Object);
            // Puts the two at z = -2 and z = 2, beside each other at x = 2.
            body.Transform.LocalPosition = new(2, 0, i * 4 - 2);
            body.Get<CharaBody>()!.Animator.Play("run");
        }
    }

    void Clear()
    {
        frames.Clear();
        changes.Clear();
        work.Clear();
        bytes.Clear();
    }

    /// <summary>Plays a chain of cuts and measures its frames. Everything is loaded first, as in a match.</summary>
    void Play(string chain)
    {
        var player = rehearsal.Player;
        var loads = DebugCutScenePlayer.Chain(chain).CutMotionList.Select(motion => player.LoadCutMotion(motion, addRefCountFlag: true));
        // WhenAll walks through the lazy query, and that is what begins the loads.
        Await(Task.WhenAll(loads));
        // Read before the play starts, so the frame that brings in the first cut counts as a
        // change.
        var cut = player.CurrentCutMotionController;
        bool isOver = false;
        var starting = rehearsal.Play(chain, () => isOver = true);
        // A play that fails may never report its end, so a fault ends the loop too, and the Await
        // below throws it.
        while (!isOver && !starting.IsFaulted)
        {
            var used = Environment.CpuUsage.TotalTime;
            // Counts this thread only, whereas the processor time covers the whole process.
            long before = GC.GetAllocatedBytesForCurrentThread();
            long begin = Stopwatch.GetTimestamp();
            app.Frame(1 / 60.0);
            window.Renderer.Finish();
            (cut == player.CurrentCutMotionController ? frames : changes).Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            // The Add above falls within this count. The list of frames starts with room for 4,000
            // values, and up to that number its Add allocates nothing.
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            work.Add((Environment.CpuUsage.TotalTime - used).TotalMilliseconds);
            // Updated after the comparison, so that one switch marks one frame, and the next
            // frames go to the ordinary list again.
            cut = player.CurrentCutMotionController;
        }
        Await(starting);
    }

    void Await(Task task)
    {
        // Blocking on the task could hang, as its continuations may need the app's posts and
        // frames.
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    void Until(Func<bool> isDone)
    {
        // Frames of zero seconds let the app work without moving its time on. The wait of up to 5
        // ms before each keeps the loop from spinning.
        for (; !isDone(); app.Frame(0))
            app.Posts.WaitForPost(TimeSpan.FromMilliseconds(5));
    }

    /// <summary>
    /// Sorts a copy and takes the upper middle value, as Bench.Median does, but from values already
    /// recorded. An empty list throws.
    /// </summary>
    static T Median<T>(List<T> values) => values.Order().ElementAt(values.Count / 2);
}
