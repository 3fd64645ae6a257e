namespace QV.Shell;

/// <summary>What starts beside the game and has to be waited for. Whoever puts the game together fills it.</summary>
public sealed class ShellHooks
{
    public static ShellHooks Instance => App.Current.Single<ShellHooks>();

    /// <summary>Ends when the game's own server answers; at once for a remote one.</summary>
    public Func<CancellationToken, Task> ServerReady { get; set; } = static _ => Task.CompletedTask;

    /// <summary>
    /// Ends when the sample world is complete, and tells whether the title has to load it anew. Progress runs from 0 to 1.
    /// </summary>
    public Func<IProgress<float>, CancellationToken, Task<bool>> WorldReady { get; set; } = static (_, _) => Task.FromResult(false);
}
