/*
 * Plays league and doubles matches from the choice of a rival to the history and the ranking.
 * ChooseMatch fetches the lists and prepares a start, PlayMatch runs a whole league match with it,
 * and PlayLeague and PlayDoubles go through the stages one by one. The same player is used
 * throughout, and league matches start with deck 2, which must exist by then. The clock decides
 * when lists may be refreshed, so the methods move it between matches. Requests that come too
 * early, too late or twice must be refused and leave the open match as it was.
 */
using QV.Proxy;
using QV.Rules;

namespace QV.LocalServer.Tests;

sealed partial class Walk
{
    /// <summary>
    /// Cheering data with values that can be recognised when the resumed match returns them.
    /// </summary>
    static readonly CheerData Loud = new()
    {
        card_id = 1,
        is_cheering_max = true,
        notes_info = [1, 1, 2],
    };

    /// <summary>
    /// Checks the rivals and helpers on offer and returns a start request for one of them. It
    /// starts nothing itself, so it may be called just to fetch the lists.
    /// </summary>
    async Task<MatchBattleStartRequestVO> ChooseMatch()
    {
        var rivals = (await player.Do<MatchBattleSelectResponseVO>("league/targets")).action.battle_targets;
        var user = await User();
        // Before a class-up battle there is a single rival reserved for it. Otherwise there are
        // three, one for each grade.
        if (master.IsClassUpBattle(user.league_class_id, user.league_point))
            Assert.Equal(1, master.LeagueNpcMasterTable.FindById(rivals.Single().user_id)!.IsClassUpOnly);
        else
            Assert.Equal([0, 1, 2], rivals.Select(rival => rival.target_grade));
        // The captain must be among the starters exactly once.
        Assert.All(
            rivals,
            rival => Assert.True(rival.power > 0 && rival.starting_cards.Count(card => card.card_id == rival.captain_card_id) == 1)
        );
        var assists = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists;
        // Nobody lends his captain against his own team.
        Assert.Empty(rivals.Select(static rival => rival.user_name).Intersect(assists.Select(static assist => assist.user_name)));
        // Takes the rival in the middle: index 1 of three, or index 0 when the class-up battle
        // offers only one.
        return new()
        {
            target_grade = rivals[rivals.Length / 2].target_grade,
            assist_id = assists[0].id!,
            deck_number = 2,
            consume_mp_mode = 1,
            user_score = 2,
            lottery_seed = 7,
        };
    }

    /// <summary>Starts a match and gives it up.</summary>
    async Task SpendMp()
    {
        await player.Do<MatchBattleStartResponseVO>("league/battle/start", await ChooseMatch());
        // Asking for the top page with this flag drops the open match, after which the resume
        // check reports mode 0.
        await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO { is_delete_league_cache = true });
        Assert.Equal(0, (await player.Do<LeagueResumeCheckResponseVO>("league/resume/check")).action.match_info.process_mode);
    }

    /// <summary>
    /// Follows one match through its stages and asks for the resume state in between, then goes on
    /// to refreshes, the next class, cheering and the exchange.
    /// </summary>
    async Task PlayLeague()
    {
        var top = (await player.Do<LeagueTopResponseVO>("league/top", new LeagueTopRequestVO())).action;
        Assert.NotNull(master.LeagueSeasonMasterTable.FindById(top.current_league_season_id));
        // The first refresh is free, however young the list is.
        await ChooseMatch();
        // Kept from before the refresh, to start with a helper who is no longer on the list.
        var earlier = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists;
        await RefreshBoth();
        var wish = await ChooseMatch();
        var assists = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists;
        // Whoever was chosen before the refresh still comes.
        wish.assist_id = earlier.Select(static assist => assist.id!).Except(assists.Select(static assist => assist.id!)).First();
        // This match is never finished. The second start below takes its place.
        await player.Do<MatchBattleStartResponseVO>("league/battle/start", wish);
        // If no helper is a stranger this gives -1, and the next line throws.
        int stranger = Array.FindIndex(assists, assist => assist.friend_status == 0);
        // Helper ids are a prefix and a number: user_123 gives 123, which is the id that the
        // follow requests want.
        int lender = int.Parse(assists[stranger].id!["user_".Length..]);
        await player.Do("friend/follow/add", new FollowRequestVO { follow_user_id = lender });
        // The place in the list is used again, so the list must keep its order when only the
        // relation changes.
        var lent = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists[stranger];
        // The other side may follow back at once, so either relation is right. For the same reason
        // both directions are undone below.
        Assert.True((Relation)lent.friend_status is Relation.Follows or Relation.Both);
        await player.Do("friend/follow/remove", new FollowRequestVO { follow_user_id = lender });
        await player.Do("friend/follower/remove", new FollowerRequestVO { follower_user_id = lender });
        wish.assist_id = lent.id!;
        // Read after the first start, so the next comparison sees the cost of the second one only.
        var before = await User();
        Assert.Equal(1, (await player.Do<MatchBattleStartResponseVO>("league/battle/start", wish)).action.target_grade);
        Assert.Equal(before.mp - 1, player.Envelope.user.u_user!.Single().mp);
        // The refusal must not touch the open match. The resume check below still finds seed 7,
        // which this request does not carry.
        await Refuses(
            "league/battle/start",
            new MatchBattleStartRequestVO
            {
                assist_id = "user_1",
                deck_number = 2,
                consume_mp_mode = 1,
            }
        );

        await player.Do("league/battle/cheer/start", new LeagueBattleCheerStartRequestVO());
        await player.Do("league/battle/cheer/finish", new LeagueBattleCheerFinishRequestVO { cheer_info = Loud });
        var open = (await player.Do<LeagueResumeCheckResponseVO>("league/resume/check")).action.match_info;
        // Mode 2 is a match whose cheering is over. Seed and card show that what was sent at the
        // start and with the cheering has been kept.
        Assert.Equal((2, 7, 1), (open.process_mode, open.lottery_seed, open.cheer_info.card_id));
        // The snapshot is from before the start, so it holds the mp that the match has cost since.
        Assert.Equal(before.mp, open.before_user_data.u_user!.Single().mp);

        // An absurd score is refused, and the match stays open for the real result.
        await Refuses("league/battle/finish", new MatchResultRequestVO { user_score = int.MaxValue });
        var held = (await player.Get("u_item")).u_item!.ToDictionary(row => row.item_id, row => row.num);
        var result = (await player.Do<MatchResultResponseVO>("league/battle/finish", new MatchResultRequestVO { user_score = 3 })).action;
        var gains = player.Envelope.user;
        Assert.NotEmpty(result.reward_items);
        // Compares the growth of each item row with the rewards listed for it. An item may be
        // listed more than once, and one not held before counts from zero: with 5 held and rewards
        // of 3 and 2, the row must say 10.
        foreach (var row in gains.u_item!)
            Assert.Equal(
                row.num - held.GetValueOrDefault(row.item_id),
                result.reward_items.Where(item => item.item_id == row.item_id).Sum(item => item.num)
            );
        // A win leaves three of an item, to which the pass adds.
        Assert.Contains(result.reward_items, item => item.num > 3);
        Assert.True(gains.u_user!.Single().league_point > before.league_point && gains.u_user!.Single().friend_point > before.friend_point);
        Assert.True(gains.u_card!.Length >= 5 && gains.u_school!.Length > 0 && gains.u_league_season!.Single().win_count > 0);
        // A result counts only once.
        await Refuses("league/battle/finish", new MatchResultRequestVO { user_score = 3 });
        // Whoever was followed on the result is not offered again when it is resumed.
        await player.Do("friend/follow/add", new FollowRequestVO { follow_user_id = lender });
        var settled = (await player.Do<LeagueResumeCheckResponseVO>("league/resume/check")).action.match_info;
        // Mode 3 is a match that is finished but whose result has not been put away. The visit to
        // the home page below does that, and cheering is refused afterwards.
        Assert.Equal(3, settled.process_mode);
        Assert.True((Relation)settled.result_response.action.assist!.friend_status is Relation.Follows or Relation.Both);
        await player.Do("friend/follow/remove", new FollowRequestVO { follow_user_id = lender });
        await player.Do("friend/follower/remove", new FollowerRequestVO { follower_user_id = lender });
        await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO { is_delete_league_cache = true });
        await Refuses("league/battle/cheer/start", new LeagueBattleCheerStartRequestVO());
        await Refuses("league/battle/cheer/finish", new LeagueBattleCheerFinishRequestVO());

        var history = (
            await player.Do<MatchHistoryResponseVO>("league/battle/history", new MatchHistoryRequestVO { start = 1, length = 100 })
        ).action;
        // The newest match comes first. No score was sent for the rival, so it is zero.
        Assert.Equal((3, 0), (history.battle_history_list[0].user_score, history.battle_history_list[0].target_score));
        // A refresh is free again after a match has been played, and once more when five minutes
        // have passed.
        await RefreshBoth();
        clock.Now = clock.Now.AddMinutes(5);
        await RefreshBoth();
        await ClimbClass();
        for (int i = 0; i < 8; i++)
            await PlayMatch(1, 0);
        await Cheer();
        await Exchange();
    }

    /// <summary>Two thirds of the gauge are enough for items, but missions count only a full one.</summary>
    async Task Cheer()
    {
        const int cheering = 6;
        var song = master.MusicMasterTable.FindById(50001)!;
        // The gauge in whole points. With 200 notes and a base of 150 it is 300, and the cases
        // below give 195, 201 and 300, just under two thirds, just over, and full.
        int full = song.NotesNum * song.CheeringGaugeBase / 100;
        foreach (
            var (score, bringsItems, isSuccess) in new[]
            {
                (full * 65 / 100, false, false),
                (full * 67 / 100, true, false),
                (full, true, true),
            }
        )
        {
            int before = await Successes();
            // The flag is sent only with the full gauge, and there is one entry for each note of
            // the song.
            var cheer = new CheerData
            {
                card_id = 1,
                music_id = song.Id,
                music_score = score,
                is_cheering_max = isSuccess,
                notes_info = [.. Enumerable.Repeat(2, song.NotesNum)],
            };
            var items = (await PlayMatch(1, 0, cheer)).reward_items;
            // The score stands on both sides only to name the case when the check fails. Items
            // from cheering are known by bonus type 3.
            Assert.Equal((score, bringsItems), (score, items.Any(static item => item.bonus_type == 3)));
            Assert.Equal((score, isSuccess), (score, await Successes() > before));
        }

        // Adds up the counts of all missions on this action, so it does not matter which of them
        // moves.
        async Task<int> Successes() =>
            (await player.Get("u_mission"))
                .u_mission!.Where(static row => row.mission_action_id == cheering)
                .Sum(static row => row.mission_count);
    }

    /// <summary>
    /// Expects that both refreshes are free when it is called. It uses them up, and the second try
    /// at once must be refused.
    /// </summary>
    async Task RefreshBoth()
    {
        await player.Do<MatchBattleSelectResponseVO>("league/targets/refresh");
        await player.Do<MatchAssistSelectResponseVO>("league/assists/refresh");
        await Refuses("league/targets/refresh", new RequestBaseVO());
        await Refuses("league/assists/refresh", new RequestBaseVO());
    }

    /// <summary>
    /// Plays one league match with the given score. Without a cheer it still sends the end of the
    /// cheering, with nothing in it.
    /// </summary>
    async Task<MatchResultVO> PlayMatch(int own, int theirs, CheerData? cheer = null)
    {
        // Twenty minutes pass before each match, so long runs move the clock a good way: eight
        // matches take 160 minutes.
        clock.Now = clock.Now.AddMinutes(20);
        await player.Do<MatchBattleStartResponseVO>("league/battle/start", await ChooseMatch());
        await player.Do("league/battle/cheer/finish", new LeagueBattleCheerFinishRequestVO { cheer_info = cheer });
        var finish = new MatchResultRequestVO { user_score = own, target_score = theirs };
        var result = (await player.Do<MatchResultResponseVO>("league/battle/finish", finish)).action;
        var items = result.reward_items.Select(static item => item.item_id);
        // An event item may be listed once only. Other items may repeat.
        Assert.Distinct(items.Where(id => master.ItemMasterTable.FindById(id)!.EventId > 0));
        return result;
    }

    /// <summary>Points only lead to the class-up battle, and only a win in it leads to the next class.</summary>
    async Task ClimbClass()
    {
        int start = (await User()).league_class_id;
        // Wins until the points reach the class-up battle. It ends only because each win brings
        // points, and none of these wins may change the class.
        while (!master.IsClassUpBattle(start, (await User()).league_point))
            Assert.False((await PlayMatch(1, 0)).is_class_up_status);
        // A draw in the class-up battle is not enough, and the class stays the same.
        Assert.False((await PlayMatch(1, 1)).is_class_up_status);
        Assert.Equal(start, (await User()).league_class_id);
        // Either team of the class can be beaten.
        int[] guards = [await Guard("league/targets"), await Guard("league/targets/refresh"), await Guard("league/targets")];
        Assert.Equal(master.LeagueClassMasterTable.FindById(start)!.ClassUpLeagueNpcId, guards[0]);
        Assert.NotEqual(guards[0], guards[1]);
        Assert.Equal(guards[1], guards[2]);
        Assert.True((await PlayMatch(2, 1)).is_class_up_status);
        Assert.Equal(master.NextClass(start)!.Id, (await User()).league_class_id);

        // Single also checks that the class-up battle is still the only one on offer.
        async Task<int> Guard(string path) => (await player.Do<MatchBattleSelectResponseVO>(path)).action.battle_targets.Single().user_id;
    }

    /// <summary>
    /// Goes through the doubles event: incomplete and complete decks, one match with its stages,
    /// then history and ranking.
    /// </summary>
    async Task PlayDoubles()
    {
        await player.Do<EventDoublesTopResponseVO>("event/doubles/top", new EventDoublesTopRequestVO());
        // The first visit creates the event row, and it starts without points.
        Assert.Equal(0, player.Envelope.user.u_event_doubles!.Single().point);
        Assert.NotEmpty(player.Envelope.user.u_story_event!);
        // One card for each character, as a pair needs two people and the bench a third.
        int[] cards =
        [
            .. (await player.Get("u_card"))
                .u_card!.DistinctBy(card => master.CardMasterTable.FindById(card.card_id)!.CharacterId)
                .Select(card => card.card_id),
        ];
        var deck = new EventDoublesDeckEditRequestVO
        {
            number = 1,
            name = "二人",
            starting_card_ids = cards[..2],
            bench_card_ids = [cards[2]],
        };
        // The card list saves after each single choice.
        foreach (
            int[] starters in (int[][])
                [
                    [0, 0],
                    [cards[0], 0],
                ]
        )
            await player.Do(
                "event/doubles/deck/edit",
                new EventDoublesDeckEditRequestVO
                {
                    number = 2,
                    name = "途中",
                    starting_card_ids = starters,
                }
            );
        // Deck 1 is the complete one and is used for the match. Deck 2 keeps an empty place, which
        // matters below.
        Assert.Equal(cards[1], (await player.Do("event/doubles/deck/edit", deck)).u_event_doubles_deck!.Single().starting_card_id_2);
        await Refuses(
            "event/doubles/deck/edit",
            new EventDoublesDeckEditRequestVO
            {
                number = 1,
                name = "一人",
                starting_card_ids = [cards[0], cards[0]],
            }
        );

        Assert.All(await Pairs(), rival => Assert.Equal(2, rival.starting_cards.Length));
        clock.Now = clock.Now.AddHours(2);
        await RefreshBoth();
        var start = new EventDoublesBattleStartRequestVO
        {
            npc_type = 1,
            deck_number = 1,
            mp_mode = 3,
            assist_id = (await ChooseMatch()).assist_id,
        };
        // A deck with an empty place can be saved but not played.
        await Refuses(
            "event/doubles/battle/start",
            new EventDoublesBattleStartRequestVO
            {
                npc_type = 1,
                deck_number = 2,
                mp_mode = 1,
                assist_id = start.assist_id,
            }
        );
        // All three wait while the player looks at one of them.
        string?[] waiting = Names(await Pairs());
        Assert.Equal(waiting, Names(await Pairs()));
        int friendPoints = (await User()).friend_point;
        // The 7 is a fixed number, so it depends on the mp that the player has at this point.
        // Matches or waiting time added before it would change it.
        Assert.Equal(7, (await player.Do("event/doubles/battle/start", start)).u_user!.Single().mp);
        await Refuses(
            "event/doubles/battle/start",
            new EventDoublesBattleStartRequestVO
            {
                npc_type = 11,
                deck_number = 1,
                mp_mode = 1,
            }
        );
        await player.Do("event/doubles/battle/cheer/start", new EventDoublesBattleCheerStartRequestVO());
        await player.Do(
            "event/doubles/battle/cheer/finish",
            new EventDoublesBattleCheerFinishRequestVO
            {
                cheer_info = new() { card_id = cards[0], combo = 9 },
            }
        );
        // A doubles match is reported in its own part of the resume answer, apart from the league
        // match.
        var open = (await player.Do<LeagueResumeCheckResponseVO>("league/resume/check")).action.event_doubles_match_info;
        Assert.Equal((2, 9), (open.process_mode, open.cheer_info.combo));
        var result = await player.Do<EventDoublesMatchResultResponseVO>(
            "event/doubles/battle/finish",
            new EventDoublesMatchResultRequestVO { user_score = 2 }
        );
        // Read at once, since the requests that follow replace the envelope.
        int points = player.Envelope.user.u_event_doubles!.Single().point;
        // A finished match brings new pairs, unlike merely looking at them.
        Assert.NotEqual(waiting, Names(await Pairs()));
        await RefreshBoth();
        Assert.True(points > 0 && (await User()).friend_point > friendPoints);
        var resumed = (await player.Do<LeagueResumeCheckResponseVO>("league/resume/check")).action.match_info;
        Assert.Equal(result.action.is_star_appearance, resumed.isStarAppearance);
        await Refuses("event/doubles/battle/finish", new EventDoublesMatchResultRequestVO());
        await Refuses("event/doubles/battle/cheer/start", new EventDoublesBattleCheerStartRequestVO());
        await Refuses("event/doubles/battle/cheer/finish", new EventDoublesBattleCheerFinishRequestVO());
        // Single holds because this is the only doubles match the player has finished, so its
        // points are also his total.
        Assert.Equal(
            points,
            (await player.Do<EventHistoryResponseVO>("event/doubles/battle/history", new EventHistoryRequestVO { event_id = 3 }))
                .action.battle_history.Single()
                .point
        );
        var ranking = (
            await player.Do<EventDoublesRankingResponseVO>(
                "event/ranking/list",
                new EventDoublesRankingRequestVO { event_id = 3, is_display_around = true }
            )
        ).action;
        Assert.Equal(points, ranking.ranking_data.Single(row => row.user_id == player.Envelope.user_info.user_id).point);
        await Refuses("event/ranking/list", new EventDoublesRankingRequestVO { event_id = 2 });

        async Task<LeagueTargetVO[]> Pairs() =>
            (await player.Do<EventDoublesBattleTargetResponseVO>("event/doubles/battle/target")).action.battle_targets;
        // The pairs are compared by name, in the order in which they are listed.
        static string?[] Names(LeagueTargetVO[] pairs) => [.. pairs.Select(static pair => pair.user_name)];
    }
}
