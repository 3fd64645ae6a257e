/*
 * Buys and recovers in the medal shop as a player does, and compares what the screens show with
 * what the player then holds. The first test follows successful purchases into the medal history,
 * the second walks through the limits of money, stock and holdings, and the third breaks server
 * answers and looks for a way on. Buys goes around the screens and asks the server directly, which
 * shows whether both sides hold to the same limits. Medals and items are set with Own or Arrange
 * before a screen opens, since the later steps depend on exact amounts.
 */
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.Rules;
using QV.Shop;
using QV.UI;

namespace Client.Tests;

public sealed class ShopTests
{
    const int Treat = 7000002;
    const int Ticket = 9000002;

    [Fact]
    public void Purchases_up_to_a_limit_and_both_recoveries_are_found_in_the_history()
    {
        using var journey = Journey.Veteran(SceneConstants.SHOP_TOP);
        journey.See(SceneConstants.SHOP_TOP);
        journey.Frames(1);
        journey.Shoot("top");
        journey.Tap("ApRecovery");
        journey.Until("the notice", () => journey.Shows("満タン"));
        // With AP full there is nothing to confirm, so the notice offers just the button that
        // closes it.
        Assert.False(journey.Has("Button0"));
        journey.Answer("満タン", "Button1");

        // Both counts are taken before the purchases, so the sums below hold whatever the player
        // starts with.
        int medals = journey.Held(ItemIds.Medals);
        int treats = journey.Held(Treat);
        journey.Tap("BuyItem");
        journey.See(SceneConstants.SHOP_BUY_ITEM);
        journey.Frames(1);
        journey.Shoot("items");
        Assert.True(journey.Shows("NEW"));
        journey.Tap("Sale4/Info");
        journey.Answer("商品の詳細", "Button0");
        // The sale allows two purchases, so the question must say 2 left and then 1 left.
        for (int left = 2; left > 0; left--)
        {
            journey.Tap("Sale3/Buy");
            journey.Until("the question", () => journey.Shows($"あと{left}回"));
            journey.Settle();
            journey.Shoot("confirm");
            // Both clicks of a double click.
            var purchase = journey.App.Scenes.Find<ShopBuyItemConfirmDialog>()!.Buttons[0];
            purchase.Click();
            journey.Frames(0.05);
            purchase.Click();
            journey.Answer("購入完了", "Button0");
        }
        // Two rounds of double clicks may buy two treats at 8 medals, not four: 16 medals less and
        // 2 treats more.
        Assert.Equal((medals - 2 * 8, treats + 2), (journey.Held(ItemIds.Medals), journey.Held(Treat)));
        Assert.True(journey.Shows($"所持数 {treats + 2}") && journey.Shows("購入済み"));
        Assert.False(journey.Has("Sale3/Buy"));
        // A third purchase, sent past the screen that no longer offers it, has to be refused by
        // the server too.
        Assert.False(Buys(journey, 3));
        journey.Shoot("sold-out");
        // A return to the shop must not show the list that it was first opened with.
        journey.Enter(SceneConstants.PRESENT_BOX);
        journey.Press(Key.Escape);
        journey.See(SceneConstants.SHOP_BUY_ITEM);
        journey.Frames(1);
        Assert.True(journey.Shows("購入済み") && !journey.Shows("NEW"));
        journey.Press(Key.Escape);
        journey.See(SceneConstants.SHOP_TOP);
        // The recoveries have to be in the history although it was read before them.
        journey.Tap("MedalHistory");
        journey.Answer("種類", "Button0");

        // Both values are low but not zero, which shows below that a recovery adds the full amount
        // to what is left instead of filling up to the maximum.
        journey.Arrange(static visit =>
        {
            visit.User.ap = 12;
            visit.User.mp = 1;
        });
        journey.Tap("ApRecovery");
        // Reading the legal notice must lead back to the same question, which is then answered.
        journey.Answer("AP回復の確認", "LegalNotice");
        journey.Tap("WebViewDialogBig/Close");
        journey.Answer("AP回復の確認", "Button0");
        journey.Answer("AP回復完了", "Button0");
        // One more comes back with each minute, which a busy machine may need.
        int full = 12 + CommonPlayerInfoView.GetMax(isAp: true);
        Assert.InRange(ProxyBase.User!.Ap, full, full + 3);
        // The header's plus offers medals when no item is left.
        journey.Own((7000001, 0), (7000002, 0), (7000003, 0));
        journey.Tap("Plus#2");
        journey.Answer("クリックですぐに使う", "Row/Use");
        journey.Answer("MP回復の確認", "Button0");
        journey.Answer("MP回復完了", "Button0");
        Assert.Equal(1 + CommonPlayerInfoView.GetMax(isAp: false), ProxyBase.User.Mp);

        journey.Tap("MedalHistory");
        journey.Answer("獲得", "Consumed");
        var spent = journey.App.Scenes.Find<ListView<MedalHistoryRow>>()!.Rows;
        // The newest comes first: the MP recovery, the AP recovery, then the two purchases at 8
        // medals.
        int[] prices = [CommonPlayerInfoView.MedalCost(isMp: true), CommonPlayerInfoView.MedalCost(isMp: false), 8, 8];
        Assert.Equal(prices.Select(static price => $"{price}枚"), spent.Select(static row => row.Count));
        // Four rows but three uses, because the two purchases share one.
        Assert.Equal(3, spent.Select(static row => row.TypeOrUse).Distinct().Count());
        journey.Answer("使いみち", "Button0");
        // It opens with the received medals again.
        journey.Tap("MedalHistory");
        journey.Answer("種類", "Button0");
        journey.Tap("HaveMedal");
        journey.Answer("記念メダルは", "Button0");
    }

    /// <summary>
    /// Each case gives the sale, the free and paid medals, the item held beforehand, and how the
    /// attempt ends. Sale 3 costs 8: with 7 medals the button is grey, and 3 free and 5 paid
    /// together suffice. With 999 treats the limit is told at once, while 997 of the item of sale 4
    /// is refused only after the question. Sale 9 takes 300 paid medals, so 500 free ones do not
    /// help and 299 paid ones leave the player one short.
    /// </summary>
    [Fact]
    public void Screen_and_server_agree_on_what_can_be_bought()
    {
        (int Sale, int Free, int Paid, (int, int) Held, string End)[] cases =
        [
            (3, 7, 0, (Treat, 0), "grey"),
            (3, 3, 5, (Treat, 998), "bought"),
            (3, 8, 0, (Treat, 999), "full"),
            (4, 30, 0, (3000002, 997), "refused"),
            (9, 500, 299, (Ticket, 0), "covered"),
            (9, 0, 300, (Ticket, 0), "bought"),
        ];
        using var journey = Journey.Veteran(SceneConstants.SHOP_TOP);
        journey.See(SceneConstants.SHOP_TOP);
        foreach (var (sale, free, paid, held, end) in cases)
        {
            journey.Own((ItemIds.FreeMedals, free), (ItemIds.PaidMedals, paid), held);
            // Entered anew for each case, so that the list is built from the amounts just set.
            journey.Enter(SceneConstants.SHOP_BUY_ITEM);
            string buy = $"Sale{sale}/Buy";
            // Sales after the eighth lie below the visible part of the list.
            if (sale > 8)
                journey.ScrollTo("Sales", buy);
            Assert.Equal(end != "grey", journey.TryTap(buy));
            if (end is "bought" or "refused")
                journey.Answer("購入の確認", "Button0");
            if (end is "bought" or "full" or "refused")
                journey.Answer(end == "bought" ? "購入完了" : "所持上限", "Button0");
            if (end == "covered")
            {
                journey.Until("the shortage", () => journey.Shows("-1"));
                Assert.False(journey.Has("Button0"));
                journey.Answer("購入しますか", "Button1");
            }
            // The cases that succeed hold exactly the price, so nothing is left. The others must
            // not cost a medal.
            Assert.Equal(end == "bought" ? 0 : free + paid, journey.Held(ItemIds.Medals));
            // Whatever the screen did, the server has to refuse one more purchase: the medals are
            // spent, too few or of the wrong kind, or the item is full.
            Assert.False(Buys(journey, sale));
            journey.Press(Key.Escape);
            journey.See(SceneConstants.SHOP_TOP);
        }

        // The second of two was bought, and the server has granted this player a third.
        journey.Own((ItemIds.FreeMedals, 100), (Treat, 0));
        // A count of 2 would mean sold out, but the extra 1 raises the limit to 3.
        journey.Arrange(static visit =>
        {
            var row = visit.Rows<UShopMedalVO>().Find(static row => row.shop_medal_id == 3)!;
            row.count = 2;
            row.inventory_addition_num = 1;
        });
        journey.Enter(SceneConstants.SHOP_BUY_ITEM);
        Assert.True(journey.Has("Sale3/Buy"));
        // The left call runs first and uses up the third purchase. The right one then fails on the
        // limit, since 100 medals would pay for both.
        Assert.Equal((true, false), (Buys(journey, 3), Buys(journey, 3)));
        journey.Press(Key.Escape);
        journey.See(SceneConstants.SHOP_TOP);

        // The last case spent the paid medals, so these free ones are all there are, one below the
        // price.
        journey.Own((ItemIds.FreeMedals, CommonPlayerInfoView.MedalCost(isMp: false) - 1));
        journey.Arrange(static visit => visit.User.ap = 0);
        journey.Tap("ApRecovery");
        journey.Answer("メダルが足りません", "Button0");
        Assert.Equal(0, journey.OnServer(static visit => visit.User.ap));
        Assert.False(journey.Has("Button0"));
    }

    [Fact]
    public void Refusals_and_answers_without_lists_leave_a_way_on()
    {
        using var journey = Journey.Veteran(SceneConstants.SHOP_TOP);
        journey.See(SceneConstants.SHOP_TOP);
        int medals = journey.Held(ItemIds.Medals);
        // The list cannot be read, so the player has to end at the shop's top instead of on an
        // empty screen.
        journey.Break("shop/list=9009*1");
        Navigation.Go(SceneConstants.SHOP_BUY_ITEM).Forget();
        journey.Answer("メンテナンス", "Button0");
        journey.See(SceneConstants.SHOP_TOP);

        journey.Enter(SceneConstants.SHOP_BUY_ITEM);
        // The answer reports success but brings no lists. The purchase still has to be told as
        // complete, and it costs 4 medals.
        ProxyBase.DummyResponse = """{"common":{},"action":{"result":{}}}""";
        journey.Tap("Sale1/Buy");
        journey.Answer("購入の確認", "Button0");
        journey.Answer("購入完了", "Button0");
        medals -= 4;
        // Bought, but the answer cannot be read.
        journey.Expect("does not read");
        journey.Break("shop/medal/exchange=garbled*1");
        journey.Tap("Sale1/Buy");
        journey.Answer("購入の確認", "Button0");
        journey.CloseError();
        medals -= 4;
        // Two of the four purchases are left, so both the one answered without lists and the one
        // with the garbled answer were counted.
        journey.Until("the purchase in the list", () => journey.Shows("購入上限 4回（残り2回）"));
        Assert.Equal(medals, CommonPlayerInfoView.Medals);
        // This purchase is refused, so medals is not lowered. The player is sent back to the top.
        journey.Break("shop/medal/exchange=1400*1");
        journey.Tap("Sale1/Buy");
        journey.Answer("購入の確認", "Button0");
        journey.Answer("販売終了", "Button0");
        journey.See(SceneConstants.SHOP_TOP);

        journey.Arrange(static visit => visit.User.ap = 0);
        journey.Break("user/ap/recover=1000*1");
        journey.Tap("ApRecovery");
        journey.Answer("AP回復の確認", "Button0");
        journey.CloseError();
        journey.Break("shop/medal/history/list=1000*1");
        journey.Tap("MedalHistory");
        journey.CloseError();
        // An empty object in place of the list must read as an empty history, not as an error.
        ProxyBase.DummyResponse = """{"common":{},"action":{"list":{}}}""";
        journey.Tap("MedalHistory");
        journey.Answer("履歴はありません", "Button0");
        // Of everything tried, just the two purchases at 4 medals may have cost something.
        Assert.Equal(medals, journey.Held(ItemIds.Medals));
    }

    /// <summary>
    /// Sends a real purchase of one, so a true result also spends medals and counts towards the
    /// limit. A refusal comes back as false, and the callers go on without closing an error dialog.
    /// </summary>
    static bool Buys(Journey journey, int sale) =>
        journey.Await(ShopProxy.Instance.MedalExchange(sale, 1, CancellationToken.None, CallOptions.OwnErrors)).IsOk;
}
