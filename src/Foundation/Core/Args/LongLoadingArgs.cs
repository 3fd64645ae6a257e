namespace QV;

/// <param name="IsFull">Everything is downloaded, not only what the first screens need.</param>
/// <param name="HasAssets">Off, only the master tables are loaded.</param>
public sealed record LongLoadingArgs(string Next = SceneConstants.HOME, bool IsFull = false, bool HasAssets = true) : SceneArgs;

/// <param name="Message">The server's own words, if it has any.</param>
public sealed record MaintenanceArgs(string Message = "") : SceneArgs;
