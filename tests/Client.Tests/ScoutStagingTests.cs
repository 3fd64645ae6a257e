/*
 * Plays the staging of scout draws and the result scene that follows, with attention to timing,
 * scrolling and the way back. Most steps are command strings for Journey.Do, whose waits give
 * animations time to finish before the next tap. Where the exact moment matters, a test steps
 * App.Frame or sends input itself. Arrange prepares the player's rows on the server before the
 * scouts are used.
 */
using Performances;
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.Rules;
using QV.Scout;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

public sealed class ScoutStagingTests
{
    [Fact]
    public void Ten_cards_are_staged_one_by_one_and_their_details_lead_back_to_the_result()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_EFFECT);
        journey.Do("wait TapScreen");
        // Set before the staging begins, so that it holds when the result scene decides whether to
        // open the list of items.
        LocalPrefs.Instance.Set(QVConstants.App.Scout.SCOUT_RESULT_ITEM_DIALOG_ACTIVE_KEY, true);
        journey.Tap("TapScreen");
        for (int card = 0; card < 10; card++)
        {
            journey.Do("wait Step; wait 0.6; tap Step");
            // An SSR keeps its whole reveal. The others show as soon as their picture is loaded.
            journey.Frames(2);
            // The pattern covers both numbers before the && applies: only cards 0 and 8 must still
            // lack Next after two seconds, and the others pass either way.
            Assert.False(card is 0 or 8 && journey.Has("Next"));
            journey.Do("wait Next; tap Next");
        }
        // A gift can be looked at before the list of all items opens, which then waits.
        journey.Do("wait ScoutResult; wait Gift; tap Gift; wait 2.5");
        Assert.True(journey.Shows("獲得数"));
        // Escape closes the gift, and only then can the waiting list be answered in the next step.
        journey.Do("shot gift; key Escape");
        journey.Answer("アイテム獲得", "Button0");
        journey.Shoot("marks");
        Assert.All(["NEW", "3→4", "4→MAX"], mark => Assert.True(journey.Shows(mark)));
        journey.Do("tap Card3; wait PlayerCardDetailsOther; tap Back; wait ScoutResult; wait 2; tap Decide; wait ScoutTop; wait 1");

        journey.Do("tap About; wait 1; drag Page 0 300; wait 2");
        journey.Shoot("featured");
        journey.Do("tap Featured; wait OverlayBack; wait 1");
        MessengerTests.OpenAndClose(journey);
        journey.Do("wait 1; key Escape; wait 1.5");
        journey.Answer("スカウト詳細", "Button0");
        journey.Do("drag Banners 0 140; wait 1.5");
        Assert.True(journey.Shows("STEP1"));
        // The wheel is turned back while the scout above is still being brought in.
        var banners = Reach.BoxOf(journey.App.Scenes.Find<ScoutCustomList>()!.Object);
        foreach (int way in new[] { 1, -1 })
        {
            // The wheel event carries a position, so it is sent at the middle of the banner list.
            journey.App.Input.Send(new(InputKind.Wheel) { Position = banners.Center, Wheel = new(0, way) });
            journey.Frames(0.3);
        }
        journey.Frames(2);
        // One notch each way cancels out, so the list must come to rest on the scout where it
        // began.
        Assert.True(journey.Shows("STEP1"));
        journey.Do("tap Legal; wait 1; key Escape; wait 1.5; key Escape; wait Home");
    }

    [Fact]
    public void A_rehearsal_can_begin_with_the_lasers()
    {
        using var journey = Journey.Veteran("ScoutRehearsal");
        journey.Tap("TapScreen");
        journey.Until("the corridor", static () => App.Current.Scenes.Find<GachaCorridor>() != null);
        // Tapped and awaited without a lapse of game time, in which the corridor would end by itself.
        journey.App.Scenes.FindAll<Button>().Single(static button => button.Object.Name == "Lasers").Click();
        // Frames of length zero keep game time still while the stage loads, and each round waits
        // up to a second of real time for posted work. The loop gives up after 20 rounds, so the
        // assertion after it is what tells success from a timeout.
        for (int frame = 0; frame < 20 && App.Current.Scenes.Find<GachaLaserStage>() == null; frame++)
        {
            journey.App.Posts.WaitForPost(TimeSpan.FromSeconds(1));
            journey.App.Frame(0);
        }
        Assert.NotNull(App.Current.Scenes.Find<GachaLaserStage>());
        journey.Until("the card", () => journey.Has("Next"));
    }

    [Fact]
    public void Friend_points_draw_again_in_place_and_empty_purses_are_told()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_TOP);
        journey.See(SceneConstants.SCOUT_TOP);
        journey.Arrange(static visit =>
        {
            // Each item is paid down to zero, so the friend points given next are the exact
            // balance: 400, enough for one draw and one repeat at 200 each.
            foreach (int item in new[] { ItemIds.FriendPoints, ItemIds.PaidMedals, 9000001 })
                visit.Pay(item, (int)visit.Held(item), RouteId.GashaExec);
            visit.Keep(ItemIds.FriendPoints, 400, RouteId.Compensation);
        });
        journey.Choose(201);
        // Tapped without Draw, since an empty purse brings another dialog than the confirmation.
        journey.Tap("Draw1");
        journey.Answer("記念メダルはログインボーナスで", "Button1");
        journey.Tap("Draw4");
        journey.Answer("が足りません", "Button0");

        journey.Choose(101);
        Assert.False(journey.Has("Rates"));
        journey.Draw(2);
        journey.SkipToResult();
        var scene = SceneTransitioner.Instance.CurrentScene;
        journey.Tap("Retry");
        journey.Answer("スカウトの確認", "Button0");
        // The first result is still on screen, so SkipToResult alone would be content with it.
        // Retry goes away because the second draw uses up the points, which marks the new result.
        journey.Until("the second result", () => !journey.Has("Retry") && journey.IsSettled);
        journey.SkipToResult();
        // The same scene object shows that the repeat was drawn in place, without loading the
        // result scene again.
        Assert.Same(scene, SceneTransitioner.Instance.CurrentScene);
        Assert.Equal((0, 2), (journey.Held(ItemIds.FriendPoints), journey.CardsDrawn));
        Assert.False(UiHooks.Current.IsMissionNoticeHeld);
    }

    [Fact]
    public void A_draw_of_more_than_ten_scrolls_to_its_last_card()
    {
        using var journey = Journey.Veteran(SceneConstants.SCOUT_RESULT);
        journey.See(SceneConstants.SCOUT_RESULT);
        var draw = SceneArgs.Read<ScoutDrawArgs>(SceneTransitioner.Instance.Args).Draw!;
        // Lengthens only the game's copy of the draw: its ten cards and the first seven again make
        // 17, more than fit without scrolling.
        draw.ResponseDo.result = [.. draw.ResponseDo.result, .. draw.ResponseDo.result.Take(7)];
        // The result scene is left first, so that it opens anew with the longer draw.
        journey.Do("tap Decide; wait ScoutTop");
        journey.Await(Navigation.Go(SceneConstants.SCOUT_RESULT, new ScoutDrawArgs(draw)));
        journey.SkipToResult();
        // Proves that the last card is out of reach before the two drags, so that they are what
        // brings it in.
        Assert.False(journey.Has("Card17"));
        journey.Do("drag Rows 0 330; wait 1; drag Rows 0 330; wait 1");
        journey.Shoot("long");
        journey.Do("tap Card17; wait PlayerCardDetailsOther");
    }

    [Fact]
    public void The_first_scout_is_free_and_cannot_be_cancelled()
    {
        using var journey = Journey.Veteran("CardList");
        journey.See("CardList");
        journey.Arrange(static visit =>
        {
            // Both changes are made on the server; the request at the end of Arrange brings them
            // to the game, which the check of IsTutorial confirms.
            visit.User.tutorial_step = (int)TutorialStep.Scouting;
            ScoutCalls.OfferFirstScout(visit, isOpen: true);
        });
        Assert.True(UserProxy.IsTutorial);
        journey.OpenScouts();
        // Draw cannot be used, because the free scout asks with a text of its own.
        journey.Do("wait 1; tap Draw1; wait 1");
        // The second button would cancel, so it must be shown without reacting.
        Assert.False(DialogManager.Instance.CurrentShowDialog!.Buttons[1].IsInteractable);
        journey.Answer("無料で", "Button0");
        journey.SkipToResult();
        // The guide waits while he looks at a card.
        journey.Do(
            "wait 1; shot guide; tap Card1; wait PlayerCardDetailsOther; wait 1; shot card; tap CardImage; wait 2; shot viewer; key Escape; wait PlayerCardDetailsOther; wait 1; key Escape; wait ScoutResult; wait 1; shot back"
        );
        journey.Tap("Decide");
        journey.Answer("結果の決定", "Button0");
        journey.Until("the tutorial's last lines", () => journey.Has("TapPlane"));
        journey.Do("wait 1; shot end");
        Assert.Equal(10, journey.CardsDrawn);
    }
}
