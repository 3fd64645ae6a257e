using QV.MasterData;

namespace QV.Rules;

/// <summary>How strong a card is, and how far it can still grow.</summary>
public static class CardGrowth
{
    extension(MemoryDatabase master)
    {
        /// <summary>The level that an experience gives; where ranges overlap, the higher one.</summary>
        public CardLevelMaster? CardLevelAt(long experience) =>
            master.CardLevelMasterTable.Rows.LastOrDefault(level => level.LevelExpFrom <= experience && experience <= level.LevelExpTo);

        /// <summary>The level at which a card stops until its next limit break.</summary>
        public int TopCardLevel(int rarity, int limitBreaks) =>
            master.CardLevelLimitMasterTable.Rows.FirstOrDefault(row => row.Rarity == rarity && row.LimitBreakCount == limitBreaks)?.LevelMax ?? 0;

        public int MostLimitBreaks(int rarity) =>
            master.CardLevelLimitMasterTable.Rows.Where(row => row.Rarity == rarity).Select(static row => row.LimitBreakCount).DefaultIfEmpty().Max();

        /// <summary>Offense, defense, physical and mental at a level, without what boards add.</summary>
        public CardValues CardValuesAt(CardMaster card, int level)
        {
            int rate = master.CardStatusRateMasterTable.Rows.FirstOrDefault(row => row.GroupId == card.StatusRateGroupId && row.CardLevel == level)?.StatusRate ?? 0;
            int At(int min, int max) => min + (max - min) * rate / 100;
            return new(
                At(card.StatusOffenseMin, card.StatusOffenseMax),
                At(card.StatusDefenseMin, card.StatusDefenseMax),
                At(card.StatusPhysicalMin, card.StatusPhysicalMax),
                At(card.StatusMentalMin, card.StatusMentalMax)
            );
        }
    }
}

public readonly record struct CardValues(int Offense, int Defense, int Physical, int Mental);
