/*
 * Shows the speed of the match on a button and reports each tap that changes it. Initialize wires
 * the tap and sets the first image; after that Toggle changes the image and then tells the
 * subscribers. SetButtonImage called from outside changes only the look and sends nothing.
 */
using R3;

namespace QV.Match;

/// <summary>
/// The values serve as indexes into Captions, so both must keep the same order.
/// </summary>
public enum SpeedUpButtonImageType
{
    Normal,
    Speed2x,
    Speed3x,
}

/// <summary>The button that switches between the two speeds of a match.</summary>
public sealed class SpeedUpButtonController(string name) : SceneView
{
    /// <summary>By <see cref="SpeedUpButtonImageType"/>. What that calls Speed2x plays at one and a half times the speed.</summary>
    static readonly string[] Captions = ["×1", "×1.5", "×3"];

    readonly Subject<bool> changes = new();
    SpeedUpButtonImageType shown;
    bool isWired;

    public QVButton Button { get; } = Kit.Button(name, Captions[0], "fast", Kind.Glass);
    public bool ButtonInteractable => Button.IsInteractable;

    /// <summary>True for the faster speed.</summary>
    public Observable<bool> OnChangedButtonAsObservable() => changes;

    protected override SceneObject Build() => Sized("SpeedUp", new(186, 72), Button.At(Fill));

    public void Initialize(bool isSpeed)
    {
        // Initialize may run again, but a second handler would make one tap toggle twice.
        if (!isWired)
            OnTap(Button, Toggle);
        isWired = true;
        SetButtonImage(isSpeed ? SpeedUpButtonImageType.Speed2x : SpeedUpButtonImageType.Normal);
    }

    void Toggle()
    {
        // Any image other than Normal goes back to Normal, Speed3x included.
        bool isSpeedUp = shown == SpeedUpButtonImageType.Normal;
        SetButtonImage(isSpeedUp ? SpeedUpButtonImageType.Speed2x : SpeedUpButtonImageType.Normal);
        changes.OnNext(isSpeedUp);
    }

    public void SetButtonImage(SpeedUpButtonImageType type)
    {
        // An unchanged type returns early, so the button doesn't play its animation again. The
        // field starts as Normal, which agrees with the caption and kind given at construction.
        if (type == shown)
            return;
        shown = type;
        Button.Text = Captions[(int)type];
        Button.Kind = type == SpeedUpButtonImageType.Normal ? Kind.Glass : Kind.On;
        Button.Transform.LocalScale = new(1, 0, 1);
        Button.ScaleTo(1, 0.3f, Ease.OutBack).RealTime().Start();
    }

    public void SetButtonActive(bool isActive) => Button.IsInteractable = isActive;

    public void SetEnabled(bool enable)
    {
        Button.SetAnimationEnable(enable);
        SetButtonActive(enable);
    }

    protected override void OnDestroyed() => changes.Dispose();
}
