namespace Performances;

/// <summary>Makes the second of each pair of its children the mirror image of the first.</summary>
public sealed class SymmetryRoot(SymmetryRoot.Mode mode) : Component, ILateFrame
{
    public enum Mode
    {
        X,
        Y,
        Z,
    }

    public void LateFrame()
    {
        var mirror = Vector3.One.WithElement((int)mode, -1);
        var hint = mode == Mode.Y ? Vector3.UnitX : Vector3.UnitY;
        for (int i = 1; i < Object.Children.Count; i += 2)
        {
            var first = Object.Children[i - 1].Transform;
            var second = Object.Children[i].Transform;
            second.Object.Name = first.Object.Name + "*";
            second.LocalPosition = first.LocalPosition * mirror;
            second.LocalScale = first.LocalScale;
            if (
                LookAt.Facing(
                    Vector3.Transform(Vector3.UnitZ, first.Rotation) * mirror,
                    Vector3.Transform(hint, first.Rotation) * mirror
                ) is
                { } facing
            )
                second.Rotation = facing;
        }
    }
}

/// <summary>Distributes the angles of its children evenly around zero.</summary>
/// <param name="angleInter">The degrees between two children.</param>
public sealed class EulerAngleRoot(Vector3 angleInter, EulerAngleRoot.Mode mode = EulerAngleRoot.Mode.Local) : Component, IFrame
{
    public enum Mode
    {
        Local,
        World,
    }

    public void Frame()
    {
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var turn = Angles.ToRotation(angleInter * (i - (children.Count - 1) / 2f));
            if (mode == Mode.Local)
                children[i].Transform.LocalRotation = turn;
            else
                children[i].Transform.Rotation = turn;
        }
    }
}

/// <summary>Draws the line on its object through the local positions of the object and all its descendants.</summary>
public sealed class LineRendererRoot : Component, ILateFrame
{
    Transform[] list = [];
    Vector3[] positions = [];

    protected override void OnCreated()
    {
        list = [.. Object.Tree(includeInactive: true).Select(static part => part.Transform)];
        Object.Get<Trail>()!.Line = positions = new Vector3[list.Length];
    }

    public void LateFrame()
    {
        for (int i = 0; i < list.Length; i++)
            if (positions[i] != list[i].LocalPosition)
            {
                positions[i] = list[i].LocalPosition;
                App.Current.Drawing.World.MarkChanged();
            }
    }
}

/// <summary>Adds a margin at both sides of a stretched rectangle in a very wide window.</summary>
public sealed class AutoRectSizeByScreenAspect(bool useAdditionalMargin = false) : Component
{
    const float BORDER_RATIO = 2.164f;
    const float MarginPerRatio = 400;
    const int AdditionalMargin = 82;

    static float Ratio => (float)Screen.Width / Screen.Height;
    public int HorizontalMargin => (int)((useAdditionalMargin ? AdditionalMargin : 0) + (Ratio - BORDER_RATIO) * MarginPerRatio);

    protected override void OnStarted() => Rect.SizeDelta = Rect.SizeDelta with { X = Ratio > BORDER_RATIO ? -2 * HorizontalMargin : 0 };
}
