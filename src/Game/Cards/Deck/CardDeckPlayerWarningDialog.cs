using static QV.CardDeck.CardDeckMessage;

namespace QV.CardDeck;

/// <summary>Tells why a deck cannot be used or formed.</summary>
public sealed class CardDeckPlayerWarningDialog() : FrameDialog(nameof(CardDeckPlayerWarningDialog), buttons: 1)
{
    public Task Tell(string body, CancellationToken token) =>
        Ask(Text(CARD_DECK_WARNING_DIALOG_TITLE), body, [Text(CARD_DECK_WARNING_DIALOG_BUTTON)], token);
}
