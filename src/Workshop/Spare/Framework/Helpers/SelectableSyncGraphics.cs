namespace Tollbeck;

/// <summary>Applies the colour or picture of a button's state to further graphics.</summary>
public sealed class SelectableSyncGraphics : Component, IFrame, IPointerOver, IPointerDown, IPointerUp
{
    public enum SelectionState
    {
        Normal,
        Highlighted,
        Pressed,
        Disabled,
    }

    /// <param name="Colors">The colours by state; null does not change the colour.</param>
    /// <param name="Sprites">The pictures by state; a null entry shows the image's original one.</param>
    public sealed record SyncGraphic(Graphic Graphic, Color[]? Colors = null, Sprite?[]? Sprites = null, float FadeDuration = 0.1f);

    SelectionState? shown;
    bool isHovered;
    bool isPressed;
    Tween? fade;

    public required Button Selectable { get; init; }
    public required IReadOnlyList<SyncGraphic> SyncGraphics { get; init; }

    SelectionState State =>
        isPressed ? SelectionState.Pressed
        : !Selectable.IsInteractable ? SelectionState.Disabled
        : isHovered ? SelectionState.Highlighted
        : SelectionState.Normal;

    public void PointerEnter(PointerEvent e) => isHovered = true;

    public void PointerLeave(PointerEvent e)
    {
        isHovered = false;
        isPressed = false;
    }

    /// <summary>A button that cannot be used shows the press too.</summary>
    public void PointerDown(PointerEvent e) => isPressed = true;

    public void PointerUp(PointerEvent e) => isPressed = false;

    protected override void OnDisabled()
    {
        isHovered = false;
        isPressed = false;
    }

    public void Frame()
    {
        if (State != shown)
            DoStateTransition(State, instant: shown == null);
    }

    public void DoStateTransition(SelectionState state, bool instant)
    {
        shown = state;
        fade?.Kill();
        var fades = Tween.Sequence();
        foreach (var (graphic, colors, sprites, seconds) in SyncGraphics)
        {
            if (graphic is Image image && sprites != null)
                image.OverrideSprite = sprites[(int)state];
            if (colors != null)
                fades.Join(graphic.ColorTo(colors[(int)state], instant ? 0 : seconds));
        }
        fade = fades.RealTime();
        fade.Play(Lifetime).Forget();
    }
}
