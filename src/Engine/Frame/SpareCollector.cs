namespace Engine;

/// <summary>
/// Collects young garbage while the game waits for its next frame. Otherwise the collector would interrupt frames whenever its budget is
/// used up.
/// </summary>
public sealed class SpareCollector
{
    /// <summary>The allocated bytes from which on a collection is worthwhile: half of the collector's own smallest budget.</summary>
    const long Worthwhile = 2 << 20;

    /// <summary>The shortest wait in which a collection of young garbage fits.</summary>
    static readonly TimeSpan Needed = TimeSpan.FromMilliseconds(6);
    long level;
    int collections;

    /// <param name="rest">How long the game waits.</param>
    public void Run(TimeSpan rest)
    {
        long allocated = GC.GetTotalAllocatedBytes();
        if (collections != GC.CollectionCount(0))
        {
            collections = GC.CollectionCount(0);
            level = allocated;
        }
        if (allocated - level < Worthwhile || rest < Needed)
            return;
        GC.Collect(0, GCCollectionMode.Forced, blocking: true);
        collections = GC.CollectionCount(0);
        level = allocated;
    }
}
