using Performances.DataAssets;

namespace Performances.TweenComponent;

/// <summary>Animates a number, which other code can read or subscribe to.</summary>
public class TweenFloat : TweenComponentGenericBase<float, TweenFloatAsset>
{
    float value;

    public Action<float>? OnSetValue { get; set; }
    public override float Current => value;

    public override void SetValue(float value)
    {
        this.value = value;
        OnSetValue?.Invoke(value);
    }

    protected override float Add(float a, float b) => a + b;
}

/// <summary>Animates a colour, or some of its channels.</summary>
public abstract class TweenColor : TweenComponentGenericBase<Color, TweenColorAsset>
{
    protected abstract Color Target { get; set; }
    public override Color Current => Target;

    public override void SetValue(Color value)
    {
        var now = Target;
        var mode = TweenAsset.Mode;
        float Pick(float kept, float written, Channels channel) => mode.HasFlag(channel) ? written : kept;
        Target = new(
            Pick(now.R, value.R, Channels.R),
            Pick(now.G, value.G, Channels.G),
            Pick(now.B, value.B, Channels.B),
            Pick(now.A, value.A, Channels.A)
        );
    }

    protected override Color Add(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
}

/// <summary>Animates a position or size on the canvas, or one of its axes.</summary>
public abstract class TweenVector2 : TweenComponentGenericBase<Vector2, TweenVector2Asset>
{
    protected abstract Vector2 Target { get; set; }
    public override Vector2 Current => Target;

    public override void SetValue(Vector2 value)
    {
        var now = Target;
        var direction = TweenAsset.Direction;
        Target = new(direction.HasFlag(Channels.X) ? value.X : now.X, direction.HasFlag(Channels.Y) ? value.Y : now.Y);
    }

    protected override Vector2 Add(Vector2 a, Vector2 b) => a + b;
}

/// <summary>Animates a vector in space, or some of its axes.</summary>
public abstract class TweenVector3 : TweenComponentGenericBase<Vector3, TweenVector3Asset>
{
    protected abstract Vector3 Target { get; set; }
    public override Vector3 Current => Target;

    public override void SetValue(Vector3 value)
    {
        var direction = TweenAsset.Direction;
        var axes = new Axes(direction.HasFlag(Channels.X), direction.HasFlag(Channels.Y), direction.HasFlag(Channels.Z));
        Target = axes.Take(value, Target);
    }

    protected override Vector3 Add(Vector3 a, Vector3 b) => a + b;
}

public enum TransfromMode
{
    Local,
    World,
}

/// <summary>Animates its own object, relative to its parent or to the world.</summary>
public abstract class TweenTransform : TweenVector3
{
    public TransfromMode TransformMode { get; init; }
    protected bool IsLocal => TransformMode == TransfromMode.Local;
}
