using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>An event deck as it is sent to the server. It is read anew for each change, so a refused change leaves nothing behind.</summary>
public sealed record DoublesDeck(int Number, string Name, IReadOnlyList<int> StartingCards, IReadOnlyList<int> BenchCards, bool IsNewDeck)
{
    /// <summary>The main deck is kept on this device only.</summary>
    public static int MainNumber
    {
        get => Math.Clamp(LocalPrefs.Instance.Get<int>(EVENT_DOUBLES_MAIN_DECK), 1, EVENT_DOUBLES_DECK_MAX);
        set => LocalPrefs.Instance.Set(EVENT_DOUBLES_MAIN_DECK, value);
    }

    public static IEnumerable<DoublesDeck> All => Enumerable.Range(1, EVENT_DOUBLES_DECK_MAX).Select(Of);

    public bool CanPlay => !StartingCards.Contains(0);

    public static DoublesDeck Of(int number) =>
        DeckUtility.GetEventDoublesDeckInfo(number) is { } deck
            ? new(number, deck.Name ?? "", deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, IsNewDeck: false)
            : new(number, Text("CARD_DECK_DEFAULT_DECK_NAME", number), new int[TEAM_MEMBER_MAX], new int[TEAM_BENCH_MAX], IsNewDeck: true);

    /// <summary>The server creates the deck when its number is new.</summary>
    public Task<Answer<UserGetDO>> Save(CancellationToken token, CallOptions options = 0) =>
        EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(
            new()
            {
                number = Number,
                name = Name,
                starting_card_ids = [.. StartingCards],
                bench_card_ids = [.. BenchCards],
            },
            token,
            options
        );
}
