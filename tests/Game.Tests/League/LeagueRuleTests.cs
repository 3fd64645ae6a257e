/*
 * Tests the rules behind the league screens without showing them: sorting assists, refresh
 * countdowns, the point gauge, class standings, reward drops, the mission on the top screen, the
 * event deck and success rates. Most tests build a small master database or server answer, hand it
 * to the model or rule class and compare plain values. Cards and player data come from the
 * CardTest base. The countdown test is the one that lets time pass.
 */
using Game.Tests.Cards;
using QV.League;
using QV.MasterData;
using QV.Match.Lobby;
using QV.MatchAssisitSelect;
using QV.MatchBattleSelect;
using QV.MatchReward;
using QV.MatchTop;
using QV.Proxy;
using QV.Temporary;
using QV.Utility;
using static QV.MatchAssisitSelect.SortDialog;
using MatchType = QV.Api.MatchType;

namespace Game.Tests.League;

public sealed class LeagueRuleTests : CardTest
{
    static readonly DateTime Now = new(2030, 5, 10);

    [Theory]
    [InlineData(ButtonTypeState.NONE, SortOrderState.NONE, "11 41 21 31")]
    // Ties keep the server's order in both directions.
    [InlineData(ButtonTypeState.RANK, SortOrderState.DESCENDING, "21 31 11 41")]
    [InlineData(ButtonTypeState.RARELY, SortOrderState.DESCENDING, "11 41 31 21")]
    // Equal bonuses are ordered by card id.
    [InlineData(ButtonTypeState.BONUS, SortOrderState.DESCENDING, "21 41 31 11")]
    public void Assists_are_sorted_by_their_key(ButtonTypeState key, SortOrderState order, string cards)
    {
        // Pairs cards with ranks by position: 21 and 31 have rank 9, 11 and 41 have rank 3. With
        // NONE the expected order is by rising rank.
        var assists = Ids("21 11 31 41")
            .Zip(
                Ids("9 3 9 3"),
                static (card, rank) =>
                    new AssistResponseVO
                    {
                        user_rank = rank,
                        captain_card_info = new() { card_id = card },
                    }
            );
        // Only card 21 has a bonus, so it leads. The rest tie at 0 and follow by falling id: 41,
        // 31, 11.
        var sorted = new AssistSort(key, order).Apply(assists, static card => card.card_id == 21 ? 50 : 0);
        Assert.Equal(cards, Words(sorted.Select(static assist => assist.captain_card_info.card_id)));
    }

    [Fact]
    public void A_saved_bonus_sort_falls_back_to_the_rank_without_an_event()
    {
        new AssistSort(ButtonTypeState.BONUS, SortOrderState.DESCENDING).Save();
        // The saved key stays BONUS; the fallback is chosen on loading, by whether there is a
        // bonus now.
        Assert.Equal(ButtonTypeState.BONUS, AssistSort.Load(hasBonus: true).Key);
        Assert.Equal(new(ButtonTypeState.RANK, SortOrderState.DESCENDING), AssistSort.Load(hasBonus: false));
    }

    [Fact]
    public void The_league_does_not_take_the_deck_of_a_two_on_two_match()
    {
        var match = new MatchVariables { CurrentDeckNo = 2 };
        // Setting LEAGUE alone leaves deck 2 in place. Only the way through EVENT_DOUBLES and back
        // gives -1, so the deck number does not outlive the two-on-two type.
        match.MatchType = MatchType.LEAGUE;
        Assert.Equal(2, match.CurrentDeckNo);
        match.MatchType = MatchType.EVENT_DOUBLES;
        match.MatchType = MatchType.LEAGUE;
        Assert.Equal(-1, match.CurrentDeckNo);
    }

    [Fact]
    public void A_refresh_counts_down_the_rest_of_its_interval_and_ends_once()
    {
        Assert.True(RefreshInterval.IsCompleteRefreshInterval(12, "key"));
        // Of 12 seconds 10.5 are gone. The 1.5 left are rounded up, which gives the 2 read below.
        LocalPrefs.Instance.Set("key", ProxyBase.NowServerTime.AddSeconds(-10.5));
        var model = new MatchBattleSelectModel(new(1, 0));
        int ends = 0;
        R3.ObservableSubscribeExtensions.Subscribe(model.EndCountDownObservable, _ => ends++);
        model.SetCountdownTimer(RefreshInterval.RefreshRemainCount(12, "key"));
        // Ignored, because a countdown is already running. If it took over, the remaining count
        // would be 300.
        model.SetCountdownTimer(300);
        Assert.Equal(2, model.RemainCount);
        RunUntil(() => model.RemainCount == 0, seconds: 0.1);
        Assert.True(ends == 1 && RefreshInterval.IsCompleteRefreshInterval(12, "key"));

        // The device has slept: an answer tells how late it is.
        model.SetCountdownTimer(300);
        // The server time jumps by the whole 300 seconds while the game clock hardly moves. The
        // countdown must follow the server time and end within 3 seconds of play.
        ServerClock.Instance.Set(ProxyBase.NowServerTime.AddMinutes(5));
        double since = App.Clock.Now;
        RunUntil(() => model.RemainCount == 0, seconds: 0.1);
        Assert.True(ends == 2 && App.Clock.Now < since + 3);
    }

    [Theory]
    [
        InlineData(0, 0, 0, 0),
        InlineData(50, 50, 0, 0.5f),
        InlineData(300, 300, 1, 2),
        InlineData(450, 450, 2, 2.5f),
        InlineData(900, 600, 3, 4)
    ]
    public void Points_climb_one_step_of_the_gauge_for_each_class(int points, int shown, int passed, float height) =>
        Assert.Equal(new(shown, passed, height), PointLadder.Of([100, 300, 600], points));

    [Theory]
    [InlineData(1, 40, 60, null, false), InlineData(1, 130, 0, null, true)]
    [InlineData(2, 120, 0, 30, false), InlineData(2, 400, 0, 0, false), InlineData(9, 10, 0, null, false)]
    public void The_standing_tells_the_way_to_the_next_class_or_the_quota(int classId, int points, int left, int? quota, bool isClassUp)
    {
        var tables = new DatabaseBuilder()
            .Append([
                new LeagueClassMaster { Id = 1, NextLeagueClassId = 2 },
                new LeagueClassMaster
                {
                    Id = 2,
                    LeaguePointFrom = 100,
                    MeetQuotaLeaguePoint = 50,
                },
            ])
            .Open();
        // The quota counts from the start of the class: 100 + 50 - 120 leaves 30, and it never
        // falls below 0. Class 1 needs the 100 points where class 2 starts, so 40 leaves 60, and
        // 130 means a class up. Class 9 is not in the table and gives 0 and no quota.
        var standing = LeagueStanding.Of(tables, classId, points);
        Assert.Equal((left, quota, isClassUp), (standing.PointsToNextClass, standing.RemainingNormaPoint, standing.IsClassUp));
    }

    [Fact]
    public void An_item_that_drops_both_rarely_and_often_is_listed_once_as_rare()
    {
        LeagueResultItemLotteryMaster Drop(int id, int item, int weight) =>
            new()
            {
                Id = id,
                RewardId = item,
                LotteryWeight = weight,
            };
        // Item 7 drops with weights 50 and 10. The entry with the lower weight is kept, so drop 3
        // stands for it and drop 1 is left out.
        var tables = new DatabaseBuilder().Append([Drop(1, 7, 50), Drop(2, 8, 11), Drop(3, 7, 10)]).Open();
        Assert.Equal([2, 3], new MatchRewardModel(tables).Drops.Select(static drop => drop.Id));
    }

    /// <summary>
    /// The event mission 3 wins while its period is open; an end equal to Now already counts as
    /// over. Otherwise the first unclaimed step of the daily row decides: with rank 1 claimed it is
    /// step 2. In the last case step 1 has its count of 5 but is not claimed, and nothing is shown.
    /// </summary>
    [Theory]
    [
        InlineData("2030-06-01", 0, 0, 3),
        InlineData("2030-05-01", 0, 0, 1),
        InlineData("2030-05-10", 0, 0, 1),
        InlineData("2030-05-01", 1, 5, 2),
        InlineData("2030-05-01", 0, 5, 0)
    ]
    public void The_top_shows_the_open_step_of_a_mission_and_prefers_an_event(string eventEnd, int claimed, int count, int shown)
    {
        MissionMaster Step(int id, int type, int rank, int goal, int sheet = 0) =>
            new()
            {
                Id = id,
                MissionSheetId = sheet,
                MissionType = type,
                MissionPeriodId = type,
                MissionActionId = 2,
                MissionRank = rank,
                AchieveCount = goal,
            };
        var tables = new DatabaseBuilder()
            .Append([Step(1, 4, 1, 5), Step(2, 4, 2, 10), Step(3, 6, 1, 5), Step(4, 1, 1, 5, sheet: 102)])
            .Append([new MissionSheetMaster { Id = 101 }, new MissionSheetMaster { Id = 102 }])
            .Append([new CMissionMatchTopMaster { Id = 1, ActionId = 2 }])
            .Append([
                new MissionPeriodMaster
                {
                    // The text "null" sets no limit: missions of period 4, written the same way,
                    // are open at Now.
                    Id = 1,
                    MissionStartAt = "null",
                    MissionEndAt = "null",
                },
                new MissionPeriodMaster
                {
                    Id = 4,
                    MissionStartAt = "null",
                    MissionEndAt = "null",
                },
                new MissionPeriodMaster
                {
                    Id = 6,
                    MissionStartAt = "2030-04-01",
                    MissionEndAt = eventEnd,
                },
            ])
            .Open();
        Receive(
            $$"""
            "u_mission":[{"id":1,"mission_type":4,"mission_period_id":4,"mission_action_id":2,"target_id":0,"mission_rank":{{claimed}},"mission_count":{{count}}}]
            """
        );
        // The 0 stands for no mission found, since attribute arguments here are plain ints.
        Assert.Equal(shown, new MatchTopModel(tables, ProxyBase.Data!, Now).FindMission()?.Id ?? 0);
    }

    [Fact]
    public void The_first_event_deck_has_two_owned_cards_of_different_characters()
    {
        // The deck gives only card 12. The second place is filled with 21, another card that the
        // player owns.
        GiveDeck(1, "0 12 0 0 0", "0 0 0 0 0");
        Assert.Equal([12, 21], DoublesEvent.FirstPair(ProxyBase.Data!));
    }

    [Fact]
    public void The_stronger_team_has_the_better_rates()
    {
        var rival = new LeagueTargetVO
        {
            power = 1000,
            power_defense = 500,
            power_physical = 100,
            power_mental = 100,
            starting_cards = [new() { status_offense = 100, status_defense = 100 }],
        };
        // The rival is the last argument. In each expected pair the first and higher rate is that
        // of the own team.
        var rates = new SuccessRates(new(1500, 500, 800, 200, 200), [(200, 150)], new(), rival);
        Assert.Equal(((95f, 15f), (85f, 5f), (160f, 5f)), (rates.ShootSuccessRate, rates.SaveSuccessRate, rates.TensionFluctuationRate));
    }
}
