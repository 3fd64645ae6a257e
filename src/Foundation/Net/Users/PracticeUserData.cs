namespace QV.Practice.UserData;

// The practice screens read the player's tables through these readers. Where the player has no row yet they give a default
// row, which is never stored. With prevDataFLg they read the tables as they were before the last answer.

public static class PracticeUserDataChara
{
    /// <summary>Null for 0 and for an unknown character.</summary>
    public static UCharacterDO? GetCharaByCharaId(int charaId, bool prevDataFLg = false) =>
        charaId == 0 ? null : UserRows.Tables(prevDataFLg)?.CharacterOf(charaId) ?? GetEmptyTable(charaId);

    public static UCharacterDO? GetEmptyTable(int charaId) =>
        DatabaseManager.Instance.CharacterMasterTable.FindById(charaId) is { } master
            ? new(new UCharacterVO { character_id = charaId, sd_costume_id = master.DefaultSdCostumeId }.WithZeros())
            : null;
}

public static class PracticeUserDataCharaCombo
{
    const int INIT_COMBO_LEVEL = 1;
    const int INIT_COMBO_EXP = 0;

    /// <summary>Null when the two characters are not a pair.</summary>
    public static UCharacterCombinationDO? GetTableByCharaIdPair(int charaId1, int charaId2, bool prevDataFLg = false) =>
        charaId1 != 0 && charaId2 != 0 && DatabaseManager.Instance.Pair(charaId1, charaId2) is { } pair
            ? GetTableByComboId(pair.Id, prevDataFLg)
            : null;

    public static UCharacterCombinationDO GetTableByComboId(int id, bool prevDataFLg = false) =>
        UserRows.Tables(prevDataFLg)?.CharacterCombination.Values.FirstOrDefault(row => row.CombinationId == id) ?? GetEmptyTable(id);

    public static UCharacterCombinationDO GetEmptyTable(int id) =>
        new(
            new()
            {
                combination_id = id,
                combination_lv = INIT_COMBO_LEVEL,
                combination_exp = INIT_COMBO_EXP,
            }
        );
}

public static class PracticeUserDataCostume
{
    /// <summary>A character's default costume counts as owned.</summary>
    public static bool IsHaveCostumeSd(int charaId, int costumeId) =>
        ProxyBase.Data?.CostumeSd.Values.Any(row => row.CostumeId == costumeId) == true
        || DatabaseManager.Instance.CharacterMasterTable.FindById(charaId)?.DefaultSdCostumeId == costumeId;

    public static List<int> GetHaveCostumeSdIdByCharaId(int charaId) =>
        [
            .. from costume in DatabaseManager.Instance.CostumeSdMasterTable.Rows
            where costume.CharacterId == charaId && IsHaveCostumeSd(charaId, costume.Id)
            select costume.Id,
        ];
}

public static class PracticeUserDataShool
{
    /// <summary>Null for 0 and for an unknown school.</summary>
    public static USchoolDO? GetTableBySchoolId(int schoolId, bool prevDataFLg = false) =>
        schoolId == 0
            ? null
            : UserRows.Tables(prevDataFLg)?.School.Values.FirstOrDefault(row => row.SchoolId == schoolId) ?? GetEmptyTable(schoolId);

    public static USchoolDO? GetEmptyTable(int schoolId) =>
        DatabaseManager.Instance.SchoolMasterTable.FindById(schoolId) == null ? null : new(new() { school_id = schoolId, story_point = 0 });
}

public static class PracticeUserDataItem
{
    public static int GetHaveCnt(int itemId) => ProxyBase.Data?.ItemCount(itemId) ?? 0;
}

public static class UserRows
{
    public static UserGetDO? Tables(bool isPrevious) => isPrevious ? ProxyBase.PrevData : ProxyBase.Data;

    /// <summary>Sets the numbers of a new row to 0. In answers, -1 means "not sent", so new rows have that in every number.</summary>
    public static T WithZeros<T>(this T row)
        where T : UserBaseVO
    {
        foreach (var field in typeof(T).GetFields())
            if (field.GetValue(row) is -1 or -1L)
                field.SetValue(row, 0);
        return row;
    }
}
