using static QV.QVConstants.App.Deck;

namespace QV.CardDeck;

/// <summary>
/// A league deck as it is sent to the server. It is read from the player's data for each change and never altered, so that
/// nothing the server has refused is sent again later.
/// </summary>
/// <param name="CaptainNumber">The captain's starting slot, from 1.</param>
public sealed record CurrentDeckParameter(
    int Number,
    string Name,
    int CaptainNumber,
    IReadOnlyList<int> StartingCards,
    IReadOnlyList<int> BenchCards,
    bool IsNewDeck
)
{
    public int CaptainCardId => StartingCards.ElementAtOrDefault(CaptainNumber - 1);

    public bool HasStarter => StartingCards.Any(static card => card > 0);

    public bool CanBeMain => CaptainCardId != 0 && !StartingCards.Contains(0);

    public static CurrentDeckParameter Of(int number) =>
        DeckUtility.GetDeckInfo(number) is { } deck
            ? new(number, deck.Name ?? "", deck.CaptainNumber, deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, IsNewDeck: false)
            : new(number, $"{DEFAULT_DECK_NAME}{number}", 1, new int[DECK_MEMBERS_MAX], new int[DECK_MEMBERS_MAX], IsNewDeck: true);

    /// <summary>Creates the deck, or edits it when the server has it already.</summary>
    public Task<Answer<UserGetDO>> Save(CancellationToken token, CallOptions options = 0) =>
        IsNewDeck
            ? DeckProxy.Instance.DeckCreate(Fill(new DeckCreateRequestVO()), token, options)
            : DeckProxy.Instance.DeckEdit(Fill(new DeckEditRequestVO()), token, options);

    TRequest Fill<TRequest>(TRequest request)
        where TRequest : DeckRequestVO
    {
        request.number = Number;
        request.name = Name;
        request.captain_number = CaptainNumber;
        request.starting_cards = [.. StartingCards];
        request.bench_cards = [.. BenchCards];
        return request;
    }

    /// <summary>The same deck with a bench that nobody sits on as an empty list.</summary>
    public CurrentDeckParameter WithoutEmptyBench() => BenchCards.Any(static card => card > 0) ? this : this with { BenchCards = [] };
}
