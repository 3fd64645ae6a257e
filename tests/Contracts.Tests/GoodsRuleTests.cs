/*
 * Checks the rules for routes, goods names, scout draws, purchases, exchanges and title grades on
 * a handful of rows. A test that needs master data appends its own rows to a DatabaseBuilder,
 * calls Open and then asks the rule as a method of the opened tables, so the expected values
 * follow from the numbers written beside them. The purchase limit needs no tables and goes through
 * ShopRules alone.
 */
using QV.MasterData;
using QV.Proxy;
using QV.Rules;

namespace Contracts.Tests;

/// <summary>The rules of presents, scouts, shops and titles.</summary>
public sealed class GoodsRuleTests
{
    /// <summary>
    /// A message that is set wins over the route, and null counts as empty. Route 9 has no row and
    /// gives the fixed fallback text. A format wins over the name "?" of route 2: null parameters
    /// leave it unfilled, otherwise they are split at commas, a surplus third part is ignored and a
    /// missing one becomes empty. The doubled braces print as literal ones, so "試合,勝ち,余り" gives
    /// 試合の{勝ち}.
    /// </summary>
    [Theory]
    [InlineData("手書き", 1, "a", "手書き")]
    [InlineData("", 9, "a", "仮入手経路、経路経路データは存在しません")]
    [InlineData(null, 1, "a", "贈り物")]
    [InlineData("", 2, null, "{0}の{{{1}}}")]
    [InlineData("", 2, "試合,勝ち,余り", "試合の{勝ち}")]
    [InlineData("", 2, "試合", "試合の{}")]
    public void A_present_tells_its_route(string? message, int route, string? parameters, string text)
    {
        var tables = new DatabaseBuilder()
            .Append([
                new RouteMaster { Id = 1, Name = "贈り物" },
                new RouteMaster
                {
                    Id = 2,
                    Name = "?",
                    MessageFormat = "{0}の{{{1}}}",
                },
            ])
            .Open();
        Assert.Equal(text, tables.RouteText(message, route, parameters));
    }

    /// <summary>
    /// The three tables all hold a row with id 1, so only the type can pick the right name. An id
    /// without a row gives null and does not throw.
    /// </summary>
    [Theory]
    [InlineData(RewardType.CharacterVoice, 1, "声")]
    [InlineData(RewardType.CharacterVoice, 2, null)]
    [InlineData(RewardType.PracticeMenu, 1, "練習")]
    [InlineData(RewardType.Card, 1, "カード")]
    public void Goods_of_every_kind_have_a_name(RewardType type, int id, string? name)
    {
        var tables = new DatabaseBuilder()
            .Append([new CharacterVoiceMaster { Id = 1, VoiceName = "声" }])
            .Append([new PracticeMenuMaster { Id = 1, Name = "練習" }])
            .Append([new CardMaster { Id = 1, Name = "カード" }])
            .Open();
        Assert.Equal(name, tables.GoodsName((int)type, id));
    }

    [Fact]
    public void A_scout_draws_what_its_rates_tell()
    {
        // Ten draws from lottery group 5, one of which must come from the rows marked as
        // guaranteed.
        var condition = new GashaConditionMaster
        {
            Id = 1,
            GroupId = 1,
            LotteryGroupId = 5,
            ExecCount = 10,
            GuaranteedNum = 1,
        };
        var tables = new DatabaseBuilder()
            .Append([condition])
            .Append([
                new GashaRarityLotteryMaster
                {
                    // The ids in this table equal group * 100 + rarity, as in 5 * 100 + 1 = 501.
                    Id = 501,
                    GroupId = 5,
                    Rarity = 1,
                    Weight = 75,
                    CardLotteryGroupId = 1,
                },
                new GashaRarityLotteryMaster
                {
                    Id = 502,
                    GroupId = 5,
                    Rarity = 2,
                    Weight = 0,
                    CardLotteryGroupId = 1,
                    IsGuaranteed = 1,
                },
                new GashaRarityLotteryMaster
                {
                    Id = 504,
                    GroupId = 5,
                    Rarity = 4,
                    Weight = 25,
                    CardLotteryGroupId = 4,
                    IsGuaranteed = 1,
                },
            ])
            .Append([
                new GashaCardLotteryMaster
                {
                    Id = 1,
                    GroupId = 1,
                    CardId = 11,
                    Weight = 1,
                },
                new GashaCardLotteryMaster
                {
                    Id = 2,
                    GroupId = 4,
                    CardId = 41,
                    Weight = 1,
                },
                new GashaCardLotteryMaster
                {
                    Id = 3,
                    GroupId = 4,
                    CardId = 42,
                    Weight = 4,
                },
            ])
            .Open();
        // A card's chance is its rarity's share times its share within the card group: 75/100 *
        // 1/1 = 0.75, 25/100 * 1/5 = 0.05 and 25/100 * 4/5 = 0.2. Rounding to six places keeps
        // floating-point noise out of the comparison.
        Assert.Equal(
            [(11, 0.75), (41, 0.05), (42, 0.2)],
            tables.CardChances(5, isCertain: false).Select(row => (row.Card.CardId, Math.Round(row.Chance, 6)))
        );
        // Only the guaranteed rows count here. Rarity 2 is one of them but weighs 0, so rarity 4
        // takes the whole chance, card 11 is left out, and cards 41 and 42 split it 1 to 4.
        Assert.Equal(
            [(41, 0.2), (42, 0.8)],
            tables.CardChances(5, isCertain: true).Select(row => (row.Card.CardId, Math.Round(row.Chance, 6)))
        );
        // An ordinary draw gives card 11 three times in four, so a lost guarantee would hardly
        // pass twenty seeds in a row. The guaranteed card is expected in the last place of the
        // ten.
        for (int seed = 0; seed < 20; seed++)
        {
            var cards = tables.DrawCards(condition, new Random(seed));
            Assert.Equal(10, cards.Count);
            Assert.True(cards[^1] is 41 or 42);
        }
        Assert.Equal(4, tables.RarityRow(5, 4)!.Rarity);
    }

    /// <summary>
    /// Group 4 has rows of its own. Group 3 has none and takes those of the closest lower group, 2,
    /// and not those of group 4 above it.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 40, 41 })]
    [InlineData(3, new[] { 20 })] // no goods of its own
    public void A_purchase_gives_the_goods_of_its_group_or_of_the_one_below(int group, int[] goods)
    {
        var tables = new DatabaseBuilder()
            .Append([
                new ShopItemRewardMaster
                {
                    Id = 1,
                    GroupId = 2,
                    RewardId = 20,
                },
                new ShopItemRewardMaster
                {
                    Id = 2,
                    GroupId = 4,
                    RewardId = 40,
                },
                new ShopItemRewardMaster
                {
                    Id = 3,
                    GroupId = 4,
                    RewardId = 41,
                },
            ])
            .Open();
        Assert.Equal(goods, tables.ShopGoods(new() { ShopItemGroupId = group }).Select(static reward => reward.RewardId));
    }

    /// <summary>
    /// A limit of 0 means no limit, so 99 bought is still not sold out. Otherwise the added number
    /// raises the limit, and goods are sold out once bought + wanted exceeds it: with 1 + 2 = 3, a
    /// third purchase passes (2 + 1) and a fourth does not (3 + 1). The int.MaxValue case fails if
    /// that sum wraps around to a negative number.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 1, true), InlineData(1, 2, 2, 1, false), InlineData(1, 2, 3, 1, true), InlineData(0, 0, 99, 1, false)]
    [InlineData(3, 0, 1, 2, false), InlineData(3, 0, 1, 3, true), InlineData(3, 0, 1, int.MaxValue, true)]
    public void A_purchase_stays_within_the_limit_and_what_is_added_to_it(int limit, int added, int bought, int wanted, bool isSoldOut) =>
        Assert.Equal(isSoldOut, ShopRules.IsSoldOut(ShopRules.BuyLimit(new() { LimitBuyCount = limit }, added), bought, wanted));

    /// <summary>
    /// The smallest bound wins: what is left of the limit (3 - 1 = 2), what the held amount pays
    /// for (100 / 5 = 20, 250 / 100 = 2), and 99, which matches 999 / 10 rounded down. A limit of 0
    /// sets no bound, a cost of 0 must not be divided by, and more bought than allowed gives 0, not
    /// a negative number.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 5, 5, 1000, 99), InlineData(0, 10, 5, 5, 100, 20), InlineData(3, 10, 5, 1, 1000, 2), InlineData(0, 10, 0, 0, 7, 99)]
    [InlineData(3, 10, 5, 3, 1000, 0), InlineData(3, 10, 5, 5, 1000, 0), InlineData(0, 1, 100, 0, 250, 2), InlineData(0, 1, 100, 0, 99, 0)]
    public void An_exchange_is_bounded(int limit, int number, int cost, int bought, int held, int most)
    {
        var offer = new ExchangeItemMaster
        {
            Id = 1,
            ExchangeRewardGroupId = 1,
            LimitBuyCount = limit,
            ConsumeNum = cost,
        };
        var tables = new DatabaseBuilder()
            .Append([new ItemMaster { Id = 8000001, NumMax = 999 }])
            .Append([
                new ExchangeRewardMaster
                {
                    Id = 1,
                    GroupId = 1,
                    RewardType = 1,
                    RewardId = 8000001,
                    RewardNum = number,
                },
            ])
            .Open();
        Assert.Equal(most, tables.MostExchanges(offer, bought, held));
    }

    /// <summary>
    /// The grade is the lowest Number that is not below the given one, so 5 rises to 10. Above the
    /// highest, 150 stays at 100; below the lowest, -3 gets 1. Zero alone gives no grade.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 1), InlineData(5, 10), InlineData(100, 100), InlineData(150, 100), InlineData(-3, 1)]
    public void A_title_shows_the_grade_of_its_number(int number, int grade)
    {
        var title = new TitleMaster { Id = 3, IsNumber = 1 };
        // The rows stand out of order by Number, so the rule can't rely on the order of ids.
        var tables = new DatabaseBuilder()
            .Append([
                new CTitleNumberMaster
                {
                    Id = 1,
                    TitleId = 3,
                    Number = 100,
                },
                new()
                {
                    Id = 2,
                    TitleId = 3,
                    Number = 1,
                },
                new()
                {
                    Id = 3,
                    TitleId = 3,
                    Number = 10,
                },
            ])
            .Open();
        // No row has the Number 0, so an expected 0 stands for a null grade.
        Assert.Equal(grade, tables.TitleGrade(title, number)?.Number ?? 0);
        // The id matches the rows, but without IsNumber the title has no grade whatever the
        // number.
        Assert.Null(tables.TitleGrade(new() { Id = 3 }, number));
    }
}
