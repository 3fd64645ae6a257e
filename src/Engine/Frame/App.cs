namespace Engine;

/// <summary>
/// One run of the game: everything that changes while it runs hangs here, so that a test can start a fresh one.
/// <see cref="Frame"/> is the game's heartbeat and reads in the order in which things happen.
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

    /// <summary>For timers that go on while the game is slowed or stands still.</summary>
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

    /// <summary>Steppers of motion, in the order in which they run: skeletons and animators, tweens, timelines.</summary>
    public Steps Animators { get; } = new();
    public Steps Tweens { get; } = new();
    public Steps Timelines { get; } = new();
    internal Hooks Hooks { get; } = new();

    /// <summary>The source of chance for everything but matches, which bring their own.</summary>
    public Random Random { get; set; } = new(Environment.TickCount);

    /// <summary>Frames a second that the window aims at. With 0 it is 60 while the player acts, and 30 while he only watches.</summary>
    public int FrameRate { get; set; }

    /// <summary>Cancelled when the game ends.</summary>
    public CancellationTokenSource Quitting { get; } = new();

    /// <summary>A fault that nobody caught. Tests and developer builds stop at it, players go on.</summary>
    public event Action<Exception>? Faulted;

    /// <summary>Throw collected faults at the end of the frame instead of only telling them.</summary>
    public bool IsStrict { get; set; }

    /// <summary>The frame as it passes, for whoever wants to know every one of them.</summary>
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

    /// <summary>Puts a finished object in the place that <see cref="Single{T}()"/> reads.</summary>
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
    /// Makes this the frame thread: what is awaited here comes back to the frame. Test runners put a context of their own
    /// around each test.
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

    /// <summary>Runs outside code so that its fault stops neither the frame nor its neighbours.</summary>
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

    /// <summary>Ends the run: components may save, then everything is taken down.</summary>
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

/// <summary>A component that is still getting ready to be seen.</summary>
public interface IBusy
{
    bool IsBusy { get; }
}

/// <summary>What the surroundings provide: a window, or nothing at all in a test.</summary>
public sealed record AppParts(IRenderer Renderer, IInputSource Input)
{
    /// <summary>Left out, the game is silent but its music still keeps time.</summary>
    public IAudioOut? Sound { get; init; }
    public Fonts Fonts { get; init; } = new();
}

/// <summary>A fault of game code that reached the end of a frame.</summary>
public sealed class FaultException(Exception inner) : Exception(inner.Message, inner);
