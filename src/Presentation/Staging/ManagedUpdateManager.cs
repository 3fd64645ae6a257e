namespace Performances;

/// <summary>
/// Calls registered functions in every frame, for components that need a frame only while they are enabled. The functions run only if a
/// loaded scene has this component; the system scene has it.
/// </summary>
public sealed class ManagedUpdateManager : Component, IFrame, ILateFrame, IFixedStep
{
    sealed class Calls
    {
        public Action? Update;
        public Action? LateUpdate;
        public Action? FixedUpdate;
    }

    static Calls Held => App.Current.Single<Calls>();

    public static event Action OnUpdate
    {
        add => Held.Update += value;
        remove => Held.Update -= value;
    }

    /// <summary>Runs after all components have had their frame and all motions have moved.</summary>
    public static event Action OnLateUpdate
    {
        add => Held.LateUpdate += value;
        remove => Held.LateUpdate -= value;
    }

    public static event Action OnFixedUpdate
    {
        add => Held.FixedUpdate += value;
        remove => Held.FixedUpdate -= value;
    }

    public void Frame() => Held.Update?.Invoke();

    public void LateFrame() => Held.LateUpdate?.Invoke();

    public void FixedStep() => Held.FixedUpdate?.Invoke();
}
