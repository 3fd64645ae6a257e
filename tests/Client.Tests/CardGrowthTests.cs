using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class CardGrowthTests
{
    const int CardId = 20001001,
        Book = 4200001;
    const string Release = "解放する";

    static UCardDO Card => CardMaster.GetUserCardDO(CardId)!;

    static T OnServer<T>(Journey journey, Func<Visit, T> act)
    {
        var done = Task.Run(() =>
            journey.Local.Server.Result.Desk.Do(visit =>
            {
                visit.Enter(visit.Shared<Account>()[^1]);
                return act(visit);
            })
        );
        journey.Until("the server", () => done.IsCompleted);
        return done.Result;
    }

    /// <summary>The card and all items are the same on both sides. Returns the number of items.</summary>
    static int AssertAgreement(Journey journey)
    {
        var (card, items) = OnServer(
            journey,
            static visit => (visit.OwnedCard(CardId), visit.Rows<UItemVO>().Sum(static item => item.num))
        );
        Assert.Equal(
            (card.card_level, card.card_exp, card.is_awake, card.status_offense, items),
            (Card.CardLevel, Card.CardExp, Card.IsAwake, Card.StatusOffense, ProxyBase.Data!.Item.Values.Sum(static item => item.Num))
        );
        return items;
    }

    static void Answer(Journey journey, string words, string answer)
    {
        journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
        journey.Settle();
        journey.Shoot(words);
        journey.Tap(answer);
        journey.Frames(0.5);
    }

    static void Dismiss(Journey journey)
    {
        journey.Until("an error", () => DialogManager.Instance.IsShow && (journey.Shows("エラー") || journey.Shows("通信")));
        journey.Settle();
        journey.Tap("Button0");
        journey.Frames(0.5);
        journey.Settle();
    }

    static void WaitForTheBoard(Journey journey) =>
        journey.Until("the end of the release", () => journey.Has("Panel23") && journey.Has("Back"));

    [Fact]
    public void A_card_is_enhanced_to_its_cap_and_awakened()
    {
        using var journey = Journey.Veteran("PlayerCardDetails", "--args", $"{CardId}");
        journey.See("PlayerCardDetails");
        journey.Tap("特訓ボード");
        journey.See("CardBoard");
        journey.Shoot("board");
        journey.Tap("Panel43");
        Answer(journey, "Lvが不足", "キャンセル");

        journey.Do("tap Back; wait PlayerCardDetails; tap 強化; wait CardEnhance; tap Plus; tap Plus; tap Minus");
        journey.Shoot("one item");
        journey.Do("tap Reset; tap Recommend");
        journey.Shoot("recommended");
        journey.Tap("Enhance");
        Answer(journey, "強化しますか", "OK");
        journey.Until("the result", () => journey.Shows("成功"));
        journey.Frames(0.7);
        journey.Shoot("gauge");
        journey.Tap("Skip");
        journey.Frames(0.6);
        journey.Shoot("result");
        AssertAgreement(journey);
        Assert.Equal(CardMaster.GetMaxCardLevel(CardId), Card.CardLevel);
        Assert.True(journey.Shows($"{Card.TotalStatusOffense}"));
        journey.Tap("Done");
        journey.Settle();
        journey.Shoot("at the cap");
        Assert.False(journey.Has("Enhance") || journey.Has("Recommend") || journey.Has("Plus"));

        journey.Do("tap Back; wait PlayerCardDetails; tap 特訓ボード; wait CardBoard; tap Panel43");
        Answer(journey, "3枚のパネル", Release);
        journey.Frames(1.2);
        journey.Shoot("riding");
        journey.Until("the awakening", () => journey.Shows("画面を押して"));
        journey.Shoot("awakened");
        journey.Do("tap 640,360");
        WaitForTheBoard(journey);
        journey.Shoot("three panels");
        AssertAgreement(journey);
        Assert.True(Card.IsAwake == 1 && journey.Shows("30%"));

        journey.Do("tap Back; wait PlayerCardDetails");
        Assert.EndsWith("08", $"{LocalPrefs.Instance.Get<int>($"card_board_latest_selected_panel_{CardId}")}");
    }

    [Fact]
    public void A_failed_call_spends_nothing_and_a_lost_answer_is_made_up_for()
    {
        using var journey = Journey.Veteran("PlayerCardDetails", "--args", $"{CardId}");
        journey.See("PlayerCardDetails");
        journey.Expect("An answer does not read");
        int items = AssertAgreement(journey);
        journey.Do("tap 強化; wait CardEnhance");
        foreach (string fault in (string[])["1000", "broken"])
        {
            journey.Break($"card/enhance={fault}*1");
            journey.Do("tap Plus; tap Enhance");
            Answer(journey, "強化しますか", "OK");
            Dismiss(journey);
            Assert.False(journey.Shows("成功"));
            Assert.Equal(items, AssertAgreement(journey));
        }
        journey.Do("tap Plus; tap Enhance");
        Answer(journey, "強化しますか", "OK");
        journey.Until("the end of the result", () => journey.Has("Done"));
        Assert.Equal(--items, AssertAgreement(journey));

        journey.Break("cardboard/panel/list=1000*1");
        journey.Do("tap Back; wait PlayerCardDetails; tap 特訓ボード");
        Dismiss(journey);
        journey.Do("wait PlayerCardDetails; tap 特訓ボード; wait CardBoard");
        foreach (string fault in (string[])["1000", "broken"])
        {
            journey.Break($"cardboard/panel/open={fault}*1");
            journey.Tap("Panel23");
            Answer(journey, "このパネル", Release);
            Dismiss(journey);
            Assert.Equal(items, AssertAgreement(journey));
            Assert.False(journey.Shows("10%"));
        }

        // The server opens the panel and takes all books, but its answer is unreadable.
        OnServer(
            journey,
            static visit =>
            {
                visit.Rows<UItemVO>().Find(static item => item.item_id == Book)!.num = 0;
                return visit.Rows<UCardPanelVO>().Add(new() { card_id = CardId, panel_id = CardId % 1_000_000 * 100 + 2 });
            }
        );
        journey.Break("cardboard/panel/open=broken*1");
        journey.Tap("Panel23");
        Answer(journey, "このパネル", Release);
        Dismiss(journey);
        journey.Until("the release", () => journey.Shows("10%"));
        WaitForTheBoard(journey);
        AssertAgreement(journey);
        journey.Tap("Panel33");
        Answer(journey, "スキルレベルアップ", Release);
        Answer(journey, "アイテムが足りません", "閉じる");

        items = AssertAgreement(journey);
        journey.Break("card/enhance=dropped*1");
        journey.Do("tap Back; wait PlayerCardDetails; tap 強化; wait CardEnhance; tap Plus; tap Enhance");
        Answer(journey, "強化しますか", "OK");
        Dismiss(journey);
        journey.See("Title");
        Assert.Equal(items, OnServer(journey, static visit => visit.Rows<UItemVO>().Sum(static item => item.num)));
    }
}
