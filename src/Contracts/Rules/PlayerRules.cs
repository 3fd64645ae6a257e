using QV.MasterData;

namespace QV.Rules;

/// <summary>Rules for the player's rank, titles and login bonuses.</summary>
public static class PlayerRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The rank for this experience. Beyond the table, it is the first or last one.</summary>
        public UserRankMaster? UserRank(long experience) =>
            tables.UserRankMasterTable.Rows.LastOrDefault(rank => rank.RankExpFrom <= experience)
            ?? tables.UserRankMasterTable.Rows.FirstOrDefault();

        /// <summary>The grade of a title with a number; null for other titles.</summary>
        public CTitleNumberMaster? TitleGrade(TitleMaster title, int number)
        {
            if (number == 0 || title.IsNumber == 0)
                return null;
            var grades = tables.CTitleNumberMasterTable.FindByTitleId(title.Id).OrderBy(grade => grade.Number).ToArray();
            return grades.FirstOrDefault(grade => grade.Number >= number) ?? grades.LastOrDefault();
        }

        /// <summary>The character who greets the player on a day: the month's characters take turns. 0 for none.</summary>
        public int GreetingCharacter(int month, int day)
        {
            var turns = tables.LoginBonusMonthCharacterMasterTable.Rows.Where(row => row.Month == month).ToArray();
            return turns.Length == 0 ? 0 : turns.FirstOrDefault(row => row.Turn == (day - 1) % turns.Length + 1)?.CharacterId ?? 0;
        }

        public IReadOnlyList<LoginBonusDayMaster> LoginBonusDays(int bonus) =>
            [.. tables.LoginBonusDayMasterTable.FindByLoginBonusId(bonus).OrderBy(day => day.Day)];

        public IReadOnlyList<LoginBonusDayRewardMaster> LoginBonusRewards(int bonus, int day) =>
            tables.LoginBonusDays(bonus).FirstOrDefault(row => row.Day == day) is { } found
                ? [.. tables.LoginBonusDayRewardMasterTable.FindByGroupId(found.RewardGroupId)]
                : [];

        /// <summary>The next day of a bonus that has a reward.</summary>
        public LoginBonusDayMaster? NextLoginBonusDay(int bonus, int days) =>
            tables.LoginBonusDays(bonus).FirstOrDefault(row => row.Day > days);
    }

    /// <summary>A bonus with a missing date is always running.</summary>
    public static bool IsRunning(LoginBonusMaster bonus, DateTime now) =>
        bonus.StartAt == "" || bonus.EndAt == "" || Period.Holds(bonus.StartAt, bonus.EndAt, now);
}
