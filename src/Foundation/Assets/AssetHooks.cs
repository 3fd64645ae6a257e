using Tarnwick;

namespace QV.AssetBundle;

/// <summary>What the program around the asset system tells it at the start. <c>Client</c> fills it.</summary>
public sealed class AssetHooks
{
    public static AssetHooks Instance => App.Current.Single<AssetHooks>();

    /// <summary>
    /// Ends when the server's content is complete. At the very first start, a server on this machine is still building it; the title then
    /// shows the progress and loads the catalogue again.
    /// </summary>
    public Task WorldReady { get; set; } = Task.CompletedTask;

    /// <summary>The server was asked for its version before its content was complete, so the catalogue has to be loaded again.</summary>
    public bool IsVersionEarly { get; private set; }

    /// <summary>Call this before the server is asked for its version.</summary>
    public void ExpectVersion() => IsVersionEarly = !WorldReady.IsCompleted;

    /// <summary>The folder of the assets that are shipped with the game. It may be missing, because the server has all of them too.</summary>
    public string ShippedStore { get; set; } = Path.Combine(AppContext.BaseDirectory, RuntimeConst.ShippedStoreName);

    /// <summary>The server runs on this machine, so downloads are quick: the first one fetches everything, and the player is not asked.</summary>
    public bool IsWorldHere { get; set; }

    /// <summary>The progress of the server's content, from 0 to 1.</summary>
    public Func<float> WorldProgress { get; set; } = static () => 1;
}
