/*
 * Shows a card's picture, names and level, and four status values coloured against another card.
 * Build makes the panel, and Initialize fills it for each comparison. CardStatusComparisonDialog
 * gives both of its panels the old card as the other one: the old card is compared with itself and
 * gets the colour for equal values, while the new card's colours show what rises or falls.
 */
using QV.Card;
using static QV.QVConstants.App.CardDeck;

namespace QV.CardDeck;

/// <summary>One card of a comparison: its values are coloured by whether they are lower than, equal to or higher than the other card's.</summary>
public sealed class ComparisonCardController(string name) : UIComponentBase
{
    /// <summary>
    /// Drives both the captions and the values, and is paired with the labels by position. A fifth
    /// row would not fit: it would start at 552 and end at 643, in a panel 570 high.
    /// </summary>
    static readonly (string Title, Func<UCardDO, int> Value)[] Rows =
    [
        ("CARD_DECK_STATUS_OFFENSE", static card => card.TotalStatusOffense),
        ("CARD_DECK_STATUS_DEFENSE", static card => card.TotalStatusDefense),
        ("CARD_DECK_STATUS_PHYSICAL", static card => card.TotalStatusPhysical),
        ("CARD_DECK_STATUS_MENTAL", static card => card.TotalStatusMental),
    ];

    readonly CardImageLargeController picture = new();
    readonly Label cardName = Line("CardName", "", Face.Body, Tone.Muted);
    readonly Label characterName = Line("CharacterName", "", Face.Title);
    readonly Label level = Line("Level", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly Label[] values = [.. Rows.Select(static _ => Line("Value", "", Face.Title, Tone.Line, TextAlign.Right))];

    protected override SceneObject Build()
    {
        // The picture is only to be looked at here, so its button is switched off.
        picture.Button.SetButtonEnable(false);
        var panel = Well(
            name,
            cardName.At(TopLeft, 30, 18, 618, 42),
            characterName.At(TopLeft, 30, 60, 420, 57),
            level.At(TopRight, 30, 60, 180, 57),
            picture.At(BottomLeft, 30, 30, 280, 400)
        );
        // The rows start at 140, 243, 346 and 449; each is 91 high, which leaves a gap of 12.
        foreach (var (i, value) in values.Index())
            panel.AddChild(
                Ground(
                        Rows[i].Title,
                        Parts.Panel(21, 0),
                        Tone.Paper,
                        Line("Title", Text(Rows[i].Title), Face.Note, Tone.Muted).At(TopLeft, 21, 6, 210, 30),
                        value.At(BottomRight, 21, 3, 270, 54)
                    )
                    .At(TopRight, 30, 140 + i * 103, 312, 91)
            );
        return panel;
    }

    public void Initialize(UCardDO card, UCardDO other, Sprite? sprite)
    {
        // The sprite is null when the list has not loaded this card's picture.
        picture.InitSprite(card, sprite, null, null, QVConstants.App.Card.CardSortType.Level);
        level.Text = Text("CARD_DECK_STATUS_CARD_LEVEL_FORMAT", card.CardLevel);
        (cardName.Text, characterName.Text) = CardLook.SplitName(card.MstCard?.Name ?? "");
        // The other card's value goes first, as the one before. With 4000 there and 4500 here the
        // type is 2, a rise; with the two swapped it is 0. The type is the index into the colour
        // table, which therefore needs three entries in the order lower, equal, higher.
        foreach (var (label, (_, value)) in values.Zip(Rows))
            label.SetDigitalText(
                value(card),
                "D6",
                StatusComparisonColorCode[CardStatusComparisonDialog.GetComparisonType(value(other), value(card))],
                isNumColor: true
            );
    }
}
