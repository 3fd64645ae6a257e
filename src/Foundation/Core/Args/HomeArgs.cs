namespace QV;

/// <param name="Position">The place on home, from 1, whose costume is chosen.</param>
public sealed record Anim2DCostumeArgs(int CharacterId = 1, bool IsHome = false, int Position = 0) : SceneArgs;
