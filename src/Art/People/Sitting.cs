namespace Art.People;

/// <summary>How somebody is drawn for a still picture.</summary>
/// <param name="Stance">A name of stances.txt; the person's own when null.</param>
public sealed record Sitting(string? Stance = null)
{
    /// <summary>Figures end a little below the knees.</summary>
    public const float Feet = 1160;

    /// <summary>Degrees by which the head is drawn turned to the right, up to 30; as the stance has it when null.</summary>
    public float? Turn { get; init; }

    /// <summary>The side that the light comes from: -1 left, 1 right.</summary>
    public float Light { get; init; } = -1;

    /// <summary>Blows the hair to the right; 1 is a strong wind.</summary>
    public float Wind { get; init; }

    /// <summary>Nothing below this height is seen, so it is not drawn.</summary>
    public float Floor { get; init; } = Feet;
}
