using System.Runtime.InteropServices;

namespace Engine;

public static class FreeMemory
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int Trim(nuint pad);

    /// <summary>
    /// Collects all garbage and gives free memory back to the system. This takes tens of milliseconds, so call it behind a loading
    /// screen. The start scripts tell the C library to keep what is freed, because frames are faster that way.
    /// </summary>
    public static void Return()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Pictures that nobody uses any more give back their pixels only here.
        GC.WaitForPendingFinalizers();
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            _ = Marshal.GetDelegateForFunctionPointer<Trim>(trim)(0);
    }
}
