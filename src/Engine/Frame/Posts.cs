namespace Engine;

/// <summary>
/// Brings work back to the frame thread: what workers and finished requests post is run at a fixed point of the next frame.
/// </summary>
public sealed class Posts : SynchronizationContext
{
    readonly Lock gate = new();
    readonly AutoResetEvent arrived = new(false);
    List<(SendOrPostCallback Call, object? State)> waiting = [];
    List<(SendOrPostCallback Call, object? State)> running = [];

    public override void Post(SendOrPostCallback call, object? state)
    {
        lock (gate)
            waiting.Add((call, state));
        arrived.Set();
    }

    public void Post(Action call) => Post(static state => ((Action)state!)(), call);

    public override void Send(SendOrPostCallback call, object? state) =>
        throw new NotSupportedException("Post the work: waiting for the frame thread can stop the game");

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        lock (gate)
            (waiting, running) = (running, waiting);
        var app = App.Current;
        for (int i = 0; i < running.Count; i++)
            app.Guard(running[i], static post => post.Call(post.State));
        running.Clear();
    }

    /// <summary>Ends the wait for the next frame.</summary>
    public void Wake() => arrived.Set();

    /// <summary>Blocks until something is posted or the time is over. Returns at once if the limit is not positive.</summary>
    public bool WaitForPost(TimeSpan limit)
    {
        lock (gate)
            if (waiting.Count > 0)
                return true;
        return limit > TimeSpan.Zero && arrived.WaitOne(limit);
    }
}
