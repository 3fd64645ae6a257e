using QV.MasterData;

namespace QV.Rules;

/// <summary>The rules for the growth of cards: levels, limits, statuses and training boards.</summary>
public static class CardRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The level for this experience; null if there is none.</summary>
        public CardLevelMaster? CardLevel(long experience) =>
            tables.CardLevelMasterTable.Rows.LastOrDefault(level => level.LevelExpFrom <= experience && experience <= level.LevelExpTo);

        /// <summary>The largest number of limit breaks for a card of this rarity.</summary>
        public int MostLimitBreaks(int rarity) =>
            tables
                .CardLevelLimitMasterTable.Rows.Where(limit => limit.Rarity == rarity)
                .Select(limit => limit.LimitBreakCount)
                .DefaultIfEmpty()
                .Max();

        /// <summary>0 when the table has no such limit.</summary>
        public int HighestCardLevel(int rarity, int limitBreaks) =>
            tables
                .CardLevelLimitMasterTable.Rows.FirstOrDefault(limit => limit.Rarity == rarity && limit.LimitBreakCount == limitBreaks)
                ?.LevelMax
            ?? 0;

        /// <summary>The experience of the highest level. A card cannot get more.</summary>
        public int MostCardExperience(int rarity, int limitBreaks) =>
            tables.CardLevelMasterTable.FindById(tables.HighestCardLevel(rarity, limitBreaks))?.LevelExpFrom ?? 0;

        /// <summary>0 at the highest level.</summary>
        public int ExperienceToNextLevel(int rarity, int limitBreaks, int level, int experience) =>
            level != tables.HighestCardLevel(rarity, limitBreaks) && tables.CardLevelMasterTable.FindById(level + 1) is { } next
                ? next.LevelExpFrom - experience
                : 0;

        /// <summary>The gained experience, which depends on the quality of the training. The rule calculates in single precision.</summary>
        public long EnhancedExperience(long experience, int success)
        {
            var row = tables.CardEnhanceLotteryMasterTable.Rows.FirstOrDefault(row => row.SuccessType == success);
            float rate = row == null ? 1 : row.EnhanceRate * 0.01f;
            return (long)MathF.Ceiling(experience * rate);
        }

        /// <summary>Draws the quality of a training: 1 success, 2 big success, 3 super success.</summary>
        public int DrawEnhanceSuccess(Random dice) =>
            Lottery.Draw(tables.CardEnhanceLotteryMasterTable.Rows, row => row.Weight, dice)?.SuccessType ?? 1;

        /// <summary>The statuses of a card at a level, without the bonuses of its board.</summary>
        public Statuses CardStatuses(CardMaster card, int level)
        {
            int percent =
                tables
                    .CardStatusRateMasterTable.Rows.FirstOrDefault(rate =>
                        rate.GroupId == card.StatusRateGroupId && rate.CardLevel == level
                    )
                    ?.StatusRate
                ?? 0;
            int Between(int low, int high) => low + (high - low) * percent / 100;
            return new(
                Between(card.StatusOffenseMin, card.StatusOffenseMax),
                Between(card.StatusDefenseMin, card.StatusDefenseMax),
                Between(card.StatusPhysicalMin, card.StatusPhysicalMax),
                Between(card.StatusMentalMin, card.StatusMentalMax)
            );
        }

        public IReadOnlyList<CardPanelMaster> CardPanels(CardMaster card) =>
            [.. tables.CardPanelMasterTable.Rows.Where(panel => panel.PanelGroupId == card.CardPanelGroupId)];

        public IReadOnlyList<CardPanelEffectMaster> PanelEffects(CardPanelMaster panel) =>
            [.. tables.CardPanelEffectMasterTable.Rows.Where(effect => effect.GroupId == panel.EffectGroupId)];

        public IReadOnlyList<CardPanelConsumeItemMaster> PanelCosts(CardPanelMaster panel) =>
            [.. tables.CardPanelConsumeItemMasterTable.Rows.Where(cost => cost.GroupId == panel.ConsumeGroupId)];

        /// <summary>The sum of a board's bonuses to the statuses.</summary>
        public Statuses BoardRaise(CardMaster card) =>
            tables.CardPanels(card).SelectMany(tables.PanelEffects).Aggregate(default(Statuses), (sum, effect) => sum + Raise(effect));
    }

    /// <summary>The bonus of a panel's effect to the statuses; zero for effects of other kinds.</summary>
    public static Statuses Raise(CardPanelEffectMaster effect) => Raise(effect.EffectType, effect.EffectValue);

    public static Statuses Raise(int effectType, int value) =>
        effectType switch
        {
            1 => new(0, 0, value, 0),
            2 => new(0, 0, 0, value),
            3 => new(value, 0, 0, 0),
            4 => new(0, value, 0, 0),
            _ => default,
        };

    /// <summary>True if the card meets a panel's condition.</summary>
    public static bool IsPanelReached(int conditionType, int conditionValue, int level, int limitBreaks, int reliability) =>
        conditionType switch
        {
            1 => level >= conditionValue,
            2 => limitBreaks >= conditionValue,
            3 => reliability >= conditionValue,
            _ => true,
        };

    /// <summary>The closed panels from the start of a board to this one, which are opened together. Empty when it is already open.</summary>
    public static IReadOnlyList<CardPanelMaster> WayTo(
        int panelId,
        IReadOnlyCollection<CardPanelMaster> board,
        Func<CardPanelMaster, bool> isOpen
    )
    {
        var way = new List<CardPanelMaster>();
        while (way.Count < board.Count && board.FirstOrDefault(panel => panel.Id == panelId) is { } panel && !isOpen(panel))
        {
            way.Insert(0, panel);
            panelId = panel.BeforePanelId;
        }
        return way;
    }

    /// <summary>The released part of a board in percent. The start panel does not count.</summary>
    public static int BoardProgress(int panels, int released) => panels <= 1 ? 100 : released * 100 / (panels - 1);

    /// <summary>A card's trust in percent, rounded down.</summary>
    public static double Trust(int reliability, int highest) => highest <= 0 ? 0 : Math.Floor(reliability * 100.0 / highest);
}

/// <summary>The four values of a player that decide matches.</summary>
public readonly record struct Statuses(int Offense, int Defense, int Physical, int Mental)
{
    public int Sum => Offense + Defense + Physical + Mental;

    public static Statuses operator +(Statuses a, Statuses b) =>
        new(a.Offense + b.Offense, a.Defense + b.Defense, a.Physical + b.Physical, a.Mental + b.Mental);
}
