namespace Engine;

/// <summary>
/// One run of the game. It has all state that changes while the game runs, so that a test can start a new one. <see cref="Frame"/> shows
/// the order of everything that happens in a frame.
/// </summary>
public sealed partial class App : IDisposable
{
    static App? current;
    readonly Dictionary<Type, object> singles = [];
    readonly List<Exception> faults = [];
    readonly SynchronizationContext? outside;
    int lastId;

    public static App Current => current ?? throw new InvalidOperationException("No app is running");
    public static bool IsRunning => current != null;

    public App(AppParts parts)
    {
        if (current != null)
            throw new InvalidOperationException("An app is running already");
        current = this;
        Parts = parts;
        outside = SynchronizationContext.Current;
        Enter();
        RealTime = Observables.Connect(this);
        Input = new(parts.Input);
        Drawing = new(parts.Renderer, parts.Fonts);
        Audio = new(parts.Sound);
    }

    public AppParts Parts { get; }
    public Clock Clock { get; } = new();

    /// <summary>A clock for timers that continue while the game is slowed down or stopped.</summary>
    public TimeProvider RealTime { get; }

    /// <summary>The date and time of the machine.</summary>
    public TimeProvider LocalTime { get; set; } = TimeProvider.System;
    public Posts Posts { get; } = new();
    public Waits Waits { get; } = new();
    public Jobs Jobs { get; } = new();
    public Log Log { get; } = new();
    public Scenes Scenes { get; } = new();
    public Input Input { get; }
    public Drawing Drawing { get; }
    public Audio Audio { get; }

    /// <summary>Skeletons and animators, which run before tweens and timelines.</summary>
    public Steps Animators { get; } = new();
    public Steps Tweens { get; } = new();
    public Steps Timelines { get; } = new();
    internal Hooks Hooks { get; } = new();

    /// <summary>The random numbers for everything except matches, which have their own.</summary>
    public Random Random { get; set; } = new(Environment.TickCount);

    /// <summary>Frames a second that the window aims at. With 0 it is 60 while the player acts, and 30 while he only watches.</summary>
    public int FrameRate { get; set; }

    /// <summary>False while another window gets the keys.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>Cancelled when the game ends.</summary>
    public CancellationTokenSource Quitting { get; } = new();

    /// <summary>Raised for an exception that nothing caught. Tests and developer builds stop; released games continue.</summary>
    public event Action<Exception>? Faulted;

    /// <summary>True throws the collected exceptions at the end of the frame, in addition to logging them.</summary>
    public bool IsStrict { get; set; }

    /// <summary>Raised in every frame, before anything else runs.</summary>
    public event Action? FrameBegan;
    public event Action? FrameEnded;

    /// <summary>The one object of its type in this run, made at its first use.</summary>
    public T Single<T>()
        where T : class, new() => Single(static () => new T());

    public T Single<T>(Func<T> make)
        where T : class
    {
        if (!singles.TryGetValue(typeof(T), out var found))
            singles[typeof(T)] = found = make();
        return (T)found;
    }

    /// <summary>Sets the object that <see cref="Single{T}()"/> returns.</summary>
    public T SetSingle<T>(T value)
        where T : class
    {
        singles[typeof(T)] = value;
        return value;
    }

    public int NextId() => ++lastId;

    /// <summary>True when nothing on the screen is still being made: for pictures and tests.</summary>
    public bool IsSettled => Jobs.Count == 0 && Scenes.IsSettled && Scenes.FindAll<IBusy>().All(static b => !b.IsBusy);

    /// <summary>
    /// Makes the current thread the frame thread, on which awaiting code continues. It is called in each frame, because test runners set a
    /// context of their own for each test.
    /// </summary>
    public void Enter() => SynchronizationContext.SetSynchronizationContext(Posts);

    /// <summary>Runs one frame that lasts this many seconds.</summary>
    public void Frame(double seconds)
    {
        Enter();
        Clock.Advance(seconds);
        FrameBegan?.Invoke();

        Audio.Read();
        // The window learns its size from the events that it reads.
        Input.Read();
        Drawing.Measure();
        Guard(Input, static input => input.Deliver());

        Guard(Scenes, static scenes => scenes.CarryOut());
        Hooks.RunStarts();

        for (int steps = Clock.TakeFixedSteps(); steps > 0; steps--)
            Hooks.RunFixedSteps();
        Hooks.RunFrames();

        Waits.Test(Moment.Frame);
        Posts.Run();

        Animators.Run();
        Tweens.Run();
        Timelines.Run();

        Hooks.RunLateFrames();

        Audio.Commit();
        Guard(Drawing, static drawing => drawing.Draw());
        Waits.Test(Moment.End);

        FrameEnded?.Invoke();
        ThrowFaults();
    }

    /// <summary>Calls code so that an exception in it stops neither the frame nor other callbacks.</summary>
    public void Guard<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception fault)
        {
            Report(fault);
        }
    }

    public void Report(Exception fault)
    {
        if (fault is OperationCanceledException)
            return;
        Log.Error(fault.ToString());
        faults.Add(fault);
        Faulted?.Invoke(fault);
    }

    void ThrowFaults()
    {
        if (faults.Count == 0)
            return;
        var all = faults.ToArray();
        faults.Clear();
        if (IsStrict)
            throw all.Length == 1 ? new FaultException(all[0]) : new FaultException(new AggregateException(all));
    }

    public void SetPaused(bool isPaused)
    {
        Audio.IsPaused = isPaused;
        foreach (var component in Scenes.FindAll<Component>(includeInactive: true).ToArray())
            Guard((component, isPaused), static c => c.component.OnPaused(c.isPaused));
    }

    /// <summary>Ends the run. Components can save before everything is destroyed.</summary>
    public void Dispose()
    {
        if (current != this)
            return;
        foreach (var component in Scenes.FindAll<Component>(includeInactive: true).ToArray())
            Guard(component, static c => c.OnQuit());
        Quitting.Cancel();
        Scenes.Close();
        foreach (var single in singles.Values.OfType<IDisposable>())
            Guard(single, static s => s.Dispose());
        Audio.Dispose();
        Drawing.Dispose();
        SynchronizationContext.SetSynchronizationContext(outside);
        current = null;
    }
}

/// <summary>A component that may still be loading what it shows.</summary>
public interface IBusy
{
    bool IsBusy { get; }
}

/// <summary>The platform's parts: those of a window, or substitutes in a test.</summary>
public sealed record AppParts(IRenderer Renderer, IInputSource Input)
{
    /// <summary>Null plays no sound, but the music still keeps time.</summary>
    public IAudioOut? Sound { get; init; }
    public Fonts Fonts { get; init; } = new();
}

/// <summary>An exception of game code, thrown again at the end of the frame.</summary>
public sealed class FaultException(Exception inner) : Exception(inner.Message, inner);
