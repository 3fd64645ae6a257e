namespace QV.LocalServer;

/// <summary>A second server was started on the folder of one that is running.</summary>
public sealed class DataInUseException(string folder, Exception cause)
    : IOException($"Another game is running with the data in {folder}", cause);
