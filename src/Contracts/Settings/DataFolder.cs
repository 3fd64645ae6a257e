namespace QV.Contracts;

/// <summary>The folder in which a run of the game stores all its files.</summary>
public sealed class DataFolder
{
    public DataFolder(string root)
    {
        Root = Path.GetFullPath(root);
        Directory.CreateDirectory(Root);
    }

    public string Root { get; }

    /// <summary>The address of the shared server on which this run plays. Null on the game's own.</summary>
    public string? SharedServer { get; init; }

    /// <summary>The player's data for that server. It exists from his first login there on.</summary>
    public string? PlayerOnServer =>
        SharedServer == null ? null : Path.Combine(Root, "servers", Uri.EscapeDataString(SharedServer.TrimEnd('/')));

    /// <summary>The player's own data: preferences and pictures.</summary>
    public string Player => PlayerOnServer is { } own && Directory.Exists(own) ? own : Make("player");

    /// <summary>Downloaded files, which may be deleted at any time.</summary>
    public string Downloads => Make("downloads");
    public string Temporary => Make("temporary");

    /// <summary>The content and the database of the local server.</summary>
    public string Server => Make("server");

    /// <summary>The content that was built from the sources. Several data folders may share it.</summary>
    public string World { get; init; } = "";

    /// <summary>Prevents other games from using the folder. It is released at the end of the run.</summary>
    public IDisposable? Lock { get; init; }

    string Make(string name) => Directory.CreateDirectory(Path.Combine(Root, name)).FullName;

    /// <summary>The root of the checkout from which the game runs, or null.</summary>
    public static string? Checkout()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Game.slnx")))
                return folder.FullName;
        return null;
    }

    public static DataFolder Default() => At(DefaultRoot());

    /// <summary>
    /// The checkout's own folder, if the game runs from one in which this user may write; otherwise the system's usual folder for
    /// application data.
    /// </summary>
    public static string DefaultRoot()
    {
        if (Checkout() is { } checkout && Path.Combine(checkout, ".data") is var beside && CanMake(beside))
            return beside;
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(home, "KanwanLeague");
    }

    /// <summary>True also for a folder that exists but cannot be written: the player's game is there, and no other one may begin.</summary>
    static bool CanMake(string folder)
    {
        try
        {
            return Directory.CreateDirectory(folder).Exists;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Throws if this user cannot write in the folder.</summary>
    public void Probe() =>
        new FileStream(
            Path.Combine(Root, $"probe{Environment.ProcessId}"),
            new FileStreamOptions
            {
                Mode = FileMode.Create,
                Access = FileAccess.Write,
                Options = FileOptions.DeleteOnClose,
            }
        ).Dispose();

    public static DataFolder At(string root) => new(root) { World = Path.Combine(Path.GetFullPath(root), "world") };
}
