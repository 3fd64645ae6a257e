/*
 * Builds the feature for the doubles event: top, deck, choice and confirmation of a battle,
 * ranking and rewards, with three developer scenes. Some scenes reuse a view with a different
 * presenter, so a change to such a view affects them all. Connect adds what lies outside the rows:
 * a hook for the lobby and the templates of the opening effects.
 */
using QV;
using QV.CardDeck.CardList;
using QV.EventDoublesBattleConfirm;
using QV.EventDoublesBattleSelect;
using QV.EventDoublesCardDeck;
using QV.EventDoublesCardDeck.EventDoublesCardList;
using QV.EventDoublesRanking;
using QV.EventDoublesReward;
using QV.EventDoublesTop;
using QV.Match;
using QV.Match.Lobby;
using QV.Tools;
using Tarnwick;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// The battle scenes ask LeagueSamples.AreWanted each time a scene is made, not when the rows
    /// are listed, so the choice between sample and real presenter can differ from one opening to
    /// the next.
    /// </summary>
    static Feature Doubles =>
        new(
            Row<EventDoublesTopView>(SceneConstants.EVENT_DOUBLES_TOP, static view => new EventDoublesTopPresenter(view)),
            Row<EventDoublesCardDeckView>(SceneConstants.EVENT_DOUBLES_CARD_DECK, static view => new EventDoublesCardDeckPresenter(view)),
            Row<DeckCardListView>(
                SceneConstants.EVENT_DOUBLES_DECK_CARD_LIST,
                static view => new EventDoublesDeckCardListPresenter(view)
            ) with
            {
                SampleArgs = static () => new DeckCardListArgs(1, 0, 0, CardListState.SelectMemberTypeState.StarterMember),
            },
            Row<EventDoublesBattleSelectView>(
                SceneConstants.EVENT_DOUBLES_BATTLE_SELECT,
                static view => LeagueSamples.AreWanted ? new SampleDoublesSelect(view) : new EventDoublesBattleSelectPresenter(view)
            ) with
            {
                SampleArgs = static () => new LeagueSampleArgs(),
            },
            Row<EventDoublesBattleConfirmView>(
                SceneConstants.EVENT_DOUBLES_BATTLE_CONFIRM,
                static view => LeagueSamples.AreWanted ? new SampleDoublesConfirm(view) : new EventDoublesBattleConfirmPresenter(view)
            ) with
            {
                SampleArgs = static () => new LeagueSampleArgs(),
            },
            Row<EventDoublesRankingView>(SceneConstants.EVENT_DOUBLES_RANKING, static view => new EventDoublesRankingPresenter(view)),
            Row<EventDoublesRewardView>(SceneConstants.EVENT_DOUBLES_REWARD, static view => new EventDoublesRewardPresenter(view)),
            Row<EventDoublesCardDeckView>(nameof(DoublesDeckTest), static view => new DoublesDeckTest(view))
                .ForDevelopers("2on2のチーム編成"),
            Row<EventDoublesRankingView>(nameof(DoublesRankingTest), static view => new DoublesRankingTest(view))
                .ForDevelopers("2on2のランキング"),
            Row<DoublesTestView>("DoublesTest", static view => new DoublesTestPresenter(view)).ForDevelopers("2on2の部品")
        )
        {
            Connect = static _ =>
            {
                // A plain assignment: it replaces whatever handler was set before.
                LobbyHooks.Instance.ShowDoublesOpponent = EventDoublesMatchUserDialog.Open;
                TemplateFactories.Instance.Register(nameof(Start2on2Performer), static _ => new Start2on2Performer().Open());
                // Each registered function keeps its own make, because the loop has fresh
                // variables in each round. What make returns is passed on as it is, without the
                // call of Open that the template above needs, so an effect added to the list must
                // return an opened object.
                foreach (var (name, make) in OpeningEffects.All)
                    TemplateFactories.Instance.Register(name, _ => make());
            },
        };
}
