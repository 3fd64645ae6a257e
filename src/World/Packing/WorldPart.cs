namespace QV.World;

/// <summary>One kind of content: pictures of items, figures, songs. A change makes only the parts anew that it touches.</summary>
/// <param name="Files">Lists the files, quickly; their content is made later, several at a time.</param>
public sealed record WorldPart(string Name, Func<WorldContext, IEnumerable<WorldFile>> Files)
{
    /// <summary>Files and folders below the content folder that the makers read. What they take from tables counts by itself.</summary>
    public string[] Sources { get; init; } = [];

    /// <summary>Folders with the code that makes the files, such as "Art/Interface"; all of Art and World when left out.</summary>
    public string[] Code { get; init; } = [];

    /// <summary>Load paths of downloadable files, of any part, that are shipped with the game as well.</summary>
    public Func<WorldContext, IEnumerable<string>> Ships { get; init; } = static _ => [];
}
