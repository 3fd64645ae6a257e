using QV.MasterData;

namespace QV.Rules;

/// <summary>Pairs of characters and how well they know each other.</summary>
public static class PairRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The pair, whoever is named first.</summary>
        public CharacterCombinationMaster? Pair(int a, int b) =>
            tables.CharacterCombinationMasterTable.Rows.FirstOrDefault(pair =>
                (pair.CharacterId_1, pair.CharacterId_2) == (a, b) || (pair.CharacterId_1, pair.CharacterId_2) == (b, a)
            );

        /// <summary>The level that this many points give.</summary>
        public int PairLevel(CharacterCombinationMaster pair, int points) =>
            Math.Clamp(
                tables.CharacterCombinationLvMasterTable.Rows.LastOrDefault(row => row.Min <= points)?.Id ?? 1,
                1,
                Math.Max(pair.MaxLevel, 1)
            );

        /// <summary>How one character calls another.</summary>
        public CCharacterCallNameMaster? CallName(int caller, int called) =>
            tables.CCharacterCallNameMasterTable.FindById(CallNameId(caller, called));
    }

    /// <summary>Three digits for each of the two.</summary>
    public static int CallNameId(int caller, int called) => caller * 1000 + called;
}
