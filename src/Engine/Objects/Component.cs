namespace Engine;

/// <summary>
/// Behaviour of a scene object. Callbacks run in this order: created (once, when the object first becomes active in a scene), enabled,
/// started (once, before the first frame), then frames; disabled and destroyed at the end. A component that needs frames implements
/// <see cref="IFrame"/>, <see cref="ILateFrame"/> or <see cref="IFixedStep"/>.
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

    /// <summary>True if the component is enabled and its object is active.</summary>
    public bool IsRunning => isRunning;

    /// <summary>Cancelled when the component is destroyed. Every flow that it starts takes this token.</summary>
    public CancellationToken Lifetime => Token(ref life, IsDestroyed);

    /// <summary>Cancelled when the component or its object is disabled, for flows that belong to what is shown.</summary>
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

    /// <summary>Called when the window is minimised (true) or restored (false).</summary>
    protected internal virtual void OnPaused(bool isPaused) { }

    /// <summary>Called when the game is closed: the last chance to save.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>Starts a flow that is cancelled with this component. Its first step runs at once; its exceptions are reported.</summary>
    public void Run(Func<CancellationToken, Task> flow) => Follow(flow(Lifetime));

    /// <summary>
    /// Reports the exception of a flow. After the component was destroyed it is ignored, because the flow may have used destroyed objects.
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

    /// <summary>Called when the component is added to its object. The tree around it may not be complete yet.</summary>
    protected virtual void OnAttached() { }

    internal void Create()
    {
        if (isCreated || IsDestroyed)
            return;
        isCreated = true;
        App.Current.Guard(this, static c => c.OnCreated());
    }

    /// <summary>Calls the callbacks that are due after a switch has changed.</summary>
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
