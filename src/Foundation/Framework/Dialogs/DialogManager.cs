namespace Tollbeck;

/// <summary>
/// Knows the dialogs of all loaded scenes and which of them are open. The current one is the open dialog that was shown last; the back key
/// acts on it.
/// </summary>
public sealed class DialogManager : Singleton<DialogManager>
{
    readonly List<DialogBase> dialogs = [];
    readonly List<DialogBase> displayed = [];
    readonly List<SceneObject> leftBackgrounds = [];

    /// <summary>Makes the darkened background of an open dialog. The system scene sets it.</summary>
    public Func<SceneObject>? MakeBackground { get; set; }

    public bool Add(DialogBase dialog)
    {
        if (dialogs.Contains(dialog))
            return false;
        dialogs.Add(dialog);
        return true;
    }

    public bool Remove(DialogBase dialog)
    {
        displayed.Remove(dialog);
        return dialogs.Remove(dialog);
    }

    /// <summary>The first registered dialog of exactly this class.</summary>
    public T? GetDialog<T>()
        where T : DialogBase => dialogs.Find(static d => d.GetType() == typeof(T)) as T;

    public DialogBase? GetDialog(string name) => dialogs.Find(d => d.GetName == name);

    internal IReadOnlyList<DialogBase> Displayed => displayed;
    public DialogBase? CurrentShowDialog => displayed.FindLast(static d => d is { IsShow: true, Object.IsActive: true });
    public bool IsShow => CurrentShowDialog != null;

    public void HideAll()
    {
        foreach (var dialog in dialogs.ToArray())
            dialog.Hide();
    }

    /// <summary>
    /// Removes the background of a closed dialog in the next frame. The screen would flash up if it went at once and the flow that waited
    /// for the end of the dialog opened another one.
    /// </summary>
    internal void LeaveBackground(SceneObject background)
    {
        leftBackgrounds.Add(background);
        Remove().Forget();

        async Task Remove()
        {
            await Wait.Frame(App.Current.Quitting.Token);
            RemoveLeftBackgrounds();
        }
    }

    /// <returns>How dark the screen was behind them.</returns>
    internal float RemoveLeftBackgrounds()
    {
        float darkness = 0;
        foreach (var background in leftBackgrounds.Where(static left => left.Alive() != null))
        {
            darkness = Math.Max(darkness, background.Get<CanvasGroup>()?.Alpha ?? 0);
            background.Destroy();
        }
        leftBackgrounds.Clear();
        return darkness;
    }

    internal void UpdateDisplayList(DialogBase dialog, bool isShow)
    {
        if (!isShow)
            displayed.Remove(dialog);
        else if (!displayed.Contains(dialog))
            displayed.Add(dialog);
    }
}

/// <summary>Contains the hidden dialogs of a scene, and registers them while the scene is loaded.</summary>
public sealed class DialogContainer(params DialogBase[] dialogs) : Component
{
    protected override void OnAttached()
    {
        foreach (var dialog in dialogs)
        {
            dialog.Open().IsActive = false;
            Object.AddChild(dialog);
        }
    }

    protected override void OnCreated()
    {
        foreach (var dialog in dialogs)
            DialogManager.Instance.Add(dialog);
    }

    protected override void OnDestroyed()
    {
        foreach (var dialog in dialogs)
            DialogManager.Instance.Remove(dialog);
    }
}
