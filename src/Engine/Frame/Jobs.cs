namespace Engine;

/// <summary>
/// Work that runs outside the frame thread: decoding, parsing, rendering sound, pending requests. Jobs are counted, so that a test does not
/// advance the clock while one is running.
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

    /// <summary>Counts a task that runs elsewhere, such as a request, as a job.</summary>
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
