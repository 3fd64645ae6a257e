using QV.Contracts;

namespace QV.Utility;

/// <summary>The folder and the keys of this run. Whoever starts it may put others in place before their first use.</summary>
public static class GameFiles
{
    public static DataFolder Folder => App.Current.Single(DataFolder.Default);

    /// <summary>Bytes that may still be stored.</summary>
    public static long FreeSpace => new DriveInfo(Folder.Root).AvailableFreeSpace;
    public static SharedSecrets Secrets => App.Current.Single(static () => SharedSecrets.Load(Folder));
}
