namespace QV.Contracts;

/// <summary>The disk or the system does not let a file be read, which may still be whole.</summary>
public sealed class UnreadableFileException(string file, Exception cause) : IOException($"{file} cannot be read: {cause.Message}", cause)
{
    public string File => file;
}
