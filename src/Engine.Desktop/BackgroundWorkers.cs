using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Has loading and compiling yield to a software driver. Its threads draw a picture together, and one that waits for a processor holds up
/// all others for milliseconds. The runtime sets no priorities on Linux.
/// </summary>
sealed partial class BackgroundWorkers
{
    const string Threads = "/proc/self/task";

    /// <summary>From 0, the usual, to 19.</summary>
    const int Patience = 10;
    const int Thread = 0;

    /// <summary>Runs only where a processor would be idle, and gives way at once.</summary>
    const int Idle = 5;

    /// <summary>As the system shortens them.</summary>
    const string Loading = ".NET TP Worker",
        Compiling = ".NET Tiered Com";
    HashSet<string> known = [];
    Task latest = Task.CompletedTask;

    /// <summary>Looks for new threads beside the frame.</summary>
    public void Look()
    {
        if (latest.IsCompleted)
            latest = Task.Run(FindNew);
    }

    void FindNew()
    {
        HashSet<string> running = [];
        try
        {
            foreach (string folder in Directory.EnumerateDirectories(Threads))
            {
                string id = Path.GetFileName(folder);
                if (!running.Add(id) || known.Contains(id))
                    continue;
                // The game waits for what it loads, but never for better code in place of good code.
                if (NameOf(folder) is var name && name == Loading)
                    _ = SetPriority(Thread, int.Parse(id), Patience);
                else if (name == Compiling)
                    _ = SetScheduler(int.Parse(id), Idle, 0);
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Without a list of threads, all of them stay equal.
        }
        known = running;
    }

    static string NameOf(string folder)
    {
        try
        {
            return File.ReadAllText(Path.Combine(folder, "comm")).TrimEnd();
        }
        catch (IOException)
        {
            // The thread has ended meanwhile.
            return "";
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int id, int patience);

    /// <param name="priority">Only threads in real time have one.</param>
    [LibraryImport("libc", EntryPoint = "sched_setscheduler")]
    private static partial int SetScheduler(int id, int policy, in int priority);
}
