namespace QV.Master.Database;

/// <summary>One of the two databases as it is built: once at a time, again at will, and never left half done.</summary>
sealed class MasterBuild(Func<CancellationToken, Task> build)
{
    Task running = Task.CompletedTask;

    public bool WasStarted { get; private set; }
    public bool IsLoading => !running.IsCompleted;

    /// <summary>The last build succeeded.</summary>
    public bool IsLoaded { get; private set; }
    public Exception? Failure { get; private set; }

    /// <summary>Whoever asks while a build runs waits for that one.</summary>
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

/// <summary>The master data could not be brought in; trying again may help.</summary>
public sealed class MasterDataException(string message) : Exception(message);
