using QV.MasterData;
using QV.Proxy;
using QV.Rules;

namespace Contracts.Tests;

public sealed class RuleTests
{
    static readonly DateTime Noon = new(2030, 5, 10, 12, 0, 0);

    [Theory]
    [InlineData("2030-05-10 12:00:00", "2030-05-10 12:00:00", true, false)]
    [InlineData("2030-05-10 12:00:01", "null", false, true)]
    [InlineData("NULL", "2030-05-10 11:59:59", false, true)]
    [InlineData("Null", "NULL", true, true)]
    [InlineData("", "null", false, true)]
    [InlineData("null", "soon", false, true)]
    [InlineData("2030-05-10 9:00:00", "2030-05-11 0:00:00", true, true)]
    [InlineData("0001-01-01 0:00:00", "2030-05-10 11:59:59", false, true)]
    public void Periods_hold(string start, string end, bool holds, bool holdsIfSet) =>
        Assert.Equal((holds, holdsIfSet), (Period.Holds(start, end, Noon), Period.HoldsIfSet(start, end, Noon)));

    [Fact]
    public void A_day_ends_at_five()
    {
        Assert.Equal(new(2030, 5, 11, 5, 0, 0), GameDay.End(Noon));
        Assert.Equal(new(2030, 5, 10, 5, 0, 0), GameDay.End(new(2030, 5, 10, 4, 59, 59)));
        Assert.Equal(new(2030, 5, 11, 5, 0, 0), GameDay.End(new(2030, 5, 10, 5, 0, 0)));
    }

    [Fact]
    public void A_draw_follows_the_weights()
    {
        string[] rows = ["never", "once", "thrice", "broken"];
        int Weight(string row) =>
            row switch
            {
                "once" => 1,
                "thrice" => 3,
                "broken" => -5,
                _ => 0,
            };
        var dice = new Random(7);
        var drawn = Enumerable.Range(0, 4000).Select(_ => Lottery.Draw(rows, Weight, dice)!).CountBy(row => row).ToDictionary();
        Assert.Equal(["once", "thrice"], drawn.Keys.Order());
        Assert.InRange(drawn["thrice"], 2850, 3150);
        Assert.Null(Lottery.Draw(["never"], Weight, dice));
    }

    static readonly MemoryDatabase Cards = new DatabaseBuilder()
        .Append([
            new CardLevelMaster
            {
                Id = 1,
                LevelExpFrom = 0,
                LevelExpTo = 99,
            },
            new CardLevelMaster
            {
                Id = 2,
                LevelExpFrom = 99,
                LevelExpTo = 300,
            },
            new CardLevelMaster
            {
                Id = 3,
                LevelExpFrom = 301,
                LevelExpTo = 0,
            },
        ])
        .Append([
            new CardLevelLimitMaster
            {
                Id = 1,
                Rarity = 4,
                LimitBreakCount = 0,
                LevelMax = 2,
            },
            new CardLevelLimitMaster
            {
                Id = 2,
                Rarity = 4,
                LimitBreakCount = 0,
                LevelMax = 9,
            },
            new CardLevelLimitMaster
            {
                Id = 3,
                Rarity = 4,
                LimitBreakCount = 5,
                LevelMax = 3,
            },
        ])
        .Append([
            new CardEnhanceLotteryMaster
            {
                Id = 1,
                SuccessType = 2,
                EnhanceRate = 150,
            },
            new CardEnhanceLotteryMaster
            {
                Id = 2,
                SuccessType = 3,
                EnhanceRate = 110,
            },
            new CardEnhanceLotteryMaster
            {
                Id = 3,
                SuccessType = 2,
                EnhanceRate = 900,
            },
        ])
        .Open();

    [Theory]
    [InlineData(98, 1), InlineData(99, 2), InlineData(300, 2), InlineData(301, 0), InlineData(-1, 0)]
    public void Experience_gives_the_level(int experience, int level) => Assert.Equal(level, Cards.CardLevel(experience)?.Id ?? 0);

    [Fact]
    public void Cards_grow_up_to_their_limit()
    {
        Assert.Equal((2, 3, 0), (Cards.HighestCardLevel(4, 0), Cards.HighestCardLevel(4, 5), Cards.HighestCardLevel(1, 0)));
        Assert.Equal((5, 0), (Cards.MostLimitBreaks(4), Cards.MostLimitBreaks(1)));
        Assert.Equal((1, 0), (Cards.ExperienceToNextLevel(4, 0, 1, 98), Cards.ExperienceToNextLevel(4, 0, 2, 99)));
        Assert.Equal(99, Cards.MostCardExperience(4, 0));
        Assert.Equal(
            (101, 152, 1100),
            (Cards.EnhancedExperience(101, 1), Cards.EnhancedExperience(101, 2), Cards.EnhancedExperience(1000, 3))
        );
        Assert.Equal((30, 100, 0), (CardRules.Trust(37, 120), CardRules.Trust(120, 120), CardRules.Trust(5, 0)));
    }

    [Fact]
    public void A_skill_tells_what_it_does_at_its_level()
    {
        var skill = new CardSkillMaster { Id = 1, EffectGroupId = 7 };
        var tables = new DatabaseBuilder()
            .Append([skill])
            .Append([
                new CardSkillEffectGroupMaster
                {
                    Id = 1,
                    GroupId = 7,
                    SkillEffectId = 20,
                },
                new CardSkillEffectGroupMaster
                {
                    Id = 2,
                    GroupId = 7,
                    SkillEffectId = 10,
                },
                new CardSkillEffectGroupMaster
                {
                    Id = 3,
                    GroupId = 7,
                    SkillEffectId = 20,
                },
            ])
            .Append([
                new CardSkillEffectMaster
                {
                    Id = 1,
                    EffectId = 10,
                    SkillLevel = 2,
                    Description = "守り",
                    EffectValue = 3,
                },
                new CardSkillEffectMaster
                {
                    Id = 2,
                    EffectId = 20,
                    SkillLevel = 2,
                    Description = "[effect_value]と[effect_value]",
                    EffectValue = -4,
                },
                new CardSkillEffectMaster
                {
                    Id = 3,
                    EffectId = 20,
                    SkillLevel = 1,
                    Description = "?",
                },
            ])
            .Append([
                new EventEffectiveCardMaster
                {
                    Id = 1,
                    EventId = 5,
                    CardId = 101,
                    EventSkillId = 1,
                },
            ])
            .Open();
        Assert.Equal("守り-4と-4", tables.SkillDescription(skill, 2));
        Assert.Equal("守り<color=#0061FF>-4</color>と<color=#0061FF>-4</color>", tables.SkillDescription(skill, 2, "#0061FF"));
        Assert.Equal("", tables.SkillDescription(skill, 3));
        Assert.Equal(2, tables.EventSkillEffect(tables.EventSkill(5, 101)!, limitBreaks: 1)!.Id);
        Assert.Null(tables.EventSkill(6, 101));
    }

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
        Assert.Equal(
            [(11, 0.75), (41, 0.05), (42, 0.2)],
            tables.CardChances(5, isCertain: false).Select(row => (row.Card.CardId, Math.Round(row.Chance, 6)))
        );
        Assert.Equal(
            [(41, 0.2), (42, 0.8)],
            tables.CardChances(5, isCertain: true).Select(row => (row.Card.CardId, Math.Round(row.Chance, 6)))
        );
        for (int seed = 0; seed < 20; seed++)
        {
            var cards = tables.DrawCards(condition, new Random(seed));
            Assert.Equal(10, cards.Count);
            Assert.True(cards[^1] is 41 or 42);
        }
        Assert.Equal(4, tables.RarityRow(5, 4)!.Rarity);
    }

    [Theory]
    [InlineData(1, 0, 0, MissionState.Challenge), InlineData(1, 0, 3, MissionState.Complete), InlineData(1, 1, 3, MissionState.AlreadyGet)]
    [InlineData(2, 0, 99, MissionState.Challenge)]
    public void Steps_of_a_mission_are_claimed_in_order(int rank, int cleared, int count, MissionState state) =>
        Assert.Equal(state, MissionRules.StateOf(new() { MissionRank = rank, AchieveCount = 3 }, cleared, count));

    [Theory]
    [InlineData(EventAction.Match, 0, 60), InlineData(EventAction.Match, 2, 100)]
    [InlineData(EventAction.Practice, 7604, 50), InlineData(EventAction.Practice, 7605, 20)]
    public void An_action_earns_event_points_by_its_own_entry_or_that_for_all(EventAction action, int entry, int points)
    {
        (int Type, int Entry, int Point)[] rows = [(1, 0, 60), (1, 2, 100), (2, 7604, 50), (2, 0, 20)];
        var tables = new DatabaseBuilder()
            .Append(
                rows.Select(
                    static (row, i) =>
                        new EventActionBonusMaster
                        {
                            Id = i + 1,
                            EventId = 2,
                            Type = row.Type,
                            EntryId = row.Entry,
                            Point = row.Point,
                        }
                )
            )
            .Open();
        Assert.Equal(points, tables.ActionPoints(2, action, entry));
    }

    [Fact]
    public void Missions_last_until_their_period_or_day_ends()
    {
        var period = new MissionPeriodMaster { MissionStartAt = "", MissionEndAt = "2030-05-20 00:00:00" };
        Assert.Equal(new DateTime(2030, 5, 20), MissionRules.MissionPeriod(4, period, Noon).End);
        Assert.Equal(new DateTime(2030, 5, 11, 5, 0, 0), MissionRules.MissionPeriod(MissionRules.Daily, period, Noon).End);
        Assert.Equal(new DateTime(2030, 5, 11, 5, 0, 0), MissionRules.MissionPeriod(MissionRules.EventDoubles, period, Noon).End);
        Assert.Equal(
            new DateTime(2030, 5, 20),
            MissionRules.MissionPeriod(MissionRules.EventDoubles, period, new(2030, 5, 19, 6, 0, 0)).End
        );
        Assert.Equal(DateTime.MaxValue, MissionRules.MissionPeriod(MissionRules.EventDoubles, new() { MissionEndAt = "null" }, Noon).End);
    }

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

    [Theory]
    [InlineData(1, 0, 1, 1, true), InlineData(1, 2, 2, 1, false), InlineData(1, 2, 3, 1, true), InlineData(0, 0, 99, 1, false)]
    [InlineData(3, 0, 1, 2, false), InlineData(3, 0, 1, 3, true), InlineData(3, 0, 1, int.MaxValue, true)]
    public void A_purchase_stays_within_the_limit_and_what_is_added_to_it(int limit, int added, int bought, int wanted, bool isSoldOut) =>
        Assert.Equal(isSoldOut, ShopRules.IsSoldOut(ShopRules.BuyLimit(new() { LimitBuyCount = limit }, added), bought, wanted));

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

    [Theory]
    [InlineData(0, 0), InlineData(1, 1), InlineData(5, 10), InlineData(100, 100), InlineData(150, 100), InlineData(-3, 1)]
    public void A_title_shows_the_grade_of_its_number(int number, int grade)
    {
        var title = new TitleMaster { Id = 3, IsNumber = 1 };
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
        Assert.Equal(grade, tables.TitleGrade(title, number)?.Number ?? 0);
        Assert.Null(tables.TitleGrade(new() { Id = 3 }, number));
    }

    [Fact]
    public void Characters_take_turns_in_greeting()
    {
        var tables = new DatabaseBuilder()
            .Append(
                Enumerable
                    .Range(1, 7)
                    .Select(turn => new LoginBonusMonthCharacterMaster
                    {
                        Id = turn,
                        Month = 5,
                        Turn = turn,
                        CharacterId = turn * 10,
                    })
            )
            .Open();
        Assert.Equal(
            [10, 70, 10, 30, 0],
            new[] { (5, 1), (5, 7), (5, 8), (5, 31), (6, 1) }.Select(date => tables.GreetingCharacter(date.Item1, date.Item2))
        );
    }

    [Theory]
    [InlineData(1, "2030-05-09 00:00:00", "2030-05-12 00:00:00", false, EventPhase.Results)]
    [InlineData(4, "2030-05-09 00:00:00", "2030-05-12 00:00:00", true, EventPhase.Results)]
    [InlineData(2, "2030-05-11 00:00:00", "2030-05-12 00:00:00", true, EventPhase.Open)]
    [InlineData(3, "2030-05-09 00:00:00", "2030-05-09 12:00:00", false, EventPhase.None)]
    public void Events_run_by_their_kind(int kind, string end, string close, bool isRunning, EventPhase phase)
    {
        var row = new EventMaster
        {
            EventType = kind,
            StartAt = "NULL",
            EndAt = end,
            AggregatedAt = "2030-05-10 06:00:00",
            CloseAt = close,
        };
        Assert.Equal((isRunning, phase), (EventRules.IsRunning(row, Noon), EventRules.PhaseOf(row, Noon)));
    }

    [Fact]
    public void Pairs_grow_closer()
    {
        var pair = new CharacterCombinationMaster
        {
            Id = 1,
            CharacterId_1 = 5,
            CharacterId_2 = 2,
            MaxLevel = 3,
        };
        var tables = new DatabaseBuilder()
            .Append([pair])
            .Append([
                new CharacterCombinationLvMaster
                {
                    Id = 1,
                    Min = 0,
                    Max = 100,
                },
                new()
                {
                    Id = 2,
                    Min = 100,
                    Max = 300,
                },
                new()
                {
                    Id = 3,
                    Min = 300,
                    Max = 900,
                },
            ])
            .Open();
        Assert.Same(pair, tables.Pair(2, 5));
        Assert.Equal([1, 2, 3, 3], new[] { 99, 100, 300, 99999 }.Select(points => tables.PairLevel(pair, points)));
    }

    [Fact]
    public void An_episode_waits_for_the_one_before()
    {
        var tables = new DatabaseBuilder()
            .Append([
                new StorySchoolMaster
                {
                    Id = 1,
                    NextStoryId = 2,
                    OpenAt = "NULL",
                },
                new StorySchoolMaster
                {
                    Id = 2,
                    NextStoryId = 3,
                    OpenAt = "",
                },
                new StorySchoolMaster { Id = 3, OpenAt = "NULL" },
            ])
            .Open();
        bool IsFree(int id, params int[] read) => tables.IsPreviousRead(StoryType.School, id, read.Contains, Noon);
        Assert.Equal((true, false, true, false), (IsFree(1), IsFree(2), IsFree(2, 1), IsFree(3, 2)));
        Assert.True(tables.IsPreviousRead(StoryType.School, 3, static id => id == 2));
    }

    [Theory]
    [InlineData(2, 10, 5), InlineData(1, 10, 7), InlineData(1, 5, 3), InlineData(4, 10, 10)]
    public void Cheaper_menus_do_not_add_up(int menuType, int cost, int price)
    {
        static CampaignContentsMaster Cheaper(int id, int menu, int percent) =>
            new()
            {
                Id = id,
                GroupId = 1,
                EffectType = 8,
                EffectTarget_1 = menu,
                EffectValue = percent,
            };
        var tables = new DatabaseBuilder()
            .Append([
                new CampaignMaster
                {
                    Id = 1,
                    ContentsGroupId = 1,
                    StartAt = "2030-05-01 0:00:00",
                    EndAt = "NULL",
                },
            ])
            .Append([Cheaper(1, 1, 80), Cheaper(2, 2, 80), Cheaper(3, 2, 50), Cheaper(4, 3, 10), Cheaper(5, 0, 120)])
            .Open();
        Assert.Equal(price, tables.ApCost(new() { MenuType = menuType, ApCost = cost }, Noon));
    }

    [Theory]
    [InlineData(3, 4, true), InlineData(3, 6, true), InlineData(2, 5, true), InlineData(2, 6, true), InlineData(4, 6, true)]
    [InlineData(2, 4, false), InlineData(4, 4, false), InlineData(3, 5, false), InlineData(5, 5, false)]
    public void Panels_of_a_growth_board_touch_six_others(int x, int y, bool touches)
    {
        var odd = new CharacterPanelMaster { PanelX = 3, PanelY = 5 };
        var other = new CharacterPanelMaster { PanelX = x, PanelY = y };
        Assert.Equal((touches, touches), (GrowthBoardRules.AreNeighbours(odd, other), GrowthBoardRules.AreNeighbours(other, odd)));
    }

    [Theory]
    [InlineData(4, new[] { 3, 4 }), InlineData(2, new int[0]), InlineData(9, new int[0])]
    public void Closed_panels_on_the_way_open_together(int wanted, int[] way)
    {
        // 5 and 6 stand before each other: a mistake that must not hang anybody.
        CardPanelMaster[] board =
        [
            .. new[] { (1, 0), (2, 1), (3, 2), (4, 3), (5, 6), (6, 5) }.Select(row => new CardPanelMaster
            {
                Id = row.Item1,
                BeforePanelId = row.Item2,
            }),
        ];
        Assert.Equal(way, CardRules.WayTo(wanted, board, panel => panel.Id <= 2).Select(panel => panel.Id));
        Assert.Equal(board.Length, CardRules.WayTo(5, board, _ => false).Count);
    }
}
