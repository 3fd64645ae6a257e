/*
 * Plays the first hour of new accounts through real calls and checks what they are offered and can
 * afford. One test follows the first scout after a skipped tutorial, from redrawing to the final
 * choice. The other goes once through practice, scouting, league and shops with a clock that
 * stands still, where a price that the starting goods do not cover makes a call fail. Its local
 * functions Win and Practise bundle the calls that a match or a practice needs, in their order.
 */
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

public sealed class FirstHourTests : IDisposable
{
    readonly DataFolder folder = new(Directory.CreateTempSubdirectory("server").FullName);

    public void Dispose() => Directory.Delete(folder.Root, recursive: true);

    [Fact]
    public async Task The_first_scout_waits_for_those_who_skip_the_tutorial_and_brings_nobody_they_have()
    {
        await using var server = await GameServer.Start(folder, new() { World = TestWorld.Shared, Seed = 5 });
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        await player.Do("tutorial/skip");
        var first = (await player.Do<ScoutListResponseVO>("gasha/list")).action.result[0];
        // The same request serves for redrawing and for deciding. Single holds because the first
        // scout has one condition.
        var draw = new ScoutRetryRequestVO { gasha_id = first.gasha_id, gasha_condition_id = first.condition.Single().gasha_condition_id };
        // The draws are random, so one alone would prove little. The seed makes the twenty the
        // same in each run.
        for (int redraw = 0; redraw < 20; redraw++)
            Assert.All(
                (await player.Do<ScoutExecResponseVO>("gasha/retry/exec", draw)).action.result.DistinctBy(static card => card.reward_id),
                static card => Assert.Equal(1, card.is_new)
            );
        // Only this ends the redrawing, after which the scout is no longer offered.
        await player.Do<ScoutExecResponseVO>("gasha/retry/decide", draw);
        var offers = (await player.Do<ScoutListResponseVO>("gasha/list")).action.result;
        Assert.DoesNotContain(offers, scout => scout.gasha_id == first.gasha_id);

        // With ten more he has met the 20 players that the fourth sheet asks for, but he does not see that sheet yet.
        await player.Do(
            "gasha/exec",
            new ScoutExecRequestVO
            {
                gasha_id = 201,
                gasha_condition_id = 20103,
                gasha_exec_count = 10,
            }
        );
        // Looks at the envelope of the scouting call just made, where the sheet's mission would be
        // named if it were already shown.
        Assert.DoesNotContain(104071, player.Envelope.mission_ids!);
    }

    /// <summary>The clock stands still, so that no stamina comes back, and the missions' rewards stay unclaimed.</summary>
    [Fact]
    public async Task A_new_player_can_pay_for_his_first_steps_in_every_feature_without_waiting()
    {
        var clock = new TestClock(new(2026, 4, 9, 12, 0, 0));
        await using var server = await clock.Serve(folder, seed: 5);
        using var player = new TestPlayer(server, SharedSecrets.Load(folder));
        await player.Register();
        await player.Do("tutorial/skip");
        await player.Do<HomeTopResponseVO>("home/top", new HomeTopRequestVO());
        var presents = (await player.Do<PresentListResponseVO>("present/list")).action.present_list;
        // Receives all presents at once, since they are part of what the new player pays with.
        await player.Do("present/receive", new PresentReceiveRequestVO { present_ids = [.. presents.Select(present => present.id)] });

        await Practise(901, 902);
        await player.Do(
            "gasha/exec",
            new ScoutExecRequestVO
            {
                gasha_id = 201,
                gasha_condition_id = 20103,
                gasha_exec_count = 10,
            }
        );
        // Takes a card from the player's own deck, so the test does not depend on what the scout
        // brought.
        int card = (await player.Get("u_deck")).u_deck![0].starting_card_id_1;
        await player.Do(
            "card/enhance",
            new CardEnhanceRequestVO { card_id = card, item_data = [new() { item_id = 8000001, item_num = 5 }] }
        );
        await player.Do(
            "story/end",
            new StoryEndRequestVO { story_type = 1, story_id = (await player.Get("u_story_school")).u_story_school![0].story_school_id }
        );
        int matches = 0;
        // Plays until the player leaves class 1. The class is read again before each match, so
        // matches ends as the number of wins that the rise took.
        for (; (await player.Get("u_user")).u_user!.Single().league_class_id == 1; matches++)
            await Win();
        // The bounds keep the first rise from coming at once or taking too long, and also limit
        // the stamina that it costs.
        Assert.InRange(matches, 3, 8);
        var history = (
            await player.Do<MatchHistoryResponseVO>("league/battle/history", new MatchHistoryRequestVO { start = 1, length = 100 })
        ).action;
        // The history has one match more than the loop played, so three matches here give 4 and 4.
        // Equal numbers also mean that each match in it was won.
        Assert.Equal((matches + 1, matches + 1), (history.total_win_count, history.battle_history_list.Length));
        // The second practice comes after the matches and has to be paid from what is left, as the
        // clock has not moved.
        await Practise(7106, 7301);
        await player.Do("exchange/item", new ExchangeItemRequestVO { exchange_item_id = 507, num = 1 });
        await player.Do("shop/medal/exchange", new ShopMedalExchangeRequestVO { shop_medal_id = 1, num = 1 });

        // The player's rank has risen, and the voice lists show it.
        var lines = (await player.Get("u_character_voice")).u_character_voice!.Select(row =>
            TestWorld.Shared.Database(clock.Now).CharacterVoiceMasterTable.FindById(row.voice_id)!
        );
        // The voice rows hold only ids, so the kind of each line is looked up in the master table.
        Assert.Contains(lines, line => line.PlayType == "Rankup");

        // Weeks later, the strangers who lend him their captain have risen with him, though he never asked for others.
        await server.Calls.Do(visit =>
        {
            // The account has to be entered before visit.User can be used. It is the only one on
            // this server, hence index 0.
            visit.Enter(visit.Shared<Account>()[0]);
            return visit.User.rank = 30;
        });
        var lenders = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists.Where(static assist =>
            assist.friend_status == 0 && assist.id!.StartsWith("user_", StringComparison.Ordinal)
        );
        // The rank was set to 30 directly, so the lenders must have followed within five ranks
        // without the player asking for a new choice.
        Assert.All(lenders, static lender => Assert.InRange(lender.user_rank, 25, 35));

        async Task Win()
        {
            // Targets and assists are asked for anew before each match, and the middle target is
            // taken: of three, the one at index 1.
            var rivals = (await player.Do<MatchBattleSelectResponseVO>("league/targets")).action.battle_targets;
            var assists = (await player.Do<MatchAssistSelectResponseVO>("league/assists")).action.assists;
            var start = new MatchBattleStartRequestVO
            {
                target_grade = rivals[rivals.Length / 2].target_grade,
                assist_id = assists[0].id!,
                deck_number = 1,
                consume_mp_mode = 1,
            };
            await player.Do("league/battle/start", start);
            // One point is enough to win, as the count of wins in the history shows.
            await player.Do("league/battle/finish", new MatchResultRequestVO { user_score = 1 });
        }

        async Task Practise(int first, int second)
        {
            var set = (await player.Get("u_practice_deck")).u_practice_deck![0];
            int joined = set.character_id_1;
            var course = new PracticeStartRequestVO
            {
                number = 1,
                practice_menu_id_1 = first,
                practice_menu_id_2 = second,
            };
            await player.Do("practice/start", course);
            // Both menus named at the start are played in turn, each with its own start and end,
            // before practice/end closes the whole.
            for (int menu = 0; menu < 2; menu++)
            {
                await player.Do("practice/menu/start", new PracticeMenuStartRequestVO { character_id_1 = joined });
                await player.Do("practice/menu/end", new PracticeMenuEndRequestVO { character_id_1 = joined });
            }
            await player.Do("practice/end");
        }
    }
}
