/*
 * Collects the practice points of each practising character and the level of his combination with
 * each of the others. CreateCharacterInfoList makes one entry per character and has
 * MoldingCombinationList fill in the pairs, whose levels come from GetCombinationLv.
 */
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>What the characters of set 1 have reached, alone and in pairs.</summary>
public static class PracticeCharacterInfoListModel
{
    public static List<PracticeResultCharaInforCellData> CreateCharacterInfoList()
    {
        int[] ids = PracticeUserDataDeck.PractisingCharaIds;
        // Ids without a character record are left out, so the list can be shorter than the set.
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
        // A pair turns up twice in the whole list, once under each partner; one without a stored
        // record or master row is skipped.
        foreach (int id in ids)
            if (
                id != targetCharaId
                && PracticeUserDataCharaCombo.GetTableByCharaIdPair(id, targetCharaId) is { } pair
                && tables.CharacterCombinationMasterTable.FindById(pair.CombinationId) is { } master
            )
            {
                // At level 3 with a band from 100 to 200, 150 points give 3 + 50 / 100 = 3.5. At
                // the pair's highest level, or with points at or past the band's end,
                // MAX_GAUGE_VALUE is added instead.
                float level = GetCombinationLv(tables, master, pair.CombinationLv, pair.CombinationExp);
                yield return new(id, level, level, 0);
            }
    }

    /// <summary>The level with its progress as the fraction, which never reaches the next level.</summary>
    public static float GetCombinationLv(IMasterTables tables, CharacterCombinationMaster pair, int level, int points) =>
        tables.CharacterCombinationLvMasterTable.FindById(level) is not { } band ? level
        : level >= pair.MaxLevel || points >= band.Max ? level + QVConstants.Practice.MAX_GAUGE_VALUE
        : level + Math.Max(points - band.Min, 0) / (float)(band.Max - band.Min);
}
