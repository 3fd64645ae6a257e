using R3;
using static QV.QVConstants.App.Se;

namespace QV.UI;

/// <summary>
/// The button of every screen. Only the first pointer taps it; a tap has its sound, and is swallowed while the server is
/// asked something. Where long presses are observed, one of them takes the place of the tap that its release would make.
/// </summary>
public class QVButton : Button, IPointerOver, IHasOwnSound
{
    const float Shrink = 0.06f;
    Subject<Unit>? clicks;
    Subject<Unit>? longPresses;
    Tween? motion;
    CancellationTokenSource? hold;
    bool isDown;

    /// <summary>What the button looks like, when it was made by the kit.</summary>
    public ButtonBody? Body { get; init; }

    /// <summary>A double click acts once, except on a surface that is tapped in a hurry to read on or skip.</summary>
    public bool CountsEveryClick { get; set; }

    /// <summary>Moves under the finger.</summary>
    public bool IsAutoAnimationScale { get; set; } = true;

    /// <summary>Grows and shrinks about <see cref="AnimationPivot"/>, wherever it hangs.</summary>
    public bool IsScaleForcePivotCenter { get; set; } = true;
    public SystemSeType ButtonSeType { get; set; } = SystemSeType.ButtonDecision;

    /// <summary>Seconds that make a press a long one.</summary>
    public float LongTapDuration { get; set; } = 0.6f;
    public Vector2 AnimationPivot { get; set; } = new(0.5f);

    /// <summary>The game's own switch: off, taps are ignored though the button looks as usual.</summary>
    public bool IsBtnEnabled { get; private set; } = true;

    /// <summary>The text on it.</summary>
    public string Text
    {
        get => Body?.Text.Text ?? "";
        set
        {
            if (Body is { } body)
                body.Text.Text = value;
        }
    }

    /// <summary>What it means: plain, next step, chosen, dangerous.</summary>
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

    /// <summary>Makes the pivot <see cref="AnimationPivot"/>; the button stays where it is drawn.</summary>
    public void SetForcePivotCenter()
    {
        var rect = Rect;
        var scale = new Vector2(rect.LocalScale.X, rect.LocalScale.Y);
        var size = rect.Size;
        var to = rect.LocalPosition + new Vector3(scale * size * (AnimationPivot - rect.Pivot), 0);
        rect.Pivot = AnimationPivot;
        rect.LocalPosition = to;
    }

    /// <summary>Shows it at rest at once, as when the game is paused during a press.</summary>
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
        Decide();
    }

    /// <summary>Acts as if the player had tapped.</summary>
    public override void Click()
    {
        base.Click();
        if (IsBtnEnabled && CanReact)
            Decide();
    }

    bool IsFirst(PointerEvent e) => IsBtnEnabled && e.Id < 1;

    void Decide()
    {
        PlaySound();
        if (UiHooks.Current.IsRequesting())
            return;
        isDown = false;
        clicks?.OnNext(Unit.Default);
    }

    void PlaySound() => UiHooks.Current.Play(ButtonSeType);

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        if (!IsFirst(e))
            return;
        isDown = true;
        EndHold();
        hold = CancellationTokenSource.CreateLinkedTokenSource(Showtime);
        Hold(hold.Token).Forget();
    }

    async Task Hold(CancellationToken token)
    {
        await Wait.RealSeconds(LongTapDuration, token);
        if (!CanReact || longPresses == null || UiHooks.Current.IsRequesting())
            return;
        isDown = false;
        longPresses.OnNext(Unit.Default);
        PlaySound();
    }

    void EndHold()
    {
        hold?.Cancel();
        hold = null;
    }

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
