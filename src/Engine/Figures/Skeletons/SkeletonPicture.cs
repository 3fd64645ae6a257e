namespace Engine;

/// <summary>A part without a skeleton: a cone on the ground, a sign beside a head. Its joint lies on the object's pivot.</summary>
public sealed class SkeletonPicture(SkeletonPart? part = null) : Graphic
{
    static readonly SkeletonJoint origin = default;
    SkeletonPart? part = part;

    public SkeletonPart? Part
    {
        get => part;
        set => Change(ref part, value);
    }

    public override Vector2 PreferredSize => part is { } p ? p.Area.Size : Vector2.Zero;

    protected override void Paint(Painter painter)
    {
        if (part is { Page.IsDisposed: false } shown)
            SkeletonPainter.Quad(painter, shown, origin, Vector2.One, false, Color.Premultiplied());
    }

    public override bool IsHit(Vector2 local) =>
        part is { } p && new Rect(-p.Joint.X, p.Joint.Y - p.Area.Height, p.Area.Width, p.Area.Height).Contains(local);
}
