namespace QV.Master.Database;

/// <summary>
/// Builds one of the two databases. Only one build runs at a time, and it can be repeated. After a failure the previous database stays.
/// </summary>
sealed class MasterBuild(Func<CancellationToken, Task> build)
{
    Task running = Task.CompletedTask;

    public bool WasStarted { get; private set; }
    public bool IsLoading => !running.IsCompleted;

    /// <summary>True if the last build succeeded.</summary>
    public bool IsLoaded { get; private set; }
    public Exception? Failure { get; private set; }

    /// <summary>Starts a build, or waits for the running one.</summary>
    public Task Run() => IsLoading ? running : running = Start();

    async Task Start()
    {
        WasStarted = true;
        IsLoaded = false;
        Failure = null;
        try
        {
            await build(App.Current.Quitting.Token);
            IsLoaded = true;
        }
        catch (Exception fault)
        {
            Failure = fault;
            throw;
        }
    }
}

/// <summary>The master data could not be loaded. It may succeed at the next attempt.</summary>
public sealed class MasterDataException(string message) : Exception(message);
