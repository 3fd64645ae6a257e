namespace Tollbeck.Sound;

/// <summary>A recorded sound and its name.</summary>
/// <param name="Make">Returns the sound; the first call may take time.</param>
public sealed record AudioClip(string Name, Func<Task<Clip>> Make);
