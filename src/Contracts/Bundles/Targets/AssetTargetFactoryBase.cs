using System.Text.Json;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// Finds the files of an asset tree. Lists name the folders and file patterns that belong to it. A tree is a folder "Assets" with its lists
/// below "Application/AssetBundleCatalog".
/// </summary>
/// <param name="dataPath">The folder "Assets".</param>
public abstract class AssetTargetFactoryBase(string dataPath, string bundleList, string rawList, Action<string> tell)
{
    public enum EncryptionType
    {
        None,
        Xor,
        Aes,
    }

    /// <summary>A line of a list. In the list of raw files, an empty folder means the asset tree itself.</summary>
    public sealed record BuildTargetFolderItem(string? folder, string path, string pattern);

    const string Tree = "Assets";
    const string Lists = "Application/AssetBundleCatalog";
    static readonly string[] foreignExtensions = [".meta", ".DS_Store", ".md", ".cs"];
    static readonly string[] foreignNames = [".git", "Thumbs.db", ".gitignore", ".gitmodules", ".gitattributes"];

    /// <summary>The folder to which <see cref="AssetTarget.AssetPath"/> is relative.</summary>
    public string Root { get; } = Path.GetDirectoryName(Path.GetFullPath(dataPath))!;

    /// <summary>True if the tree contains the lists of this factory.</summary>
    public bool HasLists => File.Exists(Path.Combine(dataPath, Lists, bundleList));

    BuildTargetFolderItem[] Read(string list) =>
        JsonSerializer.Deserialize<BuildTargetFolderItem[]>(File.ReadAllText(Path.Combine(dataPath, Lists, list))) ?? [];

    /// <summary>Null, with a message, when a line cannot be used or when two files would have the same load path.</summary>
    public List<AssetTarget>? GetAssetBundleTargets()
    {
        var targets = new List<AssetTarget>();
        bool hasFailed = false;
        foreach (var line in Read(bundleList))
            try
            {
                foreach (var path in Find(line))
                {
                    var target = new AssetTarget(GetLoadPath(path, line.folder ?? Tree), path, (int)EncryptionType.None);
                    if (!targets.Contains(target))
                        targets.Add(target);
                }
            }
            catch (IOException fault)
            {
                tell($"エラーパス:{line.path}, エラー内容;{fault.Message}");
                hasFailed = true;
            }
        foreach (var same in targets.GroupBy(static target => target.LoadPath).Where(static group => group.Count() > 1))
        {
            tell($"ロードパスが重複しています：LoadPath={same.Key}");
            foreach (var target in same)
                tell($"ロードパスが重複しています：AssetPath={target.AssetPath}");
            hasFailed = true;
        }
        return hasFailed ? null : targets;
    }

    /// <summary>The files directly inside the folders that the line names. Those folders may be at any depth below the line's own.</summary>
    IEnumerable<string> Find(BuildTargetFolderItem line)
    {
        var top = new DirectoryInfo(Path.Combine(Root, line.folder ?? Tree));
        IEnumerable<DirectoryInfo> folders = Below(top, line.path);
        if (line.path.EndsWith("/*", StringComparison.Ordinal))
            folders = folders.Concat(Below(top, line.path.TrimEnd('/', '*'))).DistinctBy(static folder => folder.FullName);
        return folders
            .SelectMany(folder => folder.EnumerateFiles(line.pattern).OrderBy(static file => file.Name, StringComparer.Ordinal))
            .Where(static file => !foreignExtensions.Contains(file.Extension) && !foreignNames.Contains(file.Name))
            .Select(file => ArrangePath(Path.GetRelativePath(Root, file.FullName)));
    }

    static IEnumerable<DirectoryInfo> Below(DirectoryInfo top, string pattern)
    {
        // The last part may be a pattern; the parts before it are a folder.
        int cut = pattern.LastIndexOf('/');
        if (cut >= 0)
            top = new(Path.Combine(top.FullName, pattern[..cut]));
        return top.EnumerateDirectories(pattern[(cut + 1)..], SearchOption.AllDirectories)
            .OrderBy(static folder => folder.FullName, StringComparer.Ordinal);
    }

    /// <summary>The files that are published unchanged. Those from outside the asset tree are enciphered.</summary>
    public List<AssetTarget> GetRawAssetTargets() => [.. Read(rawList).SelectMany(GetRawTargets)];

    IEnumerable<AssetTarget> GetRawTargets(BuildTargetFolderItem line)
    {
        string folder = string.IsNullOrEmpty(line.folder) ? Tree : line.folder;
        var parts = line.pattern.Split('/');
        var place = new DirectoryInfo(Path.Combine([Root, folder, line.path, .. parts[..^1].Take(1)]));
        if (!place.Exists)
            return [];
        int code = (int)(folder == Tree ? EncryptionType.None : EncryptionType.Aes);
        return place
            .EnumerateFiles(parts[^1])
            .Where(static file => !file.Name.Contains(".meta", StringComparison.Ordinal))
            .OrderBy(static file => file.Name, StringComparer.Ordinal)
            .Select(file => new AssetTarget(
                GetRawLoadPath(place.Name, file.Name, line.pattern),
                ArrangePath(Path.GetRelativePath(Root, file.FullName)),
                code
            ));
    }

    /// <summary>
    /// The load path of a raw file. If it is below a folder of the pattern, the path includes that folder. If the pattern has no extension,
    /// the file keeps its own.
    /// </summary>
    static string GetRawLoadPath(string folder, string file, string pattern) =>
        pattern.Contains('/') ? $"{folder}/{file}".Split('.')[0]
        : pattern.Contains('.') ? Path.GetFileNameWithoutExtension(file)
        : file;

    public static string ArrangePath(string filePath) => filePath.Replace('\\', '/');

    /// <summary>The path relative to the folder, with the extension as a suffix: "Card/card_001.PNG" gives "Card/card_001_png".</summary>
    public static string GetLoadPath(string filePath, string folderPath)
    {
        var path = ArrangePath(filePath);
        if (path.StartsWith(folderPath + "/", StringComparison.Ordinal))
            path = path[(folderPath.Length + 1)..];
        var extension = Path.GetExtension(path);
        return extension == "" ? path : $"{path[..^extension.Length]}_{extension[1..].ToLowerInvariant()}";
    }
}
