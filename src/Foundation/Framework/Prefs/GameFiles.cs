using QV.Contracts;

namespace QV.Utility;

/// <summary>The data folder and the keys of this run. The program's start may replace them before their first use.</summary>
public static class GameFiles
{
    public static DataFolder Folder => App.Current.Single(DataFolder.Default);

    /// <summary>The free disk space in bytes.</summary>
    public static long FreeSpace => new DriveInfo(Folder.Root).AvailableFreeSpace;
    public static SharedSecrets Secrets => App.Current.Single(static () => SharedSecrets.Load(Folder));
}
