using R3;

namespace QV.UI;

/// <summary>A button with two pictures: each tap changes over. Only taps change its value.</summary>
public sealed class QVToggle : Component
{
    readonly Subject<bool> changes = new();
    bool first;
    Sprite? before;

    public required QVButton Button { get; init; }
    public Image? Image { get; init; }

    /// <summary>Shown while the value is not the one that it began with.</summary>
    public Sprite? AfterImage { get; init; }
    public bool IsOn { get; set; }
    public Observable<bool> OnToggleValueChange => changes;

    public bool Interactable
    {
        get => Button.IsInteractable;
        set => Button.IsInteractable = value;
    }

    protected override void OnCreated()
    {
        first = IsOn;
        before = Image?.Sprite;
        Button.SetAnimationEnable(false);
        Button.OnClickAsObservable().Subscribe(_ => Change()).RegisterTo(Lifetime);
    }

    void Change()
    {
        IsOn = !IsOn;
        if (Image is { } image)
            image.Sprite = IsOn == first ? before : AfterImage;
        changes.OnNext(IsOn);
    }

    public void SetImageColor(Color color)
    {
        if (Image is { } image)
            image.Color = color;
    }

    protected override void OnDestroyed() => changes.Dispose();
}
