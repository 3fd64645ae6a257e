namespace Engine;

public enum Moment
{
    /// <summary>After the frame callbacks.</summary>
    Frame,

    /// <summary>After drawing.</summary>
    End,
}

/// <summary>The flows that wait for a condition. Each is tested once a frame.</summary>
public sealed class Waits
{
    sealed record Item(Func<bool> IsOver, TaskCompletionSource Done, CancellationToken Token, long Since);

    readonly List<Item>[] moments =
    [
        [],
        [],
    ];

    internal Task Add(Moment moment, Func<bool> isOver, CancellationToken token)
    {
        if (token.IsCancellationRequested)
            return Task.FromCanceled(token);
        var done = new TaskCompletionSource();
        moments[(int)moment].Add(new(isOver, done, token, Time.Frame));
        return done.Task;
    }

    internal void Test(Moment moment)
    {
        var items = moments[(int)moment];
        if (items.Count == 0)
            return;
        long now = Time.Frame;
        int count = items.Count;
        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            if (item.Since == now && moment == Moment.Frame && !item.Token.IsCancellationRequested)
                continue;
            try
            {
                if (item.Token.IsCancellationRequested)
                    item.Done.TrySetCanceled(item.Token);
                else if (item.IsOver())
                    item.Done.TrySetResult();
            }
            catch (Exception fault)
            {
                item.Done.TrySetException(fault);
            }
        }
        items.RemoveAll(static item => item.Done.Task.IsCompleted);
    }
}

/// <summary>
/// Waits for frames, time and conditions. Every wait takes the token of its flow and is cancelled with it. Flows continue in the same frame
/// in which their condition became true.
/// </summary>
public static class Wait
{
    static readonly Func<bool> Always = static () => true;

    public static Task Until(Func<bool> condition, CancellationToken token) => App.Current.Waits.Add(Moment.Frame, condition, token);

    public static Task While(Func<bool> condition, CancellationToken token) => Until(() => !condition(), token);

    /// <summary>Goes on in the next frame.</summary>
    public static Task Frame(CancellationToken token) => App.Current.Waits.Add(Moment.Frame, Always, token);

    public static Task Frames(int count, CancellationToken token)
    {
        long end = Time.Frame + count;
        return Until(() => Time.Frame >= end, token);
    }

    /// <summary>
    /// Waits for seconds of game time, which pass more slowly while the game is slowed down, and not at all while it is stopped.
    /// </summary>
    public static Task Seconds(double seconds, CancellationToken token)
    {
        double end = Time.Now + seconds;
        return Until(() => Time.Now >= end, token);
    }

    public static Task RealSeconds(double seconds, CancellationToken token)
    {
        double end = Time.RealNow + seconds;
        return Until(() => Time.RealNow >= end, token);
    }

    /// <summary>Goes on after this frame was drawn.</summary>
    public static Task EndOfFrame(CancellationToken token) => App.Current.Waits.Add(Moment.End, Always, token);

    /// <summary>Returns true if the task ended in time. Otherwise the task continues by itself.</summary>
    public static async Task<bool> Within(double realSeconds, Task task, CancellationToken token)
    {
        double end = Time.RealNow + realSeconds;
        await Until(() => task.IsCompleted || Time.RealNow >= end, token);
        if (task.IsCompleted)
            await task;
        return task.IsCompleted;
    }
}

public static class TaskExtensions
{
    /// <summary>Lets a task run without awaiting it. Its exception is reported; its cancellation is ignored.</summary>
    public static void Forget(this Task task) => _ = Watch(task);

    // No async void: a test runner would wait for its end, and flows may outlive a test.
    static async Task Watch(Task task)
    {
        try
        {
            await task;
        }
        catch (Exception fault)
        {
            if (App.IsRunning)
                App.Current.Report(fault);
        }
    }
}
