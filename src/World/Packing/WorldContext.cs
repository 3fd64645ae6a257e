namespace QV.World;

/// <summary>What parts may look at while they list their files.</summary>
public sealed class WorldContext(string contentFolder)
{
    /// <summary>Pictures do not hang on dates, so any month serves.</summary>
    static readonly DateTime month = new(2026, 4, 1);
    readonly Lazy<MasterWorld> master = new(() => MasterWorld.Build(contentFolder, month));
    readonly Content content = new(contentFolder, new(month));

    public string ContentFolder => contentFolder;

    /// <summary>The rows of a master table: they name the pictures that there must be.</summary>
    public IEnumerable<T> Rows<T>()
        where T : class => master.Value.Rows<T>();

    /// <summary>The lines of a sheet, named by its path without extension.</summary>
    public IReadOnlyList<Line> Lines(string sheet) => content[sheet];
}
