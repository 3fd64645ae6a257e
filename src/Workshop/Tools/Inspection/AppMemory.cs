using System.Diagnostics;
using System.Globalization;

namespace QV.Utility;

/// <summary>The memory of the whole process, in whole mebibytes.</summary>
public sealed class AppMemoryCalculator
{
    readonly Process process = Process.GetCurrentProcess();

    public long GetTotalAllocatedMemoryLong() => Mebibytes.Of(Math.Min(process.WorkingSet64, process.PrivateMemorySize64));

    public long GetTotalUnusedReservedMemoryLong() => Mebibytes.Of(Math.Max(process.PrivateMemorySize64 - process.WorkingSet64, 0));

    public long GetTotalReservedMemoryLong() => Mebibytes.Of(process.PrivateMemorySize64);

    /// <summary>Reads the current numbers.</summary>
    public void Refresh() => process.Refresh();
}

/// <summary>The memory of the managed heap, in whole mebibytes.</summary>
public sealed class AppManagedHeapMemory
{
    public long GetManagedUsedSizeLong() => Mebibytes.Of(GC.GetTotalMemory(forceFullCollection: false));

    /// <summary>
    /// The committed memory, which is only measured by garbage collections. Never less than the used memory, because the heap may have
    /// grown since.
    /// </summary>
    public long GetManagedHeapSizeLong() => Math.Max(Mebibytes.Of(GC.GetGCMemoryInfo().TotalCommittedBytes), GetManagedUsedSizeLong());
}

public static class Mebibytes
{
    public static long Of(long bytes) => bytes / 1024 / 1024;

    public static string Write(long count) => count.ToString("0.0", CultureInfo.InvariantCulture) + " MB";
}

/// <summary>Shows the memory of the process, updated in each frame.</summary>
public sealed class AppMemoryChecker(Label describeText) : Component, IFrame
{
    readonly AppMemoryCalculator appMemoryCalculator = new();

    public void Frame()
    {
        var memory = appMemoryCalculator;
        memory.Refresh();
        describeText.Text =
            $" Memory Profile\n使用量 {Mebibytes.Write(memory.GetTotalAllocatedMemoryLong())}\n"
            + $"未使用量 {Mebibytes.Write(memory.GetTotalUnusedReservedMemoryLong())}\n"
            + $"合計量 {Mebibytes.Write(memory.GetTotalReservedMemoryLong())}\n";
    }
}

/// <summary>Shows the size of the managed heap and the number of garbage collections, updated in each frame.</summary>
public sealed class AppManagedHeapMemoryChecker(Label describeText) : Component, IFrame
{
    readonly AppManagedHeapMemory appManagedHeapMemory = new();

    public void Frame() =>
        describeText.Text =
            $"ManagedHeap\n使用量 {Mebibytes.Write(appManagedHeapMemory.GetManagedUsedSizeLong())}\n"
            + $"合計量 {Mebibytes.Write(appManagedHeapMemory.GetManagedHeapSizeLong())}\nGC {GC.CollectionCount(0)}\n";
}
