/*
 * Plays the option menu with its account link and the item list, and checks the item model
 * directly. The first two tests steer a journey with command strings, where constants hold the
 * sequences that are repeated, and Break refuses chosen calls once. The last one needs no game: it
 * passes rows and a fixed time to ItemListModel.
 */
using QV.MasterData;
using QV.Options.ItemList;
using QV.Proxy;

namespace Client.Tests;

public sealed class OptionMenuTests
{
    [Fact]
    public void The_account_is_linked_and_unlinked_and_each_refusal_leads_back_to_the_menu()
    {
        const string signIn = "tap Account; wait 未連携; tap FerrowynLogin; tap OK; write name kaze; write password minato; tap Submit";
        const string refused = "wait 連携エラー; tap 閉じる; wait 0.5";
        using var journey = Journey.Veteran("OptionTop");
        // The four calls have their own refusal codes, and each fails once, so the steps below
        // meet a refusal before the same step succeeds.
        foreach (string call in (string[])["check=4103", "login=4104", "exec=4102", "release=4105"])
            journey.Break($"takeover/register/{call}*1");
        journey.Do("wait OptionTop; tap Account; wait 1");
        Assert.False(journey.Has("FerrowynLogin"));
        journey.Do($"tap Account; shot link; tap FerrowynLogin; shot warning; tap OK; {refused}; {signIn}; {refused}");
        journey.Do(
            "tap Account; tap FerrowynLogin; tap OK; wait Submit; shot sign-in; tap Close; wait 0.5; tap Account; tap FerrowynLogin; tap OK; tap やめる; wait 1"
        );
        journey.Do($"{signIn}; wait 連携完了; tap 閉じる; tap Account; wait 連携済み; tap FerrowynLogin; tap はい; {refused}");
        journey.Do("tap Account; wait 連携済み; tap FerrowynLogin; tap はい; wait 1; tap Account; wait 未連携; tap キャンセル");
        journey.Do("tap Support; shot support; tap お問い合わせ; wait ブラウザ; shot contact; tap はい; wait 0.5");
        using var browser = new HttpClient();
        // Fetches the page at the address that the game asked to open and checks that it carries
        // the player's id.
        Assert.Contains($"ID：{ProxyBase.User!.Id}<", journey.Await(Task.Run(() => browser.GetStringAsync(new Uri(journey.Browsed)))));
        // Both open above the menu of pages, and lead back to it.
        journey.Do("tap 利用規約; wait 0.5; shot terms; tap Close; wait 0.5; tap 所持メダル; wait 0.5; shot medals; tap 閉じる; wait 0.5");
        journey.Do("tap Close; tap TitleBack; tap はい; wait Title");
    }

    [Fact]
    public void Items_recover_stamina_tell_refusals_and_lead_to_their_screens()
    {
        const string use = "tap ItemIcon; tap Use; tap はい";
        // Reads the client's cache, so it shows whether an answer from the server has been taken
        // over.
        static int Onigiri() => ProxyBase.Data!.Item.Values.First(static item => item.ItemId == 6000001).Num;
        using var journey = Journey.Veteran("ItemList");
        journey.Do("wait ItemList; shot items");
        journey.OnServer(static visit => visit.User.ap = 0);
        journey.OnServer(static visit =>
            visit.Rows<UGashaTicketVO>().First(static row => row.item_id == 9000001).expire_at = "2099-01-01 04:59:59"
        );
        journey.Await(UserProxy.Instance.UserGet(default));
        int held = Onigiri();
        journey.Break("user/ap/recover=3504*1");
        journey.Do(
            "tap ItemIcon; shot item; tap Use; shot recovery; tap はい; wait 期限を過ぎて; wait 0.5; tap はい; wait アイテムを選んで"
        );
        // This refusal must not use up an item: the number held stays the same, and only the
        // repeated use takes one.
        journey.Break("user/ap/recover=3501*1");
        journey.Do($"{use}; tap OK");
        Assert.Equal(held, Onigiri());
        journey.Do($"{use}; wait アイテムを選んで");
        Assert.Equal(held - 1, Onigiri());
        Assert.True(journey.Shows($"× {held - 1}"));

        journey.Do(
            "tap その他; tap Sort; shot descending; tap Sort; tap ItemIcon; tap ExpDate; shot expiry; tap 閉じる; tap Use; wait ScoutTop"
        );
    }

    [Fact]
    public void An_expired_batch_of_tickets_does_not_hide_the_valid_ones()
    {
        // A fixed time keeps the dates below valid on whatever day the test runs.
        var now = new DateTime(2030, 5, 5);
        var ticket = new ItemMaster
        {
            Id = 9,
            Type = 9,
            ValidFrom = "null",
            ValidTo = "null",
        };
        // A batch without an end does not expire.
        static UGashaTicketVO Batch(int num, string? end) =>
            new()
            {
                item_id = 9,
                num = num,
                expire_at = end,
            };
        var model = new ItemListModel();
        model.RenewUserItemList([ticket], [], [Batch(1, "2030-05-04 00:00:00"), Batch(2, "2030-05-06 00:00:00"), Batch(4, null)], now);
        var entry = Assert.Single(model.GetItemListByTabType(ItemListTabType.OTHER));
        // The batch of 1 ended the day before and is left out, so 2 + 4 = 6 are held. Only the
        // batch of 2 has a date to list.
        Assert.Equal((6, 2), (entry.HoldItemNum, Assert.Single(entry.Expiries).HoldItemNum));
        // Two days on it is 7 May, after the end of the dated batch on 6 May, so the entry then
        // counts as expired although the undated batch remains.
        Assert.Equal((false, true), (entry.HasExpired(now), entry.HasExpired(now.AddDays(2))));
    }
}
