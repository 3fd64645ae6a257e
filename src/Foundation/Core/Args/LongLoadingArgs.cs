namespace QV;

/// <param name="IsFull">Downloads everything, not only what the first screens need.</param>
/// <param name="HasAssets">If false, only the master tables are loaded.</param>
public sealed record LongLoadingArgs(string Next = SceneConstants.HOME, bool IsFull = false, bool HasAssets = true) : SceneArgs;

/// <param name="Message">The server's message, if it sent one.</param>
public sealed record MaintenanceArgs(string Message = "") : SceneArgs;
