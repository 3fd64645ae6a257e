namespace Engine;

/// <summary>
/// Gives unused memory back to the system. The collector and the C library keep what loading, or making a song, has left free,
/// and a screen that allocates nothing never starts a collection.
/// </summary>
public sealed class SpareMemory
{
    const long WorthwhileGrowth = 24 << 20;
    long level;

    /// <summary>Stops all threads for several frames, but only when the process has grown since the last time.</summary>
    public void Release()
    {
        level = Math.Min(level, Environment.WorkingSet);
        if (Environment.WorkingSet < level + WorthwhileGrowth)
            return;
        FreeMemory.Return();
        level = Environment.WorkingSet;
    }
}
