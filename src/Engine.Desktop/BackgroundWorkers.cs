using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Has loading and compiling yield to a software driver. Its threads draw a picture together, and one that waits for a processor holds up
/// all others for milliseconds. The runtime sets no priorities on Linux.
/// </summary>
/// <remarks>
/// The game's thread also gets a processor of its own. The system likes to wake a thread beside the one that it worked with, even where
/// other processors are idle, and then leaves them together for milliseconds.
/// </remarks>
public sealed partial class BackgroundWorkers
{
    const string Threads = "/proc/self/task";

    /// <summary>From 0, the usual, to 19.</summary>
    const int Patience = 10;
    const int Thread = 0;

    /// <summary>Runs only where a processor would be idle, and gives way at once.</summary>
    const int Idle = 5;

    /// <summary>As the system shortens them.</summary>
    const string Runtime = ".NET ",
        Loading = ".NET TP Worker",
        Compiling = ".NET Tiered Com";

    /// <summary>With fewer processors, loading needs them all.</summary>
    const int FewestToShare = 4;
    const int LargestMachine = 1024,
        Bits = 64;
    HashSet<string> known = [];
    Task latest = Task.CompletedTask;
    int workers;

    /// <summary>Bits of the processors that this program may use. They are the process's, as its first thread is.</summary>
    static readonly ulong[] All = new ulong[LargestMachine / Bits];
    static readonly int Size = All.Length * sizeof(ulong);

    /// <summary>The game's own processor, and those left without it. Unset as long as it has none.</summary>
    static ulong[]? own,
        others;
    bool hasAsked;

    /// <summary>Looks for new threads beside the frame: when it is time to, and as soon as there are more workers.</summary>
    public void Look(bool isDue)
    {
        int count = ThreadPool.ThreadCount;
        if (!latest.IsCompleted || (!isDue && count <= workers))
            return;
        workers = count;
        if (!hasAsked)
            TakeProcessor();
        hasAsked = true;
        latest = Task.Run(FindNew);
    }

    /// <summary>Another program would inherit the one processor of the game's thread that starts it.</summary>
    public static void StartProgram(Action start)
    {
        bool isBound = own is not null && IdOfThisThread() == Environment.ProcessId;
        if (isBound)
            _ = SetProcessors(0, Size, All[0]);
        try
        {
            start();
        }
        finally
        {
            if (isBound)
                _ = SetProcessors(0, Size, own![0]);
        }
    }

    /// <summary>Keeps the game's thread where it is. In a test it is one worker among many, and stays so.</summary>
    static void TakeProcessor()
    {
        int processor = ProcessorOfThisThread();
        if (
            own is not null
            || IdOfThisThread() != Environment.ProcessId
            || GetProcessors(0, Size, ref All[0]) < 0
            || All.Sum(BitOperations.PopCount) < FewestToShare
            || processor is < 0 or >= LargestMachine
        )
            return;
        var taken = new ulong[All.Length];
        taken[processor / Bits] = 1UL << (processor % Bits);
        if (SetProcessors(0, Size, taken[0]) == 0)
            (own, others) = (taken, [.. All.Zip(taken, static (any, one) => any & ~one)]);
    }

    void FindNew()
    {
        HashSet<string> running = [];
        try
        {
            foreach (string folder in Directory.EnumerateDirectories(Threads))
            {
                string id = Path.GetFileName(folder);
                if (running.Add(id) && !known.Contains(id))
                    Place(int.Parse(id), NameOf(folder));
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Without a list of threads, all of them stay equal.
        }
        known = running;
    }

    static void Place(int thread, string name)
    {
        // A thread that the game's own one began would stay on its processor. The driver may draw there: the game waits for it.
        if (others is not null && thread != Environment.ProcessId)
            _ = SetProcessors(thread, Size, (name.StartsWith(Runtime, StringComparison.Ordinal) ? others : All)[0]);
        // The game waits for what it loads, but never for better code in place of good code.
        if (name == Loading)
            _ = SetPriority(Thread, thread, Patience);
        else if (name == Compiling)
            _ = SetScheduler(thread, Idle, 0);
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

    [LibraryImport("libc", EntryPoint = "gettid")]
    private static partial int IdOfThisThread();

    [LibraryImport("libc", EntryPoint = "sched_getcpu")]
    private static partial int ProcessorOfThisThread();

    /// <param name="id">0 is the thread that asks.</param>
    /// <param name="size">In bytes.</param>
    [LibraryImport("libc", EntryPoint = "sched_getaffinity")]
    private static partial int GetProcessors(int id, nint size, ref ulong processors);

    [LibraryImport("libc", EntryPoint = "sched_setaffinity")]
    private static partial int SetProcessors(int id, nint size, in ulong processors);

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int id, int patience);

    /// <param name="priority">Only threads in real time have one.</param>
    [LibraryImport("libc", EntryPoint = "sched_setscheduler")]
    private static partial int SetScheduler(int id, int policy, in int priority);
}
