using R3;

namespace Engine;

/// <summary>Something to tap. The graphics on and below its object show its state.</summary>
public class Button : Selectable, ITap, IPointerDown, IPointerUp
{
    public ClickEvent Clicked { get; } = new();

    /// <summary>The accepted taps. Screens use them with <c>OnTap</c>; <see cref="Clicked"/> is for widgets.</summary>
    public virtual Observable<Unit> Taps => Observable.FromEvent(Clicked.Add, Clicked.Remove);
    public bool IsPressed { get; private set; }

    /// <summary>Raised when the pressed state changes, so that graphics can be updated.</summary>
    public event Action? StateChanged;

    /// <summary>Acts as if the player had tapped; the back key and the tutorial use it.</summary>
    public virtual void Click()
    {
        if (CanReact)
            Clicked.Send();
    }

    public virtual void Tap(PointerEvent e) => Click();

    public virtual void PointerDown(PointerEvent e) => SetPressed(CanReact);

    public virtual void PointerUp(PointerEvent e) => SetPressed(false);

    void SetPressed(bool isPressed)
    {
        if (IsPressed == isPressed)
            return;
        IsPressed = isPressed;
        ShowState();
    }

    protected override void ShowState() => StateChanged?.Invoke();

    protected override void OnDisabled() => SetPressed(false);
}
