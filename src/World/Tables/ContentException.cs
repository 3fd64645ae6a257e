namespace QV.World;

/// <summary>A mistake in the content folder, with its file and line.</summary>
public sealed class ContentException(string file, int line, string reason) : Exception($"{file}:{line}: {reason}")
{
    public string File => file;
    public int Line => line;
}
