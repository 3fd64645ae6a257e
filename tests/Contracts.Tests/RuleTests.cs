/*
 * Checks rules that hang on time, chance or order: periods, the game day, weighted draws,
 * missions, events, greetings, pairs, episodes and menu prices. Rules that depend on the time get
 * it as an argument, mostly Noon, and the random draw gets a seeded generator, so results do not
 * change from run to run. Where a rule reads master data, the test first builds the few rows it
 * needs and opens them as tables.
 */
using QV.MasterData;
using QV.Proxy;
using QV.Rules;

namespace Contracts.Tests;

public sealed class RuleTests
{
    /// <summary>
    /// The dates in the tests are chosen around this moment, some only a second away, so moving it
    /// changes the expected results.
    /// </summary>
    static readonly DateTime Noon = new(2030, 5, 10, 12, 0, 0);

    /// <summary>
    /// Holds includes both bounds, takes "null" in any letter case as an open bound, and fails on
    /// empty or unreadable text. HoldsIfSet is true as soon as one bound is not a usable date, even
    /// if the other is missed: a start one second ahead with the end "null" passes. The year 1
    /// counts as not set for it too. With both bounds at noon it is false, so it does not include
    /// both. Hours may have one digit.
    /// </summary>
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

    /// <summary>
    /// The end is the first 05:00 strictly after the given time: 04:59:59 still belongs to the day
    /// that ends a second later, while 05:00:00 already opens the next one.
    /// </summary>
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
        // The negative weight must count as nothing. Added as it stands, it would pull the total
        // to 1 + 3 - 5 = -1 and spoil the shares of the other rows.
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
        // Three of four parts make 3000 of 4000 expected. The margin of 150 is more than five
        // standard deviations (about 27 each), so another seed should pass as well.
        Assert.InRange(drawn["thrice"], 2850, 3150);
        // With no weight above zero there is nothing to draw, and the result is null, not the
        // first row.
        Assert.Null(Lottery.Draw(["never"], Weight, dice));
    }

    /// <summary>
    /// The second number counts the steps already claimed. A step at or below it is AlreadyGet, the
    /// next one is Complete once the count reaches 3, and a later one stays Challenge: rank 2 with
    /// nothing claimed is not open even at a count of 99.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, MissionState.Challenge), InlineData(1, 0, 3, MissionState.Complete), InlineData(1, 1, 3, MissionState.AlreadyGet)]
    [InlineData(2, 0, 99, MissionState.Challenge)]
    public void Steps_of_a_mission_are_claimed_in_order(int rank, int cleared, int count, MissionState state) =>
        Assert.Equal(state, MissionRules.StateOf(new() { MissionRank = rank, AchieveCount = 3 }, cleared, count));

    /// <summary>
    /// An entry's own row comes first, and the row with entry 0 serves as the fallback within the
    /// same type: practice 7604 earns its own 50, while 7605 has no row and earns 20.
    /// </summary>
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
        // The period runs until the 20th, so the end of the day comes first here.
        Assert.Equal(new DateTime(2030, 5, 11, 5, 0, 0), MissionRules.MissionPeriod(MissionRules.EventDoubles, period, Noon).End);
        // At 06:00 on the 19th the day would last until 05:00 on the 20th, but the period ends
        // five hours before that, and the earlier end wins.
        Assert.Equal(
            new DateTime(2030, 5, 20),
            MissionRules.MissionPeriod(MissionRules.EventDoubles, period, new(2030, 5, 19, 6, 0, 0)).End
        );
        // Without a set end the mission is not cut at the end of the day either, as taking the
        // earlier of the two would do.
        Assert.Equal(DateTime.MaxValue, MissionRules.MissionPeriod(MissionRules.EventDoubles, new() { MissionEndAt = "null" }, Noon).End);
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
        // The seven turns repeat through the month: day 8 is turn 1 again, and day 31 gives (31 -
        // 1) % 7 + 1 = 3, character 30. June has no rows, which gives 0.
        Assert.Equal(
            [10, 70, 10, 30, 0],
            new[] { (5, 1), (5, 7), (5, 8), (5, 31), (6, 1) }.Select(date => tables.GreetingCharacter(date.Item1, date.Item2))
        );
    }

    /// <summary>
    /// Past EndAt, kind 1 no longer runs but kind 4 still does, though both are in the Results
    /// phase. In the third case the aggregation time has passed as well, yet the phase is Open
    /// because EndAt is still ahead. Once CloseAt has passed, the phase is None.
    /// </summary>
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
        // The pair is stored as 5 and 2 and asked for as 2 and 5, so the order of the characters
        // must not matter. Same compares references: the opened tables have to hand back the
        // appended object itself.
        Assert.Same(pair, tables.Pair(2, 5));
        // Min belongs to a level and Max to the next: 99 is level 1 and 100 is level 2. Points
        // beyond the last Max stay at level 3.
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
        // Episode 1 has none before it and is free. Episode 2 needs episode 1 read, and its own
        // empty OpenAt does not matter. Episode 3 stays shut although 2 is read, because the
        // OpenAt of the one before is empty and does not hold at the given time.
        Assert.Equal((true, false, true, false), (IsFree(1), IsFree(2), IsFree(2, 1), IsFree(3, 2)));
        // Without a time only the reading counts, so the same episode 3 is free.
        Assert.True(tables.IsPreviousRead(StoryType.School, 3, static id => id == 2));
    }

    /// <summary>
    /// The lowest percentage applies alone: menu 2 has 80 and 50 and costs 5, where multiplying
    /// both would give 4. Menu 4 has no entry of its own, and the 120 for target 0 does not raise
    /// its price. The test pins 7 and 3 for 80 percent of 10 and 5, where exact arithmetic gives 8
    /// and 4, so a change in rounding shows up here.
    /// </summary>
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
}
