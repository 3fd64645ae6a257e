using QV.MasterData;

namespace QV.Rules;

/// <summary>League classes and settings.</summary>
public static class LeagueRules
{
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
