namespace QV.Proxy;

/// <summary>What the road to the server needs from the interface. Whoever puts the game together fills it at the start.</summary>
public sealed class ProxyHooks
{
    public static ProxyHooks Instance => App.Current.Single<ProxyHooks>();

    /// <summary>The sign that the player waits for the network.</summary>
    public IAccessLoader? Loader { get; set; }

    /// <summary>Puts the dialog for a lost connection on the screen. It has to work before any scene has dialogs.</summary>
    public Func<DialogBase>? OpenOfflineDialog { get; set; }

    /// <summary>Shows an address in the system's browser.</summary>
    public Action<string> OpenBrowser { get; set; } = static _ => { };
}
