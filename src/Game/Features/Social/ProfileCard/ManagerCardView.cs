/*
 * Shows one slot's illustration and gives the slot back as it now lies. InitializeView applies a
 * slot to the rect, gestures then move and scale that rect, and GetCurrentDesignCardInfo joins the
 * rect's state with the rest of the slot.
 */
namespace QV.Options.ManagerBusinessCard;

/// <summary>The illustration in one slot of a profile card.</summary>
public sealed class ManagerCardView(int layerNum, bool isOwn) : SceneView
{
    const float Rim = 6;

    public readonly QVButton Button = Area($"Placed{layerNum}");
    readonly ImageLoader picture = Picture("Still");
    readonly SceneObject frame = Group(
        "Frame",
        Image("Top", color: Tone.Lemon).At(Top, h: Rim),
        Image("Bottom", color: Tone.Lemon).At(Bottom, h: Rim),
        Image("Left", color: Tone.Lemon).At(Left, w: Rim),
        Image("Right", color: Tone.Lemon).At(Right, w: Rim)
    );
    DesignCardInfo slot = DesignSlots.Empty;
    /// <summary>
    /// The path last asked for, which Replace reads and updates.
    /// </summary>
    string? shown;

    public int LayerNum => layerNum;
    public bool IsEnable => slot.card_id != 0;

    protected override SceneObject Build()
    {
        // The frame marks the selected card, so it stays off until SetEditMode turns it on.
        frame.IsActive = Button.IsAutoAnimationScale = Button.CountsEveryClick = false;
        var size = ProfileCardController.Size;
        return Group($"Slot{layerNum}", picture.At(Fill), frame, Button.At(Fill)).At(Center, 0, 0, size.X, size.Y);
    }

    public void InitializeView(DesignCardInfo info)
    {
        // A slot without a card becomes Empty, so no position or flag of its data lingers.
        // IsEnable is then false and the object is hidden.
        slot = info.card_id == 0 ? DesignSlots.Empty : info;
        Object.IsActive = IsEnable;
        Rect.AnchoredPosition = slot.Position;
        Rect.LocalScale = new(slot.Scale, slot.Scale, 1);
        picture.Replace(ref shown, slot.StillPath(isOwn));
    }

    /// <summary>
    /// X is enough for the scale, since InitializeView sets X and Y alike.
    /// </summary>
    public DesignCardInfo GetCurrentDesignCardInfo() => slot.Placed(Rect.AnchoredPosition, Rect.LocalScale.X);

    public void SetEditMode(bool isOn) => frame.IsActive = isOn;
}
