namespace Performances;

/// <summary>What the two ends of a motion are counted from.</summary>
public enum ValueMode
{
    /// <summary>The values themselves.</summary>
    Asbsolute,

    /// <summary>What the target had when it first appeared.</summary>
    RelativeOriginal,

    /// <summary>What the target has when the motion begins.</summary>
    RelativeCurrent,
}

/// <summary>The axes of a vector, or the channels of a colour, that a motion writes. The others keep what the target has.</summary>
[Flags]
public enum Channels
{
    X = 1,
    Y = 2,
    Z = 4,
    R = X,
    G = Y,
    B = Z,
    A = 8,
    XY = X | Y,
    XZ = X | Z,
    YZ = Y | Z,
    RGB = R | G | B,
    All = RGB | A,
}

/// <summary>A range from which a number is drawn for each play.</summary>
public readonly record struct Range(float Min, float Max)
{
    public float Draw() => Min + (Max - Min) * App.Current.Random.NextSingle();
}

/// <summary>The shape of a motion. Several parts may share one, and it can be changed between plays.</summary>
/// <param name="Duration">Seconds of one pass.</param>
public sealed record TweenAsset<T>(T Start, T End, float Duration)
{
    public ValueMode ValueMode { get; init; }
    public Channels Channels { get; init; } = Channels.All;
    public Range? RandomDuration { get; init; }
    public Ease Ease { get; init; } = Ease.Linear;
    public Repeat LoopType { get; init; }

    /// <summary>Below 0 it has no end.</summary>
    public int LoopCount { get; init; } = 1;

    /// <summary>Holds the end against whoever else writes the value.</summary>
    public bool KeepEnd { get; init; }

    /// <summary>Takes the place of the straight way between the ends, for example a run of colours.</summary>
    public Func<float, T>? Gradient { get; init; }
}

/// <summary>How values of one kind are added and mixed. Mixing goes beyond the ends when the ease does.</summary>
/// <param name="Mask">The first value with some channels of the second; none for values that are always written whole.</param>
public sealed record Blend<T>(Func<T, T, T> Add, Func<T, T, float, T> Mix, Func<T, T, Channels, T>? Mask = null);

public static class Blends
{
    public static readonly Blend<float> Number = new(static (a, b) => a + b, static (a, b, t) => a + (b - a) * t);
    public static readonly Blend<Vector2> Vector2 = new(
        static (a, b) => a + b,
        static (a, b, t) => a + (b - a) * t,
        static (a, b, on) => new(Pick(a.X, b.X, on & Channels.X), Pick(a.Y, b.Y, on & Channels.Y))
    );
    public static readonly Blend<Vector3> Vector3 = new(
        static (a, b) => a + b,
        static (a, b, t) => a + (b - a) * t,
        static (a, b, on) => new(Pick(a.X, b.X, on & Channels.X), Pick(a.Y, b.Y, on & Channels.Y), Pick(a.Z, b.Z, on & Channels.Z))
    );
    public static readonly Blend<Color> Color = new(
        static (a, b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A),
        Engine.Color.Mix,
        static (a, b, on) =>
            new(
                Pick(a.R, b.R, on & Channels.R),
                Pick(a.G, b.G, on & Channels.G),
                Pick(a.B, b.B, on & Channels.B),
                Pick(a.A, b.A, on & Channels.A)
            )
    );

    static float Pick(float kept, float written, Channels on) => on == 0 ? kept : written;
}
