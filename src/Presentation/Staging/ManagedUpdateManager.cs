namespace Performances;

/// <summary>
/// Gives small components their turns in each frame, so that they need none of their own: they register a call while they
/// are enabled. Without a hub in a scene nobody is called; the system scene has one.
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

    /// <summary>After all frames and motions.</summary>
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
