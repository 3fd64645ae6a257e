/*
 * Starts the game in a real window with a temporary data folder and reports the processor load on
 * the title, under a dialog, at home and minimised. The local function After steers the game to a
 * state and lets it settle, then Measure plays frames through a FramePacer. Each state is reached
 * from the one before, so the order matters.
 */
using System.Diagnostics;
using Engine.Desktop;
using QV;

namespace Client;

/// <summary>Measures the processor time of the game in a real window without input from the player.</summary>
static class WindowBench
{
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(3);
    static readonly TimeSpan Measured = TimeSpan.FromSeconds(5);

    public static IEnumerable<Figure> Run()
    {
        string root = Directory.CreateTempSubdirectory("bench").FullName;
        var options = Options.Read(["--data", root, "--player", "veteran", "--scene", SceneConstants.TITLE]);
        var folder = Launch.FolderOf(options);
        var local = new LocalWorld(folder, options);
        local.Start();
        try
        {
            using var window = new Window("Bench", 1280, 720);
            using var app = new App(new(window.Renderer, window));
            Launch.Start(app, options, folder, local);
            // While the local world starts, the driver keeps restarting its real-time limit, so a
            // slow start does not fail the wait.
            var driver = new Driver { IsStarting = () => local.IsStarting };
            Figure After(string steps, string name, double goal, bool isMinimized = false)
            {
                app.Drawing.IsHidden = true;
                driver.Do(steps);
                driver.Settle(10);
                var (load, pictures) = Measure(app, isMinimized);
                return new($"core use: {name} ({pictures:0} fps)", load, "%", goal);
            }
            driver.Until("the world", () => !local.IsStarting);
            yield return After("wait TouchPlane", "title", 100);
            yield return After("key Escape", "a still dialog over the title", 20);
            yield return After("tap いいえ; tap TouchPlane; tap はい; wait Home", "home", 100);
            app.SetPaused(true);
            yield return After("", "minimised", 3, isMinimized: true);
        }
        finally
        {
            // Runs on a pool thread, so that its continuations do not need this blocked thread.
            // The folder is deleted only afterwards.
            Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(root, recursive: true);
        }
    }

    static (double Load, double Pictures) Measure(App app, bool isMinimized)
    {
        using var pacer = new FramePacer(app);
        TimeSpan Play(TimeSpan time)
        {
            // Returns the time that really passed, since the last frame can run past the limit.
            var watch = Stopwatch.StartNew();
            while (watch.Elapsed < time)
                pacer.Frame(isMinimized);
            return watch.Elapsed;
        }
        Play(WarmUp);
        var before = Environment.CpuUsage.TotalTime;
        long drawn = app.Drawing.Drawn;
        var passed = Play(Measured);
        // The load is relative to one core: 1.5 s of processor time in 5 s are 30 %, and several
        // busy threads can exceed 100 %.
        return (100 * ((Environment.CpuUsage.TotalTime - before) / passed), (app.Drawing.Drawn - drawn) / passed.TotalSeconds);
    }
}
