using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Client.Tests;

/// <summary>The game as a process of its own, in a window on a virtual display, from an empty data folder.</summary>
sealed class RealWindow : IDisposable
{
    static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(2);
    readonly string folder = Directory.CreateTempSubdirectory("window").FullName;
    readonly BlockingCollection<string> reports = [];
    readonly ConcurrentQueue<string> log = [];
    readonly Process? display;
    readonly Process? game;
    readonly string displayName = "";

    public RealWindow()
    {
        try
        {
            // The display is as large as the window, so that their pixels are the same.
            display = Start("Xvfb", "-displayfd", "1", "-screen", "0", "960x540x24", "-nolisten", "tcp", "-noreset");
            display.BeginErrorReadLine();
            displayName = ":" + (display.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start"));
            string program = Environment.GetEnvironmentVariable("PUBLISHED_GAME") ?? typeof(Driver).Assembly.Location;
            game = Start("dotnet", program, "--data", folder, "--size", "960x540", "--report");
            Listen(game);
        }
        catch
        {
            // An object whose constructor has failed is not disposed, and its processes would go on.
            Dispose();
            throw;
        }
    }

    void Listen(Process game)
    {
        game.OutputDataReceived += (_, line) =>
        {
            if (line.Data == null)
                reports.CompleteAdding();
            else
                reports.Add(line.Data);
        };
        game.ErrorDataReceived += (_, line) => log.Enqueue(line.Data ?? "");
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
    }

    /// <summary>The error output of the game without its notes.</summary>
    public string Faults =>
        string.Join('\n', log.Where(static line => line != "" && !line.StartsWith($"{LogKind.Info}:", StringComparison.Ordinal)));

    /// <summary>The next report of the screen, or null when the game has ended.</summary>
    public ScreenReport? Look()
    {
        while (reports.TryTake(out _)) { }
        if (reports.TryTake(out string? line, LongestSilence))
            return JsonSerializer.Deserialize<ScreenReport>(line);
        Assert.True(reports.IsCompleted, $"The game stands still.\n{Faults}");
        return null;
    }

    public void Click(ScreenReport.Target button) => Send("mousemove", $"{button.X}", $"{button.Y}", "click", "1");

    /// <summary>Gives the keyboard to the window, because there is no window manager that does so.</summary>
    public void Focus() => Send("search", "--onlyvisible", "--pid", $"{game!.Id}", "windowfocus");

    public void Press(string key) => Send("key", key);

    public void Type(string text) => Send("type", text);

    public int WaitForExit()
    {
        game!.WaitForExit();
        return game.ExitCode;
    }

    void Send(params string[] events)
    {
        using var tool = Start("xdotool", events);
        tool.WaitForExit();
    }

    Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = displayName;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        return Process.Start(start)!;
    }

    public void Dispose()
    {
        foreach (var process in (Process?[])[game, display])
        {
            if (process == null)
                continue;
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        reports.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
