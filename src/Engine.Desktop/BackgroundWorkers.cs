using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Has loading and compiling yield to a software driver. Its threads draw a picture together, and one that waits for a processor holds up
/// all others for milliseconds. The runtime sets no priorities on Linux.
/// </summary>
/// <remarks>
/// The runtime's threads also keep off the processors of the game's own one. The system likes to wake a thread beside the one that it
/// worked with, even where other processors are idle, and then leaves them together for milliseconds.
/// </remarks>
public sealed partial class BackgroundWorkers : IDisposable
{
    const string Threads = "/proc/self/task";

    /// <summary>From 0, the usual, to 19.</summary>
    const int Patience = 10;
    const int Thread = 0;

    /// <summary>Runs only where a processor would be idle, and gives way at once.</summary>
    const int Idle = 5;

    /// <summary>As the system shortens them.</summary>
    const string Runtime = ".NET ";
    const string Loading = ".NET TP Worker";
    const string Compiling = ".NET Tiered Com";

    /// <summary>The game's thread gets one processor in so many. With fewer than these, loading needs them all.</summary>
    const int OneIn = 4;
    const int LargestMachine = 1024;
    const int Bits = 64;
    HashSet<string> known = [];
    Task latest = Task.CompletedTask;
    int workers;

    /// <summary>Bits of the processors that the game may use.</summary>
    readonly ulong[] all = new ulong[LargestMachine / Bits];

    /// <summary>The processors that the game's own thread does not use; null until it has some of its own.</summary>
    ulong[]? others;
    bool hasAsked;

    /// <summary>Looks for new threads beside the frame: when it is time to, and as soon as there are more workers.</summary>
    public void Look(bool isDue)
    {
        int count = ThreadPool.ThreadCount;
        if (!latest.IsCompleted || (!isDue && count <= workers))
            return;
        workers = count;
        if (!hasAsked)
            TakeProcessors();
        hasAsked = true;
        latest = Task.Run(FindNew);
    }

    public void Dispose()
    {
        if (others is not null)
            Allow(0, all);
    }

    /// <summary>Another program would inherit the few processors of the game's thread that starts it.</summary>
    public static void StartProgram(Action start)
    {
        var own = new ulong[LargestMachine / Bits];
        bool isKnown = OperatingSystem.IsLinux() && Read(own);
        if (isKnown)
            Allow(0, [.. own.Select(static _ => ulong.MaxValue)]);
        try
        {
            start();
        }
        finally
        {
            if (isKnown)
                Allow(0, own);
        }
    }

    /// <summary>Keeps the game's thread about where it is. In a test it is one worker among many, and stays so.</summary>
    void TakeProcessors()
    {
        int here = ProcessorOfThisThread();
        if (IdOfThisThread() != Environment.ProcessId || !Read(all) || here is < 0 or >= LargestMachine)
            return;
        var own = new ulong[all.Length];
        int wanted = all.Sum(BitOperations.PopCount) / OneIn;
        for (int i = here; wanted > 0; i = (i + 1) % LargestMachine)
        {
            ulong bit = all[i / Bits] & (1UL << (i % Bits));
            own[i / Bits] |= bit;
            wanted -= BitOperations.PopCount(bit);
        }
        if (own.Any(static bits => bits != 0) && Allow(0, own))
            others = [.. all.Zip(own, static (any, taken) => any & ~taken)];
    }

    /// <param name="thread">0 is the one that asks.</param>
    static bool Allow(int thread, ulong[] processors) => SetProcessors(thread, processors.Length * sizeof(ulong), processors[0]) == 0;

    /// <summary>Which processors this thread may use.</summary>
    static bool Read(ulong[] processors) => GetProcessors(0, processors.Length * sizeof(ulong), ref processors[0]) >= 0;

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
            // Where the system lists no threads, all keep the same priority.
        }
        known = running;
    }

    void Place(int thread, string name)
    {
        // A new thread inherits the processors of the one that started it. Threads of the graphics driver may use all of them,
        // because the game waits for what they draw.
        if (others is not null && thread != Environment.ProcessId)
            Allow(thread, name.StartsWith(Runtime, StringComparison.Ordinal) ? others : all);
        // The game waits for loading, but not for the compiler that optimises code which runs already.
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
