namespace QV.Match.Lobby;

/// <summary>What the two-on-two event adds to the league's screens.</summary>
public sealed class LobbyHooks
{
    public static LobbyHooks Instance => App.Current.Single<LobbyHooks>();

    /// <summary>Shows an opponent of a past event match, with his NPC type. Ends when the dialog is closed.</summary>
    public Func<LeagueTargetVO, int, CancellationToken, Task>? ShowDoublesOpponent { get; set; }
}
