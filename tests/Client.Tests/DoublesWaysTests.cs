/*
 * Covers three side paths of the event: forming a deck when two cards show the same character,
 * reading the prologue, and the renaming, reward card and MP choice around a match. The tests
 * prepare rare situations by changing server rows or reward tables directly. After a change to
 * server rows they send UserGet, because the client keeps its own copy and would otherwise act on
 * the old one.
 */
using QV.EventDoublesCardDeck;
using QV.LocalServer;
using QV.MasterData;
using QV.Match.Lobby;
using QV.Proxy;
using QV.Rules;
using QV.Shell;
using QV.UI;
using QV.Utility;
using Tollbeck;
using static QV.SceneConstants;

namespace Client.Tests;

/// <summary>The screens beside the two-on-two event's main path, and the way back from each.</summary>
public sealed class DoublesWaysTests
{
    [Fact]
    public void A_player_who_comes_from_home_has_a_first_pair_which_a_new_formation_never_breaks()
    {
        using var journey = Journey.Veteran(HOME);
        journey.See(HOME);
        // Enters the event by its transfer and not by the scene's name, and the first deck must
        // then be playable already.
        journey.Await(new EventDoublesTransfer().SceneTransition(DoublesEvent.Id));
        journey.See(EVENT_DOUBLES_TOP);
        Assert.True(DoublesDeck.Of(1) is { CanPlay: true, Name: "デッキ１" });

        // Of three cards, two show the same character: he starts, and also sits on the bench.
        journey.OnServer(static visit =>
        {
            var cards = visit.Rows<UCardVO>();
            // Takes two cards of the first character who has more than one. First throws if the
            // player owns no such pair.
            var twice = cards.GroupBy(card => visit.CharacterOf(card.card_id)).First(static same => same.Count() > 1).Take(2).ToArray();
            int other = cards.First(card => visit.CharacterOf(card.card_id) != visit.CharacterOf(twice[0].card_id)).card_id;
            // Puts all cards but these three into storage, so the automatic formation has nothing
            // else to choose from.
            foreach (var card in cards)
                card.is_storage = card.card_id == other || twice.Contains(card) ? 0 : 1;
            return true;
        });
        journey.Await(UserProxy.Instance.UserGet(["u_card"], default));
        journey.Await(Navigation.Go(EVENT_DOUBLES_CARD_DECK));
        // The first formation fills the whole deck, the second just its starters. The second would
        // break the pair by setting the same character twice, so the notice must come and the deck
        // stay playable.
        journey.Do("tap AutoDeck; tap AutoAll; tap Button0; wait 1; tap AutoDeck; tap AutoStartingMember; tap Button0");
        journey.Read("ちがう選手2人", "Button0");
        Assert.True(DoublesDeck.Of(1).CanPlay);
    }

    [Fact]
    public void The_prologue_is_read_once_and_the_help_follows_it()
    {
        using var journey = Journey.Veteran("DoublesTest");
        var menus = new StoryMenus(journey);
        journey.See("DoublesTest");
        ShellHooks.Instance.ShowsFirstHelp = true;
        // With this mark the visit goes straight to the prologue, without the opening that a first
        // visit plays.
        LocalPrefs.Instance.Set($"EVENT_DOUBLES_TOP_FIRST_TRANSITION{DoublesEvent.Id}", true);
        journey.Visit("ToEvent", EVENT_DOUBLES_TOP);
        menus.PlayAndSkip();
        journey.Answer("読了報酬", "閉じる");
        menus.DeclineNext(EVENT_DOUBLES_TOP);
        journey.Do("wait イベントの遊び方は");
        // Once the help has been waited for, no dialog may be left over the screen.
        Assert.False(DialogManager.Instance.IsShow);
    }

    [Fact]
    public void A_renamed_deck_keeps_its_cards_a_reward_card_opens_and_a_double_match_costs_two_MP()
    {
        using var journey = Journey.Veteran("DoublesTest");
        journey.See("DoublesTest");
        // Read before the renaming, as the expected state: the typed word is added to the old
        // name, and the bench must stay the same.
        var deck = DoublesDeck.Of(1);
        journey.Do("write DeckName 砂浜; wait 1");
        Assert.Equal($"{deck.Name}砂浜", DoublesDeck.Of(1).Name);
        Assert.Equal(deck.BenchCards, DoublesDeck.Of(1).BenchCards);

        // The sample event gives no card for a place, so the first reward of the first band becomes one.
        var tables = DatabaseManager.Instance;
        int card = tables.EventEffectiveCardMasterTable.FindByEventId(DoublesEvent.Id)[0].CardId;
        var reward = tables.EventRewardMasterTable.FindByGroupId(
            tables.EventRankingRewardMasterTable.FindByEventId(DoublesEvent.Id).Single(static band => band.RankFrom == 1).RewardGroupId
        )[0];
        // The table row is changed before the reward screen opens. Type and id form the button's
        // name there, so card 1234 would be tapped as Band1/2_1234.
        typeof(EventRewardMaster).GetProperty(nameof(reward.RewardType))!.SetValue(reward, 2);
        typeof(EventRewardMaster).GetProperty(nameof(reward.RewardId))!.SetValue(reward, card);
        journey.Visit("ToEvent", EVENT_DOUBLES_TOP);
        journey.Do($"tap Reward; tap ランキング報酬; tap Band1/2_{card}; wait {PLAYER_CARD_DETAILS_OTHER}; wait 1");
        Assert.True(journey.Shows(tables.EventSkill(DoublesEvent.Id, card)!.Name));
        journey.Do("key Escape");
        journey.Do($"wait Band1/2_{card}; wait 1; shot band-card");
        journey.Back(EVENT_DOUBLES_TOP);

        journey.Await(Navigation.Go("DoublesTest"));
        journey.See("DoublesTest");
        // With no MP the check offers a recovery. With 5 it lets the player choose a mode and
        // start.
        SetMp(0);
        journey.Do("tap MpCheck; tap MPを回復; wait 1; shot recovery; tap 閉じる; wait 1; tap キャンセル; wait 1");
        SetMp(5);
        journey.Do("tap MpCheck; tap Mode1; tap Button0");
        new MatchWatcher(journey).AwaitMatch();
        // The second choice, Mode1, must reach the server as mode 2.
        Assert.Equal(2, journey.OnServer(static visit => visit.Rows<OpenMatch>().Single().doubles!.mp_mode));

        void SetMp(int mp)
        {
            journey.OnServer(visit =>
            {
                visit.User.mp = mp;
                // The time of the last update is set along with the MP, so that recovery counts
                // from now and does not add to the chosen value.
                visit.User.mp_last_update_at = visit.Now.Text();
                return true;
            });
            journey.Await(UserProxy.Instance.UserGet(["u_user"], default));
        }
    }
}
