namespace QV.Contracts;

/// <summary>A file that one process at a time holds open. It is free again when that process ends, however it does.</summary>
public static class FileLock
{
    /// <summary>Null while another process holds it. Everything else that is wrong would be wrong again for ever, so it throws.</summary>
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
