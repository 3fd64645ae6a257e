namespace QV;

/// <summary>What the screens before a league match pass to its loading screen.</summary>
/// <param name="Cooperation">By character id: the pair level with each of the other starters.</param>
public sealed record LeagueMatchArgs(
    UDeckDO? Deck = null,
    Dictionary<int, Dictionary<int, int>>? Cooperation = null,
    AssistResponseVO? Assist = null,
    MatchBattleStartRequestVO? Request = null,
    bool IsClassUp = false,
    LeagueTargetVO? Target = null
) : SceneArgs;

/// <summary>Like <see cref="LeagueMatchArgs"/>, for a two-on-two match.</summary>
public sealed record DoublesMatchArgs(
    UEventDoublesDeckDO? Deck = null,
    Dictionary<int, Dictionary<int, int>>? Cooperation = null,
    AssistResponseVO? Assist = null,
    EventDoublesBattleStartRequestVO? Request = null,
    LeagueTargetVO? Target = null
) : SceneArgs;

/// <summary>For the assist selection, which serves league and event.</summary>
/// <param name="MatchType">Kept for the way back; none is the kind of match that was chosen last.</param>
public sealed record MatchAssistSelectArgs(Api.MatchType? MatchType = null) : SceneArgs;

/// <summary>For the opponent selections of league and event.</summary>
/// <param name="Deck">The number of the deck to show, or -1 for the one chosen last.</param>
public sealed record MatchBattleSelectArgs(AssistResponseVO? Assist = null, int Deck = -1) : SceneArgs;

/// <param name="NpcType">The opponent's grade + 1.</param>
public sealed record MatchBattleConfirmArgs(
    LeagueTargetVO? Target = null,
    AssistResponseVO? Assist = null,
    bool IsClassUp = true,
    int NpcType = 0
) : SceneArgs;

public sealed record DoublesConfirmArgs(
    LeagueTargetVO? Target = null,
    AssistResponseVO? Assist = null,
    QVConstants.EventDoubles.ENpcType NpcType = 0
) : SceneArgs;

/// <param name="Tab">0 for the league, 1 for the two-on-two event.</param>
public sealed record MatchHistoryArgs(int Tab = 0) : SceneArgs;

/// <summary>The player's own place and score in the event.</summary>
public sealed record EventDoublesRewardArgs(int Ranking = 0, int Point = 0) : SceneArgs;

/// <summary>The row that is visible when a page of the ranking opens.</summary>
public enum ERefreshType
{
    Top,
    Bottom,
    BottomEx,
}

/// <summary>The event's ranking. It opens at its top, or, after a visit to a profile, at the old position.</summary>
/// <param name="IsKeepPosition">The following values are those of the list before the visit.</param>
public sealed record EventDoublesRankingArgs(
    int StartRanking = 1,
    ERefreshType RefreshType = ERefreshType.Top,
    bool IsKeepPosition = false,
    bool IsUpperButton = false,
    bool IsLowerButton = false,
    float AnchoredPosY = 0
) : SceneArgs;
