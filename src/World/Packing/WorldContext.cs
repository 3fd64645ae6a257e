namespace QV.World;

/// <summary>The content that parts can read while they list their files.</summary>
public sealed class WorldContext(string contentFolder)
{
    /// <summary>Pictures do not depend on dates, so any month will do.</summary>
    static readonly DateTime month = new(2026, 4, 1);
    readonly Lazy<MasterWorld> master = new(() => MasterWorld.Build(contentFolder, month));
    readonly Content content = new(contentFolder, new(month));

    public string ContentFolder => contentFolder;

    /// <summary>The rows of a master table, which name the pictures that are needed.</summary>
    public IEnumerable<T> Rows<T>()
        where T : class => master.Value.Rows<T>();

    /// <summary>The lines of a sheet, by its path without the extension.</summary>
    public IReadOnlyList<Line> Lines(string sheet) => content[sheet];
}
