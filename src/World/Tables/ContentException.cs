namespace QV.World;

/// <summary>A mistake in the content folder, with its file and line.</summary>
public sealed class ContentException(string file, int line, string reason) : Exception($"{file}:{line}: {reason}")
{
    public string File => file;
    public int Line => line;

    /// <summary>Only the message: who edits the content has no use for a stack trace of the builder.</summary>
    public override string ToString() => Message;
}
