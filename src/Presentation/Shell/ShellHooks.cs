namespace QV.Shell;

/// <summary>What the shell needs from the program around it: the server's start, the window and features above it. <c>Client</c> fills it.</summary>
public sealed class ShellHooks
{
    public static ShellHooks Instance => App.Current.Single<ShellHooks>();

    /// <summary>Ends when the local server answers; at once when the game uses a remote server.</summary>
    public Func<CancellationToken, Task> ServerReady { get; set; } = static _ => Task.CompletedTask;

    /// <summary>Off for the developers' veteran, who knows every screen.</summary>
    public bool ShowsFirstHelp { get; set; } = true;

    /// <summary>Notifies a player who has minimised the game; an empty text removes the notice.</summary>
    public Action<string> CallPlayer { get; set; } = static _ => { };

    /// <summary>The folder for shared pictures. Null in a run without a window: the pictures then stay in the data folder.</summary>
    public string? Pictures { get; set; }

    /// <summary>Shows a folder in the system's file manager.</summary>
    public Action<string> OpenFolder { get; set; } = static _ => { };

    /// <summary>
    /// Called once with the new system scene. Features add what lies over all screens here: the chat's header and button, the
    /// notice of a finished mission.
    /// </summary>
    public Action<QVSystemScene>? CreateOverlays { get; set; }

    /// <summary>Called at the title once the player is known, to read ahead what home shows first.</summary>
    public Func<Task> PrepareHome { get; set; } = static () => Task.CompletedTask;

    /// <summary>Shows the granted login bonuses over home, and ends when the player has seen them.</summary>
    public Func<QVSceneBase, IReadOnlyList<ULoginBonusVO>, Task> PlayLoginBonus { get; set; } = static (_, _) => Task.CompletedTask;

    /// <summary>Makes the logos of the current events for home and the menu; with true, each tells whether its event still runs.</summary>
    public Func<bool, IEnumerable<INode>> MakeEventLogos { get; set; } = static _ => [];

    /// <summary>While it returns true, the practice screens ignore the back key.</summary>
    public Func<bool> IsPracticeTutorial { get; set; } = static () => false;
}
