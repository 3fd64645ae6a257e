namespace Engine;

/// <summary>
/// Returns unused memory to the system. Loading a screen or rendering a song leaves free memory in the collector and the C library, and a
/// screen that allocates nothing never starts a collection.
/// </summary>
public sealed class SpareMemory
{
    const long WorthwhileGrowth = 24 << 20;
    long level;

    /// <summary>
    /// Collects and returns memory if the process has grown since the last time. This stops all threads for several frames.
    /// </summary>
    public void Release()
    {
        level = Math.Min(level, Environment.WorkingSet);
        if (Environment.WorkingSet < level + WorthwhileGrowth)
            return;
        FreeMemory.Return();
        level = Environment.WorkingSet;
    }
}
