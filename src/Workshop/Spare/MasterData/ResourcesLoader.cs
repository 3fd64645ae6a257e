namespace QV.Master.Database;

public interface IMasterLoader
{
    /// <summary>The content of a packed table or database, or null.</summary>
    byte[]? Load(string path);
}

/// <summary>Reads images of tables that are built into the program.</summary>
public sealed class ResourcesLoader : IMasterLoader
{
    const string Folder = "MessagePacks";

    public byte[]? Load(string path) => UResources.Load<byte[]>(Folder + path.Replace(".bytes", ""));
}
