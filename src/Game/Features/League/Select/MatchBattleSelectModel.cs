/*
 * Keeps the player's standing and turns league targets into rows with their grade raised by one.
 */
using QV.League;

namespace QV.MatchBattleSelect;

public sealed class MatchBattleSelectModel(LeagueStanding standing) : MatchBattleSelectModelBase
{
    public LeagueStanding Standing => standing;

    public OpponentRow RowOf(LeagueTargetVO target) => new(target, target.target_grade + 1, GetMatchUserIcon(target));
}
