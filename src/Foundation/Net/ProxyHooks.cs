namespace QV.Proxy;

/// <summary>What the network layer needs from the interface. The program sets it at the start.</summary>
public sealed class ProxyHooks
{
    public static ProxyHooks Instance => App.Current.Single<ProxyHooks>();

    /// <summary>The sign that the player has to wait for the network.</summary>
    public IAccessLoader? Loader { get; set; }

    /// <summary>Opens the dialog for a lost connection. It has to work before any scene has dialogs.</summary>
    public Func<DialogBase>? OpenOfflineDialog { get; set; }

    /// <summary>
    /// Tells the server inside this program whose account its player uses; null when he has given it up. Other servers are told nothing.
    /// </summary>
    public Func<string?, Task> KeepAccount { get; set; } = static _ => Task.CompletedTask;

    /// <summary>
    /// Asks that server to open its player's account to a login that it does not know, or to a new one if it was lost. Null if it knows the
    /// login, or has no player.
    /// </summary>
    public Func<string?, Task<string?>> ReopenAccount { get; set; } = static _ => Task.FromResult<string?>(null);

    /// <summary>Opens an address in the system's browser.</summary>
    public Action<string> OpenBrowser { get; set; } = static _ => { };
}
