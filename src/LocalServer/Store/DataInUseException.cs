namespace QV.LocalServer;

/// <summary>Thrown when another server already uses the data folder.</summary>
public sealed class DataInUseException(string folder, Exception? cause = null)
    : IOException($"Another game is running with the data in {folder}", cause);
