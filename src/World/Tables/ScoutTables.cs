/*
 * Builds the scouts and everything that decides what a draw from them gives. A scout has either
 * goods, whose weighted rows lie in a group with the scout's id, or cards, which are drawn in two
 * stages: first a rarity from the draw's rates, then a card from the scout's group for that
 * rarity. AddScout writes the card groups and AddDraw the rates that point to them, so both must
 * number the groups alike. The CardMaster rows have to exist beforehand, and all scouts must be
 * added before the first draw, because AddRates looks up whether its scout has pick-ups.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>Scouts, their draws, and the weights of the cards and items in them.</summary>
static class ScoutTables
{
    const int BoxScout = 4;

    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["shop/scouts"])
            AddScout(line, tables);
        // Draws belong together when they share the scout and the step, so each step of a scout
        // can promise something else.
        foreach (var draws in content["shop/scout-draws"].GroupBy(line => (line.Int("scout"), line.Int("step"))))
        {
            // The rates are shown with the first draw, so it also names the rarities that another draw of the scout guarantees.
            var promised = draws.Select(line => line.Ints("sure")).FirstOrDefault(sure => sure.Length > 0) ?? [];
            // Every draw of the group gets the same promise, also one that guarantees nothing
            // itself. The promise comes from the first draw with a "sure" list and is empty when
            // there is none.
            foreach (var line in draws)
                AddDraw(line, promised, tables);
        }
    }

    static void AddScout(Line line, TableSet tables)
    {
        int id = line.Int("id");
        var pickup = line.Ints("pickup").ToHashSet();
        // The scout's id also serves as its sort order and as the group of its draws. A positive
        // number of steps makes it a loop. PickupRarity is 4 as soon as there is any pick-up, and
        // AddRates relies on that value being above 0.
        tables.Add(
            line,
            new GashaMaster
            {
                Id = id,
                SortId = id,
                Name = line["name"],
                Description = line.Text("text"),
                DetailDescription = line.Text("detail"),
                WarningDescription = line.Text("notice"),
                GashaType = line.Int("kind"),
                ShowType = 1,
                TabType = line.Int("tab"),
                GashaLoopType = line.Int("steps") > 0 ? 1 : 0,
                MaxStepNum = line.Int("steps"),
                ConditionGroupId = id,
                IsShowNeedTicket = 1,
                DescriptionCardIds = string.Join(",", pickup),
                PickupCardIds = string.Join(",", pickup),
                PickupRarity = pickup.Count > 0 ? 4 : 0,
                OpenAt = line.Date("start"),
                CloseAt = line.Date("end"),
            }
        );
        // Goods and cards exclude each other: a scout with goods gets no card groups, so its draws
        // should leave the rates empty and use the scout's own group.
        if (line["goods"].Length > 0)
            AddGoods(line, id, tables);
        else
            AddCards(line, id, pickup, tables);
    }

    /// <summary>
    /// The cards that can be drawn: all except those that the scout goes without. Half of the draws of a rarity give its pick-up cards.
    /// </summary>
    static void AddCards(Line line, int scout, HashSet<int> pickup, TableSet tables)
    {
        var without = line.Ints("without").ToHashSet();
        foreach (var rarity in tables.Rows<CardMaster>().Where(card => !without.Contains(card.Id)).GroupBy(card => card.Rarity))
        {
            // Counts only the pick-ups that are left after "without" and that have this rarity, so
            // a rarity without any gives all its cards the weight 100.
            int picked = rarity.Count(card => pickup.Contains(card.Id));
            int others = rarity.Count() - picked;
            // With 20 cards of a rarity and 2 pick-ups, each pick-up weighs 100 * 18 / 2 = 900,
            // together 1800, the same as the 18 others. The division rounds down: 7 others and 3
            // pick-ups give 233 each, or 699 against 700. It cannot divide by zero, since a card
            // in the pick-up set has been counted in picked. The group is the scout's id followed
            // by the rarity, 34 for rarity 4 of scout 3.
            foreach (var card in rarity)
                tables.Add(
                    line,
                    new GashaCardLotteryMaster
                    {
                        Id = tables.Next<GashaCardLotteryMaster>(),
                        GroupId = scout * 10 + rarity.Key,
                        CardId = card.Id,
                        Weight = pickup.Contains(card.Id) ? 100 * others / picked : 100,
                    }
                );
        }
    }

    static void AddGoods(Line line, int scout, TableSet tables)
    {
        bool isBox = line.Int("kind") == BoxScout;
        foreach (var word in line.Words("goods"))
        {
            // The first ":" or "=" separates the reward from its weight, so "1000001:30" is that
            // item with the weight 30.
            int at = word.IndexOfAny([':', '=']);
            if (at < 0)
                throw line.Wrong($"'{word}' in goods has no weight");
            var reward = line.ToRewards(word[..at], "goods")[0];
            int weight = line.ToInt(word[(at + 1)..], "goods");
            // Box scouts have a table of their own, whose rows also carry a BoxCount. The group is
            // the scout's id in both cases.
            if (isBox)
                tables.Add(
                    line,
                    new GashaBoxLotteryMaster
                    {
                        Id = tables.Next<GashaBoxLotteryMaster>(),
                        GroupId = scout,
                        BoxCount = 1,
                        RewardType = reward.Type,
                        RewardId = reward.Id,
                        RewardNum = reward.Num,
                        Weight = weight,
                    }
                );
            else
                tables.Add(
                    line,
                    new GashaItemLotteryMaster
                    {
                        Id = tables.Next<GashaItemLotteryMaster>(),
                        GroupId = scout,
                        RewardType = reward.Type,
                        RewardId = reward.Id,
                        RewardNum = reward.Num,
                        Weight = weight,
                    }
                );
        }
    }

    static void AddDraw(Line line, int[] promised, TableSet tables)
    {
        int id = line.Int("id");
        int scout = line.Int("scout");
        // A draw needs a cost, and only the first one listed counts. References expects its id in
        // ItemMaster.
        var cost = line.Rewards("cost")[0];
        var gift = line.Rewards("gift");
        var rates = line.Ints("rates");
        var sure = line.Ints("sure");
        // Without rates, the lottery group is the scout's id, where AddGoods has put its rows;
        // with rates, it is the draw's id, which AddRates uses below. A "sure" list of any length
        // guarantees one card. Purse derives the kind of payment from the item's id.
        tables.Add(
            line,
            new GashaConditionMaster
            {
                Id = id,
                GroupId = scout,
                LotteryGroupId = rates.Length > 0 ? id : scout,
                GashaStepNum = line.Int("step"),
                ConsumeType = Purse(cost.Id),
                ConsumeId = cost.Id,
                ConsumeNum = cost.Num,
                ExecCount = line.Int("cards"),
                DayRollMax = line.Int("per_day"),
                TotalRollMax = line.Int("total"),
                GuaranteedNum = sure.Length > 0 ? 1 : 0,
                GuaranteedCount = sure.Length > 0 ? 1 : 0,
                GashaBonusGroupId = gift.Length > 0 ? id : 0,
                BalloonType = line.Int("balloon"),
                BalloonDescription = line.Text("balloon_text"),
                ButtonType = line.Int("button"),
                IsRetry = line.Int("redraw"),
            }
        );
        foreach (var reward in gift)
            tables.Add(
                line,
                new GashaBonusMaster
                {
                    Id = tables.Next<GashaBonusMaster>(),
                    GroupId = id,
                    ItemId = reward.Id,
                    ItemNum = reward.Num,
                }
            );
        // The promise is read by rarity, so a "sure" list that is not empty must be at least as
        // long as the rates of each draw in its group.
        AddRates(line, id, rates, rarity => promised.Length > 0 && promised[rarity - 1] > 0, tables);
        // The guaranteed card has a second lottery, moved by CertainSlot so that its ids stay
        // apart from the normal rates. All its rows are marked as guaranteed, including those with
        // the rate 0.
        AddRates(line, id + ScoutRules.CertainSlot, sure, _ => true, tables);
    }

    static void AddRates(Line line, int lottery, int[] percent, Func<int, bool> isSure, TableSet tables)
    {
        int scout = line.Int("scout");
        bool hasPickup = tables.Rows<GashaMaster>().Any(s => s.Id == scout && s.PickupRarity > 0);
        // An empty list is allowed and adds no rows, as for a draw of goods or one without a
        // guarantee. Otherwise 50, 30, 15 and 5 pass, while 50, 30, 15 and 4 stop the build.
        if (percent.Length > 0 && percent.Sum() != 100)
            throw line.Wrong($"the rates of draw {line.Int("id")} add up to {percent.Sum()}, not to 100");
        // The place in the list is the rarity, so a rarity that cannot be drawn still needs its 0.
        // Draw 12 of scout 3 gives rarity 4 the id 1204 and the card group 34, the one that
        // AddCards has filled.
        for (int rarity = 1; rarity <= percent.Length; rarity++)
            tables.Add(
                line,
                new GashaRarityLotteryMaster
                {
                    // Clients calculate the id in the same way.
                    Id = lottery * 100 + rarity,
                    GroupId = lottery,
                    Rarity = rarity,
                    CardLotteryGroupId = scout * 10 + rarity,
                    Weight = percent[rarity - 1],
                    IsGuaranteed = isSure(rarity) ? 1 : 0,
                    IsPickup = hasPickup && rarity == 4 ? 2 : 0,
                }
            );
    }

    /// <summary>The kind of currency that pays for a draw.</summary>
    static int Purse(int item) =>
        item switch
        {
            1000003 => 1,
            1000001 => 2,
            2000001 => 3,
            >= 9_000_000 and < 10_000_000 => 4,
            _ => 5,
        };
}
