/*
 * Exchanges goods through the screens and checks the outcome against what the server holds. Open,
 * Choose, ExchangeMost and Leave walk the screens from the categories to the list, through the
 * questions and back, while Exchanges sends a request past them to see what the server itself
 * refuses. Each test changes holdings, clock or answers first and then opens the list. The steps
 * build on one another, since what was exchanged stays exchanged for the rest of the journey.
 */
using QV;
using QV.MasterData;
using QV.Proxy;
using QV.UI;

namespace Client.Tests;

public sealed class ExchangeTests
{
    const int Stamp = 16000001;
    const int Stub = 14000002;
    const int Scoop = 15000001;
    const int RaffleTicket = 9000004;

    [Fact]
    public void The_largest_amount_is_what_the_server_allows()
    {
        // The offers 401 and 404 take stamps: 20 each up to ten times, and 10 each for ten stubs without a limit.
        (int Offer, int Stamps, int Most, int Goods, int Gain)[] cases =
        [
            (401, 19, 0, RaffleTicket, 0),
            (401, 79, 3, RaffleTicket, 3),
            (401, 900, 7, RaffleTicket, 7),
            (401, 900, 0, RaffleTicket, 0),
            (404, 255, 25, Stub, 250),
        ];
        using var journey = Journey.Veteran(SceneConstants.EXCHANGE_CATEGORY);
        journey.See(SceneConstants.EXCHANGE_CATEGORY);
        journey.Frames(1);
        journey.Shoot("categories");
        // The order matters, because the cases share one server. 19 / 20 gives none and 79 / 20
        // gives 3. 900 / 20 would give 45, but only 10 - 3 = 7 are left of the limit, and after
        // them none. 255 / 10 gives 25 exchanges of ten stubs, hence 250.
        foreach (var (offer, stamps, most, goods, gain) in cases)
        {
            journey.Own((Stamp, stamps));
            int before = journey.Held(goods);
            Open(journey, 4);
            // Asks for one more than the expected most before anything is exchanged. The server
            // has to refuse, or the holdings counted below would be wrong.
            Assert.False(Exchanges(journey, offer, most + 1));
            Assert.Equal(most > 0, journey.Has($"Offer{offer}/Exchange"));
            if (most > 0)
                ExchangeMost(journey, offer);
            journey.Shoot($"after-{most}");
            Assert.Equal(before + gain, journey.Held(goods));
            // Either the stamps or the limit are now used up, so the button must be gone.
            Assert.False(journey.Has($"Offer{offer}/Exchange"));
            Leave(journey);
        }

        // What cannot be held goes to the present box.
        journey.Own((Stamp, 20), (Stub, 99_995));
        Open(journey, 4);
        ExchangeMost(journey, 404);
        // 20 stamps pay for two lots of ten stubs. 99,995 + 20 would be 100,015, so the holding
        // stops at 99,999 and the other 16 become the newest present.
        Assert.Equal(99_999, journey.Held(Stub));
        Assert.Equal(16, journey.OnServer(static visit => visit.Rows<UPresentVO>()[^1].reward_num));
    }

    [Fact]
    public void An_event_exchange_shows_its_goods_and_takes_nothing_for_an_offer_that_has_ended()
    {
        using var journey = Journey.Veteran(SceneConstants.EXCHANGE_CATEGORY);
        journey.See(SceneConstants.EXCHANGE_CATEGORY);
        string end = DatabaseManager.Instance.ExchangeItemMasterTable.FindById(506)!.EndAt;
        // One day before its end, offer 506 can still be chosen; the same date later lets it run
        // out.
        journey.SkipTo(end, days: -1);
        journey.Own((Scoop, 1600));
        journey.OnServer(static visit => visit.Rows<UCardVO>().Find(static row => row.card_id == 20003001)!.limit_break_count = 3);
        // Besides taking the costume, this enters the exchange anew, so that the list reflects the
        // changed clock, holdings and card.
        Lose(journey, 203, SceneConstants.HOME);
        Open(journey, 5);
        journey.Shoot("event");
        // The offer allows six copies, but the card has only two limit breaks left.
        ExchangeMost(journey, 501);
        Assert.False(journey.Has("Offer501/Exchange"));
        journey.Tap("Offer502/Detail");
        journey.Answer("セットの内容", "Button0");
        journey.Tap("Offer503/1_9000001");
        journey.Answer("アイテム詳細", "Button0");
        ExchangeMost(journey, 502);
        journey.Tap("Offer501/2_20003001");
        journey.See(SceneConstants.PLAYER_CARD_DETAILS_OTHER);
        journey.Frames(1);
        // The menu leads to the event, which opens the same exchange.
        journey.Await(ExchangeProxy.Instance.ExchangeItemRequest(503, 1, CancellationToken.None));
        journey.Press(Key.Escape);
        journey.See(SceneConstants.EXCHANGE_ITEM_LIST);
        journey.Frames(1);
        Assert.True(journey.Shows("交換済み") && journey.Shows("残り：4"));

        // The next exchange is answered once with 9009, which has to show the maintenance notice
        // and lead back to the categories.
        journey.Break("exchange/item=9009*1");
        Choose(journey, 503);
        journey.Answer("交換の確認", "Button0");
        journey.Answer("メンテナンス", "Button0");
        journey.See(SceneConstants.EXCHANGE_CATEGORY);

        Open(journey, 5);
        Choose(journey, 506);
        // The offer ends while its last question is open, so the choice was valid but the
        // confirmation comes too late.
        journey.SkipTo(end);
        journey.Answer("交換の確認", "Button0");
        journey.CloseError();
        Assert.False(journey.Shows("大漁の応援旗"));
        // This is what the completed exchanges left of the 1600; neither the request answered with
        // 9009 nor the ended offer may have cost anything.
        Assert.Equal(450, journey.Held(Scoop));

        // A list that fails while the player goes back must lead home after the error instead of
        // leaving him stuck.
        journey.Break("exchange/list=1000*1");
        journey.Press(Key.Escape);
        journey.CloseError();
        journey.See(SceneConstants.HOME);
    }

    [Fact]
    public void The_option_menu_leads_to_the_exchange_where_a_costume_has_a_detail_of_its_own()
    {
        using var journey = Journey.Veteran(SceneConstants.OPTION_TOP);
        journey.Do("wait OptionTop; tap Exchange; wait ExchangeCategory");
        // Nobody pays for a background or a costume that he has from elsewhere.
        Open(journey, 4);
        // Checks both sides: the server refuses the request, and the screen offers no button.
        foreach (int offer in (int[])[402, 405])
            Assert.False(Exchanges(journey, offer, 1) || journey.Has($"Offer{offer}/Exchange"));
        Leave(journey);
        // Once costume 403 is gone, offer 405, which gives it, can be exchanged.
        Lose(journey, 403, SceneConstants.OPTION_TOP);
        Open(journey, 4);
        journey.Tap("Offer405/5_403");
        journey.Answer("衣装詳細", "Button0");
        ExchangeMost(journey, 405);
        Assert.False(journey.Has("Offer405/Exchange"));

        // Exchanged, but the answer cannot be read.
        journey.Own((Stamp, 900));
        journey.Expect("does not read");
        journey.Break("exchange/item=garbled*1");
        Choose(journey, 403);
        journey.Answer("交換の確認", "Button0");
        journey.CloseError();
        // The server has carried out the exchange despite the garbled answer, so offer 403 must
        // lose its button. Waiting for the button of 401 as well tells a renewed list from one
        // that is still empty.
        journey.Until("the exchange in the list", () => !journey.Has("Offer403/Exchange") && journey.Has("Offer401/Exchange"));
        Leave(journey);
        journey.Do("key Escape; wait OptionTop");
    }

    /// <summary>
    /// Needs the category screen. It scrolls first, because a category out of view could not be
    /// tapped, and returns with the list open.
    /// </summary>
    static void Open(Journey journey, int exchange)
    {
        journey.Frames(1);
        journey.ScrollTo("Categories", $"Category{exchange}/Select");
        journey.Tap($"Category{exchange}/Select");
        journey.See(SceneConstants.EXCHANGE_ITEM_LIST);
        journey.Frames(1);
    }

    /// <summary>Takes a costume away, and opens the exchange anew, which asks the server for its list.</summary>
    static void Lose(Journey journey, int costume, string before)
    {
        journey.OnServer(visit =>
        {
            visit.Rows<UCostumeAnim2dVO>().Remove(row => row.costume_id == costume);
            // The result only satisfies OnServer, which expects one; nobody reads it.
            return true;
        });
        journey.Press(Key.Escape);
        // The scene named by before is the one that lies under the exchange, home or the option
        // menu, and so appears after Escape.
        journey.See(before);
        Navigation.Go(SceneConstants.EXCHANGE_CATEGORY).Forget();
        journey.See(SceneConstants.EXCHANGE_CATEGORY);
    }

    static void Leave(Journey journey)
    {
        journey.Press(Key.Escape);
        journey.See(SceneConstants.EXCHANGE_CATEGORY);
    }

    /// <summary>Chooses the largest quantity, and stops at the second question.</summary>
    static void Choose(Journey journey, int offer)
    {
        journey.Tap($"Offer{offer}/Exchange");
        journey.Until("the quantity", () => journey.Has("More"));
        journey.Settle();
        // Nothing can be confirmed until a quantity is chosen. One tap on More makes the first
        // step and the drag goes to the end of the slider, where More disappears; that shows that
        // the largest amount is reached.
        Assert.False(journey.Has("Button0"));
        journey.Tap("More");
        journey.Drag("Choice/Amount", 300, 0);
        Assert.False(journey.Has("More"));
        journey.Answer("交換する数", "Button0");
    }

    /// <summary>
    /// Needs an offer that can be exchanged at least once, since Choose waits for its button.
    /// </summary>
    static void ExchangeMost(Journey journey, int offer)
    {
        Choose(journey, offer);
        journey.Answer("交換の確認", "Button0");
        journey.Answer("交換完了", "Button0");
    }

    /// <summary>
    /// Goes past the screen and its limits. OwnErrors leaves a failure to the caller, who reads it
    /// from IsOk. A request that succeeds really spends the goods, so the tests use this for what
    /// must be refused.
    /// </summary>
    static bool Exchanges(Journey journey, int offer, int count) =>
        journey.Await(ExchangeProxy.Instance.ExchangeItemRequest(offer, count, CancellationToken.None, CallOptions.OwnErrors)).IsOk;
}
