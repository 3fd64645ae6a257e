using QV.Contracts;

namespace QV.Story;

/// <summary>
/// The script files that writers work on: those of the checkout when the game runs from one, else the copies that came with it.
/// Paths are relative to the folder, with slashes; none leads out of it.
/// </summary>
public static class ScriptFolder
{
    static readonly string root = Path.GetFullPath(
        Path.Combine(DataFolder.Checkout() ?? AppContext.BaseDirectory, "content", "stories", "scripts")
    );

    /// <summary>The files below a folder whose names match, sorted. A folder that does not exist holds none.</summary>
    public static IReadOnlyList<string> List(string folder, string files) =>
        Find(folder) is { } place && Directory.Exists(place)
            ?
            [
                .. Directory
                    .EnumerateFiles(place, files, SearchOption.AllDirectories)
                    .Select(static file => Path.GetRelativePath(root, file).Replace('\\', '/'))
                    .Order(StringComparer.Ordinal),
            ]
            : [];

    /// <summary>Null when there is no such file.</summary>
    public static string? Read(string path) => Find(path) is { } file && File.Exists(file) ? File.ReadAllText(file) : null;

    static string? Find(string path)
    {
        string place = Path.GetFullPath(Path.Combine(root, path));
        return place.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? place : null;
    }
}
