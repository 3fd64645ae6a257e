using QV.MasterData;

namespace QV.Rules;

/// <summary>How cards grow: levels, limits, statuses and training boards.</summary>
public static class CardRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The level that this much experience gives; none where no level holds it.</summary>
        public CardLevelMaster? CardLevel(long experience) =>
            tables.CardLevelMasterTable.Rows.LastOrDefault(level => level.LevelExpFrom <= experience && experience <= level.LevelExpTo);

        /// <summary>How often a card of this rarity can break its limit.</summary>
        public int MostLimitBreaks(int rarity) =>
            tables
                .CardLevelLimitMasterTable.Rows.Where(limit => limit.Rarity == rarity)
                .Select(limit => limit.LimitBreakCount)
                .DefaultIfEmpty()
                .Max();

        /// <summary>0 when there is no such limit.</summary>
        public int HighestCardLevel(int rarity, int limitBreaks) =>
            tables
                .CardLevelLimitMasterTable.Rows.FirstOrDefault(limit => limit.Rarity == rarity && limit.LimitBreakCount == limitBreaks)
                ?.LevelMax
            ?? 0;

        /// <summary>The experience with which a card reaches its highest level. It gets no more.</summary>
        public int MostCardExperience(int rarity, int limitBreaks) =>
            tables.CardLevelMasterTable.FindById(tables.HighestCardLevel(rarity, limitBreaks))?.LevelExpFrom ?? 0;

        /// <summary>0 at the highest level.</summary>
        public int ExperienceToNextLevel(int rarity, int limitBreaks, int level, int experience) =>
            level != tables.HighestCardLevel(rarity, limitBreaks) && tables.CardLevelMasterTable.FindById(level + 1) is { } next
                ? next.LevelExpFrom - experience
                : 0;

        /// <summary>What a training earns, by how well it went. Single precision belongs to the rule.</summary>
        public long EnhancedExperience(long experience, int success)
        {
            var row = tables.CardEnhanceLotteryMasterTable.Rows.FirstOrDefault(row => row.SuccessType == success);
            float rate = row == null ? 1 : row.EnhanceRate * 0.01f;
            return (long)MathF.Ceiling(experience * rate);
        }

        /// <summary>How well a training goes: 1 well, 2 very well, 3 superbly.</summary>
        public int DrawEnhanceSuccess(Random dice) =>
            Lottery.Draw(tables.CardEnhanceLotteryMasterTable.Rows, row => row.Weight, dice)?.SuccessType ?? 1;

        /// <summary>A card's own statuses at a level, without what its board adds.</summary>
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

        /// <summary>What the whole board adds to a card's statuses.</summary>
        public Statuses BoardRaise(CardMaster card) =>
            tables.CardPanels(card).SelectMany(tables.PanelEffects).Aggregate(default(Statuses), (sum, effect) => sum + Raise(effect));
    }

    /// <summary>What a panel's effect adds to the statuses: nothing, when it is one of another kind.</summary>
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

    /// <summary>Whether a card has come far enough for a panel.</summary>
    public static bool IsPanelReached(int conditionType, int conditionValue, int level, int limitBreaks, int reliability) =>
        conditionType switch
        {
            1 => level >= conditionValue,
            2 => limitBreaks >= conditionValue,
            3 => reliability >= conditionValue,
            _ => true,
        };

    /// <summary>The closed panels from the start of a board to this one: they open together. None when it is open already.</summary>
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

    /// <summary>How much of a board is released, in percent. Its start panel does not count.</summary>
    public static int BoardProgress(int panels, int released) => panels <= 1 ? 100 : released * 100 / (panels - 1);

    /// <summary>A card's trust in percent, cut to a whole number.</summary>
    public static double Trust(int reliability, int highest) => highest <= 0 ? 0 : Math.Floor(reliability * 100.0 / highest);
}

/// <summary>The four numbers that decide matches.</summary>
public readonly record struct Statuses(int Offense, int Defense, int Physical, int Mental)
{
    public int Sum => Offense + Defense + Physical + Mental;

    public static Statuses operator +(Statuses a, Statuses b) =>
        new(a.Offense + b.Offense, a.Defense + b.Defense, a.Physical + b.Physical, a.Mental + b.Mental);
}
