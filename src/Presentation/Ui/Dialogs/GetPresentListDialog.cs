/*
 * Shows received rewards in a list, one cell for each row. Tell gives the title the number of
 * rows, not the sum of their amounts, and leaves the rest to ListDialog, which ends at once for an
 * empty list.
 */
using QV.Common.ResIcon;

namespace QV.UI;

public sealed record GetPresentCellData(RewardType RewardType, int RewardId, string RewardName, int RewardAmount);

/// <summary>A list of rewards with their names and amounts.</summary>
public sealed class GetPresentListDialog() : ListDialog<GetPresentCellData>(nameof(GetPresentListDialog), static () => new GetPresentCell())
{
    /// <summary>Shows the rewards as received.</summary>
    public Task Tell(IReadOnlyList<GetPresentCellData> rows, CancellationToken token) =>
        Tell(Text("PRESENT_BOX_GET_ITEM_DIALOG_TITLE", rows.Count), rows, token);
}

sealed class GetPresentCell : Cell<GetPresentCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label amount = Line("Amount", "", Face.Number, align: TextAlign.Right);

    /// <summary>
    /// In a cell 960 wide, the name ends at 714 and the amount begins at 726.
    /// </summary>
    protected override SceneObject Build() =>
        Well("Reward", icon.At(Left, 24, 0, 87, 87), name.At(Left, 144, 0, 570, 48), amount.At(Right, 36, 0, 198, 48));

    /// <summary>
    /// Sets all three parts, so nothing of an earlier row remains.
    /// </summary>
    protected override void Show(GetPresentCellData row)
    {
        icon.SetData(new((int)row.RewardType, row.RewardId));
        name.Text = row.RewardName;
        amount.Text = $"×{row.RewardAmount.ToStringThousandSeparator()}";
    }
}
