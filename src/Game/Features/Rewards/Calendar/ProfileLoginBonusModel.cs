using QV.Home.LoginBonus;

namespace QV.ProfileLoginBonus;

/// <summary>Where the player stands in the running daily bonus and in the count of all days.</summary>
public sealed class ProfileLoginBonusModel(IMasterTables tables, UserGetDO data, DateTime now)
{
    public int NormalLoginId => GetSessionLoginBonusIdInLoginBonusType(LoginBonusType.Normal);
    public int TotalLoginId => GetSessionLoginBonusIdInLoginBonusType(LoginBonusType.TotalDay);
    public int CharacterId => tables.GreetingCharacter(now.Month, now.Day);
    public int LoginDay => data.LoginBonus.Values.FirstOrDefault(row => row.LoginBonusId == NormalLoginId)?.CurrentDay ?? 0;

    /// <summary>One entry for each day, numbered by its place; none for a day without a reward.</summary>
    public IReadOnlyList<LoginBonusCellData?> Days =>
        [
            .. tables
                .LoginBonusDays(NormalLoginId)
                .Select((day, i) => tables.FirstRewardOf(day) is { } cell ? cell with { Day = i + 1 } : null),
        ];

    /// <summary>The clothes that the player has chosen for the character of the month.</summary>
    public int CostumeType => data.CharacterOf(CharacterId)?.HomeCostumeType ?? 1;

    public int GetSessionLoginBonusIdInLoginBonusType(LoginBonusType type) =>
        QVConstants.LoginBonus.Running(tables, data, type, now)?.Id ?? 0;
}
