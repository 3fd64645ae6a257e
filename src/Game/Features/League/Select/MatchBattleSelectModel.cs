using QV.League;

namespace QV.MatchBattleSelect;

public sealed class MatchBattleSelectModel(LeagueStanding standing) : MatchBattleSelectModelBase
{
    public LeagueStanding Standing => standing;

    /// <param name="ownPower">Of the team that shows, with the assist; null without a team.</param>
    public OpponentRow RowOf(LeagueTargetVO target, int? ownPower) =>
        new(
            target,
            target.target_grade + 1,
            GetMatchUserIcon(target),
            ownPower is { } power ? LeagueRules.CompareTeams(target.power, power) : null
        );
}
