using System.Diagnostics;
using Engine.Desktop;
using Microsoft.Win32.SafeHandles;
using QV.Contracts;
using QV.LocalServer;

namespace Client;

/// <summary>A new player's game in a hidden window, stepped frame by frame.</summary>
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

    /// <summary>Milliseconds from the beginning of the last frame to its finished picture.</summary>
    public double LastFrame { get; private set; }

    /// <summary>How much of that time this thread stood ready while its processor did something else.</summary>
    public double LastWait { get; private set; }

    public void Frame() => Frame(1 / 60.0);

    public void Frame(double seconds) => App.Frame(seconds);

    /// <summary>Runs a frame as the window does: in real time, with a wait until the next one is due. The first one begins to count.</summary>
    public void PacedFrame() => (pacer ??= new(App)).Frame(isMinimized: false);

    /// <summary>Waits for the picture as a window does. Otherwise the driver queues frames, and their memory with them.</summary>
    void EndFrame()
    {
        window.Renderer.Finish();
        LastFrame = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        LastWait = Waited() - waited;
    }

    /// <summary>Milliseconds since this thread began. Linux alone counts them: first the time at work, then the waits, in nanoseconds.</summary>
    double Waited()
    {
        if (times is null)
            return 0;
        Span<byte> line = stackalloc byte[64];
        line = line[..RandomAccess.Read(times, line, 0)];
        line = line[(line.IndexOf((byte)' ') + 1)..];
        return long.Parse(line[..line.IndexOf((byte)' ')]) / 1e6;
    }

    /// <summary>Plays until nothing has been loading for this long.</summary>
    public void Settle(double seconds)
    {
        for (double rest = seconds; rest > 0; rest = App.IsSettled ? rest - 1 / 60.0 : seconds)
        {
            Frame();
            if (!App.IsSettled)
                App.Posts.WaitForPost(TimeSpan.FromMilliseconds(5));
        }
    }

    /// <summary>Changes the player's rows on the server.</summary>
    public void OnServer<T>(Func<Visit, T> act) =>
        Task.Run(async () =>
                await (await local.Server).Desk.Do(visit =>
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
