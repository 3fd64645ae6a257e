namespace Engine;

/// <summary>
/// Behaviour on a scene object. Hooks run in this order: created (once, when its object first shows in a scene),
/// enabled, started (once, before its first frame), then frames; disabled and destroyed at the end. A component
/// that wants frames says so with <see cref="IFrame"/>, <see cref="ILateFrame"/> or <see cref="IFixedStep"/>.
/// </summary>
public abstract partial class Component : INode
{
    SceneObject? owner;
    CancellationTokenSource? life;
    CancellationTokenSource? show;
    bool isEnabled = true;
    bool isCreated;
    bool isRunning;
    bool isStarted;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} sits on no object yet");
    public bool IsAttached => owner != null;
    public Transform Transform => Object.Transform;
    public RectTransform Rect => Object.Rect;
    public string Name => Object.Name;
    public bool IsDestroyed { get; private set; }

    /// <summary>The component's own switch, apart from that of its object.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            owner?.Transform.Invalidate();
            if (isCreated)
                Refresh();
        }
    }

    /// <summary>True while the component runs: enabled, on an object that shows.</summary>
    public bool IsRunning => isRunning;

    /// <summary>Cancelled when the component is destroyed. Every flow that it starts takes this token.</summary>
    public CancellationToken Lifetime => Token(ref life, IsDestroyed);

    /// <summary>Cancelled when the component or its object is switched off. For flows that end with what they show.</summary>
    public CancellationToken Showtime => Token(ref show, !isRunning);

    static CancellationToken Token(ref CancellationTokenSource? source, bool isOver)
    {
        if (isOver && source == null)
            return new CancellationToken(true);
        return (source ??= new CancellationTokenSource()).Token;
    }

    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStarted() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>The window was minimised (true) or is back (false).</summary>
    protected internal virtual void OnPaused(bool isPaused) { }

    /// <summary>The player leaves the game: the last chance to save.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>Starts a flow that ends with this component; its first step runs at once, its faults are reported.</summary>
    public void Run(Func<CancellationToken, Task> flow) => Follow(flow(Lifetime));

    /// <summary>
    /// Reports the fault of a flow. Once the component has gone it is none: the parts that the flow went on with have gone too.
    /// </summary>
    void Follow(Task flow)
    {
        if (!flow.IsCompletedSuccessfully)
            Watch().Forget();

        async Task Watch()
        {
            try
            {
                await flow;
            }
            catch (Exception fault) when (IsDestroyed && fault is not OperationCanceledException)
            {
                if (App.IsRunning)
                    App.Current.Log.Info($"{this} had gone before its flow ended: {fault.Message}");
            }
        }
    }

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        owner?.Drop(this);
        Stop();
        Bury();
    }

    internal void Attach(SceneObject to)
    {
        if (owner != null)
            throw new InvalidOperationException($"{GetType().Name} already sits on '{owner.Name}'");
        owner = to;
        OnAttached();
    }

    /// <summary>The component got its object; the tree around it may not be complete yet.</summary>
    protected virtual void OnAttached() { }

    internal void Create()
    {
        if (isCreated || IsDestroyed)
            return;
        isCreated = true;
        App.Current.Guard(this, static c => c.OnCreated());
    }

    /// <summary>Brings the hooks in line with the switches.</summary>
    internal void Refresh()
    {
        bool shouldRun = isEnabled && !IsDestroyed && Object.IsActiveInTree;
        if (shouldRun == isRunning)
            return;
        if (!shouldRun)
        {
            Stop();
            return;
        }
        isRunning = true;
        var app = App.Current;
        app.Guard(this, static c => c.OnEnabled());
        if (!isRunning)
            return;
        app.Hooks.Register(this);
        if (!isStarted)
            app.Hooks.Starts.Add(this);
    }

    internal void Start()
    {
        if (isStarted || !isRunning)
            return;
        isStarted = true;
        App.Current.Guard(this, static c => c.OnStarted());
    }

    void Stop()
    {
        if (!isRunning)
            return;
        isRunning = false;
        App.Current.Hooks.Unregister(this);
        App.Current.Guard(this, static c => c.OnDisabled());
        show?.Cancel();
        show = null;
    }

    internal void Bury()
    {
        if (IsDestroyed)
            return;
        Stop();
        IsDestroyed = true;
        if (isCreated)
            App.Current.Guard(this, static c => c.OnDestroyed());
        life?.Cancel();
    }

    public override string ToString() => $"{GetType().Name} on {owner?.Name ?? "nothing"}";
}

/// <summary>Called once a frame.</summary>
public interface IFrame
{
    void Frame();
}

/// <summary>Called once a frame, after animators, tweens and timelines.</summary>
public interface ILateFrame
{
    void LateFrame();
}

/// <summary>Called in steps of equal length, as many as the frame's time holds.</summary>
public interface IFixedStep
{
    void FixedStep();
}
