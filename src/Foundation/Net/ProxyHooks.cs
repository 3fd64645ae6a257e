namespace QV.Proxy;

/// <summary>What the network layer needs from the interface. The program sets it at the start.</summary>
public sealed class ProxyHooks
{
    public static ProxyHooks Instance => App.Current.Single<ProxyHooks>();

    /// <summary>The sign that the player has to wait for the network.</summary>
    public IAccessLoader? Loader { get; set; }

    /// <summary>Opens the dialog for a lost connection. It has to work before any scene has dialogs.</summary>
    public Func<DialogBase>? OpenOfflineDialog { get; set; }

    /// <summary>Opens an address in the system's browser.</summary>
    public Action<string> OpenBrowser { get; set; } = static _ => { };
}
