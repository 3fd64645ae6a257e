/*
 * Turns three shop tables of the content folder into rows for sales, exchanges and the offers
 * inside exchanges. Build works in that order because an offer looks up its exchange among the
 * rows already in the table set and fails if it is not there. Sales and offers store their rewards
 * first, under their own id, and their row then names that id as its reward group.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>The medal shop and the exchange.</summary>
static class ShopTables
{
    public static void Build(Content content, TableSet tables)
    {
        foreach (var line in content["shop/shop"])
            AddSale(line, tables);
        // PaidLike takes the kind from the millions of the currency id: 6_000_001 / 1_000_000 is 6
        // in integer division. A kind outside its short list is stored as an exchange item, while
        // ResourceId keeps the full id either way.
        foreach (var line in content["shop/exchange"])
            tables.Add(
                line,
                new ExchangeMaster
                {
                    Id = line.Int("id"),
                    Name = line["name"],
                    Description = line.Text("text"),
                    BannerPath = $"exchange_banner_{line.Int("id"):D2}",
                    ResourceType = (int)PaidLike(line.Int("currency")),
                    ResourceId = line.Int("currency"),
                    Order = line.Int("id"),
                    StartAt = line.Date("start"),
                    EndAt = line.Date("end"),
                }
            );
        foreach (var line in content["shop/exchange-offers"])
            AddOffer(line, tables);
    }

    /// <summary>
    /// The kind of currency that an exchange takes. Clients know the balance of only some kinds; any other item counts as an exchange item.
    /// </summary>
    static ItemKind PaidLike(int item) =>
        (ItemKind)(item / 1_000_000) is var kind and (ItemKind.FriendPoint or ItemKind.Event or ItemKind.Stamp) ? kind : ItemKind.Exchange;

    static void AddSale(Line line, TableSet tables)
    {
        int id = line.Int("id");
        var rewards = line.Rewards("rewards");
        tables.AddRewards<ShopItemRewardMaster>(line, id, rewards);
        // A picture path is set only for a sale of several rewards: sale 7 with two rewards gets
        // shop_pack_07, with one reward an empty path. The id is also the order, so renumbering a
        // sale moves it.
        tables.Add(
            line,
            new ShopMedalMaster
            {
                Id = id,
                ShopItemGroupId = id,
                ConsumeMedalNum = line.Int("medals"),
                IsPaidOnly = line.Int("paid"),
                LimitBuyCount = line.Int("limit"),
                LimitResetType = line.Int("reset"),
                Name = line["name"],
                Description = line.Text("text"),
                ImagePath = rewards.Length > 1 ? $"shop_pack_{id:D2}" : "",
                Order = id,
                StartAt = "NULL",
                EndAt = "NULL",
            }
        );
    }

    /// <summary>Clothes have no description of their own, so their offer tells where they are worn.</summary>
    static string Describe(Line line, Reward[] rewards, TableSet tables) =>
        rewards switch
        {
            [{ Type: Reward.HomeCostume }] => "ホームで着せられる衣装",
            [{ Type: Reward.HomeCostume }, { Type: Reward.PracticeCostume }] => "ホーム用と練習用の衣装のセット",
            [var only] => tables.TextOf(line, only),
            _ => string.Join("、", rewards.Select(reward => tables.NameOf(line, reward))),
        };

    static void AddOffer(Line line, TableSet tables)
    {
        int id = line.Int("id");
        int exchange = line.Int("exchange");
        var rewards = line.Rewards("rewards");
        // Besides checking the reference, this finds the row whose dates the offer takes over
        // below.
        var shop =
            tables.Rows<ExchangeMaster>().FirstOrDefault(e => e.Id == exchange) ?? throw line.Wrong($"there is no exchange {exchange}");
        tables.AddRewards<ExchangeRewardMaster>(line, id, rewards);
        // An empty name falls back to the name of the first reward, so such a line needs at least
        // one. The start is the exchange's own, and an empty end column takes its end as well.
        tables.Add(
            line,
            new ExchangeItemMaster
            {
                Id = id,
                ExchangeId = exchange,
                Name = line["name"] is { Length: > 0 } name ? name : tables.NameOf(line, rewards[0]),
                Description = Describe(line, rewards, tables),
                ImagePath = rewards.Length > 1 ? $"Image/Exchange/exchange_offer_{id:D4}_png" : "",
                ExchangeRewardGroupId = id,
                ConsumeNum = line.Int("cost"),
                LimitBuyCount = line.Int("limit"),
                LimitResetType = line.Int("reset"),
                Order = id,
                StartAt = shop.StartAt,
                EndAt = line["end"] == "" ? shop.EndAt : line.Date("end"),
            }
        );
    }
}
