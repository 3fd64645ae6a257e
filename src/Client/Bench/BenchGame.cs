using System.Diagnostics;
using Engine.Desktop;
using Microsoft.Win32.SafeHandles;
using QV.Contracts;
using QV.LocalServer;

namespace Client;

/// <summary>The game of a new player in a hidden window, which is advanced frame by frame.</summary>
sealed class BenchGame : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("bench").FullName;
    readonly Window window = new("Bench", 1280, 720, isHidden: true);
    readonly LocalWorld local;
    readonly SafeFileHandle? times = OperatingSystem.IsLinux() ? File.OpenHandle("/proc/thread-self/schedstat") : null;
    FramePacer? pacer;
    long began;
    double waited;

    public BenchGame(params string[] commandLine)
    {
        var options = Options.Read(commandLine);
        var folder = new DataFolder(root) { World = DataFolder.Default().World };
        (local = new(folder, options)).Start();
        Launch.Start(App = new(new(window.Renderer, window)), options, folder, local);
        App.FrameBegan += () =>
        {
            waited = Waited();
            began = Stopwatch.GetTimestamp();
        };
        App.FrameEnded += EndFrame;
    }

    public App App { get; }

    /// <summary>The duration of the last frame in milliseconds, including its picture.</summary>
    public double LastFrame { get; private set; }

    /// <summary>The part of that time in which this thread was ready, but waited for a processor.</summary>
    public double LastWait { get; private set; }

    public void Frame() => Frame(1 / 60.0);

    public void Frame(double seconds) => App.Frame(seconds);

    /// <summary>Runs a frame in real time, as the window does, with a wait until the next one is due. The first call starts the clock.</summary>
    public void PacedFrame() => (pacer ??= new(App)).Frame(isMinimized: false);

    /// <summary>Waits until the picture is finished, as a window does. Otherwise the driver would queue frames, which takes memory.</summary>
    void EndFrame()
    {
        window.Renderer.Finish();
        LastFrame = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        LastWait = Waited() - waited;
    }

    /// <summary>
    /// The milliseconds that this thread has waited for a processor since its start. Only Linux has them: its file contains the running
    /// time and the waiting time in nanoseconds.
    /// </summary>
    double Waited()
    {
        if (times is null)
            return 0;
        Span<byte> line = stackalloc byte[64];
        line = line[..RandomAccess.Read(times, line, 0)];
        line = line[(line.IndexOf((byte)' ') + 1)..];
        return long.Parse(line[..line.IndexOf((byte)' ')]) / 1e6;
    }

    /// <summary>Runs the game until nothing has been loaded for this time.</summary>
    public void Settle(double seconds)
    {
        for (double rest = seconds; rest > 0; rest = App.IsSettled ? rest - 1 / 60.0 : seconds)
        {
            Frame();
            if (!App.IsSettled)
                App.Posts.WaitForPost(TimeSpan.FromMilliseconds(5));
        }
    }

    /// <summary>Changes the player's data on the server.</summary>
    public void OnServer<T>(Func<Visit, T> act) =>
        Task.Run(async () =>
                await (await local.Server).Calls.Do(visit =>
                {
                    visit.Enter(visit.Shared<Account>()[^1]);
                    return act(visit);
                })
            )
            .GetAwaiter()
            .GetResult();

    public void Dispose()
    {
        pacer?.Dispose();
        times?.Dispose();
        App.Dispose();
        window.Dispose();
        Task.Run(async () => await local.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(root, recursive: true);
    }
}
