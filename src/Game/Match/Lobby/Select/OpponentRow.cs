namespace QV.MatchBattleSelect;

/// <summary>An opponent in the list of a selection screen.</summary>
/// <param name="CardIcons">The preloaded pictures of his starters, by card id.</param>
public sealed record OpponentRow(LeagueTargetVO Target, int NpcType, IReadOnlyDictionary<int, (Sprite? Frame, Sprite? Face)>? CardIcons);
