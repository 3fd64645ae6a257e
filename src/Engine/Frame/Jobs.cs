namespace Engine;

/// <summary>
/// Work beside the frame thread: decoding, parsing, rendering sound, requests under way. It is counted, so that a test
/// knows when moving the clock would be unfair.
/// </summary>
public sealed class Jobs
{
    int count;

    public int Count => Volatile.Read(ref count);

    public async Task<T> Run<T>(Func<T> work, CancellationToken token = default)
    {
        Interlocked.Increment(ref count);
        try
        {
            return await Task.Run(work, token);
        }
        finally
        {
            Interlocked.Decrement(ref count);
        }
    }

    public Task Run(Action work, CancellationToken token = default) =>
        Run(
            () =>
            {
                work();
                return true;
            },
            token
        );

    /// <summary>Counts something that is under way elsewhere, such as a request.</summary>
    public async Task<T> Track<T>(Task<T> work)
    {
        Interlocked.Increment(ref count);
        try
        {
            return await work;
        }
        finally
        {
            Interlocked.Decrement(ref count);
        }
    }

    public async Task Track(Task work)
    {
        Interlocked.Increment(ref count);
        try
        {
            await work;
        }
        finally
        {
            Interlocked.Decrement(ref count);
        }
    }
}
