namespace Engine;

/// <summary>
/// Collects young garbage while the game waits for its next frame. Left alone, the collector stops the game in the middle of a
/// frame, whenever its budget is used up.
/// </summary>
public sealed class SpareCollector
{
    /// <summary>Half of what the collector itself waits for where it has a small budget.</summary>
    const long Worthwhile = 2 << 20;

    /// <summary>A collection of young garbage takes less.</summary>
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
