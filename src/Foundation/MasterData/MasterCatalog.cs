using System.Globalization;
using System.Text.RegularExpressions;

namespace QV.Master.Database;

/// <param name="Version">Changes with the content, and is the name of the table's file on the server.</param>
/// <param name="Size">The size of that file in bytes.</param>
public sealed record CatalogNode(string Version, int Size);

/// <summary>The current version and size of each table on the content server, in the server's order.</summary>
public sealed partial class MasterCatalog
{
    readonly OrderedDictionary<string, CatalogNode> nodes = [];

    public IReadOnlyDictionary<string, CatalogNode> Nodes => nodes;

    /// <summary>Reads lines of the form "version key size" and ignores all others. Throws if there is none.</summary>
    public static MasterCatalog Parse(string text)
    {
        var catalog = new MasterCatalog();
        foreach (string line in text.Split('\n'))
        {
            var fields = Spaces().Replace(line, " ").Split(' ');
            if (fields.Length == 3 && !catalog.nodes.TryAdd(fields[1], new(fields[0], int.Parse(fields[2], CultureInfo.InvariantCulture))))
                throw new FormatException($"The catalogue lists {fields[1]} twice");
        }
        return catalog.nodes.Count > 0 ? catalog : throw new FormatException("The catalogue lists no table");
    }

    /// <summary>The catalogue of the tables on the device, for a start without the server.</summary>
    public static MasterCatalog Of(IEnumerable<(string Key, string Version)> tables)
    {
        var catalog = new MasterCatalog();
        foreach (var (key, version) in tables)
            catalog.nodes.Add(key, new(version, 0));
        return catalog;
    }

    /// <summary>Empty when the table is not listed.</summary>
    public string Version(string key) => nodes.TryGetValue(key, out var node) ? node.Version : "";

    /// <summary>The table whose file has this name.</summary>
    public string? KeyOf(string version) => nodes.FirstOrDefault(node => node.Value.Version == version).Key;

    [GeneratedRegex(" +")]
    private static partial Regex Spaces();
}
