using QV.MasterData;

namespace QV.Rules;

/// <summary>Pairs of characters and how well they know each other.</summary>
public static class PairRules
{
    /// <summary>Shown as the fraction of a level that cannot be passed by points.</summary>
    const float AlmostNext = 0.999f;

    extension(IMasterTables tables)
    {
        /// <summary>The pair, whoever is named first.</summary>
        public CharacterCombinationMaster? Pair(int a, int b) =>
            tables.CharacterCombinationMasterTable.Rows.FirstOrDefault(pair =>
                (pair.CharacterId_1, pair.CharacterId_2) == (a, b) || (pair.CharacterId_1, pair.CharacterId_2) == (b, a)
            );

        /// <summary>The level with the way to the next one as its fraction.</summary>
        public float PairProgress(CharacterCombinationMaster pair, int level, int points)
        {
            if (tables.CharacterCombinationLvMasterTable.FindById(level) is not { } row)
                return level;
            if (level >= pair.MaxLevel || points >= row.Max)
                return level + AlmostNext;
            int gained = points - row.Min;
            return gained < 1 ? level : level + (float)gained / (row.Max - row.Min);
        }

        /// <summary>The level that this many points give.</summary>
        public int PairLevel(CharacterCombinationMaster pair, int points) =>
            Math.Clamp(
                tables.CharacterCombinationLvMasterTable.Rows.LastOrDefault(row => row.Min <= points)?.Id ?? 1,
                1,
                Math.Max(pair.MaxLevel, 1)
            );
    }
}
