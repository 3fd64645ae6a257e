namespace Tollbeck;

/// <summary>
/// A question or a notice over the screen. Buttons without a label are hidden. The dialog closes only when an action or the caller closes
/// it.
/// </summary>
public abstract class DialogBase : UIComponentBase
{
    bool isReady;
    bool isLocked;
    TaskCompletionSource<object?>? question;
    object? dismissal;

    /// <summary>The dialog's transparency, and whether it takes taps.</summary>
    protected CanvasGroup CanvasGroup { get; } = new();
    public Label? TitleText { get; protected init; }
    public Label? DescriptionText { get; protected init; }

    /// <summary>The buttons in the order of their actions.</summary>
    public IReadOnlyList<Button> Buttons { get; protected init; } = [];

    /// <summary>The parent for content that a caller adds.</summary>
    public SceneObject? ContentBase { get; protected init; }
    public bool IsShow { get; private set; }
    public string GetName => Name;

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

    /// <summary>Called once, before the dialog is first shown.</summary>
    protected virtual void Prepare() => Object.Add(CanvasGroup);

    /// <summary>Opens the dialog with one action for each button; further buttons stay hidden.</summary>
    public virtual void Show(params Action?[] actions)
    {
        if (!isReady)
            Prepare();
        isReady = true;
        if (IsShow)
            return;
        IsShow = true;
        App.Current.Input.Pointers.IgnoreRepeat();
        DialogManager.Instance.UpdateDisplayList(this, true);
        Object.IsActive = true;
        CanvasGroup.Alpha = 1;
        CanvasGroup.TakesHits = true;
        SetupButtons(actions);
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
    /// Shows the dialog, closes it at the first tap on a button, and returns the button's index. The question waits until the dialog is
    /// free, and closes when the token is cancelled. If other code closes the dialog, the answer is -1.
    /// </summary>
    public Task<int> Ask(string title, string description, IReadOnlyList<string> labels, CancellationToken token) =>
        AskFor(-1, () => Show(title, description, labels, [.. labels.Select((_, i) => (Action)(() => Answer(i)))]), token);

    /// <summary>Asks a question with an answer of any type. The first call of <see cref="Answer"/> ends it and closes the dialog.</summary>
    /// <param name="dismissed">The answer if the dialog is closed without one.</param>
    /// <param name="show">Fills and shows the dialog; called when the dialog is free.</param>
    protected async Task<T> AskFor<T>(T dismissed, Action show, CancellationToken token)
    {
        if (IsShow)
            await Wait.While(() => IsShow, token);
        var answer = new TaskCompletionSource<object?>(TaskCreationOptions.RunContinuationsAsynchronously);
        show();
        question = answer;
        dismissal = dismissed;
        using var link = token.Register(() => answer.TrySetCanceled(token));
        using var end = Lifetime.Register(() => answer.TrySetCanceled());
        try
        {
            object? given = await answer.Task;
            // The caller continues a little later, and its scene may have been closed in between.
            token.ThrowIfCancellationRequested();
            return (T)given!;
        }
        finally
        {
            // After it has closed, the dialog may already show the question of another caller.
            if (question == answer)
                this.Alive()?.Hide();
        }
    }

    /// <summary>Asks for consent to some work, and stays open until the work has succeeded or the player declines.</summary>
    /// <param name="work">Returns false when it has failed.</param>
    protected Task<bool> AskToDo(string title, IReadOnlyList<string> labels, Func<Task<bool>> work, CancellationToken token)
    {
        return AskFor(false, () => Show(title, "", labels, () => Do().Forget(), Hide), token);

        async Task Do()
        {
            if (await WhileLocked(work()))
                Answer(true);
        }
    }

    protected void Answer(object? value) => question?.TrySetResult(value);

    /// <summary>Keeps the dialog open, but ignores taps and the back key until the work has ended.</summary>
    protected async Task<T> WhileLocked<T>(Task<T> work)
    {
        isLocked = true;
        var block = Object.AddChild(SceneObject.Flat("Lock", new HitArea())).Children[^1];
        block.Rect.Stretch();
        try
        {
            return await work;
        }
        finally
        {
            isLocked = false;
            block.Alive()?.Destroy();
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
                // A closing dialog ignores further taps.
                if (!IsShow || isLocked || !CanvasGroup.TakesHits)
                    return;
                if (button is not IHasOwnSound)
                    ButtonSound?.Invoke();
                action();
            });
        }
    }

    public virtual void Hide() => Close();

    /// <summary>Closes the dialog, and then destroys the content that the caller had added.</summary>
    public async Task HideAndDestroyContent(SceneObject? content)
    {
        Hide();
        await Wait.While(() => IsShow, Lifetime);
        content.Alive()?.Destroy();
    }

    /// <summary>Called when the dialog has disappeared.</summary>
    protected virtual void Close()
    {
        if (!IsShow)
            return;
        IsShow = false;
        question?.TrySetResult(dismissal);
        question = null;
        DialogManager.Instance.UpdateDisplayList(this, false);
        if (!IsDestroyed)
            Object.IsActive = false;
    }

    /// <summary>The back key taps the last enabled button.</summary>
    public virtual void OnClickAndroidBackKey() => Buttons.LastOrDefault(static b => b.Object.IsActiveInTree && b.CanReact)?.Click();

    protected override void OnDestroyed() => Close();
}

/// <summary>Marks buttons that play their own sound when tapped.</summary>
public interface IHasOwnSound;
