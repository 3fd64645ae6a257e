namespace Performances.DataAssets;

/// <summary>What the start and end values of a motion are relative to.</summary>
public enum ValueMode
{
    /// <summary>They are the values themselves.</summary>
    Asbsolute,

    /// <summary>Relative to the target's value when it first appeared.</summary>
    RelativeOriginal,

    /// <summary>Relative to the target's value when the motion begins.</summary>
    RelativeCurrent,
}

/// <summary>The axes of a vector, or the channels of a colour, that a motion changes.</summary>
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
    XYZ = XY | Z,
    RGB = XYZ,
    RGBA = RGB | A,
}

/// <summary>The settings of a motion. Several components may share them, and they can be changed between plays.</summary>
/// <param name="Duration">Seconds of one pass.</param>
public abstract record TweenAssetBase(float Duration)
{
    public ValueMode ValueMode { get; init; }
    public Range? RandomDuration { get; init; }
    public Ease Ease { get; init; } = Ease.Linear;
    public Repeat LoopType { get; init; }

    /// <summary>The number of passes; below 0 the motion does not end.</summary>
    public int LoopCount { get; init; } = 1;

    /// <summary>Writes the end value in every frame after the motion, even if other code changes it.</summary>
    public bool KeepEnd { get; init; }
}

public abstract record TweenAssetGenericBase<TValue>(TValue Start, TValue End, float Duration) : TweenAssetBase(Duration)
{
    /// <summary>Extrapolates when the easing leaves the range from 0 to 1.</summary>
    public abstract TValue Lerp(TValue start, TValue end, float normalized);
}

public sealed record TweenFloatAsset(float Start, float End, float Duration) : TweenAssetGenericBase<float>(Start, End, Duration)
{
    public override float Lerp(float start, float end, float normalized) => start + (end - start) * normalized;
}

public record TweenColorAsset(Color Start, Color End, float Duration) : TweenAssetGenericBase<Color>(Start, End, Duration)
{
    public Channels Mode { get; init; } = Channels.RGBA;

    public override Color Lerp(Color start, Color end, float normalized) => Color.Mix(start, end, normalized);
}

/// <summary>Changes a colour along a gradient.</summary>
public sealed record TweenGradientAsset(Func<float, Color> Gradient, float Duration) : TweenColorAsset(Color.White, Color.White, Duration)
{
    public override Color Lerp(Color start, Color end, float normalized) => Gradient(normalized);
}

public sealed record TweenVector2Asset(Vector2 Start, Vector2 End, float Duration) : TweenAssetGenericBase<Vector2>(Start, End, Duration)
{
    public Channels Direction { get; init; } = Channels.XY;

    public override Vector2 Lerp(Vector2 start, Vector2 end, float normalized) => start + (end - start) * normalized;
}

public sealed record TweenVector3Asset(Vector3 Start, Vector3 End, float Duration) : TweenAssetGenericBase<Vector3>(Start, End, Duration)
{
    public Channels Direction { get; init; } = Channels.XYZ;

    public override Vector3 Lerp(Vector3 start, Vector3 end, float normalized) => start + (end - start) * normalized;
}
