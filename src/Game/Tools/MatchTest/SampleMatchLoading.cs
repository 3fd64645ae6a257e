/*
 * Prepares a match by itself and hands it to the normal loading. MostFirst reads the sample's
 * arguments, sets the shared match state, fetches an assist and lets League or Doubles build the
 * real arguments. Both pick the rival nearest to the wanted grade and describe the match in a
 * start request; Doubles also needs a running event and saves a deck first.
 */
using QV.Loading;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Tools;

/// <summary>
/// Only Doubles has a path of its own. Skipped is prepared like League and differs in the
/// IsMatchSkip flag.
/// </summary>
public enum SampleMatch
{
    League,
    Doubles,

    /// <summary>A league match of which only the result is shown.</summary>
    Skipped,
}

/// <param name="Seed">The same seed, grade and teams give the same match.</param>
/// <param name="Grade">The rival's strength, from 0 to 2.</param>
public sealed record SampleMatchArgs(SampleMatch Kind = SampleMatch.League, int? Seed = null, int Grade = 1) : SceneArgs;

/// <summary>
/// The loading of a match without the screens before it: it takes the first deck, a rival and an assist by itself.
/// For a new player this is the tutorial's match.
/// </summary>
public sealed class SampleMatchLoading(LoadingView view) : TipsLoading(view)
{
    const int Deck = 1;

    protected override async Task MostFirst()
    {
        // Must be read first, because the end of this method replaces Args with those of the
        // match.
        var sample = ArgsAs<SampleMatchArgs>();
        var memory = TemporaryVariable.Match;
        (Seed, memory.IsMatchSkip) = (sample.Seed, sample.Kind == SampleMatch.Skipped);
        (memory.tipsType, memory.LeagueMatchResumeDo) = (QVConstants.TipsLoading.TipsMatchType.Before, null);
        memory.MatchType = sample.Kind == SampleMatch.Doubles ? MatchType.EVENT_DOUBLES : MatchType.LEAGUE;
        // Takes the first assist on offer, so the list must not be empty.
        var assist = (await MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(Lifetime)).Demand()[0];
        Args = (sample.Kind == SampleMatch.Doubles ? await Doubles(sample.Grade, assist) : await League(sample.Grade, assist)).Pack();
    }

    async Task<SceneArgs> League(int grade, AssistResponseVO assist)
    {
        var deck = DeckUtility.GetDeckInfo(Deck)!;
        var rivals = (await MatchBattleSelectProxy.Instance.MatchBattleSelect(Lifetime)).Demand();
        // The nearest grade wins, and on a tie the one listed first: for grade 1 with rivals of 0
        // and 2, both are 1 away.
        var rival = rivals.MinBy(row => Math.Abs(row.target_grade - grade))!;
        // The request carries the rival's own grade, which can differ from the wanted one when no
        // rival matches it exactly.
        var request = new MatchBattleStartRequestVO
        {
            deck_number = Deck,
            target_grade = rival.target_grade,
            assist_id = assist.id!,
            consume_mp_mode = 1,
        };
        var user = ProxyBase.User!;
        bool isClassUp = DatabaseManager.Instance.IsClassUpBattle(user.LeagueClassId, user.LeaguePoint);
        return new LeagueMatchArgs(
            deck,
            DeckUtility.GetCombinationLvList(deck.StartingMemberCardIdList),
            assist,
            request,
            isClassUp,
            rival
        );
    }

    async Task<SceneArgs> Doubles(int grade, AssistResponseVO assist)
    {
        // First throws when no doubles event is in session, so this kind needs one.
        TemporaryVariable.EventDoubles.EventId = QVConstants
            .Event.GetInSessionEvents()
            .First(static row => (EventKind)row.EventType == EventKind.Doubles)
            .Id;
        var cards = DeckUtility.GetDeckInfo(Deck)!.StartingMemberCardIdList;
        // Splits the main deck's starters: the first two start and the others go to the bench. The
        // request is really sent, so it overwrites the player's doubles deck of this number.
        var edit = new EventDoublesDeckEditRequestVO
        {
            number = Deck,
            name = "ふたり",
            starting_card_ids = [.. cards[..2]],
            bench_card_ids = [.. cards[2..]],
        };
        (await EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(edit, Lifetime)).Demand();
        // Read after the edit, so that it is the deck just saved.
        var deck = DeckUtility.GetEventDoublesDeckInfo(Deck)!;
        var rivals = (await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(Lifetime)).Demand().battle_targets;
        var rival = rivals.MinBy(row => Math.Abs(row.target_grade - grade))!;
        // npc_type counts from 1 and target_grade from 0, so grades 0 to 2 become 1 to 3.
        var request = new EventDoublesBattleStartRequestVO
        {
            deck_number = Deck,
            npc_type = rival.target_grade + 1,
            assist_id = assist.id!,
            mp_mode = 1,
        };
        return new DoublesMatchArgs(deck, DeckUtility.GetCombinationLvList(deck), assist, request, rival);
    }
}
