namespace QV.Shell;

/// <summary>What starts beside the game and has to be waited for. Whoever puts the game together fills it.</summary>
public sealed class ShellHooks
{
    public static ShellHooks Instance => App.Current.Single<ShellHooks>();

    /// <summary>Ends when the game's own server answers; at once for a remote one.</summary>
    public Func<CancellationToken, Task> ServerReady { get; set; } = static _ => Task.CompletedTask;

    /// <summary>Off for the developers' veteran, who knows every screen.</summary>
    public bool ShowsFirstHelp { get; set; } = true;

    /// <summary>Tells something to a player who has minimised the game; an empty text takes it back.</summary>
    public Action<string> CallPlayer { get; set; } = static _ => { };

    /// <summary>Where the player finds the pictures that he shares. Null for a run without a window, which keeps them with its data.</summary>
    public string? Pictures { get; set; }

    /// <summary>Shows a folder in the system's file manager.</summary>
    public Action<string> OpenFolder { get; set; } = static _ => { };

    /// <summary>
    /// Called once with the new system scene. Features add what lies over all screens here: the chat's header and button, the
    /// notice of a finished mission.
    /// </summary>
    public Action<QVSystemScene>? CreateOverlays { get; set; }

    /// <summary>Called at the title once the player is known: what home shows first is read while he looks at the title.</summary>
    public Func<Task> PrepareHome { get; set; } = static () => Task.CompletedTask;

    /// <summary>Plays the granted login bonuses over home, and ends when the player has seen them. True when he wants to go to the present box.</summary>
    public Func<QVSceneBase, IReadOnlyList<ULoginBonusVO>, Task<bool>> PlayLoginBonus { get; set; } =
        static (_, _) => Task.FromResult(false);

    /// <summary>Makes the logos of the current events for home and the menu; with true, each tells whether its event still runs.</summary>
    public Func<bool, IEnumerable<INode>> MakeEventLogos { get; set; } = static _ => [];

    /// <summary>While it holds, the practice screens do not hear the back key.</summary>
    public Func<bool> IsPracticeTutorial { get; set; } = static () => false;
}
