/*
 * Plays the event through the screens as a player would: the opening, an empty second deck, two
 * matches, the history, the rewards and the ranking. The steps build on each other. FormPair makes
 * the second deck playable, which both matches need, and the matches earn the points that the
 * present and the better rank are checked against. VisitNeighbour comes last and checks that the
 * ranking keeps its place after a visit to another player's profile.
 */
using QV.Card;
using QV.CardDeck.CardList;
using QV.EventDoublesCardDeck;
using QV.EventDoublesRanking;
using QV.EventDoublesTop;
using QV.LocalServer;
using QV.Proxy;
using QV.Shell;
using QV.Temporary;
using QV.UI;
using static QV.SceneConstants;

namespace Client.Tests;

/// <summary>The two-on-two event from its opening to its first reward.</summary>
public sealed class DoublesTests
{
    const int Event = 3;

    /// <summary>
    /// Reads the client's current data at each call, so a value kept from before a match can be
    /// compared with a later one. Single throws unless exactly one row belongs to the event.
    /// </summary>
    static int Points => ProxyBase.Data!.EventDoubles.Values.Single(static row => row.EventId == Event).Point;

    [Fact]
    public void A_player_sees_the_opening_once_forms_a_pair_plays_twice_and_rises_in_the_ranking()
    {
        using var journey = Journey.Veteran("DoublesTest");
        journey.See("DoublesTest");
        // The help for a first visit is switched on for this part alone. It is switched off again
        // below, so that no help dialog gets between the later steps.
        ShellHooks.Instance.ShowsFirstHelp = true;
        journey.Visit("ToEvent", EVENT_DOUBLES_TOP);
        var opening = journey.App.Scenes.Find<EventDoublesTopView>()!.Opening;
        foreach (string picture in (string[])["motto", "first", "second", "third", "logo"])
        {
            // One Escape leads to each picture, and the opening must still be running after it.
            // The motto is shot after 1, the later pictures after 3.7.
            journey.Press(Key.Escape);
            Assert.True(opening.IsPerformer);
            journey.Frames(picture == "motto" ? 1 : 3.7);
            journey.Shoot($"opening-{picture}");
        }
        journey.Do("wait Button0; wait 0.5; shot prologue; key Escape; wait いつでもここで; wait 1; shot help; key Escape; shot top");

        journey.Do($"tap Ranking; wait {EVENT_DOUBLES_RANKING}; wait MyRanking; shot ranking");
        // The rank before any match. The end of the test needs it to prove that the points moved
        // the player up.
        int firstPlace = journey.Await(EventDoublesRankingProxy.Instance.EventDoublesMyRanking(Event, default)).Demand().self_data.rank;
        journey.Do("key Escape; wait Button0; wait 0.5; key Escape; wait 0.5");
        // Back from the ranking, the top screen must start neither the opening nor the tutorial
        // again.
        Assert.False(journey.App.Scenes.Find<EventDoublesTopView>()!.Opening.IsPerformer || journey.Has("TutorialEnd"));
        ShellHooks.Instance.ShowsFirstHelp = false;
        // The player has no pair yet, so the tap on Matching must bring the notice about two
        // starters instead of the confirmation.
        journey.Do("tap MatchNormal; tap AssistUser0; wait Matching; shot opponents; tap 2; wait 1; tap Matching");
        journey.Read("スタメンが2人", "OK");

        journey.Visit("Formation", EVENT_DOUBLES_CARD_DECK, "empty-deck");
        // The empty second deck cannot become the main team either, and gives the same notice.
        // FormPair repeats this tap once the deck has its cards.
        journey.Tap("MainTeam");
        journey.Read("スタメンが2人", "Button0");
        FormPair(journey);
        journey.Back(EVENT_DOUBLES_BATTLE_SELECT);
        journey.Visit("MatchUserInfo1/Matching", EVENT_DOUBLES_BATTLE_CONFIRM, "confirm");
        journey.Tap("Battle");
        var watcher = new MatchWatcher(journey) { Cheer = Cheer.TimeOut };
        watcher.AwaitMatch();
        // FormPair has made the second deck the main one, so the match must use number 2.
        Assert.Equal(2, MatchWatcher.Match.SelectedEventDoublesDeckDO!.Number);
        watcher.Finish();
        watcher.LeaveResultFor(MATCH_TOP);
        // Taken between the matches: the second one has to add points of its own, not just leave
        // the total above 100.
        int afterFirst = Points;
        journey.CloseDialogs();
        journey.Do("tap EventButton; tap AssistUser0; tap MatchUserInfo0/Matching; wait 1; tap Skip");
        watcher.AwaitMatch();
        watcher.Finish();
        watcher.LeaveResultFor(MATCH_TOP);
        Assert.True(Points > afterFirst && Points >= 100);
        // Asks the server's rows and not the screen whether the points have brought a present,
        // recognised by its route.
        Assert.True(
            journey.OnServer(static visit =>
                visit.Rows<UPresentVO>().Any(static row => row.route_id == (int)RouteId.EventDoublesPointReward)
            )
        );
        journey.CloseDialogs();
        journey.Do("tap History; tap イベント; tap TargetInfo");
        journey.Read("対戦相手の詳細", "閉じる");
        journey.Do($"tap TargetInfo; wait 1; hold Starter0; wait {PLAYER_CARD_DETAILS_OTHER}");
        journey.Back(MATCH_HISTORY);
        Assert.True(journey.App.Scenes.Find<QV.MatchHistory.MatchHistoryView>()!.EventMatches.Object.IsActive);

        journey.Await(Navigation.Go(EVENT_DOUBLES_TOP));
        journey.Visit("Reward", EVENT_DOUBLES_REWARD, "point-rewards");
        // The rank must be better than before the matches. With a first place of 50, ranks 1 to 49
        // pass.
        Assert.InRange(TemporaryVariable.EventDoubles.Ranking, 1, firstPlace - 1);
        journey.Do("tap Speaker; tap ランキング報酬; wait 0.5; shot ranking-rewards; tap Band1/1_1000002");
        journey.Read("アイテム詳細", "閉じる");
        journey.Await(Navigation.Go(EVENT_DOUBLES_RANKING));
        VisitNeighbour(journey);
    }

    /// <summary>Fills the second deck slot by slot, exchanges its starters and makes it the main deck.</summary>
    static void FormPair(Journey journey)
    {
        journey.Tap("Deck2/Starter1");
        journey.Pick(0);
        journey.Do($"wait {EVENT_DOUBLES_CARD_DECK}; wait 0.5; tap Deck2/Starter2; wait Sort; shot card-list");
        var rows = journey.App.Scenes.Find<DeckCardListView>()!.Cards.DataList.Cast<DeckCardListCellData>().ToList();
        // The second starter must be a card that the list allows and that does not start already.
        // A fixed index could hit the first starter or a blocked card.
        journey.Pick(rows.FindIndex(static row => row is { IsEnableFormationCard: true, IsStarterCard: false }));
        journey.Do($"wait {EVENT_DOUBLES_CARD_DECK}; wait 0.5; tap Deck2/Bench1");
        // The list stays open between these picks. Rows 2, 3 and 4 go to the bench and the second
        // tap on row 3 takes it off again, which leaves the two bench cards asserted below.
        foreach (int index in (int[])[2, 3, 4, 3])
            journey.Pick(index);
        journey.Visit("Formation", EVENT_DOUBLES_CARD_DECK);
        var formed = DoublesDeck.Of(2);
        Assert.Equal(("チーム2", 2), (formed.Name, formed.BenchCards.Count(static card => card != 0)));

        journey.Tap("Deck2/Starter1");
        // This picks the other starter for the first slot. After the comparison is confirmed the
        // two change places, so the starters must equal the earlier pair in reverse.
        journey.Pick(1);
        journey.Read(Kit.Text("CARD_STATUS_COMPARISON_DIALOG_TITLE"), "Button0");
        journey.Do($"wait {EVENT_DOUBLES_CARD_DECK}; wait 0.5; tap MainTeam; shot deck");
        Assert.Equal(formed.StartingCards.Reverse(), DoublesDeck.Of(2).StartingCards);
        Assert.Equal(2, DoublesDeck.MainNumber);
    }

    static void VisitNeighbour(Journey journey)
    {
        journey.Do("tap MyRanking; wait 0.5; shot around; drag Ranking 0 -200; wait 3");
        var list = journey.App.Scenes.Find<EventDoublesRankingView>()!.RankingScrollView;
        // Kept after the drag, so that the return from the profile is compared with a scrolled
        // list and not with its starting position.
        float offset = list.Offset.Y;
        // Cells without data and the player's own row are passed over, since the profile must be
        // another user's.
        var cell = journey
            .App.Scenes.FindAll<EventDoublesRankingUserCell>()
            .First(static cell => cell.Data != null && cell.Data.user_id != ProxyBase.User!.Id);
        int other = cell.Data!.user_id;
        string name = cell.Data.user.name!;
        cell.UserButton.Click();
        journey.See(FRIEND_PROFILE);
        Assert.True(journey.Shows(name));
        journey.Back(EVENT_DOUBLES_RANKING);
        journey.Frames(1);
        // The view is looked up again after the return. Its offset may differ by 1 at most, and
        // the same user must be among the cells.
        Assert.Equal(offset, journey.App.Scenes.Find<EventDoublesRankingView>()!.RankingScrollView.Offset.Y, 1f);
        Assert.Contains(journey.App.Scenes.FindAll<EventDoublesRankingUserCell>(), cell => cell.Data?.user_id == other);
    }
}
