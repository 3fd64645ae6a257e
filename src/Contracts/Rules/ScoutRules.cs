using QV.MasterData;

namespace QV.Rules;

/// <summary>The costs and draws of scouts. The rates that players see are calculated from the same weights as the draw.</summary>
public static class ScoutRules
{
    public enum Cost
    {
        None,
        PaidMedals,
        Medals,
        FriendPoints,
        Ticket,
        Item,
    }

    /// <summary>The offset between a lottery group and the group for its guaranteed slot, if that has its own rates.</summary>
    public const int CertainSlot = 1_000_000;

    extension(IMasterTables tables)
    {
        /// <summary>The ways to draw from a scout. Each is a button.</summary>
        public IReadOnlyList<GashaConditionMaster> ScoutConditions(GashaMaster scout) =>
            [.. tables.GashaConditionMasterTable.Rows.Where(condition => condition.GroupId == scout.ConditionGroupId)];

        /// <summary>The possible rarities of a slot with their weights.</summary>
        public IReadOnlyList<GashaRarityLotteryMaster> Rarities(int lotteryGroup, bool isCertain)
        {
            var rows = tables.GashaRarityLotteryMasterTable.Rows.Where(row => row.Weight > 0).ToArray();
            var certain = isCertain ? rows.Where(row => row.GroupId == lotteryGroup + CertainSlot).ToArray() : [];
            return certain.Length > 0
                ? certain
                : [.. rows.Where(row => row.GroupId == lotteryGroup && (!isCertain || row.IsGuaranteed == 1))];
        }

        public IReadOnlyList<GashaCardLotteryMaster> CardsOf(GashaRarityLotteryMaster rarity) =>
            [.. tables.GashaCardLotteryMasterTable.Rows.Where(card => card.GroupId == rarity.CardLotteryGroupId)];

        /// <summary>All possible cards of a slot with their probabilities.</summary>
        public IReadOnlyList<(GashaRarityLotteryMaster Rarity, GashaCardLotteryMaster Card, double Chance)> CardChances(
            int lotteryGroup,
            bool isCertain
        ) =>
            [
                .. from rarity in Lottery.Chances(tables.Rarities(lotteryGroup, isCertain), row => row.Weight)
                from card in Lottery.Chances(tables.CardsOf(rarity.Row), row => row.Weight)
                select (rarity.Row, card.Row, rarity.Chance * card.Chance),
            ];

        /// <summary>Draws the cards of one execution. Guaranteed slots come last.</summary>
        public IReadOnlyList<int> DrawCards(GashaConditionMaster condition, Random dice)
        {
            var cards = new List<int>();
            for (int i = 0; i < condition.ExecCount; i++)
            {
                bool isCertain = i >= condition.ExecCount - condition.GuaranteedNum;
                if (
                    Lottery.Draw(tables.Rarities(condition.LotteryGroupId, isCertain), row => row.Weight, dice) is { } rarity
                    && Lottery.Draw(tables.CardsOf(rarity), row => row.Weight, dice) is { } card
                )
                    cards.Add(card.CardId);
            }
            return cards;
        }

        /// <summary>The row with the display settings for a rarity's rate.</summary>
        public GashaRarityLotteryMaster? RarityRow(int lotteryGroup, int rarity) =>
            tables.GashaRarityLotteryMasterTable.FindById(lotteryGroup * 100 + rarity);
    }

    /// <summary>The item that an execution costs.</summary>
    public static int CostItem(GashaConditionMaster condition) =>
        (Cost)condition.ConsumeType switch
        {
            Cost.PaidMedals => ItemIds.PaidMedals,
            Cost.Medals => ItemIds.Medals,
            Cost.FriendPoints => ItemIds.FriendPoints,
            _ => condition.ConsumeId,
        };

    public static bool IsUsedUpToday(GashaConditionMaster condition, int rollsToday) =>
        condition.DayRollMax != 0 && rollsToday >= condition.DayRollMax;
}
