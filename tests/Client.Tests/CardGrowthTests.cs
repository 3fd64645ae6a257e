/*
 * Plays through card enhancement and the training board in a running client, while a local server
 * holds the rows that the steps are meant to change. Each test starts a journey of its own and
 * alternates between taps on the screen and a look at the server. AssertAgreement ties the two
 * together: it compares both sides and returns the item total, which later checks use as their
 * starting value. Faults are armed with Break just before the step that sends the call. Rows
 * edited through OnServer reach the client only with its next download, which Refresh forces.
 */
using QV;
using QV.Card.CardBoard;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class CardGrowthTests
{
    const int CardId = 20001001;
    /// <summary>
    /// The test of failed calls sets the stock of this item to zero, so that a later release is
    /// turned down for lack of items.
    /// </summary>
    const int Book = 4200001;
    const string Release = "解放する";

    /// <summary>
    /// Looked up anew at each use, so a check after a refresh sees the client's present data. The
    /// player must own the card.
    /// </summary>
    static UCardDO Card => CardMaster.GetUserCardDO(CardId)!;

    /// <summary>Checks that card and items are the same on client and server, and returns the number of items.</summary>
    static int AssertAgreement(Journey journey)
    {
        // The items are added up over all kinds, so callers can state a cost as a plain
        // subtraction, such as items - 2.
        var (card, items) = journey.OnServer(static visit => (visit.OwnedCard(CardId), visit.Rows<UItemVO>().Sum(static item => item.num)));
        Assert.Equal(
            (card.card_level, card.card_exp, card.is_awake, card.status_offense, items),
            (Card.CardLevel, Card.CardExp, Card.IsAwake, Card.StatusOffense, ProxyBase.Data!.Item.Values.Sum(static item => item.Num))
        );
        return items;
    }

    /// <summary>
    /// Needed between a change through OnServer and the first check or screen that relies on it.
    /// </summary>
    static void Refresh(Journey journey) => journey.Await(UserProxy.Instance.UserGet(CancellationToken.None));

    /// <summary>
    /// The words count only while a dialog is open, so the same words on the screen behind it
    /// cannot end the wait early. The frames at the end give the dialog time to react before the
    /// caller goes on.
    /// </summary>
    static void Answer(Journey journey, string words, string answer)
    {
        journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
        journey.Settle();
        journey.Shoot(words);
        journey.Tap(answer);
        journey.Frames(0.5);
    }

    /// <summary>
    /// Serves refused, unreadable and dropped calls alike, so either wording of the error will do.
    /// The button is tapped by its object name and does not depend on its label.
    /// </summary>
    static void Dismiss(Journey journey)
    {
        journey.Until("an error", () => DialogManager.Instance.IsShow && (journey.Shows("エラー") || journey.Shows("通信")));
        journey.Settle();
        journey.Tap("Button0");
        journey.Frames(0.5);
        journey.Settle();
    }

    /// <summary>
    /// Both a panel and Back must be found again, or the next tap could fall into the show that
    /// follows a release.
    /// </summary>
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
        // The card's level is still too low for this panel. Cancelling leaves everything as it
        // was, and the same panel is tapped again after the enhancement.
        journey.Tap("Panel43");
        Answer(journey, "Lvが不足", "キャンセル");

        // Two taps on Plus and one on Minus leave 2 - 1 = 1 item chosen for the picture.
        journey.Do("tap Back; wait PlayerCardDetails; tap 強化; wait CardEnhance; tap Plus; tap Plus; tap Minus");
        journey.Shoot("one item");
        journey.Do("tap Reset; tap Recommend");
        journey.Shoot("recommended");
        journey.Tap("Enhance");
        Answer(journey, "カードを強化します", "OK");
        journey.Until("the result", () => journey.Shows("成功"));
        journey.Frames(0.7);
        journey.Shoot("gauge");
        journey.Tap("Skip");
        journey.Frames(0.6);
        journey.Shoot("result");
        AssertAgreement(journey);
        // The recommended items must carry the card exactly to its cap, which the next steps rely
        // on.
        Assert.Equal(CardMaster.GetMaxCardLevel(CardId), Card.CardLevel);
        Assert.True(journey.Shows($"{Card.TotalStatusOffense}"));
        journey.Tap("Done");
        journey.Settle();
        journey.Shoot("at the cap");
        journey.Tap("Recommend");
        // At the cap a recommendation has nothing to offer, so neither button may be found.
        Assert.False(journey.Has("Enhance") || journey.Has("Plus"));

        journey.Do("tap Back; wait PlayerCardDetails; tap 特訓ボード; wait CardBoard; tap Panel43");
        Answer(journey, "3枚のパネル", Release);
        journey.Frames(1.2);
        journey.Shoot("riding");
        journey.Until("the awakening", () => journey.Shows("クリックして次へ"));
        journey.Shoot("awakened");
        // Only a recording renderer can be resized here. With another one this check is skipped
        // and the test goes on.
        if (journey.App.Drawing.Renderer is RecordingRenderer renderer)
        {
            var own = renderer.Size;
            LayoutCheck.Resize(journey.App, renderer, (1280, 800));
            var picture = journey.App.Scenes.Find<CardBoardView>()!.AwakeningEffectRoot.Find("ImageAfter")!;
            Assert.True(Sight.BoxOf(picture).Height >= Screen.Height);
            // The size is put back because the next tap is given in coordinates.
            LayoutCheck.Resize(journey.App, renderer, own);
        }
        journey.Do("tap 640,360");
        WaitForTheBoard(journey);
        journey.Shoot("three panels");
        AssertAgreement(journey);
        Assert.True(Card.IsAwake == 1 && journey.Shows("17%"));

        journey.Do("tap Back; wait PlayerCardDetails");
        // The board stores the selected panel under a key that contains the card id. The check
        // reads just the end of the value.
        Assert.EndsWith("08", $"{LocalPrefs.Instance.Get<int>($"card_board_latest_selected_panel_{CardId}")}");

        // Another copy raises the cap. The card is at the start of its level, which was the highest.
        Assert.Equal(100, Card.CardGrowRate);
        journey.OnServer(static visit => visit.GainCard(CardId));
        Refresh(journey);
        Assert.Equal(0, Card.CardGrowRate);
    }

    [Fact]
    public void A_failed_call_spends_nothing_and_a_lost_answer_is_made_up_for()
    {
        using var journey = Journey.Veteran("PlayerCardDetails", "--args", $"{CardId}");
        journey.See("PlayerCardDetails");
        journey.Expect("An answer does not read");
        int items = AssertAgreement(journey);
        journey.Do("tap 強化; wait CardEnhance");
        // The first fault is an error code, the second an answer that cannot be read. "*1" spends
        // the fault on one call, so the attempt after the loop goes through.
        foreach (string fault in (string[])["1000", "broken"])
        {
            journey.Break($"card/enhance={fault}*1");
            journey.Do("tap Plus; tap Enhance");
            Answer(journey, "カードを強化します", "OK");
            Dismiss(journey);
            Assert.False(journey.Shows("成功"));
            Assert.Equal(items, AssertAgreement(journey));
        }
        journey.Do("tap Plus; tap Enhance");
        Answer(journey, "カードを強化します", "OK");
        journey.Until("the end of the result", () => journey.Has("Done"));
        // One tap on Plus costs one item. The decrement also sets the total that the following
        // checks expect.
        Assert.Equal(--items, AssertAgreement(journey));

        journey.Break("cardboard/panel/list=1000*1");
        journey.Do("tap Back; wait PlayerCardDetails; tap 特訓ボード");
        Dismiss(journey);
        // After the failed list the player is still at the details, and a second tap opens the
        // board.
        journey.Do("wait PlayerCardDetails; tap 特訓ボード; wait CardBoard");
        foreach (string fault in (string[])["1000", "broken"])
        {
            journey.Break($"cardboard/panel/open={fault}*1");
            journey.Tap("Panel23");
            Answer(journey, "このパネル", Release);
            Dismiss(journey);
            Assert.Equal(items, AssertAgreement(journey));
            Assert.False(journey.Shows("5%"));
        }

        // The server opens the panel and takes all books, but its answer is unreadable.
        journey.OnServer(static visit =>
        {
            visit.Rows<UItemVO>().Find(static item => item.item_id == Book)!.num = 0;
            // The id is worked out from the card: 20001001 % 1_000_000 is 1001, times 100 plus 2
            // gives 100102. The "broken" fault keeps the server from acting, as the loop above
            // shows, so this row stands for its work.
            return visit.Rows<UCardPanelVO>().Add(new() { card_id = CardId, panel_id = CardId % 1_000_000 * 100 + 2 });
        });
        journey.Break("cardboard/panel/open=broken*1");
        journey.Tap("Panel23");
        Answer(journey, "このパネル", Release);
        Dismiss(journey);
        // No answer was read, so the gain can appear only if the client finds out that the panel
        // is open.
        journey.Until("the release", () => journey.Shows("5%"));
        WaitForTheBoard(journey);
        AssertAgreement(journey);
        journey.Tap("Panel33");
        Answer(journey, "スキルレベルアップ", Release);
        Answer(journey, "アイテムが足りません", "閉じる");

        items = AssertAgreement(journey);
        journey.Break("card/enhance=dropped*1");
        journey.Do("tap Back; wait PlayerCardDetails; tap 強化; wait CardEnhance; tap Plus; tap Enhance");
        Answer(journey, "カードを強化します", "OK");
        Dismiss(journey);
        journey.See("Title");
        // The client is at the title, so only the server's total is compared.
        Assert.Equal(items, journey.OnServer(static visit => visit.Rows<UItemVO>().Sum(static item => item.num)));
    }

    [Fact]
    public void A_dropped_call_of_the_board_leads_to_the_title_and_spends_nothing()
    {
        using var journey = Journey.Veteran("PlayerCardDetails", "--args", $"{CardId}");
        journey.See("PlayerCardDetails");
        int items = AssertAgreement(journey);
        // The list is called while the board opens and needs no steps. The release needs a panel
        // and a confirmation first.
        foreach (var (call, steps) in ((string, string)[])[("list", ""), ("open", $"wait CardBoard; tap Panel23; tap {Release}; ")])
        {
            journey.Break($"cardboard/panel/{call}=dropped*1");
            // Not awaited, because the steps must run while the dropped call still holds up the
            // navigation.
            Navigation.Go("CardBoard", new CardGrowthArgs(CardId)).Forget();
            journey.Do($"{steps}wait 通信エラー");
            journey.PassTitle();
            Assert.Equal(items, AssertAgreement(journey));
        }
        Navigation.Go("CardBoard", new CardGrowthArgs(CardId)).Forget();
        journey.Do($"wait CardBoard; tap Panel23; tap {Release}; wait 5%");
        // The same release without a fault costs two items, which shows that the dropped one would
        // have been noticed.
        Assert.Equal(items - 2, AssertAgreement(journey));
    }

    [Fact]
    public void The_panels_fill_a_window_that_becomes_taller()
    {
        using var journey = Journey.Veteran("CardBoard", "--args", "20004001");
        journey.Do("wait CardBoard; wait Panel23");
        journey.Settle();
        if (journey.App.Drawing.Renderer is not RecordingRenderer renderer)
            return;
        var grid = journey.App.Scenes.Find<CardBoardView>()!.SdCharacter.Object.Parent!;
        List<float> zooms = [];
        // The last height repeats the first, so a zoom that built up from one resize to the next
        // would be caught.
        foreach (int height in (int[])[720, 960, 720])
        {
            LayoutCheck.Resize(journey.App, renderer, (1280, height));
            zooms.Add(grid.Rect.LocalScale.X);
        }
        Assert.True(zooms[1] > zooms[0]);
        Assert.Equal(zooms[0], zooms[2]);
    }

    [Fact]
    public void A_new_player_gets_help_and_reads_the_story_that_an_awakening_opens()
    {
        using var journey = new Journey("CardAlbumList");
        journey.See("CardAlbumList");
        journey.OnServer(static visit => visit.User.tutorial_step = (int)TutorialStep.End);
        Refresh(journey);
        var story = DatabaseManager.Instance.StoryCardMasterTable.Rows.First(static row => row.IsAwake == 1);
        foreach (string scene in (string[])["CardEnhance", "CardBoard"])
        {
            Navigation.Go(scene, new CardGrowthArgs(ProxyBase.Data!.Card.Values.First().CardId)).Forget();
            journey.ReadHelp(scene);
            journey.Shoot(scene);
        }

        journey.OnServer(visit =>
        {
            visit.GainCard(story.CardId);
            var card = visit.OwnedCard(story.CardId);
            card.card_level = 10;
            card.card_reliability = story.ReleaseCardReliability;
            // Earlier stories of the card must count as read. An existing row is reused and a
            // missing one added, and either way is_read becomes 1.
            foreach (var earlier in visit.Master.StoryCardMasterTable.Rows.Where(row => row.CardId == story.CardId && row.IsAwake == 0))
                (
                    visit.Rows<UStoryCardVO>().Find(row => row.story_card_id == earlier.Id)
                    ?? visit.Rows<UStoryCardVO>().Add(new() { story_card_id = earlier.Id })
                ).is_read = 1;
            foreach (var item in visit.Master.ItemMasterTable.Rows.Where(static item => item.Type == 4))
                visit.Keep(item.Id, 50, RouteId.Compensation);
            return card;
        });
        Refresh(journey);
        // Leaves the board of the first card, so that the next navigation opens it anew for the
        // story's card.
        journey.Do("tap Back; wait CardEnhance");
        Navigation.Go("CardBoard", new CardGrowthArgs(story.CardId)).Forget();
        journey.Do("wait CardBoard; tap Panel43");
        Answer(journey, "3枚のパネル", Release);
        journey.Until("the awakening", () => journey.Shows("クリックして次へ"));
        journey.Press(Key.Escape);
        journey.Until("the new story", () => journey.Shows(story.Title));
        journey.Settle();
        journey.Shoot("story");
        journey.Tap("Read");
        // The story may start at once or first ask about voices, and either proves that it was
        // opened.
        journey.Until("the story", () => SceneTransitioner.Instance.IsSubScene("ADVScene") || journey.Shows("ボイス"));
    }
}
