namespace Art.People;

/// <summary>How a person is drawn for a still picture.</summary>
/// <param name="Stance">A name of stances.txt; the person's own when null.</param>
public sealed record Sitting(string? Stance = null)
{
    /// <summary>The lower end of figures, a little below the knees.</summary>
    public const float Feet = 1160;

    /// <summary>The angle in degrees by which the head is turned to the right, up to 30; null uses that of the stance.</summary>
    public float? Turn { get; init; }

    /// <summary>The side from which the light comes: -1 left, 1 right.</summary>
    public float Light { get; init; } = -1;

    /// <summary>The strength of the wind, which blows the hair to the right; 1 is strong.</summary>
    public float Wind { get; init; }

    /// <summary>The lowest visible height. Nothing below it is drawn.</summary>
    public float Floor { get; init; } = Feet;
}
