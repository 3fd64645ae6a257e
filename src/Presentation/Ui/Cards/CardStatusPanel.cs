namespace QV.Card;

/// <summary>The values of a card, laid over its picture in the status view of a list.</summary>
public sealed class CardStatusPanel : UIComponentBase
{
    const int ReliabilityRow = 5;
    const float RowHeight = 27;

    static readonly string LimitBreakFormat = $"0'/{QVConstants.App.Card.CARD_LIMIT_BREAK_MAX}'";

    static readonly (string Title, Func<UCardDO, string> Value)[] Rows =
    [
        ("CARD_PARAMETER_OFFENSE_SHORT", static card => CardNumbers.Plain(card.StatusOffense)),
        ("CARD_PARAMETER_DEFENSE_SHORT", static card => CardNumbers.Plain(card.StatusDefense)),
        ("CARD_PARAMETER_PHYSICAL_SHORT", static card => CardNumbers.Plain(card.StatusPhysical)),
        ("CARD_PARAMETER_MENTAL_SHORT", static card => CardNumbers.Plain(card.StatusMental)),
        ("CARD_PARAMETER_GROWTH", static card => CardNumbers.Percent(card.CardGrowRate)),
        ("CARD_PARAMETER_RELIABILITY", CardNumbers.Trust),
        ("CARD_PARAMETER_LIMIT_BREAK", static card => CardNumbers.Format(card.LimitBreakCount, LimitBreakFormat)),
    ];

    readonly List<(Label Title, Label Value)> lines = [];

    protected override SceneObject Build() => Group("Status", Image("Veil", CardLook.Silhouette, Tone.Ink.Fade(0.74f)).At(Fill));

    /// <param name="isDimmed">The card cannot be chosen, or has been chosen already.</param>
    /// <param name="reliability">Shown instead of the whole percentage.</param>
    public void SetTextValue(UCardDO card, bool isDimmed = false, string? reliability = null)
    {
        // Most lists never show the panel: its labels are made on first use.
        while (lines.Count < Rows.Length)
            AddLine(lines.Count);
        for (int i = 0; i < Rows.Length; i++)
        {
            var (title, value) = lines[i];
            value.Text = i == ReliabilityRow && reliability != null ? reliability : Rows[i].Value(card);
            title.Color = value.Color = isDimmed ? QVConstants.Colors.MASK_WHITE : QVConstants.Colors.WHITE;
        }
    }

    void AddLine(int row)
    {
        float y = 33 + row * RowHeight;
        var line = (Title: Line("Title", Text(Rows[row].Title), Face.Note), Value: Line("Value", "", Face.Tag, align: TextAlign.Right));
        Object.AddChild(line.Title.At(TopLeft, 20, y, 90, RowHeight));
        Object.AddChild(line.Value.At(TopRight, 20, y, 108, RowHeight));
        lines.Add(line);
    }
}
