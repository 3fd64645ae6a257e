/*
 * Shows a deck's power on a wide plate and its four totals in wells to the right of it. The labels
 * are created empty with the object, Build places them, and Show only rewrites their texts, so the
 * layout does not depend on the values.
 */
namespace QV.CardDeck;

/// <summary>A deck's power and its four totals in one row of 1218 x 78.</summary>
/// <param name="powerZeros">The colour of the power's leading zeros.</param>
/// <param name="zeros">The same for the four totals.</param>
/// <param name="isDark">The power stands on a dark plate.</param>
public sealed class DeckTotalsView(string powerZeros, string zeros, bool isDark) : UIComponentBase
{
    /// <summary>
    /// The order has to match the values listed in Show, because titles and totals are paired by
    /// index alone.
    /// </summary>
    static readonly string[] Titles =
    [
        "CARD_PARAMETER_OFFENSE",
        "CARD_PARAMETER_DEFENSE",
        "CARD_PARAMETER_PHYSICAL",
        "CARD_PARAMETER_MENTAL",
    ];

    readonly Label power = Line("Power", "", Face.Title, isDark ? Tone.Lemon : Tone.Deep, TextAlign.Right);
    readonly Label[] totals = [.. Titles.Select(static _ => Line("Value", "", Face.Number, align: TextAlign.Right))];

    protected override SceneObject Build()
    {
        var title = Line("Title", Text("CARD_PARAMETER_TOTAL"), Face.Tag, isDark ? Tone.Paper : Tone.Muted);
        var row = Sized(
            "Totals",
            new(1218, 78),
            Ground(
                    "Total",
                    Parts.Panel(21, 0),
                    isDark ? Tone.Ink : Tone.Pale,
                    title.At(Left, 21, 0, 90, 36),
                    power.At(Right, 21, 0, 270, 60)
                )
                .At(Left, w: 402)
        );
        // Each well is 195 wide with a gap of 9, hence the step of 204. They start at 411, 615,
        // 819 and 1023, and the last ends at 1218, the width of the row.
        foreach (var (i, total) in totals.Index())
            row.AddChild(
                Well(
                        Titles[i],
                        Line("Title", Text(Titles[i]), Face.Ruby, Tone.Muted).At(TopLeft, 18, 5, 150, 27),
                        total.At(BottomRight, 18, 3, 165, 45)
                    )
                    .At(Left, 411 + i * 204, w: 195)
            );
        return row;
    }

    public void Show(DeckPower deck)
    {
        // D8 pads to eight digits, so 12345 becomes 00012345.
        power.SetDigitalText(deck.Sum, "D8", powerZeros);
        foreach (var (label, value) in totals.Zip([deck.Offense, deck.Defense, deck.Physical, deck.Mental]))
            label.SetDigitalText(value, "D6", zeros);
    }
}
