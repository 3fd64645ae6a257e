namespace Tollbeck;

/// <summary>
/// Base of nearly all dialogs. The dialog drops in from above over a darkened background, and rises out again. Its animation ignores the
/// time scale.
/// </summary>
public abstract class AnimationDialogBase : DialogBase
{
    const float MoveUp = 800;
    const float MoveBack = -10;
    const float Landed = 0.1875f;
    Vector2 rest;
    Tween? motion;

    /// <summary>Takes the taps while the dialog drops in: its buttons then pass below a pointer that was meant for the screen.</summary>
    SceneObject? shield;
    SceneObject? background;

    /// <summary>Fires when the dialog has opened.</summary>
    public event Action? ShowCompleted;

    /// <summary>Fires when the dialog has closed.</summary>
    public event Action? HideCompleted;

    protected override void Prepare()
    {
        base.Prepare();
        rest = Rect.AnchoredPosition;
        shield = SceneObject.Flat("Shield", new HitArea());
        Object.AddChild(shield);
        shield.Rect.Stretch();
    }

    bool IsLeaving => IsShow && !CanvasGroup.TakesHits;

    public override void Show(params Action?[] actions)
    {
        // A new question ends the closing animation of the last one at once. If it were ignored, its caller would wait for ever.
        // Other dialogs that are leaving go too, or they would stay in the blurred picture behind this one.
        foreach (var dialog in DialogManager.Instance.Displayed.OfType<AnimationDialogBase>().Where(static d => d.IsLeaving).ToArray())
            dialog.motion?.Complete();
        float darkness = DialogManager.Instance.RemoveLeftBackgrounds();
        bool wasOpen = IsShow;
        base.Show(actions);
        if (wasOpen)
            return;
        if (Object.GetAllBelow<InputField>().ToArray() is [var field])
        {
            field.KeepsFocus = true;
            field.Focus();
        }
        CanvasGroup.Alpha = 0;
        Rect.AnchoredPosition = rest + new Vector2(0, MoveUp);
        ShowBackground(darkness);
        shield.SafeActive(true);
        Play(
            Tween
                .Sequence()
                .Append(CanvasGroup.FadeTo(1, 0.225f))
                .Insert(0.03f, this.MoveTo(rest + new Vector2(0, MoveBack), 0.1575f))
                .CallAt(Landed, () => shield.SafeActive(false))
                .Insert(Landed, this.MoveTo(rest, 0.0675f)),
            () => ShowCompleted?.Invoke()
        );
    }

    public override void Hide()
    {
        if (!IsShow || IsLeaving)
            return;
        CanvasGroup.TakesHits = false;
        App.Current.Input.Pointers.IgnoreRepeat();
        Play(
            Tween
                .Sequence()
                .Append(CanvasGroup.FadeTo(0, 0.215f))
                .Insert(0, this.MoveTo(rest + new Vector2(0, MoveBack), 0.0645f))
                .Insert(0.0645f, this.MoveTo(rest + new Vector2(0, MoveUp), 0.1505f)),
            () =>
            {
                Close();
                HideCompleted?.Invoke();
            }
        );
    }

    /// <summary>Hides an open dialog without animation, or shows it again. Its question stays open.</summary>
    protected void Conceal(bool isConcealed)
    {
        Object.IsActive = IsShow && !isConcealed;
        background.SafeActive(!isConcealed);
    }

    void Play(Tween next, Action end)
    {
        motion?.Kill();
        motion = next.RealTime().OnComplete(end).Start();
    }

    protected override void Close()
    {
        base.Close();
        if (background.Alive() is { } left)
            DialogManager.Instance.LeaveBackground(left);
        background = null;
    }

    /// <summary>Makes what lies between the dialog and the screen, and takes the taps beside the dialog.</summary>
    protected virtual SceneObject? MakeBackground() => DialogManager.Instance.MakeBackground?.Invoke();

    /// <param name="darkness">How dark the screen is already, so that it does not flash up between two dialogs.</param>
    void ShowBackground(float darkness)
    {
        if (Object.Parent is not { } parent || MakeBackground() is not { } made)
            return;
        background = made;
        parent.AddChild(background, Object.Place);
        background.Rect.Stretch();
        var veil = background.Get<CanvasGroup>() ?? background.Add(new CanvasGroup());
        veil.Alpha = darkness;
        veil.FadeTo(1, 0.5f).RealTime().Start();
    }

    protected override void OnDestroyed()
    {
        motion?.Kill();
        base.OnDestroyed();
    }
}
