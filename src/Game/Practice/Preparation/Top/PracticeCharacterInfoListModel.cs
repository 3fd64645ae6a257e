using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>What the characters of set 1 have reached, alone and in pairs.</summary>
public static class PracticeCharacterInfoListModel
{
    public static List<PracticeResultCharaInforCellData> CreateCharacterInfoList()
    {
        int[] ids = PracticeUserDataDeck.PractisingCharaIds;
        return
        [
            .. from id in ids
            let character = PracticeUserDataChara.GetCharaByCharaId(id)
            where character != null
            select new PracticeResultCharaInforCellData(id, character.PracticePt, 0, [.. MoldingCombinationList(id, ids)]),
        ];
    }

    static IEnumerable<PracticeResultCharaInforCoopCellData> MoldingCombinationList(int targetCharaId, int[] ids)
    {
        var tables = DatabaseManager.Instance;
        foreach (int id in ids)
            if (
                id != targetCharaId
                && PracticeUserDataCharaCombo.GetTableByCharaIdPair(id, targetCharaId) is { } pair
                && tables.CharacterCombinationMasterTable.FindById(pair.CombinationId) is { } master
            )
            {
                var band = tables.CharacterCombinationLvMasterTable.FindById(pair.CombinationLv);
                float level = GetCombinationLv(pair.CombinationLv, pair.CombinationExp, master.MaxLevel, band);
                yield return new(id, level, level, 0);
            }
    }

    /// <summary>The level with its progress as the fraction, which never reaches the next level.</summary>
    /// <param name="band">The experience that this level spans.</param>
    public static float GetCombinationLv(int rank, int pt, int maxLevel, CharacterCombinationLvMaster? band) =>
        band == null ? rank
        : rank >= maxLevel || pt >= band.Max ? rank + QVConstants.Practice.MAX_GAUGE_VALUE
        : rank + Math.Max(pt - band.Min, 0) / (float)(band.Max - band.Min);
}
