using QV.Common.ResIcon;

namespace QV.Home.LoginBonus;

/// <summary>One reward in one cell. <paramref name="Day"/> is 0 for a reward that stands in no list of days.</summary>
public sealed record LoginBonusCellData(int ItemId, int RewardType, int Amount, int Day = 0)
{
    public ResIconData Icon => new(RewardType, ItemId, RewardType == (int)Proxy.RewardType.Item ? Amount : 0);

    public static LoginBonusCellData Of(LoginBonusDayRewardMaster row, int day = 0) =>
        new(row.RewardId, row.RewardType, row.RewardNum, day);
}

/// <summary>Where the count of all login days stands.</summary>
/// <param name="Earned">What today brings, on a day that brings something.</param>
public sealed record TotalDayData(int Day, LoginBonusCellData? Earned = null, LoginBonusCellData? Next = null)
{
    public int RestDay => Next == null ? 0 : Next.Day - Day;
}

/// <summary>Reads the tables of the login bonuses.</summary>
public static class LoginBonusMasterLoader
{
    static readonly LoginBonusType[] PlayOrder =
    [
        LoginBonusType.Beginner,
        LoginBonusType.Birthday,
        LoginBonusType.Event,
        LoginBonusType.Normal,
        LoginBonusType.Premium,
    ];

    extension(IMasterTables tables)
    {
        /// <summary>The granted bonuses that have a screen and are in their period, in the order in which they play.</summary>
        public IReadOnlyList<(LoginBonusMaster Bonus, int Day)> BonusesToPlay(IReadOnlyList<ULoginBonusVO> granted, DateTime now) =>
            [
                .. from bonus in tables.LoginBonusMasterTable.Rows
                let record = granted.FirstOrDefault(record => record.login_bonus_id == bonus.Id)
                let turn = Array.IndexOf(PlayOrder, (LoginBonusType)bonus.Type)
                where record != null && turn >= 0 && PlayerRules.IsRunning(bonus, now)
                orderby turn, bonus.SortId
                select (bonus, record.current_day),
            ];

        /// <summary>The first reward of each day that has one, numbered from 1.</summary>
        public IReadOnlyList<LoginBonusCellData> GetLoginBonusRewardMaster(int loginBonusId) =>
            [
                .. tables
                    .LoginBonusDays(loginBonusId)
                    .Select(day => tables.FirstRewardOf(day))
                    .OfType<LoginBonusCellData>()
                    .Select(static (cell, i) => cell with { Day = i + 1 }),
            ];

        /// <summary>All that one day brings.</summary>
        public IReadOnlyList<LoginBonusCellData> GetLoginBonusRewardCellDataList(int loginBonusId, int day) =>
            [.. tables.LoginBonusRewards(loginBonusId, day).Select(static row => LoginBonusCellData.Of(row))];

        public LoginBonusCellData? FirstRewardOf(LoginBonusDayMaster? day) =>
            day != null && tables.LoginBonusDayRewardMasterTable.FindByGroupId(day.RewardGroupId) is [var first, ..]
                ? LoginBonusCellData.Of(first, day.Day)
                : null;

        public TotalDayData TotalDays(int loginBonusId, int days) =>
            new(
                days,
                tables.FirstRewardOf(tables.LoginBonusDays(loginBonusId).FirstOrDefault(row => row.Day == days)),
                tables.FirstRewardOf(tables.NextLoginBonusDay(loginBonusId, days))
            );
    }
}
