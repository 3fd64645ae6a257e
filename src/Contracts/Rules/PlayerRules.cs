using QV.MasterData;

namespace QV.Rules;

/// <summary>The player's rank, titles and login bonuses.</summary>
public static class PlayerRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The rank that this much experience gives; beyond the table, the nearest one.</summary>
        public UserRankMaster? UserRank(long experience) =>
            tables.UserRankMasterTable.Rows.LastOrDefault(rank => rank.RankExpFrom <= experience)
            ?? tables.UserRankMasterTable.Rows.FirstOrDefault();

        /// <summary>The grade of a title that counts something; none for a title without numbers.</summary>
        public CTitleNumberMaster? TitleGrade(TitleMaster title, int number)
        {
            if (number == 0 || title.IsNumber == 0)
                return null;
            var grades = tables.CTitleNumberMasterTable.FindByTitleId(title.Id).OrderBy(grade => grade.Number).ToArray();
            return grades.FirstOrDefault(grade => grade.Number >= number) ?? grades.LastOrDefault();
        }

        /// <summary>Who greets on a day: the month's characters take turns. 0 for nobody.</summary>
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

        /// <summary>The next day of a bonus for which there is a reward.</summary>
        public LoginBonusDayMaster? NextLoginBonusDay(int bonus, int days) =>
            tables.LoginBonusDays(bonus).FirstOrDefault(row => row.Day > days);
    }

    /// <summary>A bonus without both dates always runs.</summary>
    public static bool IsRunning(LoginBonusMaster bonus, DateTime now) =>
        bonus.StartAt == "" || bonus.EndAt == "" || Period.Holds(bonus.StartAt, bonus.EndAt, now);
}
