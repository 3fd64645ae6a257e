/*
 * Prepares the arguments that a match scene needs, in place of the screens where a player would
 * choose them. MostFirst writes the shared match settings, requests an assist, and lets League or
 * Doubles save decks, pick a rival and build the start request. The result is stored with
 * KeepArgs. BeforeTransition then adds the probe to the match's scene if the arguments asked for
 * it.
 */
using QV.Loading;
using QV.Match;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Tools;

/// <summary>
/// Doubles has its own path; the other two both load through League and differ only in the skip
/// setting.
/// </summary>
public enum SampleMatch
{
    League,
    Doubles,

    /// <summary>A league match that only shows its result.</summary>
    Skipped,
}

/// <param name="Seed">The same seed and teams give the same match.</param>
/// <param name="IsWeak">The player's weakest cards play against the strongest opponent. They are saved as a deck.</param>
/// <param name="HasProbe">Shows the <see cref="MatchProbe"/>.</param>
public sealed record SampleMatchArgs(SampleMatch Kind = SampleMatch.League, int? Seed = null, bool IsWeak = false, bool HasProbe = false)
    : SceneArgs;

/// <summary>
/// Loads a match without the screens before it: it chooses the first deck, an opponent and an assist. For a new player it loads the
/// tutorial's match.
/// </summary>
public sealed class SampleMatchLoading(LoadingView view) : TipsLoading(view)
{
    /// <summary>
    /// Also the number of the doubles deck, which is overwritten on every doubles run. A weak
    /// league run overwrites deck 5 instead.
    /// </summary>
    const int Deck = 1;
    const int WeakDeck = 5;
    bool hasProbe;

    /// <summary>
    /// Sorts by offense plus defense, so a card with 300 and 200 counts as 500. Because the sort
    /// comes first, DistinctBy keeps each character's weakest card. A player with few characters
    /// gets a shorter list.
    /// </summary>
    static int[] WeakestCards =>
        [
            .. ProxyBase
                .Data!.Card.Values.OrderBy(static card => card.StatusOffense + card.StatusDefense)
                .DistinctBy(static card => card.MstCard!.CharacterId)
                .Take(QVConstants.Match.InGame.TEAM_MEMBER_MAX)
                .Select(static card => card.CardId),
        ];

    /// <summary>
    /// The match type and the other settings are written before the first request. The first assist
    /// is taken, so an empty list throws.
    /// </summary>
    protected override async Task MostFirst()
    {
        var sample = ArgsAs<SampleMatchArgs>();
        var memory = TemporaryVariable.Match;
        Seed = sample.Seed;
        hasProbe = sample.HasProbe;
        // The settings are shared and outlast this loading, so false must be written too, or an
        // earlier skipped match would affect the next one.
        memory.IsMatchSkip = sample.Kind == SampleMatch.Skipped;
        memory.tipsType = QVConstants.TipsLoading.TipsMatchType.Before;
        memory.LeagueMatchResumeDo = null;
        memory.MatchType = sample.Kind == SampleMatch.Doubles ? MatchType.EVENT_DOUBLES : MatchType.LEAGUE;
        var assist = (await MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(Lifetime)).Demand()[0];
        KeepArgs(this, sample.Kind == SampleMatch.Doubles ? await Doubles(sample.IsWeak, assist) : await League(sample.IsWeak, assist));
    }

    public override void BeforeTransition()
    {
        base.BeforeTransition();
        // Without a resource accessor there is no scene to add to, and the probe is left out.
        if (hasProbe)
            MatchResourceAccesor.Instance?.Object.Scene!.Add(new MatchProbe().Open());
    }

    async Task<SceneArgs> League(bool isWeak, AssistResponseVO assist)
    {
        if (isWeak)
        {
            // The weak deck must be saved before GetDeckInfo reads it below.
            var edit = new DeckEditRequestVO
            {
                number = WeakDeck,
                name = "ひかえ組",
                captain_number = 1,
                starting_cards = WeakestCards,
            };
            (await DeckProxy.Instance.DeckEdit(edit, Lifetime)).Demand();
        }
        var deck = DeckUtility.GetDeckInfo(isWeak ? WeakDeck : Deck)!;
        var rivals = (await MatchBattleSelectProxy.Instance.MatchBattleSelect(Lifetime)).Demand();
        // Takes the last rival for a weak deck and otherwise the middle one, index 2 of 5. An
        // empty list throws.
        var rival = rivals[isWeak ? ^1 : rivals.Length / 2];
        var request = new MatchBattleStartRequestVO
        {
            deck_number = deck.Number,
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

    async Task<SceneArgs> Doubles(bool isWeak, AssistResponseVO assist)
    {
        // Throws when no doubles event is in session.
        TemporaryVariable.EventDoubles.EventId = QVConstants
            .Event.GetInSessionEvents()
            .First(static row => (EventKind)row.EventType == EventKind.Doubles)
            .Id;
        int[] cards = isWeak ? WeakestCards : [.. DeckUtility.GetDeckInfo(Deck)!.StartingMemberCardIdList];
        // Saved for both strengths: the first two cards start and the rest go to the bench. Fewer
        // than two cards make the slices throw.
        var edit = new EventDoublesDeckEditRequestVO
        {
            number = Deck,
            name = "ふたり",
            starting_card_ids = cards[..2],
            bench_card_ids = cards[2..],
        };
        (await EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(edit, Lifetime)).Demand();
        var deck = DeckUtility.GetEventDoublesDeckInfo(Deck)!;
        var rivals = (await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(Lifetime)).Demand().battle_targets;
        var rival = rivals[isWeak ? ^1 : rivals.Length / 2];
        // The opponent type is one higher than the grade, so grade 0 is sent as 1. The league
        // request sends the grade unchanged.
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
