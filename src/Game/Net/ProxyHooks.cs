using Tollbeck;

namespace QV.Proxy;

/// <summary>What the road to the server needs from the interface. Whoever puts the game together fills it at the start.</summary>
public sealed class ProxyHooks
{
    public static ProxyHooks Instance => App.Current.Single<ProxyHooks>();

    /// <summary>The sign that the player waits for the network.</summary>
    public IAccessLoader? Loader { get; set; }

    /// <summary>Covers the whole screen; ends when it is covered.</summary>
    public Func<Task> CoverScreen { get; set; } = static () => Task.CompletedTask;

    /// <summary>The text that belongs to a key.</summary>
    public Func<string, string> Text { get; set; } = static key => key;

    /// <summary>Puts the dialog for a lost connection on the screen. It has to work before any scene has dialogs.</summary>
    public Func<DialogBase>? OpenOfflineDialog { get; set; }

    /// <summary>Where the player gets a newer version of the game.</summary>
    public Func<string> StorePage { get; set; } = static () => "";

    /// <summary>Shows an address in the system's browser.</summary>
    public Action<string> OpenBrowser { get; set; } = static _ => { };
}
