/*
 * Makes ready TweenComponents for common properties by pairing a blend with a getter and a setter.
 * The delegates capture the target and look the property up at each call, so a component follows
 * changes that others make to it. The asset is passed on as it is, and several components may
 * share one.
 */
namespace Performances;

/// <summary>The parts that scenes use most. Any other property can be moved just as well.</summary>
public static class TweenParts
{
    /// <summary>
    /// Numbers have no mask, so the asset's Channels have no effect here.
    /// </summary>
    public static TweenComponent<float> Alpha(CanvasGroup group, TweenAsset<float> asset) =>
        new(Blends.Number, () => group.Alpha, alpha => group.Alpha = alpha) { TweenAsset = asset };

    public static TweenComponent<Color> GraphicColor(Graphic graphic, TweenAsset<Color> asset) =>
        new(Blends.Color, () => graphic.Color, color => graphic.Color = color) { TweenAsset = asset };

    public static TweenComponent<Vector3> LocalPosition(INode node, TweenAsset<Vector3> asset) =>
        new(Blends.Vector3, () => node.Object.Transform.LocalPosition, at => node.Object.Transform.LocalPosition = at)
        {
            TweenAsset = asset,
        };

    public static TweenComponent<Vector3> LocalScale(INode node, TweenAsset<Vector3> asset) =>
        new(Blends.Vector3, () => node.Object.Transform.LocalScale, scale => node.Object.Transform.LocalScale = scale)
        {
            TweenAsset = asset,
        };

    /// <summary>
    /// Angles are mixed as plain numbers and not by the shortest way: 0 to 360 is a full turn, and
    /// 350 to 10 goes back through 180.
    /// </summary>
    public static TweenComponent<Vector3> LocalAngles(INode node, TweenAsset<Vector3> asset) =>
        new(Blends.Vector3, () => node.Object.Transform.LocalAngles, turn => node.Object.Transform.LocalAngles = turn)
        {
            TweenAsset = asset,
        };

    /// <summary>
    /// Channels.X alone changes the width and leaves the height to others.
    /// </summary>
    public static TweenComponent<Vector2> SizeDelta(INode node, TweenAsset<Vector2> asset) =>
        new(Blends.Vector2, () => node.Object.Rect.SizeDelta, size => node.Object.Rect.SizeDelta = size) { TweenAsset = asset };

    /// <summary>
    /// The ends are places in the world, so they stay put when a parent moves, unlike those of
    /// LocalPosition.
    /// </summary>
    public static TweenComponent<Vector3> WorldPosition(INode node, TweenAsset<Vector3> asset) =>
        new(Blends.Vector3, () => node.Object.Transform.Position, at => node.Object.Transform.Position = at) { TweenAsset = asset };

    /// <summary>
    /// The target keeps a rotation and not angles, and one rotation can be told by several sets of
    /// angles. What is read back, for RelativeCurrent or for axes left out of Channels, may thus
    /// differ from the numbers last written.
    /// </summary>
    public static TweenComponent<Vector3> WorldAngles(INode node, TweenAsset<Vector3> asset) =>
        new(
            Blends.Vector3,
            () => Angles.Of(node.Object.Transform.Rotation),
            turn => node.Object.Transform.Rotation = Angles.ToRotation(turn)
        )
        {
            TweenAsset = asset,
        };

    public static TweenComponent<float> LightIntensity(StageLight light, TweenAsset<float> asset) =>
        new(Blends.Number, () => light.Intensity, intensity => light.Intensity = intensity) { TweenAsset = asset };

    public static TweenComponent<Color> LightColor(StageLight light, TweenAsset<Color> asset) =>
        new(Blends.Color, () => light.Color, color => light.Color = color) { TweenAsset = asset };

    public static TweenComponent<Color> MaterialColor(Material material, string propertyName, TweenAsset<Color> asset)
    {
        // Looked up once, so that the delegates, which run at every step, need no search by name.
        int id = Material.IdOf(propertyName);
        return new(Blends.Color, () => ToColor(material[id]), color => material[id] = new(color.R, color.G, color.B, color.A))
        {
            TweenAsset = asset,
        };

        // Undoes the packing of the setter, red to alpha as X to W; both must keep the same order,
        // or masked channels would swap.
        static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
    }

    /// <summary>Tints the whole figure.</summary>
    public static TweenComponent<Color> SkeletonColor(SkeletonFigure figure, TweenAsset<Color> asset) => GraphicColor(figure, asset);

    /// <summary>Both axes are always written.</summary>
    public static TweenComponent<Vector2> ShadowDistance(Label label, TweenAsset<Vector2> asset) =>
        new(Blends.Vector2 with { Mask = null }, () => label.ShadowOffset, offset => label.ShadowOffset = offset) { TweenAsset = asset };
}
