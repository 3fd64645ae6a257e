namespace QV.UI;

/// <summary>Moves a left and a right arrow outwards and back while they can be tapped.</summary>
public sealed class ArrowSway : Component, IFrame
{
    const float Reach = 7;
    const float Seconds = 0.5f;

    (QVButton Button, SceneObject Holder, int Side)[] arrows = [];

    /// <summary>Puts the arrows on a canvas of their own, so that their motion does not repaint the screen.</summary>
    public SceneObject Around(QVButton left, QVButton right)
    {
        arrows = [(left, Placement.Group("Left", left), -1), (right, Placement.Group("Right", right), 1)];
        return Placement.Group("Arrows", arrows[0].Holder, arrows[1].Holder).With(new Canvas { Order = 1 }).With(this);
    }

    public void Frame()
    {
        float way = Reach * (1 - Math.Abs((float)(Time.RealNow / Seconds % 2) - 1));
        foreach (var (button, holder, side) in arrows)
            holder.Rect.AnchoredPosition = new(button.IsInteractable ? side * way : 0, 0);
    }
}
