/*
 * Walks through the league's screens from the top over assist, opponent and confirmation to the
 * start of a match, and checks what the player sees, what the client requests and what the server
 * keeps. Journey drives the app, while OnServer and Change set up rows that a player could reach
 * only by long play. The helpers Visit, Back and Read make single steps and wait for their result,
 * so a test is a strict sequence: each step needs the screen that the one before has left.
 * Refusals are ordered with Break before the tap that sends the request.
 */
using System.Diagnostics;
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.MatchAssisitSelect;
using QV.MatchBattleConfirm;
using QV.MatchBattleSelect;
using QV.Proxy;
using QV.Rules;
using QV.Temporary;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

/// <summary>The screens before a league match. An empty scene stands in for the match's loading.</summary>
public sealed class LeagueTests
{
    /// <summary>
    /// Is appended to the path of a request and given to Break, which then has the request refused.
    /// The number after the star says how many times.
    /// </summary>
    const string Refused = "=9001*1";

    /// <summary>
    /// Answers a dialog. The words must be on a shown dialog before anything is tapped, and they
    /// also name the picture. The half second at the end gives the dialog time to close before the
    /// next step.
    /// </summary>
    static void Read(Journey journey, string words, string answer)
    {
        journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
        journey.Settle();
        journey.Shoot(words);
        journey.Tap(answer);
        journey.Frames(0.5);
    }

    /// <summary>
    /// The extra second after the scene's arrival lets its opening pass, so that the picture and
    /// the next tap meet a screen at rest.
    /// </summary>
    static void Visit(Journey journey, string button, string scene, string? picture = null)
    {
        journey.Tap(button);
        journey.See(scene);
        journey.Frames(1);
        if (picture != null)
            journey.Shoot(picture);
    }

    static void Back(Journey journey, string scene)
    {
        journey.Frames(1);
        journey.Press(Key.Escape);
        journey.See(scene);
    }

    /// <summary>Changes the player's rows on the server, and sends a request so that the client gets them.</summary>
    static void Change(Journey journey, Action<Visit> change)
    {
        // OnServer needs a result, so the change is wrapped in a function that returns true.
        journey.OnServer(visit =>
        {
            change(visit);
            return true;
        });
        journey.Await(UserProxy.Instance.UserGet(["u_user"], default));
    }

    /// <summary>
    /// Fails if the player has read all stories of this type, so it needs a player with one left.
    /// </summary>
    static int Unread(StoryType type) => QVConstants.Story.Records(type).First(static story => !story.IsRead).Id;

    /// <summary>
    /// Taps the button that starts a match, and returns the arguments meant for the loading scene.
    /// The empty scene has to be registered before the tap, as otherwise the real one would open
    /// and go on to the match.
    /// </summary>
    static LeagueMatchArgs Start(Journey journey, string button)
    {
        journey.App.Scenes.Register(SceneConstants.TIPS_LOADING, static () => SceneObject.Flat("Empty"));
        journey.Tap(button);
        journey.Until("the loading scene", () => journey.App.Scenes.Find(SceneConstants.TIPS_LOADING) != null);
        return SceneArgs.Read<LeagueMatchArgs>(SceneTransitioner.Instance.Args);
    }

    [Fact]
    public void The_way_leads_from_home_through_assist_opponent_and_confirmation_to_the_match()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        // The time of a refresh that the server does not know holds up nobody.
        LocalPrefs.Instance.Set(QVConstants.MatchBattleSelect.MATCH_BATTLE_SELECT_REFRESH_KEY, ProxyBase.NowServerTime);
        journey.Tap("メニュー");
        Visit(journey, "試合", "MatchTop", "top");
        journey.Tap("Campaign");
        Read(journey, "開幕記念", "閉じる");

        Visit(journey, "LeagueButton", "MatchAssistSelect", "assists");
        var assists = journey.App.Scenes.Find<MatchAssistSelectView>()!;
        journey.Do("tap Sort; tap オフェンス");
        Read(journey, "並び替え", "OK");
        journey.Tap("Ascending");
        int[] offense = [.. assists.Assists.Rows.Select(static row => row.captain_card_info.status_offense)];
        // One tap on the order button has turned the list round, so the highest offense comes
        // first.
        Assert.Equal(offense.OrderDescending(), offense);
        Refresh(journey, "league/assists/refresh", "OK", () => assists.UpdateButton.IsWaiting);
        // The screen is still sorted by offense, so both sides are ordered by id and only the set
        // of assists is compared.
        Assert.Equal(
            journey.OnServer(static visit => visit.Offers.assists.Select(static assist => assist.id).Order().ToArray()),
            assists.Assists.Rows.Select(static row => row.id).Order()
        );
        // Measures the detour to the card's details, which is then taken off the clock. Without
        // that the refresh interval could run out, and the check for the waiting button below
        // would fail.
        var way = Stopwatch.StartNew();
        journey.Do("hold AssistUser1/AssistCard; wait PlayerCardDetailsOther");
        // On a busy machine this way can take longer than the refresh interval of a minute.
        journey.PassTime(-way.Elapsed);
        Back(journey, "MatchAssistSelect");
        // The view is looked up again, because the one found before may belong to the scene that
        // was left.
        assists = journey.App.Scenes.Find<MatchAssistSelectView>()!;
        // The running interval, the chosen sorting and its direction must outlive the change of
        // scene.
        Assert.True(assists.UpdateButton.IsWaiting && journey.Has("オフェンス") && journey.Has("▼"));
        // Row 1 belongs to AssistUser1, which is tapped next. Its id must turn up in the request
        // for the match.
        string? assistId = assists.Assists.Rows[1].id;

        Visit(journey, "AssistUser1", "MatchBattleSelect", "opponents");
        var select = journey.App.Scenes.Find<MatchBattleSelectView>()!;
        // The strongest opponent stands on top, so MatchUserInfo1, the middle row, has grade 1.
        Assert.Equal([2, 1, 0], select.Opponents.Rows.Select(static row => row.Target.target_grade));
        Refresh(journey, "league/targets/refresh", "更新する", () => select.UpdateButton.IsWaiting);
        journey.Do("tap 5; wait 1; shot empty-deck; tap Matching");
        Read(journey, "選手が足りません", "OK");
        journey.Do("drag Decks 400 0; wait 1; tap LeftArrow; wait 1");
        // From deck 5 the drag goes back to 4, and the arrow from there to 3.
        Assert.Equal(3, select.SwipeController.CurrentPage);
        Visit(journey, "Formation", "CardDeck");
        journey.Do("tap 2; wait 1");
        Back(journey, "MatchBattleSelect");
        select = journey.App.Scenes.Find<MatchBattleSelectView>()!;
        // Deck 2, chosen in the formation, must be taken over here. The first page has offset 0,
        // so the second one starts at exactly one page size.
        Assert.Equal(select.SwipeController.Setting.PageSize, select.SwipeController.Offset.X);

        Change(
            journey,
            static visit =>
            {
                visit.User.mp = 0;
                // Sets the last update to now, so that no time has gone by for which the server
                // could give stamina back.
                visit.User.mp_last_update_at = visit.Now.Text();
            }
        );
        Visit(journey, "MatchUserInfo1/Matching", "MatchBattleConfirm", "confirm");
        // A long press on an own card and on a rival's card opens different detail scenes.
        foreach (var (card, details) in ((string, string)[])[("UserCard0", "PlayerCardDetails"), ("RivalCard4", "PlayerCardDetailsOther")])
        {
            journey.Do($"wait 1; hold {card}; wait {details}");
            Back(journey, "MatchBattleConfirm");
        }
        journey.Do("wait 1; tap Skip");
        Read(journey, "MPが足りません", "閉じる");
        // The refused start must not leave the skip switched on for a later match.
        Assert.False(TemporaryVariable.Match.IsMatchSkip);
        // One point is just enough for the match, which is requested with consume_mp_mode 1.
        Change(journey, static visit => visit.User.mp = 1);

        var args = Start(journey, "Skip");
        var request = args.Request!;
        // The request gathers the choices of the whole way: the middle opponent, the assist of row
        // 1, deck 2 and the simple stamina mode.
        Assert.Equal((1, assistId, 2, 1), (request.target_grade, request.assist_id, request.deck_number, request.consume_mp_mode));
        Assert.True(TemporaryVariable.Match.IsMatchSkip && !args.IsClassUp && args.Deck!.Power > 0 && args.Cooperation!.Count == 5);
        Assert.True(journey.Await(MatchBattleSelectProxy.Instance.MatchBattleStart(request, default)).IsOk);

        // What the player cannot hold waits in the present box, also after a lost match.
        journey.OnServer(static visit =>
        {
            // With all items and the friend points at their limit, no reward fits into the
            // player's stock.
            foreach (var item in visit.Rows<UItemVO>())
                item.num = visit.Item(item.item_id).NumMax;
            visit.User.friend_point = visit.Item(ItemIds.FriendPoints).NumMax;
            return true;
        });
        var result = journey.Await(MatchResultProxy.Instance.MatchResult(new() { target_score = 3 }, default)).Value!;
        Assert.True(result.reward_items.Length > 0 && result.assist!.obtain_friend_point > 0);
        // Nothing may get lost or arrive twice: rewards of 2 and 3 items with 10 friend points
        // have to make presents of 15 in all.
        Assert.Equal(
            result.reward_items.Sum(static item => item.num) + result.assist.obtain_friend_point,
            journey.OnServer(static visit =>
                visit
                    .Rows<UPresentVO>()
                    .Where(static present => present.route_id == (int)RouteId.LeagueResult)
                    .Sum(static present => present.reward_num)
            )
        );
    }

    /// <summary>
    /// Checks that a refused refresh can be repeated, and that a granted one starts the interval, even if its answer cannot be read.
    /// </summary>
    static void Refresh(Journey journey, string call, string yes, Func<bool> isWaiting)
    {
        // The refusal comes first, because a granted refresh would make the button wait and hide
        // whether the refused one can be repeated.
        journey.Break(call + Refused);
        journey.Tap("Refresh");
        Read(journey, "入れ替えます", yes);
        Read(journey, "サーバーエラー", "OK");
        Assert.False(isWaiting());
        journey.Expect("An answer does not read");
        // Here the server does refresh, but the client cannot read the answer. The button has to
        // wait all the same, as the interval has begun on the server.
        journey.Break(call + "=garbled*1");
        journey.Tap("Refresh");
        Read(journey, "入れ替えます", yes);
        Read(journey, "読み取れません", "OK");
        journey.Until("the grey button", isWaiting);
        // While the button waits, a tap only tells how many seconds are left and asks nothing.
        journey.Tap("Refresh");
        Read(journey, "秒で更新できます", "OK");
    }

    [Fact]
    public void History_rewards_and_event_follow_the_player_up_to_the_class_up_battle_and_the_highest_class()
    {
        using var journey = Journey.Veteran("MatchTop");
        journey.See("MatchTop");
        Change(
            journey,
            static visit =>
            {
                visit.User.league_class_id = 110;
                visit.User.league_point = 23_500;
            }
        );
        journey.OnServer(static visit =>
        {
            // A long name with tags in it, which the history and the dialog of details have to
            // display.
            visit.Rows<PlayedMatch>()[^1].league!.user_name = "<b>向こう岸から来た十一人目の男</b>";
            // More than are kept, from a won one to a lost one.
            for (int i = 100; i >= 0; i--)
                visit.Remember(
                    new()
                    {
                        doubles = new()
                        {
                            event_id = 3,
                            point = 1200,
                            rate = i > 0 ? 12.5f : -8,
                            battle_start_at = visit.Now.Text(),
                            battle_target = visit.FindRivals()[0],
                        },
                    }
                );
            return true;
        });
        Visit(journey, "History", "MatchHistory", "history");
        journey.Tap("TargetInfo");
        Read(journey, "対戦相手の詳細", "閉じる");
        journey.Do("tap イベント; wait + 00012.50; wait - 00008.00; shot event-history");
        Back(journey, "MatchTop");
        // The event comes back, and shows no match of its last time.
        journey.OnServer(static visit =>
        {
            // The loop above has stored 101 matches, with i from 100 down to 0, and 100 of them
            // must be left.
            Assert.Equal(100, visit.Rows<PlayedMatch>().Count(static match => match.doubles != null));
            visit.Rows<Run>().Find(static run => run.name == "event3")!.start_at = "";
            visit.StartEvents();
            return true;
        });
        // The hundred rows were stored before the event's new start, so the answer has to leave
        // them out.
        Assert.Empty(journey.Await(EventHistoryProxy.Instance.EventHistory(3, default)).Demand());
        // The player has 23,500 points, so 3,500 left means that this class asks for 27,000.
        journey.Do("wait 1; wait ノルマあと3,500Pt; shot highest-class");

        Visit(journey, "Reward", "MatchReward", "drops");
        journey.Hold("ItemIcon");
        Read(journey, "アイテム詳細", "閉じる");
        journey.Do("tap 昇格報酬; wait 0.5; shot class-rewards; tap シーズン報酬; wait 0.5; shot season-rewards");
        Change(
            journey,
            static visit =>
            {
                // Class and points are chosen so that the class-up battle is due, which the end of
                // this test relies on.
                visit.User.league_class_id = 10;
                visit.User.league_point = 4100;
            }
        );
        // The three lists lead to two dialogs, one for the card story and one for the school
        // story, because the event story has been read.
        TemporaryVariable.Match.CardStoryIds = [Unread(StoryType.Card)];
        TemporaryVariable.Match.SchoolStoryIds = [Unread(StoryType.School)];
        // What has been read meanwhile is not announced.
        TemporaryVariable.Match.EventStoryIds = [QVConstants.Story.Records(StoryType.Event).First(static story => story.IsRead).Id];
        journey.Press(Key.Escape);
        Read(journey, QV.UI.Kit.Text("STORY_UNLOCK_DIALOG_TITLE"), "閉じる");
        // Closing the first dialog clears only its own list. The second announcement is still to
        // come.
        Assert.True(TemporaryVariable.Match is { CardStoryIds: null, SchoolStoryIds: not null });
        Read(journey, QV.UI.Kit.Text("STORY_UNLOCK_DIALOG_TITLE"), "閉じる");

        journey.Break("event/doubles/top" + Refused);
        // The first pair is refused here and on the event's top.
        journey.Break("event/doubles/deck/edit=9001*2");
        // In the first round both attempts to store a deck are refused, so none exists afterwards.
        // Then the refusals are used up, and the second round must end with a deck.
        foreach (bool hasDeck in (bool[])[false, true])
        {
            journey.Do("tap EventButton; wait 1");
            journey.Settle();
            Assert.Equal(hasDeck, DeckUtility.IsEventDoublesDeckInfo(1));
            journey.Await(QV.UI.Navigation.Go("MatchTop"));
            journey.See("MatchTop");
        }

        Visit(journey, "LeagueButton", "MatchAssistSelect");
        Visit(journey, "AssistUser0", "MatchBattleSelect");
        journey.Tap("Refresh");
        Read(journey, "入れ替えますか", "更新する");
        journey.Shoot("class-up");
        Visit(journey, "Matching", "MatchBattleConfirm", "class-up-confirm");
        // The match is a class-up battle, and the Battle button, unlike Skip, leaves the skip off.
        Assert.True(Start(journey, "Battle").IsClassUp && !TemporaryVariable.Match.IsMatchSkip);
    }

    [Fact]
    public void Every_refused_request_leaves_a_way_on()
    {
        // The fault is set from the very start, so the first request for the league's top is
        // refused. The screen must still open, without the campaign and the event.
        using var journey = Journey.Veteran("MatchTop", "--fault", "league/top" + Refused);
        Read(journey, "サーバーエラー", "OK");
        journey.Do("wait 1; shot fallback");
        Assert.False(journey.Has("Campaign") || journey.Has("EventButton"));

        // Without any played matches, an empty history that was really answered can be told from a
        // refused one.
        Change(journey, static visit => visit.Rows<PlayedMatch>().Remove(static _ => true));
        foreach (string call in (string[])["league/battle/history", "event/doubles/battle/history"])
        {
            journey.Break(call + Refused);
            journey.Tap("History");
            Read(journey, "サーバーエラー", "OK");
            journey.See("MatchHistory");
            journey.Shoot("no-history");
            // If only the event's history is refused, the league's one has arrived and is truly
            // empty, so the screen may say so. If the league's is refused, it must not claim that
            // there were no matches.
            Assert.Equal(call.StartsWith("event", StringComparison.Ordinal), journey.Shows("対戦履歴はまだありません"));
            Back(journey, "MatchTop");
        }

        // A confirmation without its arguments leads back.
        journey.Expect("が null");
        journey.Await(QV.UI.Navigation.Go("MatchBattleConfirm"));
        journey.See("MatchTop");
        // So does one whose deck has lost a starter meanwhile.
        TemporaryVariable.Match.CurrentDeckNo = 2;
        // Changes only the client's copy of deck 2. A starter's place that holds 0 counts as
        // empty.
        ProxyBase.Data!.Deck.Values.Single(static deck => deck.Number == 2).VO.starting_card_id_3 = 0;
        journey.Await(QV.UI.Navigation.Go("MatchBattleConfirm", new MatchBattleConfirmArgs(new(), new())));
        journey.See("MatchTop");
        // And one whose opponent is no longer on offer.
        TemporaryVariable.Match.CurrentDeckNo = 1;
        // Deck 1 is complete, so this time it is the blank opponent that leads back.
        journey.Await(QV.UI.Navigation.Go("MatchBattleConfirm", new MatchBattleConfirmArgs(new(), new())));
        journey.See("MatchTop");

        Visit(journey, "LeagueButton", "MatchAssistSelect");
        var list = journey.App.Scenes.Find<MatchAssistSelectView>()!.Assists;
        // Empties only the shown list. Sorting afterwards has to work with no rows on screen and
        // bring them back, since AssistUser0 is tapped next.
        list.Show([]);
        journey.Shoot("no-assists");
        journey.Tap("Ascending");
        // The targets come first, as the assist screen is still open. Each refusal ends at the
        // title, and the way back to MatchTop gives the second round the LeagueButton that it
        // taps.
        foreach (var (call, button) in ((string, string)[])[("league/targets", "AssistUser0"), ("league/assists", "LeagueButton")])
        {
            journey.Break(call + Refused);
            journey.Tap(button);
            Read(journey, "サーバーエラー", QV.UI.Kit.Text("DIALOG_BACK_TITLE"));
            journey.See("Title");
            journey.PassTitle();
            journey.Do("tap メニュー; tap 試合; wait MatchTop");
        }
    }

    [Fact]
    public void The_confirmation_that_is_opened_by_itself_starts_a_match_that_the_server_accepts()
    {
        using var journey = Journey.Veteran("MatchBattleConfirm");
        journey.Do("wait MatchBattleConfirm; wait 1; shot long-names");
        // The scene was opened with no choices made before, so the request it makes up by itself
        // must still name things that the server offers.
        Assert.True(journey.Await(MatchBattleSelectProxy.Instance.MatchBattleStart(Start(journey, "Battle").Request!, default)).IsOk);
    }

    [Fact]
    public void A_player_who_leaves_for_the_shop_just_as_a_match_starts_does_not_pay_for_it()
    {
        using var journey = Journey.Veteran("MatchBattleConfirm");
        journey.Do("wait MatchBattleConfirm; wait 1");
        // Reads the server's row, because the client's copy would not show a payment that it has
        // not been told of.
        int Mp() => journey.OnServer(static visit => visit.User.mp);
        int before = Mp();
        // Both taps fall into one frame, before the captain's line has loaded.
        foreach (string button in (string[])["Battle", "BuyMedals"])
            journey.App.Scenes.FindObject(button)!.Get<Button>()!.Click();
        // The shop must win over the match that was tapped first. Unchanged stamina after coming
        // back then shows that no match was paid for.
        journey.See("ShopTop");
        Back(journey, "MatchBattleConfirm");
        Assert.Equal(before, Mp());
    }

    [Fact]
    public void A_story_is_read_from_its_announcement_and_the_top_comes_back()
    {
        using var journey = Journey.Veteran("MatchReward");
        journey.See("MatchReward");
        TemporaryVariable.Match.SchoolStoryIds = [Unread(StoryType.School)];
        // The ids are set before MatchTop is entered, because the announcement appears on entering
        // it.
        journey.Await(QV.UI.Navigation.Go("MatchTop"));
        journey.Do("tap Read");
        // The condition itself taps: TryTap presses Button0 as long as it is there, which keeps
        // the wait going. It ends once nothing is left to press and the story's scene exists.
        journey.Until("the story", () => !journey.TryTap("Button0") && journey.App.Scenes.Find(SceneConstants.ADVSCENE) != null);
        journey.Do("wait 4; shot story");
        Assert.False(journey.Shows("リーグ戦"));
        journey.Do("key Escape; tap スキップ; tap Button0");
        Read(journey, "読了報酬", "閉じる");
        // Dismisses whatever still comes after the reward in the same way, until the announcement
        // is back with its Read button.
        journey.Until("the announcement", () => !journey.TryTap("またあとで") && !journey.TryTap("OK") && journey.Has("Read"));
        journey.Do("wait 2; shot back; tap 閉じる; wait 1; shot top; tap LeagueButton; wait MatchAssistSelect");
        // The list outlives the reading of the story and is cleared only when the announcement is
        // closed.
        Assert.Null(TemporaryVariable.Match.SchoolStoryIds);
    }

    [Fact]
    public void The_spare_dialogs_follow_the_stamina_and_start_a_match()
    {
        using var journey = Journey.Veteran("LeagueTest");
        journey.See("LeagueTest");
        Change(
            journey,
            static visit =>
            {
                // Two points are too few for the mode that Mode2 chooses, so the start button is
                // missing. With three points below, the open dialog must offer the start without a
                // new choice.
                visit.User.mp = 2;
                visit.User.mp_last_update_at = visit.Now.Text();
            }
        );
        journey.Do("tap MpCheck; tap Mode2; wait MPが足りません; shot lack");
        Assert.False(journey.Has("試合開始"));
        Change(journey, static visit => visit.User.mp = 3);
        journey.Do("tap 試合開始; wait 1; tap MpCheck");
        Assert.Equal(MpCheckDialog.ModeEnum.FOUR, journey.App.Scenes.Find<MpCheckDialog>()!.Mode);
        journey.Do("tap キャンセル; tap Comparison");
        Read(journey, "シュート成功率", "閉じる");
        journey.Do("tap Records; tap AssistToggle; wait 900 / 800; shot records; tap 閉じる");
        journey.Do("tap Opponent; tap MatchSkip; shot opponent");
        // This dialog asks for no stamina mode, so the request carries mode 1, together with the
        // grade of the shown opponent and the skip that was just tapped.
        Assert.True(Start(journey, "キックオフ").Request is { consume_mp_mode: 1, target_grade: 2 } && TemporaryVariable.Match.IsMatchSkip);
    }
}
