namespace Engine;

/// <summary>The listeners of a click. They run in the order in which they were added.</summary>
public sealed class ClickEvent
{
    readonly List<Action> listeners = [];

    public int Count => listeners.Count;

    public void Add(Action listener) => listeners.Add(listener);

    public void Remove(Action listener) => listeners.Remove(listener);

    public bool Has(Action listener) => listeners.Contains(listener);

    public void Clear() => listeners.Clear();

    public void Send()
    {
        foreach (var listener in listeners.ToArray())
            App.Current.Guard(listener, static l => l());
    }
}

/// <summary>Base of all widgets that can be disabled.</summary>
public abstract class Selectable : Component
{
    bool isInteractable = true;

    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value)
                return;
            isInteractable = value;
            ShowState();
        }
    }

    /// <summary>True if it and all groups above it are enabled.</summary>
    public bool CanReact => isInteractable && IsRunning && CanvasGroup.LetsReact(Object);

    /// <summary>Updates the graphics to the state.</summary>
    protected virtual void ShowState() { }

    protected override void OnEnabled() => ShowState();
}
