namespace Tollbeck;

/// <summary>
/// A question or a notice on top of the screen. It drops in from above, over a darkened ground of its own, and lifts out
/// again. A button without a label is not shown; the dialog closes only when an action, or whoever asked, closes it.
/// </summary>
public abstract class DialogBase : SceneView
{
    const float MoveUp = 800,
        MoveBack = -10;
    readonly CanvasGroup group = new();
    Vector2 rest;
    Tween? motion;
    SceneObject? background;
    bool isReady;

    public Label? TitleText { get; protected init; }
    public Label? DescriptionText { get; protected init; }

    /// <summary>In the order in which actions are given to them.</summary>
    public IReadOnlyList<Button> Buttons { get; protected init; } = [];

    /// <summary>Where a caller may put more.</summary>
    public SceneObject? ContentBase { get; protected init; }
    public bool IsShow { get; private set; }
    public string GetName => Name;

    /// <summary>Told when the dialog has arrived, and when it has gone.</summary>
    public event Action? ShowCompleted,
        HideCompleted;

    /// <summary>Called before a button's action, unless the button has a sound of its own.</summary>
    public static Action? ButtonSound
    {
        get => App.Current.Single<Sounds>().Decision;
        set => App.Current.Single<Sounds>().Decision = value;
    }

    sealed class Sounds
    {
        public Action? Decision;
    }

    void Prepare()
    {
        if (isReady)
            return;
        isReady = true;
        rest = Rect.AnchoredPosition;
        Object.Add(group);
    }

    /// <summary>Opens the dialog with one action for each button; further buttons stay hidden.</summary>
    public virtual void Show(params Action?[] actions)
    {
        Prepare();
        if (IsShow)
            return;
        IsShow = true;
        DialogManager.Instance.UpdateDisplayList(this, true);
        Object.IsActive = true;
        (group.Alpha, group.TakesHits) = (0, true);
        Rect.AnchoredPosition = rest + new Vector2(0, MoveUp);
        ShowBackground();
        SetupButtons(actions);
        Play(
            Tween
                .Sequence()
                .Append(group.FadeTo(1, 0.225f))
                .Insert(0.03f, this.MoveTo(rest + new Vector2(0, MoveBack), 0.1575f))
                .Insert(0.1875f, this.MoveTo(rest, 0.0675f)),
            () => ShowCompleted?.Invoke()
        );
    }

    public void Show(string title, string description, params Action?[] actions)
    {
        if (TitleText is { } head)
            head.Text = title;
        if (DescriptionText is { } text)
        {
            text.Object.IsActive = true;
            text.Text = description;
        }
        Show(actions);
    }

    public void Show(string title, string description, IReadOnlyList<string> labels, params Action?[] actions)
    {
        for (int i = 0; i < Math.Min(labels.Count, Buttons.Count); i++)
            if (LabelOf(Buttons[i]) is { } label)
                label.Text = labels[i];
        Show(title, description, actions);
    }

    /// <summary>
    /// Shows the dialog, closes it at the first tap on a button and tells which one it was. When the flow is cancelled
    /// the dialog goes.
    /// </summary>
    public async Task<int> Ask(string title, string description, IReadOnlyList<string> labels, CancellationToken token)
    {
        var answer = new TaskCompletionSource<int>(TaskCreationOptions.RunContinuationsAsynchronously);
        var actions = new Action?[labels.Count];
        for (int i = 0; i < actions.Length; i++)
        {
            int chosen = i;
            actions[i] = () => answer.TrySetResult(chosen);
        }
        Show(title, description, labels, actions);
        using var link = token.Register(() => answer.TrySetCanceled(token));
        try
        {
            return await answer.Task;
        }
        finally
        {
            this.Alive()?.Hide();
        }
    }

    static Label? LabelOf(Button button) => button.Object.GetBelow<Label>(includeInactive: true);

    protected virtual void SetupButtons(Action?[] actions)
    {
        if (actions.Length == 0)
            return;
        for (int i = 0; i < Buttons.Count; i++)
        {
            var button = Buttons[i];
            var action = i < actions.Length ? actions[i] : null;
            button.Object.IsActive = action != null && LabelOf(button) is { Text: not "" };
            if (action == null)
                continue;
            button.Clicked.Clear();
            button.Clicked.Add(() =>
            {
                // A dialog on its way out takes no more answers.
                if (!IsShow || !group.TakesHits)
                    return;
                if (button is not IHasOwnSound)
                    ButtonSound?.Invoke();
                action();
            });
        }
    }

    public virtual void Hide()
    {
        if (!IsShow || !group.TakesHits)
            return;
        group.TakesHits = false;
        Play(
            Tween
                .Sequence()
                .Append(group.FadeTo(0, 0.215f))
                .Insert(0, this.MoveTo(rest + new Vector2(0, MoveBack), 0.0645f))
                .Insert(0.0645f, this.MoveTo(rest + new Vector2(0, MoveUp), 0.1505f)),
            () =>
            {
                Close();
                HideCompleted?.Invoke();
            }
        );
    }

    void Play(Tween next, Action end)
    {
        motion?.Kill();
        motion = next.RealTime().OnComplete(end).Start();
    }

    void Close()
    {
        IsShow = false;
        DialogManager.Instance.UpdateDisplayList(this, false);
        background.Alive()?.Destroy();
        background = null;
        if (!IsDestroyed)
            Object.IsActive = false;
    }

    void ShowBackground()
    {
        if (DialogManager.Instance.MakeBackground is not { } make || Object.Parent is not { } parent)
            return;
        background = make();
        parent.AddChild(background, Object.Place);
        background.Rect.Stretch();
        var veil = background.Get<CanvasGroup>() ?? background.Add(new CanvasGroup());
        veil.Alpha = 0;
        veil.FadeTo(1, 0.5f).Start();
    }

    /// <summary>The back key taps the last button that can be tapped.</summary>
    public virtual void OnClickAndroidBackKey() =>
        Buttons.LastOrDefault(static b => b.Object.IsActiveInTree && b.CanReact)?.Click();

    protected override void OnDestroyed()
    {
        motion?.Kill();
        if (IsShow)
            Close();
    }
}

/// <summary>Marks buttons that make their own sound when tapped.</summary>
public interface IHasOwnSound;
