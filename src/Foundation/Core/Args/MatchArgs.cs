namespace QV;

/// <summary>What the screens before a league match hand to its loading.</summary>
/// <param name="Cooperation">By character id: how well he plays with each of the other starters.</param>
public sealed record LeagueMatchArgs(
    UDeckDO? Deck = null,
    Dictionary<int, Dictionary<int, int>>? Cooperation = null,
    AssistResponseVO? Assist = null,
    MatchBattleStartRequestVO? Request = null,
    bool IsClassUp = false,
    LeagueTargetVO? Target = null
) : SceneArgs;

/// <summary>The same for a two-on-two match.</summary>
public sealed record DoublesMatchArgs(
    UEventDoublesDeckDO? Deck = null,
    Dictionary<int, Dictionary<int, int>>? Cooperation = null,
    AssistResponseVO? Assist = null,
    EventDoublesBattleStartRequestVO? Request = null,
    LeagueTargetVO? Target = null
) : SceneArgs;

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

/// <summary>The player's own place and score in the event.</summary>
public sealed record EventDoublesRewardArgs(int Ranking = 0, int Point = 0) : SceneArgs;
