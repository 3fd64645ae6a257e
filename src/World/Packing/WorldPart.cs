namespace QV.World;

/// <summary>
/// One kind of content: pictures of items, figures, songs. Its files are made again when one of its sources below the
/// content folder changes, or the code that makes them.
/// </summary>
/// <param name="Sources">Files and folders below the content folder.</param>
/// <param name="Files">Lists the files at once; their content is made later, several at a time.</param>
public sealed record WorldPart(string Name, string[] Sources, Func<WorldContext, IEnumerable<WorldFile>> Files);

/// <summary>What parts may look at while they list their files.</summary>
public sealed record WorldContext(string ContentFolder)
{
    public string Text(string file) => File.ReadAllText(Path.Combine(ContentFolder, file));
}
