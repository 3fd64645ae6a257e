namespace QV.ADV;

/// <summary>What an update command asks of a character; what it leaves out stays as it is.</summary>
/// <param name="Color">Only its alpha counts, and only for the character's comic icons.</param>
public sealed record Anim2dChange(Vector2? Position, float? Scale, float? Angle, bool Inversion, Color? Color)
{
    public required string Animation { get; init; }
    public required string Face { get; init; }

    /// <summary>The character to look at; it goes before <see cref="LookAtType"/>.</summary>
    public required string CharaID { get; init; }
    public required string LookAtType { get; init; }
    public bool IsMob { get; init; }
}
