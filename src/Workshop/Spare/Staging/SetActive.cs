namespace Performances;

/// <summary>Named groups of objects that are switched on or off together.</summary>
public sealed class SetActiveGroup(params (string Name, (SceneObject Object, bool Activate)[] List)[] groups) : Component
{
    /// <summary>Applies all groups with this name in order.</summary>
    public void SetActive(string name, Action<SceneObject>? onBeforeSetActive = null)
    {
        foreach (var group in groups)
            if (group.Name == name)
                foreach (var (target, activate) in group.List)
                {
                    onBeforeSetActive?.Invoke(target);
                    target.IsActive = activate;
                }
    }
}

/// <summary>
/// Switches a target some time after its own object was switched on, or at once when that is switched off. Until then the target has the
/// opposite state.
/// </summary>
/// <param name="target">An object, or a component that is enabled and disabled.</param>
public sealed class SetActiveOnSetActiveAfterDelay(INode target) : Component
{
    /// <summary>In seconds.</summary>
    public float Delay { get; init; }

    /// <summary>The final state of the target.</summary>
    public bool Activate { get; init; } = true;

    /// <summary>True to react when the own object is switched on, false when it is switched off.</summary>
    public bool WhenEnabled { get; init; }
    public bool ResetOnDisable { get; init; } = true;

    /// <summary>Called after the delayed switch.</summary>
    public Action? OnDone { get; set; }

    void Set(bool isActive)
    {
        if (target is Component component)
            component.IsEnabled = isActive;
        else
            target.Object.IsActive = isActive;
    }

    void Reset()
    {
        if (target != Object)
            Set(!Activate);
    }

    protected override void OnCreated() => Reset();

    protected override void OnEnabled()
    {
        if (WhenEnabled)
            SwitchLater(Showtime).Forget();
    }

    async Task SwitchLater(CancellationToken token)
    {
        if (Delay > 0)
            await Wait.Seconds(Delay, token);
        Set(Activate);
        OnDone?.Invoke();
    }

    protected override void OnDisabled()
    {
        if (ResetOnDisable)
            Reset();
        if (!WhenEnabled)
            Set(Activate);
    }
}

/// <summary>Switches a target some time after each tap on a button.</summary>
public sealed class SetActiveOnClickAfterDelay(Button button, SceneObject target) : Component
{
    /// <summary>In seconds. Even with 0, the target is switched in a later frame.</summary>
    public float Delay { get; init; }
    public bool Activate { get; init; } = true;
    public Action? OnDone { get; set; }

    protected override void OnCreated() => On(button.Taps, _ => SwitchLater(Showtime));

    async Task SwitchLater(CancellationToken token)
    {
        await (Delay > 0 ? Wait.Seconds(Delay, token) : Wait.Frame(token));
        target.IsActive = Activate;
        OnDone?.Invoke();
    }
}

/// <summary>Gives a target the opposite state of its own object.</summary>
public sealed class SwitchSetActive(SceneObject target) : Component
{
    protected override void OnEnabled() => target.IsActive = false;

    protected override void OnDisabled() => target.Alive()?.IsActive = true;
}

/// <summary>Stores which objects of its tree are active, and restores that.</summary>
public sealed class RestoreSetActive : Component
{
    SceneObject[] shown = [];

    public void Save() => shown = [.. ShownIn(Object)];

    public void Restore()
    {
        foreach (var node in shown)
            node.Alive()?.IsActive = true;
    }

    static IEnumerable<SceneObject> ShownIn(SceneObject node) => node.IsActiveInTree ? node.Children.SelectMany(ShownIn).Prepend(node) : [];
}
