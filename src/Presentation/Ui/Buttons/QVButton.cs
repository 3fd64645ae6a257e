using R3;
using static QV.QVConstants.App.Se;

namespace QV.UI;

/// <summary>
/// The button of every screen. Only the first pointer taps it; a tap plays a sound, and is ignored while a request to the server runs. If
/// long presses are observed, a long press does not also count as a tap when it is released.
/// </summary>
public class QVButton : Button, IPointerOver, IHasOwnSound
{
    const float Shrink = 0.06f;
    Subject<Unit>? clicks;
    Subject<Unit>? longPresses;
    Tween? motion;
    CancellationTokenSource? hold;
    bool isDown;

    /// <summary>The player was writing when he pressed, and the press ends that.</summary>
    bool endsText;

    /// <summary>The button's appearance, if the kit made it.</summary>
    public ButtonBody? Body { get; init; }

    /// <summary>
    /// Whether every click counts. By default a double click acts once; set it for surfaces that are tapped quickly to read on or skip.
    /// </summary>
    public bool CountsEveryClick { get; set; }

    /// <summary>Whether the button moves while it is pressed.</summary>
    public bool IsAutoAnimationScale { get; set; } = true;

    /// <summary>Scales about <see cref="AnimationPivot"/>, whatever the button's own pivot is.</summary>
    public bool IsScaleForcePivotCenter { get; set; } = true;
    public SystemSeType ButtonSeType { get; set; } = SystemSeType.ButtonDecision;

    /// <summary>Seconds after which a press counts as long.</summary>
    public float LongTapDuration { get; set; } = 0.6f;
    public Vector2 AnimationPivot { get; set; } = new(0.5f);

    /// <summary>If false, taps are ignored although the button looks enabled.</summary>
    public bool IsBtnEnabled { get; private set; } = true;

    /// <summary>False for a picture that could be a button, such as an item's icon, but does nothing here.</summary>
    public bool IsUsed => Clicked.Count > 0 || clicks != null || longPresses != null;

    /// <summary>The button's text.</summary>
    public string Text
    {
        get => Body?.Text.Text ?? "";
        set
        {
            if (Body is { } body)
                body.Text.Text = value;
        }
    }

    /// <summary>The meaning that the colour shows: plain, next step, chosen, dangerous.</summary>
    public Kind Kind
    {
        get => Body?.Kind ?? Kind.Plain;
        set
        {
            if (Body is { } body)
                body.Kind = value;
        }
    }

    public override Observable<Unit> Taps => clicks ??= new();

    public Observable<Unit> OnClickAsObservable() => Taps;

    public Observable<Unit> OnLongPressAsObservable() => longPresses ??= new();

    public void SetButtonEnable(bool isEnabled)
    {
        IsBtnEnabled = isEnabled;
        SetAnimationEnable(isEnabled);
    }

    public void SetAnimationEnable(bool isEnabled) => IsAutoAnimationScale = isEnabled;

    public void SetSeType(SystemSeType seType) => ButtonSeType = seType;

    /// <summary>Sets the pivot to <see cref="AnimationPivot"/> without moving the button.</summary>
    public void SetForcePivotCenter()
    {
        var rect = Rect;
        var scale = new Vector2(rect.LocalScale.X, rect.LocalScale.Y);
        var size = rect.Size;
        var to = rect.LocalPosition + new Vector3(scale * size * (AnimationPivot - rect.Pivot), 0);
        rect.Pivot = AnimationPivot;
        rect.LocalPosition = to;
    }

    /// <summary>Ends the press animation at once, for example when the game is paused during a press.</summary>
    public void ClearState()
    {
        motion?.Kill();
        Body?.Press(0);
        if (Body == null)
            Rect.LocalScale = Vector3.One;
    }

    protected override void OnStarted()
    {
        if (IsScaleForcePivotCenter)
            SetForcePivotCenter();
    }

    // ---- taps

    public override void Tap(PointerEvent e)
    {
        base.Click();
        if (!IsFirst(e) || !CanReact || !isDown)
            return;
        if (!CountsEveryClick)
            App.Current.Input.Pointers.IgnoreRepeat();
        Decide(endsText);
    }

    /// <summary>Acts as if the player had tapped.</summary>
    public override void Click()
    {
        base.Click();
        if (IsBtnEnabled && CanReact)
            Decide();
    }

    bool IsFirst(PointerEvent e) => IsBtnEnabled && e.Id < 1;

    /// <param name="waits">The tap waits for a running request. Otherwise it is ignored.</param>
    void Decide(bool waits = false)
    {
        PlaySound();
        if (!UiHooks.Current.IsRequesting())
            SendClick();
        else if (waits)
            SendAfterRequest(Showtime).Forget();
    }

    void SendClick()
    {
        isDown = false;
        clicks?.OnNext(Unit.Default);
    }

    /// <summary>Many texts are saved when they end. The tap that has ended one must not be lost by that.</summary>
    async Task SendAfterRequest(CancellationToken token)
    {
        await Wait.While(UiHooks.Current.IsRequesting, token);
        // The answer can have brought a dialog.
        if (Reach.PointOf(Object) != null)
            SendClick();
    }

    void PlaySound() => UiHooks.Current.Play(ButtonSeType);

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        if (!IsFirst(e))
            return;
        isDown = true;
        endsText = InputField.IsWriting;
        Hold(e, Flows.Restart(ref hold, Showtime)).Forget();
    }

    async Task Hold(PointerEvent e, CancellationToken token)
    {
        await Wait.RealSeconds(LongTapDuration, token);
        if (!CanReact || longPresses == null || UiHooks.Current.IsRequesting())
            return;
        isDown = false;
        // The list around the button would scroll behind the dialog that opens.
        e.EndDrag();
        longPresses.OnNext(Unit.Default);
        PlaySound();
    }

    void EndHold() => Flows.Stop(ref hold);

    public override void PointerUp(PointerEvent e)
    {
        base.PointerUp(e);
        EndHold();
    }

    public void PointerEnter(PointerEvent e) => Body?.Lift(true);

    public void PointerLeave(PointerEvent e)
    {
        EndHold();
        Body?.Lift(false);
    }

    // ---- looks

    protected override void ShowState()
    {
        base.ShowState();
        Body?.Show(IsInteractable);
        if (!IsRunning || (!IsAutoAnimationScale && !IsPressed))
            return;
        float press = IsPressed && IsAutoAnimationScale ? 1 : 0;
        bool isAtRest = motion is not { IsPlaying: true } && (Body?.Pressed ?? 1 - Rect.LocalScale.X) == 0;
        if (press == 0 && isAtRest)
            return;
        motion?.Kill();
        motion = Body is { } body
            ? Tweens.To(() => body.Pressed, body.Press, press, press > 0 ? 0.05f : 0.12f)
            : this.ScaleTo(1 - Shrink * press, press > 0 ? 0.06f : 0.14f);
        motion.RealTime().Start();
    }

    protected override void OnDisabled()
    {
        EndHold();
        base.OnDisabled();
        ClearState();
        // A hidden button does not hear that the mouse leaves it.
        Body?.Lift(false);
    }

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
            ClearState();
    }

    protected override void OnDestroyed()
    {
        clicks?.Dispose();
        longPresses?.Dispose();
    }
}
