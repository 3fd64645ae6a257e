using Tarnwick;

namespace QV.AssetBundle;

/// <summary>What the surroundings know of the content. Whoever puts the game together fills it at the start.</summary>
public sealed class AssetHooks
{
    public static AssetHooks Instance => App.Current.Single<AssetHooks>();

    /// <summary>
    /// Ends when the server has its whole world. One on this machine may still be building it at the very first start; the
    /// title waits for it behind its gauge and then loads anew.
    /// </summary>
    public Task WorldReady { get; set; } = Task.CompletedTask;

    /// <summary>The server told its version before its world was whole, so what it offers has to be loaded anew.</summary>
    public bool IsVersionEarly { get; private set; }

    /// <summary>To be called before the server is asked for its version.</summary>
    public void ExpectVersion() => IsVersionEarly = !WorldReady.IsCompleted;

    /// <summary>The folder of the assets that are shipped with the game. It need not exist: the server has them all too.</summary>
    public string ShippedStore { get; set; } = Path.Combine(AppContext.BaseDirectory, RuntimeConst.ShippedStoreName);

    /// <summary>
    /// The server is this machine, so a download costs nothing and takes a moment: the first one brings everything, and nobody is
    /// asked again.
    /// </summary>
    public bool IsWorldHere { get; set; }

    /// <summary>From 0 to 1.</summary>
    public Func<float> WorldProgress { get; set; } = static () => 1;
}
