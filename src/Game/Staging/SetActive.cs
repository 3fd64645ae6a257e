namespace Performances;

/// <summary>Named groups of objects that are switched together, each to a state of its own.</summary>
public sealed class SetActiveGroup(params (string Name, (SceneObject Object, bool Activate)[] List)[] groups) : Component
{
    /// <summary>Applies all groups of this name, in their order.</summary>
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
/// Switches a target some time after its own object was switched on, or at once when it is switched off. While its time
/// has not come the target is in the other state.
/// </summary>
/// <param name="target">An object, or a component that is enabled and disabled.</param>
public sealed class SetActiveOnSetActiveAfterDelay(INode target) : Component
{
    /// <summary>Seconds.</summary>
    public float Delay { get; init; }

    /// <summary>The state that the target is given.</summary>
    public bool Activate { get; init; } = true;

    /// <summary>Act when the own object is switched on, not when it is switched off.</summary>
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
