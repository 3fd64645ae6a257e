/*
 * Tests the event's failures in three ways: the server refuses a request, the star player's time
 * runs out, or the event ends. Refuse sets up a fault before the steps that send the request and
 * then answers the error dialog. SetClock moves the server's time and lets the client learn it,
 * while a bare PassTime leaves the client behind. After a failure the tests check what the screen
 * and data still hold, and mostly repeat the action to show that it works.
 */
using QV;
using QV.EventDoublesBattleSelect;
using QV.EventDoublesCardDeck;
using QV.EventDoublesRanking;
using QV.LocalServer;
using QV.MasterData;
using QV.Match.Lobby;
using QV.Proxy;
using QV.Temporary;
using QV.Tools;
using QV.UI;
using Tollbeck;
using static QV.SceneConstants;

namespace Client.Tests;

/// <summary>The two-on-two event when requests are refused, and when the star player or the event itself runs out.</summary>
public sealed class DoublesTroubleTests
{
    /// <summary>
    /// Added to the name of a call, this forms the fault that Break and the --fault argument take.
    /// The same call succeeds when it is repeated afterwards.
    /// </summary>
    const string Refused = "=9001*1";

    /// <summary>Long enough for a slow machine to reach the star player's screen.</summary>
    const int StarMinutes = 20;

    static void Refuse(Journey journey, string call, string steps)
    {
        // The fault must be in place before the steps run, because they send the request that it
        // meets.
        journey.Break(call + Refused);
        journey.Do(steps);
        journey.Read("サーバーエラー", "Button0");
    }

    static void Open(Journey journey, string scene, SceneArgs? args = null)
    {
        // Goes to the scene directly, without the buttons that lead there, so a test can start
        // from any screen.
        journey.Await(Navigation.Go(scene, args));
        journey.See(scene);
        journey.Frames(1);
    }

    /// <summary>Sets the server's clock, and sends a request so that the client gets the new time.</summary>
    static void SetClock(Journey journey, DateTime to)
    {
        // PassTime takes a difference, so an earlier target gives a negative one and turns the
        // clock back.
        journey.PassTime(to - journey.OnServer(static visit => visit.Now));
        journey.Await(UserProxy.Instance.UserGet(["u_user"], default));
    }

    /// <summary>
    /// Uses the star visit's row if there is one, else a new one, and lets it end 20 minutes after
    /// the server's present time. A further call therefore renews the visit after it has run out.
    /// </summary>
    static void CallStar(Journey journey) =>
        journey.OnServer(static visit =>
            visit.Rows<StarVisit>().Find(static _ => true, static () => new()).until = visit.Now.AddMinutes(StarMinutes).Text()
        );

    [Fact]
    public void Every_refused_request_changes_nothing_and_can_be_repeated()
    {
        // The game opens on the event's top screen, which sends its request at once. The fault has
        // to come with the start arguments, as Break would be too late for it.
        using var journey = Journey.Veteran(EVENT_DOUBLES_TOP, "--fault", "event/doubles/top" + Refused);
        journey.Read("サーバーエラー", "Button0");
        Refuse(journey, "exchange/list", "wait 1; tap Exchange");
        // The refusal must leave the player on the top screen, since the next line taps the same
        // button there again.
        Refuse(journey, "event/ranking/list", "tap Ranking");
        journey.Visit("Ranking", EVENT_DOUBLES_RANKING);
        var view = journey.App.Scenes.Find<EventDoublesRankingView>()!;
        var list = view.RankingScrollView;
        // Tabs are counted from 1 and toggles from 0, so tab 2 expects index 1. With no toggle on,
        // FindIndex gives -1 and the check fails for tabs 1 to 3.
        void AssertPage(int tab) => Assert.Equal(tab - 1, Array.FindIndex(view.RankingTabToggles, static toggle => toggle.IsOn));
        Refuse(journey, "event/ranking/list", "tap Tab2");
        // The tab must stay on the page whose rows are still shown, not move to the one that was
        // refused.
        AssertPage(1);
        journey.Do("tap Tab2; wait 0.5; wait MyRanking");
        // Scrolls to the end of the list, where NextPage is. PreviousPage is reached from the top
        // in the same way below.
        list.Offset = list.Room;
        Refuse(journey, "event/ranking/list", "tap NextPage");
        AssertPage(2);
        journey.Do("wait NextPage; shot page-end; tap NextPage; wait 0.5; wait MyRanking");
        AssertPage(3);
        list.Offset = default;
        journey.Do("tap PreviousPage; wait 0.5; wait MyRanking");
        AssertPage(2);
        // Going back a page must land near its end, where the player left it. With a room of 2000,
        // offsets from 1699 to 2000 pass.
        Assert.InRange(list.Room.Y - list.Offset.Y, 0, 301);
        journey.Back(EVENT_DOUBLES_TOP);
        journey.Visit("Exchange", EXCHANGE_ITEM_LIST);
        journey.Back(EVENT_DOUBLES_TOP);
        journey.Visit("Achievement", MISSION);
        Open(journey, EVENT_DOUBLES_TOP);

        // Without opponents the screen shows a message but stays usable, and still leads to the
        // formation.
        Refuse(journey, "event/doubles/battle/target", "tap MatchNormal; tap AssistUser0");
        journey.Do("wait 対戦相手が見つかりません; shot no-opponents");
        journey.Visit("Formation", EVENT_DOUBLES_CARD_DECK);
        journey.Do("tap 2; wait 0.5");
        Refuse(journey, "event/doubles/deck/edit", "tap AutoDeck; wait 0.5; shot auto; tap Button0");
        // The notice about two starters shows that the refused automatic formation has left the
        // second deck without a pair.
        journey.Tap("MainTeam");
        journey.Read("スタメンが2人", "Button0");
        // Refuse does not fit here, because Pick has to come between the tap and the error.
        journey.Break("event/doubles/deck/edit" + Refused);
        journey.Tap("Deck2/Starter1");
        journey.Pick(0);
        journey.Read("サーバーエラー", "Button0");
        journey.Back(EVENT_DOUBLES_CARD_DECK);
        Assert.True(DoublesDeck.Of(2).IsNewDeck);
        // The same automatic formation now goes through, and a card on the last bench slot it uses
        // here can be opened.
        journey.Do("tap AutoDeck; tap Button0; wait 1; shot formed; hold Deck2/Bench8; wait PlayerCardDetails");
        journey.Back(EVENT_DOUBLES_CARD_DECK);
        // The menu can lead to the league and back.
        TemporaryVariable.Match.MatchType = QV.Api.MatchType.LEAGUE;
        journey.Back(EVENT_DOUBLES_BATTLE_SELECT);
        journey.Visit("Matching", EVENT_DOUBLES_BATTLE_CONFIRM);
        // Unlike the refusals before, this one ends at the title instead of leaving the player on
        // the screen.
        Refuse(journey, "event/doubles/battle/start", "tap Skip");
        journey.See(TITLE);
    }

    [Fact]
    public void The_star_player_leaves_with_one_notice_and_the_spare_dialogs_open()
    {
        using var journey = Journey.Veteran("DoublesTest");
        journey.Do("wait Opponent; shot parts");
        foreach (
            var (button, words) in ((string, string)[])
                [
                    ("Opponent", "対戦相手の詳細"),
                    ("Comparison", "シュート成功率"),
                    ("Rewards", "1,000"),
                    ("SmallRewards", "ポイント報酬"),
                    ("EventSkill/Info", "イベントスキル詳細"),
                ]
        )
        {
            journey.Tap(button);
            journey.Read(words, "閉じる");
        }
        // The visit must exist before the top screen is opened, as the star's button is tapped
        // there next.
        CallStar(journey);
        journey.Visit("ToEvent", EVENT_DOUBLES_TOP, "star-top");
        journey.Do("tap MatchStar; tap AssistUser0; wait 残り 1; wait Matching; shot star-opponents");
        var opponents = journey.App.Scenes.Find<EventDoublesBattleSelectView>()!.Opponents;
        // These are the types while the star is present. Once he has left, the same rows read 3, 2
        // and 1.
        Assert.Equal([13, 12, 11], opponents.Rows.Select(static row => row.NpcType));
        // One minute past the star's 20, so his time has surely run out on both sides.
        SetClock(journey, ProxyBase.NowServerTime.AddMinutes(StarMinutes + 1));
        journey.Read("スター選手が帰って", "閉じる");
        journey.Until("other opponents", () => opponents.Rows[0].NpcType == 3);
        // Checked after the new opponents have come: the notice must not appear a second time, and
        // the remaining time must be gone.
        Assert.False(journey.Shows("スター選手が帰って") || journey.Shows("残り"));

        // When the server refuses others, the old opponents stay, and the confirmation leads back from them.
        CallStar(journey);
        Open(journey, EVENT_DOUBLES_TOP);
        journey.Do("tap MatchStar; tap AssistUser0; wait Matching; wait 1");
        // Set before the clock moves, because the star's leaving makes the screen ask for other
        // opponents.
        journey.Break("event/doubles/battle/target" + Refused);
        SetClock(journey, ProxyBase.NowServerTime.AddMinutes(StarMinutes + 1));
        journey.Read("スター選手が帰って", "閉じる");
        journey.Read("サーバーエラー", "Button0");
        journey.Do($"tap Matching; wait {EVENT_DOUBLES_BATTLE_CONFIRM}");
        journey.Read("スター選手が帰って", "閉じる");
        journey.See(EVENT_DOUBLES_BATTLE_SELECT);
        Assert.Equal([3, 2, 1], journey.App.Scenes.Find<EventDoublesBattleSelectView>()!.Opponents.Rows.Select(static row => row.NpcType));

        // The star player leaves between the tap and the start request.
        CallStar(journey);
        Open(journey, EVENT_DOUBLES_BATTLE_CONFIRM, journey.Await(DoublesSamples.Teams(default)));
        int mp = ProxyBase.User!.NowMp;
        // PassTime alone, without the request that SetClock sends: the client still takes the star
        // for present, and the start request is what finds him gone.
        journey.PassTime(TimeSpan.FromMinutes(StarMinutes + 1));
        journey.Tap("Skip");
        journey.Read("スター選手が帰って", "閉じる");
        journey.Do("wait MatchNormal");
        // The failed start must not cost MP. The value may be higher, since MP can recover in the
        // minutes that passed.
        Assert.True(ProxyBase.User!.NowMp >= mp);
    }

    [Fact]
    public void The_end_of_the_event_leads_home_from_every_screen_and_after_a_match_whose_points_count()
    {
        using var journey = Journey.Veteran("DoublesTest");
        journey.See("DoublesTest");
        // The sample event lasts until the tables of the next month replace it, so both sides get an earlier end.
        var end = ProxyBase.NowServerTime.AddMinutes(5);
        int id = DoublesEvent.Id;
        // The client and the server hold a row each. If just one got the new end, the two would
        // disagree on whether the event still runs.
        foreach (var row in (EventMaster[])[DoublesEvent.Master!, journey.OnServer(visit => visit.Master.EventMasterTable.FindById(id)!)])
            typeof(EventMaster).GetProperty(nameof(EventMaster.EndAt))!.SetValue(row, end.Text());
        // Fetched while the event runs, because the confirmation and the selection in the table
        // below need these teams as arguments.
        var teams = journey.Await(DoublesSamples.Teams(default));
        (string Scene, SceneArgs? Args)[] screens =
        [
            (EVENT_DOUBLES_TOP, null),
            (EVENT_DOUBLES_RANKING, null),
            (EVENT_DOUBLES_REWARD, null),
            (EVENT_DOUBLES_CARD_DECK, null),
            (EVENT_DOUBLES_DECK_CARD_LIST, new DeckCardListArgs(1, 0, 0, CardListState.SelectMemberTypeState.BenchMember)),
            (MATCH_ASSIST_SELECT, null),
            (EVENT_DOUBLES_BATTLE_CONFIRM, teams),
            (EVENT_DOUBLES_BATTLE_SELECT, new MatchBattleSelectArgs(teams.Assist)),
        ];
        foreach (var (scene, args) in screens)
        {
            Open(journey, scene, args);
            // Each screen is opened before the end and then overtaken by it. With an end at 12:05
            // the clock goes to 12:07, and after the notice back to 12:01 so that the next screen
            // can open.
            SetClock(journey, end.AddMinutes(2));
            journey.Read("イベントは終了しました", "ホームへ");
            journey.See(HOME);
            SetClock(journey, end.AddMinutes(-4));
        }

        Open(journey, EVENT_DOUBLES_BATTLE_CONFIRM, journey.Await(DoublesSamples.Teams(default)));
        journey.Tap("Skip");
        var watcher = new MatchWatcher(journey);
        // The server must have recorded the match before the clock passes the end. Otherwise the
        // start itself could be refused.
        journey.Until(
            "the start of the match",
            () => journey.OnServer(static visit => visit.Rows<OpenMatch>().Any(static match => match.doubles != null))
        );
        // The clock stood 4 minutes before the end, so it is now 6 minutes past it while the match
        // is open.
        journey.PassTime(TimeSpan.FromMinutes(10));
        watcher.AwaitMatch();
        watcher.Finish();
        // The result is tapped through just to the loading scene, since the notice about the end
        // comes next instead of the usual screen.
        watcher.TapThroughResult("the loading", () => journey.App.Scenes.Find(TIPS_LOADING) != null);
        journey.Read("イベントは終了しました", "ホームへ");
        journey.See(HOME);

        Assert.True(ProxyBase.Data!.EventDoubles.Values.Single().Point > 0);
        Open(journey, EVENT_DOUBLES_TOP);
        journey.Shoot("counting");
        // After the end the top screen still opens, but it shows the counting and offers no match.
        Assert.True(journey.Shows("集計中") && !journey.Has("MatchNormal"));
    }
}
