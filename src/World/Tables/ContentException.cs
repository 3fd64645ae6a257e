namespace QV.World;

/// <summary>A mistake in the content sources, told so that it can be found.</summary>
public sealed class ContentException(string file, int line, string reason) : Exception($"{file}:{line}: {reason}")
{
    public string File => file;
    public int Line => line;
}
