using QV.MasterData;

namespace QV.Rules;

/// <summary>League classes, settings and the strength of opponents.</summary>
public static class LeagueRules
{
    /// <summary>Limits for <see cref="CompareTeams"/>, in percent of the own team's power. An opponent between them counts as equal.</summary>
    const int EqualFrom = 91;
    const int StrongerFrom = 103;

    /// <summary>Compares an opponent with the own team: 0 is weaker, 1 equal and 2 stronger.</summary>
    public static int CompareTeams(int opponentPower, int ownPower) =>
        opponentPower * 100L < ownPower * (long)EqualFrom ? 0
        : opponentPower * 100L < ownPower * (long)StrongerFrom ? 1
        : 2;

    extension(IMasterTables tables)
    {
        public int? LeagueSetting(string key) => tables.LeagueSettingMasterTable.FindBySettingKey(key)?.SettingValue;

        public int LeagueSetting(string key, int otherwise) => tables.LeagueSetting(key) ?? otherwise;

        /// <summary>The percentage of mental strength that counts for a team's power.</summary>
        public int MentalShare => tables.LeagueSetting("power_mental_base", 60);

        public LeagueClassMaster? NextClass(int leagueClass) =>
            tables.LeagueClassMasterTable.FindById(leagueClass) is { } row
                ? tables.LeagueClassMasterTable.FindById(row.NextLeagueClassId)
                : null;

        /// <summary>True if the player has enough points for a promotion match.</summary>
        public bool IsClassUpBattle(int leagueClass, int points) =>
            tables.NextClass(leagueClass) is { } next && points >= next.LeaguePointFrom;

        public IReadOnlyList<LeagueRewardMaster> LeagueRewards(int group) => [.. tables.LeagueRewardMasterTable.FindByGroupId(group)];

        public LeagueSeasonMaster? Season(DateTime now) =>
            tables.LeagueSeasonMasterTable.Rows.FirstOrDefault(season => Period.Holds(season.SeasonStartAt, season.SeasonEndAt, now));
    }
}
