namespace QV.World;

/// <summary>
/// One kind of content, such as pictures of items, figures or songs. After a change, only the parts that depend on it are made again.
/// </summary>
/// <param name="Files">Lists the files quickly; their content is made later, on several threads.</param>
public sealed record WorldPart(string Name, Func<WorldContext, IEnumerable<WorldFile>> Files)
{
    /// <summary>
    /// The files and folders below the content folder that the makers read. Rows of master tables need not be listed, because they are part
    /// of the recipes.
    /// </summary>
    public string[] Sources { get; init; } = [];

    /// <summary>
    /// The folders with the code that makes the files, such as "Art/Interface". Without any, all code of Art and World counts.
    /// </summary>
    public string[] Code { get; init; } = [];

    /// <summary>The load paths of downloadable files, of this or another part, that are also shipped with the game.</summary>
    public Func<WorldContext, IEnumerable<string>> Ships { get; init; } = static _ => [];
}
