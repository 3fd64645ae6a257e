using R3;

namespace QV.UI;

/// <summary>A button with two pictures, which changes its value and its picture at each tap.</summary>
public sealed class QVToggle : Component
{
    readonly Subject<bool> changes = new();
    bool first;
    Sprite? before;

    public required QVButton Button { get; init; }
    public Image? Image { get; init; }

    /// <summary>The picture for the value that is not the initial one.</summary>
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
