namespace Engine;

/// <summary>
/// Calls <see cref="Visual.Bend"/> of many visuals on several threads while the frame waits. Unlike the library's parallel loops it does
/// not allocate, so it can run in every frame.
/// </summary>
public sealed class VisualWorkers : IThreadPoolWorkItem
{
    readonly int helpers = Math.Clamp(Environment.ProcessorCount - 1, 0, 7);
    List<Visual> items = [];
    Exception? fault;

    /// <summary>
    /// The number of the run, the number of items, and the next item, combined so that a thread can read and increase them at once.
    /// </summary>
    long ticket;
    int done;

    public void Run(List<Visual> visuals)
    {
        if (visuals.Count == 0)
            return;
        items = visuals;
        done = 0;
        fault = null;
        long run = (Volatile.Read(ref ticket) >> 32) + 1;
        Volatile.Write(ref ticket, run << 32 | (long)visuals.Count << 16);
        for (int i = Math.Min(helpers, visuals.Count - 1); i > 0; i--)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        Help();
        var wait = new SpinWait();
        while (Volatile.Read(ref done) < visuals.Count)
            wait.SpinOnce(sleep1Threshold: -1);
        if (fault != null)
            App.Current.Report(fault);
    }

    // A worker thread that starts late finds no item left, or helps with the next run: the ticket tells which run it belongs to.
    void IThreadPoolWorkItem.Execute() => Help();

    void Help()
    {
        while (true)
        {
            long mine = Interlocked.Increment(ref ticket) - 1;
            int count = (int)(mine >> 16 & 0xFFFF);
            int next = (int)(mine & 0xFFFF);
            if (next >= count)
                return;
            try
            {
                items[next].Bend();
            }
            catch (Exception e)
            {
                fault = e;
            }
            Interlocked.Increment(ref done);
        }
    }
}
