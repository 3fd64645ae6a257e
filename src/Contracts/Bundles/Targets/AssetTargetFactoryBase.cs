using System.Text.Json;
using Tarnwick;

namespace QV.AssetBundle;

/// <summary>
/// Finds the hand-made files of the asset tree: lists tell which folders and names belong to it. A tree is a folder
/// "Assets" with its lists below "Application/AssetBundleCatalog".
/// </summary>
/// <param name="dataPath">The folder "Assets" itself.</param>
public abstract class AssetTargetFactoryBase(string dataPath, string bundleList, string rawList, Action<string> tell)
{
    public enum EncryptionType
    {
        None,
        Xor,
        Aes,
    }

    /// <summary>A line of a list. In the list of raw files an empty folder means the asset tree itself.</summary>
    public sealed record BuildTargetFolderItem(string? folder, string path, string pattern);

    const string Tree = "Assets";
    const string Lists = "Application/AssetBundleCatalog";
    static readonly string[] foreignExtensions = [".meta", ".DS_Store", ".md", ".cs"];
    static readonly string[] foreignNames = [".git", "Thumbs.db", ".gitignore", ".gitmodules", ".gitattributes"];

    /// <summary>What <see cref="AssetTarget.AssetPath"/> begins at.</summary>
    public string Root { get; } = Path.GetDirectoryName(Path.GetFullPath(dataPath))!;

    /// <summary>Whether the tree has this factory's lists.</summary>
    public bool HasLists => File.Exists(Path.Combine(dataPath, Lists, bundleList));

    BuildTargetFolderItem[] Read(string list) =>
        JsonSerializer.Deserialize<BuildTargetFolderItem[]>(File.ReadAllText(Path.Combine(dataPath, Lists, list))) ?? [];

    /// <summary>None when a line cannot be carried out or two files would have one load path; both are told.</summary>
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

    /// <summary>Files right inside the folders that the line names, at any depth below its own.</summary>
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
        // The last part may be a pattern; what stands before it is a place.
        int cut = pattern.LastIndexOf('/');
        if (cut >= 0)
            top = new(Path.Combine(top.FullName, pattern[..cut]));
        return top.EnumerateDirectories(pattern[(cut + 1)..], SearchOption.AllDirectories)
            .OrderBy(static folder => folder.FullName, StringComparer.Ordinal);
    }

    /// <summary>Files that are shipped as they are. Those from outside the asset tree are enciphered.</summary>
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

    /// <summary>Below a folder of the pattern the folder belongs to the path. A pattern without an extension keeps the file's.</summary>
    static string GetRawLoadPath(string folder, string file, string pattern) =>
        pattern.Contains('/') ? $"{folder}/{file}".Split('.')[0]
        : pattern.Contains('.') ? Path.GetFileNameWithoutExtension(file)
        : file;

    public static string ArrangePath(string filePath) => filePath.Replace('\\', '/');

    /// <summary>The path below the folder, its extension turned into an ending: "Card/card_001.PNG" is "Card/card_001_png".</summary>
    public static string GetLoadPath(string filePath, string folderPath)
    {
        var path = ArrangePath(filePath);
        if (path.StartsWith(folderPath + "/", StringComparison.Ordinal))
            path = path[(folderPath.Length + 1)..];
        var extension = Path.GetExtension(path);
        return extension == "" ? path : $"{path[..^extension.Length]}_{extension[1..].ToLowerInvariant()}";
    }
}
