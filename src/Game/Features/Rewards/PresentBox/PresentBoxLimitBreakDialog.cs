/*
 * Lists the cards whose limit break count has changed with a receipt, showing the count before, an
 * arrow and the count after. The rows come ready from the receipt; LimitBreakCell looks up the
 * card's name itself.
 */
using QV.Common.ResIcon;

namespace QV.Home.PresentBox;

public sealed record LimitBreakCellData(int CardId, int BeforeLimitBreakCount, int AfterLimitBreakCount)
{
    /// <summary>
    /// Only the count after the receipt decides: 4 is not yet the maximum, 5 is.
    /// </summary>
    public bool IsLimitBreakMax => AfterLimitBreakCount > 4;
}

/// <summary>The cards whose limit a received copy has raised.</summary>
public sealed class PresentBoxLimitBreakDialog()
    : ListDialog<LimitBreakCellData>(nameof(PresentBoxLimitBreakDialog), static () => new LimitBreakCell());

sealed class LimitBreakCell : Cell<LimitBreakCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label before = Line("Before", "", Face.Number, Tone.Muted);
    readonly Label after = Line("After", "", Face.Head, Tone.Main);
    readonly TextPlate max = Tag("Max", "MAX", Tone.Coral);

    protected override SceneObject Build() =>
        Well(
            "Card",
            icon.At(Left, 24, 0, 87, 87),
            name.At(Left, 144, 0, 480, 48),
            Across(15, before, Icon("Arrow", "right", Tone.Muted).WithSize(33, 33), after, max).Aligned(1).At(Right, 36, w: 300)
        );

    protected override void Show(LimitBreakCellData row)
    {
        icon.SetData(new((int)RewardType.Card, row.CardId, IsImageThumb: true));
        // A card that is missing from the table keeps its row, with an empty name.
        name.Text = DatabaseManager.Instance.CardMasterTable.FindById(row.CardId)?.Name ?? "";
        before.Text = $"{row.BeforeLimitBreakCount}";
        after.Text = $"{row.AfterLimitBreakCount}";
        // Set in both cases, so that a cell which showed a card at its maximum loses the tag with
        // its next row.
        max.Object.IsActive = row.IsLimitBreakMax;
    }
}
