/*
 * Makes scout draws fail at the server, on the way back and by a killed game, and checks what the
 * player has afterwards. Each test arms a fault with Break or DummyResponse just before the step
 * that sends the request, then answers the dialog that follows. The steps for choosing, drawing
 * and answering come from ScoutJourney. Medals and cards are the measure: a draw may be charged
 * once, and a refused one not at all.
 */
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.Rules;
using QV.UI;

namespace Client.Tests;

public sealed class ScoutFaultTests
{
    /// <summary>
    /// Medals taken by each draw of the first test, which brings ten cards each time.
    /// </summary>
    const int Price = 300;

    /// <summary>
    /// Goes from the title back to the scouts; both an error dialog and a restart of the game end
    /// at the title.
    /// </summary>
    static void ComeBack(Journey journey)
    {
        journey.PassTitle();
        journey.OpenScouts();
    }

    [Fact]
    public void A_lost_answer_and_a_killed_game_charge_once_and_lose_no_card()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_TOP);
        journey.See(SceneConstants.SCOUT_TOP);
        // Pays away all but 1200 medals, enough for exactly four draws, so the balance falls 900,
        // 600, 300, 0 and a double charge would show.
        journey.Arrange(static visit => visit.Pay(ItemIds.Medals, (int)visit.Held(ItemIds.Medals) - 4 * Price, RouteId.GashaExec));
        journey.Choose(301);
        journey.Expect("An answer does not read");
        ProxyBase.DummyResponse = "<html>";
        journey.Draw(2);
        journey.Answer("エラー", "Button0");
        ComeBack(journey);
        // The draw counted on the server although the game could not read the answer, so the
        // medals are gone and the cards are there.
        AssertState(medals: 3 * Price, cards: 10);

        journey.Choose(301);
        journey.Break("gasha/exec=lost*1");
        journey.Draw(2);
        journey.Answer("通信エラー", "Button0");
        ComeBack(journey);
        AssertState(medals: 2 * Price, cards: 20);

        journey.Choose(301);
        journey.Draw(2);
        journey.Do("wait TapScreen; tap TapScreen; wait Step");
        journey.Restart();
        ComeBack(journey);
        AssertState(medals: Price, cards: 30);

        // The redraw takes the last medals, and must still be open after the restart.
        journey.Choose(202);
        journey.Draw(1);
        journey.Do("wait TapScreen");
        journey.Restart();
        ComeBack(journey);
        // The redraw is paid at once, but its cards join the history only with Decide, so the
        // count stays at 30.
        AssertState(medals: 0, cards: 30);
        journey.Choose(202);
        // With no medals left this can only work by taking up the paid draw again, not by charging
        // for a new one.
        journey.Draw(1);
        journey.SkipToResult();
        journey.Tap("Decide");
        journey.Answer("結果の決定", "Button0");
        journey.See(SceneConstants.SCOUT_TOP);
        AssertState(medals: 0, cards: 40);
        journey.Choose(301);
        // Tapped directly, because Draw would wait for the confirmation, and here the lack of
        // medals is told instead.
        journey.Tap("Draw1");
        journey.Answer("メダルが足りません", "Button0");
        journey.See(SceneConstants.MISSION);

        void AssertState(int medals, int cards)
        {
            // Checks the server's rows first and then the game's own copy, so a game that missed
            // an update fails as well.
            Assert.Equal((medals, cards), (journey.Held(ItemIds.Medals), journey.CardsDrawn));
            Assert.Equal(
                (medals, cards),
                ((int)(ProxyBase.User!.MedalFree + ProxyBase.User.MedalPaid), ProxyBase.Data!.GashaCardHistory.Count)
            );
        }
    }

    [Fact]
    public void A_staging_that_cannot_be_downloaded_gives_way_to_the_result()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_TOP);
        journey.See(SceneConstants.SCOUT_TOP);
        journey.Choose(301);
        journey.Expect("cannot be loaded");
        journey.Break("resource=dropped");
        journey.Draw(1);
        journey.SkipToResult();
        Assert.True(journey.Has("Card1"));
    }

    [Fact]
    public void Every_refusal_leaves_a_way_on()
    {
        using var journey = Journey.Veteran("CardList");
        journey.See("CardList");
        // The fault is for one request, so the same step can succeed when it is repeated later.
        journey.Break("gasha/list=1234*1");
        journey.OpenScouts();
        journey.Answer("エラー", "Button0");
        journey.Do("tap About; tap Back; wait Home");

        journey.Break("gasha/list=9009*1");
        journey.OpenScouts();
        journey.Answer("メンテナンス中", "Button0");
        journey.See("Home");

        journey.OpenScouts();
        journey.Choose(202);
        journey.Break("gasha/detail=1234*1");
        journey.Tap("Rates");
        journey.Answer("エラー", "OK");
        journey.Draw(1);
        journey.SkipToResult();
        // The draw is not decided yet, so a card leads only back to it.
        journey.Do("tap Card1; wait PlayerCardDetailsOther; wait 1; shot card");
        Assert.False(journey.Has("Head"));
        journey.Tap("Back");
        journey.SkipToResult();
        // The refused redraw must leave the result open, because the second tap on Redraw starts
        // from there.
        journey.Break("gasha/retry/exec=1234*1");
        journey.Tap("Redraw");
        journey.Answer("引き直しの確認", "Button0");
        journey.Answer("エラー", "OK");
        journey.Tap("Redraw");
        journey.Answer("引き直しの確認", "Button0");
        journey.See(SceneConstants.SCOUT_EFFECT);
        journey.SkipToResult();
        journey.Break("gasha/retry/decide=1234*1");
        journey.Tap("Decide");
        journey.Answer("結果の決定", "Button0");
        journey.Answer("エラー", "OK");
        journey.Tap("Decide");
        journey.Answer("結果の決定", "Button0");
        journey.See(SceneConstants.SCOUT_TOP);

        // Read after the redraw is decided, so the comparison at the end covers only the two
        // refused draws.
        int medals = journey.Held(ItemIds.Medals);
        journey.Choose(301);
        journey.Break("gasha/exec=9009*1");
        journey.Draw(1);
        journey.Answer("メンテナンス中", "Button0");
        journey.See("Home");
        journey.OpenScouts();
        journey.Choose(301);
        journey.Break("gasha/exec=1234*1");
        journey.Draw(1);
        journey.Answer("エラー", "OK");
        journey.See("Title");
        // The ten cards are those of the decided redraw.
        Assert.Equal((medals, 10), (journey.Held(ItemIds.Medals), journey.CardsDrawn));
        Assert.False(UiHooks.Current.IsMissionNoticeHeld);
    }
}
