using QV.MasterData;

namespace QV.Rules;

/// <summary>Rules for pairs of characters and their levels.</summary>
public static class PairRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The pair of two characters, in any order.</summary>
        public CharacterCombinationMaster? Pair(int a, int b) =>
            tables.CharacterCombinationMasterTable.Rows.FirstOrDefault(pair =>
                (pair.CharacterId_1, pair.CharacterId_2) == (a, b) || (pair.CharacterId_1, pair.CharacterId_2) == (b, a)
            );

        /// <summary>The level for this number of points.</summary>
        public int PairLevel(CharacterCombinationMaster pair, int points) =>
            Math.Clamp(
                tables.CharacterCombinationLvMasterTable.Rows.LastOrDefault(row => row.Min <= points)?.Id ?? 1,
                1,
                Math.Max(pair.MaxLevel, 1)
            );

        /// <summary>The name by which one character calls another.</summary>
        public CCharacterCallNameMaster? CallName(int caller, int called) =>
            tables.CCharacterCallNameMasterTable.FindById(CallNameId(caller, called));
    }

    /// <summary>The key of that name: at least three digits for each character.</summary>
    public static int CallNameId(int caller, int called) => int.Parse($"{caller:D3}{called:D3}");
}
