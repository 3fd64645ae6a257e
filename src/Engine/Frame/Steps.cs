namespace Engine;

/// <summary>
/// Objects that are called in each frame. One that is added during a run is first called in the next; one that is removed is not called
/// again, not even in the current run.
/// </summary>
public class Registry<T>
    where T : class
{
    readonly List<T?> items = [];
    bool isRunning;
    bool hasGaps;

    public void Add(T item) => items.Add(item);

    public void Remove(T item)
    {
        int at = items.IndexOf(item);
        if (at < 0)
            return;
        if (isRunning)
        {
            items[at] = null;
            hasGaps = true;
        }
        else
            items.RemoveAt(at);
    }

    public void Run(Action<T> call)
    {
        if (isRunning)
            return;
        isRunning = true;
        var app = App.Current;
        int count = items.Count;
        for (int i = 0; i < count; i++)
            if (items[i] is { } item)
                app.Guard(item, call);
        isRunning = false;
        if (hasGaps)
            items.RemoveAll(static item => item == null);
        hasGaps = false;
    }
}

public interface IStep
{
    void Step();
}

public sealed class Steps : Registry<IStep>
{
    internal void Run() => Run(static item => item.Step());
}

/// <summary>The components that are to be started or called in each frame.</summary>
sealed class Hooks
{
    readonly Registry<IFrame> frames = new();
    readonly Registry<ILateFrame> lateFrames = new();
    readonly Registry<IFixedStep> fixedSteps = new();

    public List<Component> Starts { get; } = [];

    public void Register(Component component)
    {
        if (component is IFrame frame)
            frames.Add(frame);
        if (component is ILateFrame late)
            lateFrames.Add(late);
        if (component is IFixedStep step)
            fixedSteps.Add(step);
    }

    public void Unregister(Component component)
    {
        if (component is IFrame frame)
            frames.Remove(frame);
        if (component is ILateFrame late)
            lateFrames.Remove(late);
        if (component is IFixedStep step)
            fixedSteps.Remove(step);
    }

    /// <summary>Starts all waiting components, including those added by the starts.</summary>
    public void RunStarts()
    {
        for (int i = 0; i < Starts.Count; i++)
            Starts[i].Start();
        Starts.Clear();
    }

    public void RunFrames() => frames.Run(static c => c.Frame());

    public void RunLateFrames() => lateFrames.Run(static c => c.LateFrame());

    public void RunFixedSteps() => fixedSteps.Run(static c => c.FixedStep());
}
