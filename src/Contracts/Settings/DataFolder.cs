namespace QV.Contracts;

/// <summary>Where a run of the game keeps its files: everything below one folder.</summary>
public sealed class DataFolder
{
    public DataFolder(string root)
    {
        Root = Path.GetFullPath(root);
        Directory.CreateDirectory(Root);
    }

    public string Root { get; }

    /// <summary>The player's own state: preferences and pictures.</summary>
    public string Player => Make("player");

    /// <summary>Downloaded files; may be deleted at any time.</summary>
    public string Downloads => Make("downloads");
    public string Temporary => Make("temporary");

    /// <summary>The local server's world and database.</summary>
    public string Server => Make("server");

    /// <summary>What was built from the content sources; shared between data folders.</summary>
    public string World { get; init; } = "";

    /// <summary>Keeps other games out of the folder, if it is for one alone. Whoever plays in it lets go at his end.</summary>
    public IDisposable? Lock { get; init; }

    string Make(string name) => Directory.CreateDirectory(Path.Combine(Root, name)).FullName;

    /// <summary>The checkout that the game runs from, or none.</summary>
    public static string? Checkout()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Game.slnx")))
                return folder.FullName;
        return null;
    }

    /// <summary>The checkout's own folder when the game runs from one, else the system's usual place.</summary>
    public static DataFolder Default()
    {
        if (Checkout() is { } checkout)
            return At(Path.Combine(checkout, ".data"));
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return At(Path.Combine(home, "KanwanLeague"));
    }

    public static DataFolder At(string root) => new(root) { World = Path.Combine(Path.GetFullPath(root), "world") };
}
