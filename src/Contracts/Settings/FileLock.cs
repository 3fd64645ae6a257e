namespace QV.Contracts;

/// <summary>A lock between processes: a file that one process keeps open. The system releases it when the process ends in any way.</summary>
public static class FileLock
{
    /// <summary>Returns null while another process has the lock. All other errors are thrown, because they would not go away by waiting.</summary>
    public static FileStream? TryTake(string file)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when (IsTaken(fault))
        {
            return null;
        }
    }

    static bool IsTaken(IOException fault)
    {
        const int sharingViolation = unchecked((int)0x80070020);
        const int wouldBlockOnLinux = 11;
        const int wouldBlockOnMac = 35;
        return fault.HResult
            == (
                OperatingSystem.IsWindows() ? sharingViolation
                : OperatingSystem.IsMacOS() ? wouldBlockOnMac
                : wouldBlockOnLinux
            );
    }
}
