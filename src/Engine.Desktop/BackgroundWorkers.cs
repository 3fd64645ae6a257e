using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Gives the threads of a software driver precedence over loading and compiling. The driver's threads draw a picture together, so a single
/// one that waits for a processor delays all of them by milliseconds. The runtime sets no thread priorities on Linux.
/// </summary>
/// <remarks>
/// The runtime's threads also stay off the processors that are reserved for the game's own thread. Linux tends to wake a thread on the
/// processor of the thread that it worked with, even when others are idle, and then leaves both there for milliseconds.
/// </remarks>
public sealed partial class BackgroundWorkers : IDisposable
{
    const string Threads = "/proc/self/task";

    /// <summary>The nice value of threads that load: from 0, the default, to 19.</summary>
    const int Niceness = 10;
    const int ProcessPriority = 0;

    /// <summary>The scheduling policy SCHED_IDLE: the thread runs only on a processor that would otherwise be idle.</summary>
    const int IdlePolicy = 5;

    /// <summary>The prefix of the names of the runtime's threads. Linux cuts thread names to 15 characters.</summary>
    const string Runtime = ".NET ";
    const string Loading = ".NET TP Worker";
    const string Compiling = ".NET Tiered Com";

    /// <summary>One in this many processors is reserved for the game's thread. With fewer than these, loading needs them all.</summary>
    const int OneIn = 4;
    const int LargestMachine = 1024;
    const int Bits = 64;
    HashSet<string> known = [];
    Task latest = Task.CompletedTask;
    int workers;

    /// <summary>The processors that the game may use, one bit each.</summary>
    readonly ulong[] all = new ulong[LargestMachine / Bits];

    /// <summary>The processors that are not reserved for the game's own thread; null while none are reserved.</summary>
    ulong[]? others;
    bool hasAsked;

    /// <summary>Looks for new threads on a worker thread: when it is due, or when the thread pool has grown.</summary>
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

    /// <summary>
    /// Starts another program with access to all processors. It would otherwise inherit those of the thread that starts it.
    /// </summary>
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

    /// <summary>
    /// Reserves processors for the game's thread, beginning with the one that it runs on. Does nothing in tests, where the game does not
    /// run on the main thread.
    /// </summary>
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

    /// <param name="thread">The thread's id; 0 for the calling thread.</param>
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
            _ = SetPriority(ProcessPriority, thread, Niceness);
        else if (name == Compiling)
            _ = SetScheduler(thread, IdlePolicy, 0);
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
    private static partial int SetPriority(int kind, int id, int niceness);

    /// <param name="priority">Always 0, except for real-time threads.</param>
    [LibraryImport("libc", EntryPoint = "sched_setscheduler")]
    private static partial int SetScheduler(int id, int policy, in int priority);
}
