namespace Tollbeck.Sound;

/// <summary>A recorded sound and the name by which it is known.</summary>
/// <param name="Make">Gives the sound; it may take time at the first call.</param>
public sealed record AudioClip(string Name, Func<Task<Clip>> Make);
