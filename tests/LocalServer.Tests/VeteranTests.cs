/*
 * Drives a running GameServer through its request paths and compares the answers with the master
 * data or with earlier answers. The test framework makes a new instance for each test, so folder,
 * clock, server and players belong to one test alone. InitializeAsync starts the server, Veteran
 * adds an account and logs it in, and DisposeAsync takes it all down again. Where play would reach
 * a state too slowly, a test writes rows directly through server.Calls.Do and then goes on as the
 * player. Tests that depend on dates set or advance the clock themselves, and Master follows it.
 */
using QV.Contracts;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;

namespace QV.LocalServer.Tests;

/// <summary>Rules that need many cards, many days or several players.</summary>
public sealed class VeteranTests : IAsyncLifetime
{
    /// <summary>
    /// The event id used for skill lookups, card lists and ranking requests alike, so the deck, the
    /// points and the ranking in a test concern the same event.
    /// </summary>
    const int DoublesEvent = 3;
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);
    /// <summary>
    /// Handed to the server by Serve and also read by Master, so setting Now moves both together.
    /// </summary>
    readonly TestClock clock = new(new(2026, 4, 2, 12, 0, 0));
    /// <summary>
    /// Filled by Veteran only, so that DisposeAsync can release the players even when a test fails
    /// halfway.
    /// </summary>
    readonly List<TestPlayer> players = [];
    GameServer server = null!;

    /// <summary>
    /// Looked up again on each access, because the database is chosen by the current time. A value
    /// kept across a change of the clock could belong to another day.
    /// </summary>
    MemoryDatabase Master => TestWorld.Shared.Database(clock.Now);

    /// <summary>
    /// The fixed seed gives each test the same starting point, so a failure can be repeated.
    /// </summary>
    public async Task InitializeAsync() => server = await clock.Serve(folder, seed: 3);

    /// <summary>
    /// The order matters: players go before the server they talk to, and the folder is deleted
    /// last, when the server no longer works in it.
    /// </summary>
    public async Task DisposeAsync()
    {
        players.ForEach(player => player.Dispose());
        await server.DisposeAsync();
        Directory.Delete(folder.Root, recursive: true);
    }

    async Task<TestPlayer> Veteran()
    {
        // AddVeteran creates the account and returns its login, so each call gives a separate
        // player.
        var player = new TestPlayer(server, SharedSecrets.Load(folder)) { Login = await server.AddVeteran() };
        // Noted before the log-in, so a player whose log-in throws is still disposed.
        players.Add(player);
        await player.LogIn();
        return player;
    }

    /// <summary>
    /// Lists the same panel twice, once without and once with its costume among the player's rows.
    /// Then it opens the panel and checks that the raise promised in the second list is what the
    /// card really gets.
    /// </summary>
    [Fact]
    public async Task A_board_raises_the_card_of_whoever_has_its_clothes_already()
    {
        const int physical = 1;
        const int clothes = 12;
        var player = await Veteran();
        // First throws when the veteran has no such card, so the test depends on what AddVeteran
        // hands out.
        var card = (await player.Get("u_card")).u_card!.First(row =>
            row.card_level >= 20 && row.is_awake == 0 && Master.CardMasterTable.FindById(row.card_id)!.Rarity == 4
        );
        var board = Master.CardPanels(Master.CardMasterTable.FindById(card.card_id)!);
        var panel = board.First(panel => Master.PanelEffects(panel).Any(static effect => effect.EffectType == clothes));
        // For an effect of this type the value is the costume id, not an amount.
        int costume = Master.PanelEffects(panel).First(static effect => effect.EffectType == clothes).EffectValue;
        // Without the costume the list must show the panel just as the master data has it.
        Assert.Equal(panel.IconType, (await Change(static (rows, costume) => rows.Remove(row => row.costume_id == costume))).icon_type);
        // With the costume owned, the same panel offers a physical raise in place of the clothes.
        // Single below insists on exactly one such effect.
        var promise = await Change(static (rows, costume) => rows.Add(new() { costume_id = costume }));
        int raise = promise.effect_data.Single(static effect => effect.effect_type == physical).effect_value;

        var wish = new CardBoardPanelOpenRequestVO { card_id = card.card_id, panel_id = panel.Id };
        var opened = (await player.Do("cardboard/panel/open", wish)).u_card!.Single();
        // Opening a panel also opens those on the way to it, and their raises count too. The
        // target is the last on the way and is skipped, since its raise comes from the promise.
        // With 10 and 20 on the way and a promise of 30, the card must show 60.
        int before = CardRules
            .WayTo(panel.Id, board, static panel => panel.IconType == CardBoardCalls.StartIcon)
            .SkipLast(1)
            .SelectMany(Master.PanelEffects)
            .Sum(static effect => effect.EffectType == physical ? effect.EffectValue : 0);
        Assert.Equal(before + raise, opened.status_physical_up);
        // The list must keep the promised icon once the panel is open, and not fall back to that
        // of the clothes.
        Assert.Equal(promise.icon_type, (await Listed()).icon_type);

        // Edits the costume rows inside a server call and returns the panel as the player then
        // sees it. The costume is passed as an argument, which lets the callers' lambdas be
        // static.
        async Task<CardBoardPanelListVO> Change(Action<Rows<UCostumeAnim2dVO>, int> change)
        {
            await server.Calls.Do(visit =>
            {
                // The account is picked by its place at the end, not by login. Another account
                // added to this test could change whose rows are edited.
                visit.Enter(visit.Shared<Account>()[^1]);
                change(visit.Rows<UCostumeAnim2dVO>(), costume);
                // Do wants a result, but nobody reads this one.
                return 0;
            });
            return await Listed();
        }

        // Asks the server anew each time, so a change of the rows shows at once.
        async Task<CardBoardPanelListVO> Listed() =>
            (
                await player.Do<CardBoardPanelListResponseVO>(
                    "cardboard/panel/list",
                    new CardBoardPanelListRequestVO { card_id = card.card_id }
                )
            ).action.panel_list.Single(row => row.id == panel.Id);
    }

    /// <summary>Wins with this card and one that is not on the event's list.</summary>
    async Task<(float Rate, int Points)> WinDoubles(TestPlayer player, int card)
    {
        int character = Master.CardMasterTable.FindById(card)!.CharacterId;
        // The partner must be another character and must have no skill for this event, so that a
        // difference in points can only come from the card under test.
        int partner = Master
            .CardMasterTable.Rows.First(row => row.CharacterId != character && Master.EventSkill(DoublesEvent, row.Id) == null)
            .Id;
        await player.Do(
            "event/doubles/deck/edit",
            new EventDoublesDeckEditRequestVO
            {
                number = 1,
                name = "二人",
                starting_card_ids = [card, partner],
            }
        );
        // The targets and assists are fetched first, as the player would do, and the start then
        // names the first helper offered.
        await player.Do<EventDoublesBattleTargetResponseVO>("event/doubles/battle/target");
        string assist = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists[0].id!;
        await player.Do(
            "event/doubles/battle/start",
            new EventDoublesBattleStartRequestVO
            {
                npc_type = 1,
                deck_number = 1,
                mp_mode = 1,
                assist_id = assist,
            }
        );
        // The other score is left at zero, so this is a win by 1 to 0.
        var result = await player.Do<EventDoublesMatchResultResponseVO>(
            "event/doubles/battle/finish",
            new EventDoublesMatchResultRequestVO { user_score = 1 }
        );
        // The rate comes from the answer itself, the points from the player's row sent along with
        // it. That row holds the total for the event, so two results can be compared only between
        // players who began with equal points.
        return (result.action.event_point_up_skill_effect_rate, player.Envelope.user.u_event_doubles!.Single().point);
    }

    /// <summary>
    /// Two players win the same match, one with a card whose event skill does something else and
    /// one with a card that raises points. Their totals then serve to check the ranking and the
    /// start of the next run.
    /// </summary>
    [Fact]
    public async Task Only_a_point_skill_raises_the_event_points_and_both_players_are_ranked()
    {
        // The comparison reads from left to right: whether the icon is 10 must equal the wish.
        // With false it finds the first listed card whose skill has any other icon.
        int Listed(bool raisesPoints) =>
            Master
                .EventEffectiveCardMasterTable.FindByEventId(DoublesEvent)
                .First(row => Master.EventSkill(DoublesEvent, row.CardId)!.IconType == 10 == raisesPoints)
                .CardId;
        var one = await Veteran();
        var two = await Veteran();
        var plain = await WinDoubles(one, Listed(raisesPoints: false));
        var raised = await WinDoubles(two, Listed(raisesPoints: true));
        Assert.True(plain.Rate == 0 && raised.Rate > 0);
        // The points are whole numbers, so one point of rounding is allowed either way. With 100
        // plain points and a rate of 0.5, anything from 149 to 151 passes.
        Assert.InRange(raised.Points - plain.Points * (1 + raised.Rate), -1, 1);

        // The five people of the story event bring half as many points again, and the skills of the cards on the bench still more.
        await two.Do<MatchBattleSelectResponseVO>("league/targets");
        await two.Do(
            "league/battle/start",
            new MatchBattleStartRequestVO
            {
                target_grade = 1,
                assist_id = (await two.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists[0].id!,
                deck_number = 1,
                consume_mp_mode = 1,
            }
        );
        var league = await two.Do<MatchResultResponseVO>("league/battle/finish", new MatchResultRequestVO { user_score = 1 });
        // Strictly more than 1.5, because the story event alone would give exactly that and the
        // bench has to add something.
        Assert.True(league.action.event_rewards!.Single().magnification![0] > 1.5f);

        // Asked by the player with fewer points. Single below throws unless the page around him
        // also holds the other one.
        var ranking = (
            await one.Do<EventDoublesRankingResponseVO>(
                "event/ranking/list",
                new EventDoublesRankingRequestVO { event_id = DoublesEvent, is_display_around = true }
            )
        ).action;
        long other = two.Envelope.user_info.user_id;
        var ahead = ranking.ranking_data.Single(row => row.user_id == other);
        var own = ranking.ranking_data.Single(row => row.user_id == one.Envelope.user_info.user_id);
        // Ties three sources together: the points from the match, the row in the list and the rank
        // given separately for the player himself.
        Assert.Equal((raised.Points, ranking.self_data.rank), (ahead.point, own.rank));
        // A smaller rank is the better one.
        Assert.True(ahead.rank < own.rank);
        // The next run begins without points, even before the player is home.
        clock.Now = clock.Now.AddMonths(1);
        await one.Do<EventDoublesTopResponseVO>("event/doubles/top", new EventDoublesTopRequestVO());
        Assert.Equal(0, one.Envelope.user.u_event_doubles!.Single().point);
    }

    /// <summary>
    /// A page asked for around the player and a page asked for by rank must hold the same people in
    /// the same order, even where many share a rank.
    /// </summary>
    [Fact]
    public async Task A_page_around_the_player_is_found_again_by_its_first_place()
    {
        // On the first day most players share a place, for want of points.
        var player = await Veteran();
        async Task<EventDoublesRankingActionRankingData[]> Ask(EventDoublesRankingRequestVO wish) =>
            (await player.Do<EventDoublesRankingResponseVO>("event/ranking/list", wish)).action.ranking_data;
        var around = await Ask(new() { event_id = DoublesEvent, is_display_around = true });
        // The rank of the first row, not its position. If it is 51, the second request covers 51
        // to 150, as both ends count.
        int first = around[0].rank;
        var again = await Ask(
            new()
            {
                event_id = DoublesEvent,
                start = first,
                end = first + 99,
            }
        );
        // Compares length and order as well as the ids, so players with equal points need a fixed
        // order among themselves.
        Assert.Equal(around.Select(static row => row.user_id), again.Select(static row => row.user_id));
        // The names of the beginners do not come again on the next page.
        var next = await Ask(
            new()
            {
                event_id = DoublesEvent,
                start = 201,
                end = 300,
            }
        );
        var afterNext = await Ask(
            new()
            {
                event_id = DoublesEvent,
                start = 301,
                end = 400,
            }
        );
        // Both pages are joined first, so a name repeated within one page fails as well as one
        // that returns on the next.
        Assert.Distinct(next.Concat(afterNext).Select(static row => row.user.name));
    }

    /// <summary>
    /// The same month is tried on two days. On the 2nd only the first item may drop, on the 16th
    /// only the second.
    /// </summary>
    [Theory]
    [InlineData(2, 17000401), InlineData(16, 17000501)]
    public async Task Practice_drops_the_item_of_the_running_vote_only(int day, int item)
    {
        const int festival = 7604;
        // Set before the player is made, so log-in and practice fall on the same day.
        clock.Now = new(2026, 4, day, 12, 0, 0);
        var player = await Veteran();
        await player.Do(
            "practice/deck/edit",
            new PracticeDeckEditRequestVO
            {
                number = 1,
                name = "一人",
                character_id_1 = 1,
                join_character_number_1 = 1,
            }
        );
        var dropped = new HashSet<int>();
        // Drops are a matter of chance, so fifty courses are run. At two hours each they last 100
        // hours, from noon on the 2nd to the afternoon of the 6th, or from the 16th to the 20th.
        // The expected vote must run through all of that.
        for (int course = 0; course < 50; course++)
        {
            clock.Now = clock.Now.AddHours(2);
            await player.Do("practice/start", new PracticeStartRequestVO { number = 1, practice_menu_id_1 = festival });
            await player.Do("practice/menu/start", new PracticeMenuStartRequestVO { character_id_1 = 1 });
            var end = await player.Do<PracticeMenuEndResponseVO>("practice/menu/end", new PracticeMenuEndRequestVO { character_id_1 = 1 });
            dropped.UnionWith(end.action.reward_data.Select(reward => reward.item_id));
            await player.Do<PracticeEndResponseVO>("practice/end");
        }
        // Other drops are ignored. The result equals the one item only if it dropped at least once
        // and that of the other vote never did.
        Assert.Equal([item], dropped.Intersect([17000401, 17000501]));
    }

    /// <summary>
    /// Only one step is drawn before the month changes, so the return to the first step does not
    /// come from finishing the series.
    /// </summary>
    [Fact]
    public async Task A_scout_in_steps_comes_back_with_its_first_step()
    {
        var player = await Veteran();
        // Single on the condition also checks that the list offers one step at a time.
        async Task<int> NextStep() =>
            (await player.Do<ScoutListResponseVO>("gasha/list"))
                .action.result.Single(static scout => scout.gasha_id == 302)
                .condition.Single()
                .gasha_condition_id;
        var first = new ScoutExecRequestVO
        {
            gasha_id = 302,
            gasha_condition_id = await NextStep(),
            gasha_exec_count = 5,
        };
        await player.Do<ScoutExecResponseVO>("gasha/exec", first);
        Assert.Equal(30202, await NextStep());
        clock.Now = clock.Now.AddMonths(1);
        // The request still holds the id read before the draw, so this proves that the series
        // began at 30201 as well as that it returned there.
        Assert.Equal((30201, 30201), (first.gasha_condition_id, await NextStep()));
    }

    /// <summary>
    /// Empties a whole box and compares what came out with the master data, then looks at the box
    /// that follows.
    /// </summary>
    [Fact]
    public async Task A_box_gives_each_of_its_pieces_once_and_then_a_new_box_opens()
    {
        var player = await Veteran();
        var condition = Master.GashaConditionMasterTable.FindById(30302)!;
        var pieces = Master.GashaBoxLotteryMasterTable.Rows.Where(row => row.GroupId == condition.LotteryGroupId).ToList();
        // In a box the weight is the number of copies. The sum must be a multiple of the draw
        // size: 100 pieces at 10 a draw make 10 draws, while a remainder would be left in the box
        // and fail the comparison.
        int draws = pieces.Sum(static row => row.Weight) / condition.ExecCount;
        await server.Calls.Do(visit =>
        {
            // Accounts keep only a digest of the login, so the login is digested before the
            // search.
            visit.Enter(visit.Shared<Account>().Find(account => account.login == Accounts.Digest(player.Login))!);
            // Pays for one draw more than the box holds. The last one is for the new box.
            visit.Keep(condition.ConsumeId, condition.ConsumeNum * (draws + 1), RouteId.Compensation);
            return true;
        });
        var draw = new ScoutExecRequestVO
        {
            gasha_id = 303,
            gasha_condition_id = condition.Id,
            gasha_exec_count = condition.ExecCount,
        };
        var drawn = new List<int>();
        for (int i = 0; i < draws; i++)
            drawn.AddRange(
                (await player.Do<ScoutExecResponseVO>("gasha/exec", draw)).action.result.Select(static thing => thing.reward_id)
            );
        // Counts the copies drawn of each reward and sorts both sides, as the order of drawing is
        // random. A row with weight 3 must have come exactly three times. A reward split over two
        // rows would not match, since the draws are counted by reward id.
        Assert.Equal(
            pieces.Select(static row => (row.RewardId, row.Weight)).Order(),
            drawn.CountBy(static id => id).Select(static piece => (piece.Key, piece.Value)).Order()
        );
        // Asked when the old box is empty. A piece already used up would show a weight of zero, so
        // none may be found.
        var rates = await player.Do<ScoutDetailResponseVO>("gasha/detail", new ScoutDetailRequestVO { gasha_id = 303 });
        Assert.DoesNotContain(rates.action.result.items, static item => item.weight == "0.000");
        Assert.Equal(condition.ExecCount, (await player.Do<ScoutExecResponseVO>("gasha/exec", draw)).action.result.Length);
    }

    /// <summary>
    /// Draws with a full bag, then receives the presents together with one that does fit, to see
    /// that only the right ones stay behind.
    /// </summary>
    [Fact]
    public async Task Drawn_things_that_find_no_room_wait_in_the_present_box()
    {
        var player = await Veteran();
        await server.PrepareVeteran(player.Login, VeteranMilestone.FullBag);
        var draw = new ScoutExecRequestVO
        {
            gasha_id = 203,
            gasha_condition_id = 20302,
            gasha_exec_count = 10,
        };
        var drawn = (await player.Do<ScoutExecResponseVO>("gasha/exec", draw)).action.result;
        // The rewards must stand in the present box in the order and number in which they were
        // drawn.
        Assert.Equal(
            drawn.Select(static thing => (thing.reward_id, thing.reward_num)),
            player.Envelope.user.u_present!.Select(static present => (present.reward_id, present.reward_num))
        );
        // A background is owned once. Another copy can be received all the same, or it would wait until it expires.
        int background = await server.Calls.Do(visit =>
        {
            // This test has one player, so the first account is taken as his.
            visit.Enter(visit.Shared<Account>()[0]);
            return visit.AddPresent(new(RewardType.Item, 5000006, 1), RouteId.LeagueResult).id;
        });
        // The envelope is still that of the draw, as adding the background was not a request by
        // the player. The next request would replace it.
        int[] waiting = [.. player.Envelope.user.u_present!.Select(static present => present.id)];
        var receipt = await player.Do<PresentReceiveResponseVO>(
            "present/receive",
            new PresentReceiveRequestVO { present_ids = [.. waiting, background] }
        );
        // Only the drawn things may fail. The background is missing from this list, so it was
        // received although the bag is full.
        Assert.Equal(waiting, receipt.action.failed_presents!.Select(static present => present.id));
        // Nor does he pay for copies of a card that bring it no limit break.
        Assert.NotEqual(0, await player.Refused("exchange/item", new ExchangeItemRequestVO { exchange_item_id = 206, num = 6 }));
    }

    /// <summary>
    /// Adds followers until the server refuses one, then checks that the refusal came exactly at
    /// the limit and not earlier for another reason.
    /// </summary>
    [Fact]
    public async Task Followers_end_at_the_limit_of_the_rank()
    {
        var player = await Veteran();
        int limit = Master.UserRankMasterTable.FindById((await player.Get("u_user")).u_user!.Single().rank)!.FollowerLimit;
        int code = 0;
        // Refused returns zero for an accepted request, so the loop goes on while the code is
        // zero.
        foreach (int manager in await Residents(player))
            if ((code = await player.Refused("friend/follower/add", new FollowerRequestVO { follower_user_id = manager })) != 0)
                break;
        // A zero here would mean that the candidates ran out before the limit was reached.
        Assert.NotEqual(0, code);
        Assert.Equal(limit, (await player.Do<FriendFollowerListResponseVO>("friend/follower/list")).action.result.follower_num);
    }

    /// <summary>The ids of all computer managers, which the ranking lists.</summary>
    static async Task<List<int>> Residents(TestPlayer player)
    {
        var ids = new List<int>();
        // Two pages, for the ranks 1 to 100 and 101 to 200.
        foreach (int start in (int[])[1, 101])
        {
            var page = await player.Do<EventDoublesRankingResponseVO>(
                "event/ranking/list",
                new EventDoublesRankingRequestVO
                {
                    event_id = DoublesEvent,
                    start = start,
                    end = start + 99,
                }
            );
            // The player stands in the ranking too and cannot follow himself, so his own id is
            // left out.
            ids.AddRange(page.action.ranking_data.Select(row => (int)row.user_id).Where(id => id != player.Envelope.user_info.user_id));
        }
        return ids;
    }
}
