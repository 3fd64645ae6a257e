using QV.Contracts;

namespace QV.Story;

/// <summary>
/// The script files that writers work on: those of the checkout when the game runs from one, else the copies that came with it.
/// Paths are relative to the folder, with slashes; none leads out of it, and links are passed over.
/// </summary>
public static class ScriptFolder
{
    static readonly string root = Path.GetFullPath(
        Path.Combine(DataFolder.Checkout() ?? AppContext.BaseDirectory, "content", "stories", "scripts")
    );

    static readonly EnumerationOptions search = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    /// <summary>The files below a folder whose names match, sorted. A folder that does not exist holds none.</summary>
    public static IReadOnlyList<string> List(string folder, string files) =>
        SafeFile.Below(root, folder) is { } place && Directory.Exists(place)
            ?
            [
                .. Directory
                    .EnumerateFiles(place, files, search)
                    .Select(static file => Path.GetRelativePath(root, file).Replace('\\', '/'))
                    .Order(StringComparer.Ordinal),
            ]
            : [];

    /// <summary>Null when there is no such file.</summary>
    public static string? Read(string path) => SafeFile.Below(root, path) is { } file && File.Exists(file) ? File.ReadAllText(file) : null;
}
