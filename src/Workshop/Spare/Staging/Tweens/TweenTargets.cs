/*
 * Connects the motions of the base classes to single properties of components, materials and
 * transforms. The base reads Current for the original value or a relative start, and calls
 * SetValue for the start and the moving values. The colour and vector classes route both through
 * Target, so a write usually merges the channels chosen in the asset with the target's present
 * value. Find keeps the component it found and throws if there is none.
 */
namespace Performances.TweenComponent;

// Each moves the component that it is given, or the first of its kind on its own object.

public sealed class TweenCanvasGroupAlpha(CanvasGroup? component = null) : TweenFloat
{
    public override float Current => Find(ref component).Alpha;

    /// <summary>
    /// Replaces the base method, so OnSetValue is not called for these writes.
    /// </summary>
    public override void SetValue(float value) => Find(ref component).Alpha = value;
}

public sealed class TweenGraphicColor(Graphic? component = null) : TweenColor
{
    protected override Color Target
    {
        get => Find(ref component).Color;
        set => Find(ref component).Color = value;
    }
}

/// <summary>Tints the whole figure.</summary>
public sealed class TweenSkeletonColor(SkeletonFigure? component = null) : TweenColor
{
    protected override Color Target
    {
        get => Find(ref component).Color;
        set => Find(ref component).Color = value;
    }
}

public sealed class TweenLightIntensity(StageLight? component = null) : TweenFloat
{
    public override float Current => Find(ref component).Intensity;

    public override void SetValue(float value) => Find(ref component).Intensity = value;
}

public sealed class TweenLightColor(StageLight? component = null) : TweenColor
{
    protected override Color Target
    {
        get => Find(ref component).Color;
        set => Find(ref component).Color = value;
    }
}

public sealed class TweenMaterialColor(Material material, string propertyName) : TweenColor
{
    /// <summary>
    /// Resolved once, because the colour is read and written again for each value of a motion.
    /// </summary>
    readonly int propertyId = Material.IdOf(propertyName);

    protected override Color Target
    {
        // The var pattern always matches. It only names the vector, so that one read supplies all
        // four channels.
        get => material[propertyId] is var tint ? new(tint.X, tint.Y, tint.Z, tint.W) : default;
        set => material[propertyId] = new(value.R, value.G, value.B, value.A);
    }
}

public sealed class TweenRectTransformSizeDelta : TweenVector2
{
    protected override Vector2 Target
    {
        get => Rect.SizeDelta;
        set => Rect.SizeDelta = value;
    }
}

/// <summary>Always changes both axes.</summary>
public sealed class TweenShadowEffectDistance(Label? component = null) : TweenVector2
{
    protected override Vector2 Target
    {
        get => Find(ref component).ShadowOffset;
        set => Find(ref component).ShadowOffset = value;
    }

    /// <summary>
    /// Skips the base's merge by Direction and writes the vector as it is.
    /// </summary>
    public override void SetValue(Vector2 value) => Target = value;
}

public sealed class TweenTransformPosition : TweenTransform
{
    protected override Vector3 Target
    {
        get => IsLocal ? Transform.LocalPosition : Transform.Position;
        set
        {
            if (IsLocal)
                Transform.LocalPosition = value;
            else
                Transform.Position = value;
        }
    }
}

public sealed class TweenTransformEulerAngles : TweenTransform
{
    protected override Vector3 Target
    {
        // In world mode, axes outside Direction are written back from these converted angles,
        // which can be a different triple for the same rotation.
        get => IsLocal ? Transform.LocalAngles : Angles.Of(Transform.Rotation);
        set
        {
            if (IsLocal)
                Transform.LocalAngles = value;
            else
                Transform.Rotation = Angles.ToRotation(value);
        }
    }
}

/// <summary>Only the local size can be changed, because objects have no size of their own in the world.</summary>
public sealed class TweenTransformLocalScale : TweenTransform
{
    protected override Vector3 Target
    {
        get => Own().LocalScale;
        set => Own().LocalScale = value;
    }

    /// <summary>
    /// In world mode both reading and writing throw, so the component already fails in OnEnabled,
    /// before any motion.
    /// </summary>
    Transform Own() => IsLocal ? Transform : throw new NotSupportedException($"{this} can only move the local scale");
}
