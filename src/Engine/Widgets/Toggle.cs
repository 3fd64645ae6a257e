using R3;

namespace Engine;

/// <summary>Something that is on or off. In a group, at most one is on.</summary>
public class Toggle : Selectable, ITap
{
    readonly Subject<bool> changes = new();
    bool isOn;
    ToggleGroup? group;

    /// <summary>Shown while it is on.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Told after a tap, also when the tap changed nothing.</summary>
    public ClickEvent Clicked { get; } = new();

    /// <summary>Told after a tap that has changed it.</summary>
    public ClickEvent Switched { get; } = new();

    public Observable<Unit> Taps => Observable.FromEvent(Clicked.Add, Clicked.Remove);

    public bool IsOn
    {
        get => isOn;
        set => Set(value, notify: true);
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (IsRunning)
                group?.Leave(this);
            group = value;
            if (IsRunning)
                group?.Join(this);
        }
    }

    /// <summary>Emits each change.</summary>
    public Observable<bool> Changes => changes;

    /// <summary>Emits the current value, then each change.</summary>
    public Observable<bool> Values => Observable.Defer(() => changes.Prepend(isOn));

    public void SetSilently(bool value) => Set(value, notify: false);

    void Set(bool value, bool notify)
    {
        if (isOn == value)
            return;
        // The others go off first, each with its notice, so that "off" never wipes out what "on" has just shown.
        if (value && IsRunning)
            group?.TurnOffOthers(this, notify);
        isOn = value;
        ShowState();
        if (notify)
            changes.OnNext(value);
    }

    void ITap.Tap(PointerEvent e)
    {
        App.Current.Input.Pointers.IgnoreRepeat();
        Tap();
    }

    /// <summary>Acts as if the player had tapped.</summary>
    public void Tap()
    {
        if (!IsRunning || !CanvasGroup.LetsReact(Object))
            return;
        bool isSwitched = IsInteractable && !(isOn && group is { AllowsNone: false });
        if (isSwitched)
            IsOn = !isOn;
        Clicked.Send();
        if (isSwitched)
            Switched.Send();
    }

    protected override void ShowState()
    {
        if (Mark.Alive() is { } mark)
            mark.Object.IsActive = isOn;
    }

    protected override void OnEnabled()
    {
        group?.Join(this);
        base.OnEnabled();
    }

    protected override void OnDisabled() => group?.Leave(this);

    protected override void OnDestroyed() => changes.Dispose();
}

/// <summary>Toggles of which at most one is on. Inactive objects are ignored.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> toggles = [];

    /// <summary>True if a tap turns off the toggle that is on.</summary>
    public bool AllowsNone { get; init; }
    public IReadOnlyList<Toggle> Toggles => toggles;
    public Toggle? On => toggles.Find(static t => t.IsOn);

    internal void Join(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOffOthers(toggle, notify: true);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal void TurnOffOthers(Toggle chosen, bool notify)
    {
        foreach (var other in toggles.ToArray())
            if (other != chosen)
                if (notify)
                    other.IsOn = false;
                else
                    other.SetSilently(false);
    }
}
