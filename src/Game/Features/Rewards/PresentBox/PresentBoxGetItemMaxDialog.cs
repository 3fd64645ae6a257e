/*
 * Shows the items that did not fit, each with the amount the player would have held beside the
 * most that is allowed. Tell turns the refused presents into rows and passes them to the inherited
 * Tell with the title. ItemMaxCell draws one row.
 */
using QV.Common.ResIcon;

namespace QV.Home.PresentBox;

/// <param name="TotalItemAmount">What the player would have held with the present.</param>
public sealed record ItemMaxCellData(int ItemId, string ItemName, long TotalItemAmount, int ItemMaxAmount);

/// <summary>The presents that stay in the box because the player cannot hold that many of their item.</summary>
public sealed class PresentBoxGetItemMaxDialog()
    : ListDialog<ItemMaxCellData>(nameof(PresentBoxGetItemMaxDialog), static () => new ItemMaxCell())
{
    /// <summary>
    /// Presents that are no items, or whose item is not in the master table, get no row. With 95
    /// held, a present of 10 and a maximum of 99, the row reads 105 / 99. The sum is made in long,
    /// so a large present cannot overflow it. Two presents of one item give two rows, each adding
    /// only its own amount.
    /// </summary>
    public Task Tell(IEnumerable<PresentBoxCellData> presents, CancellationToken token) =>
        Tell(
            Text("PRESENT_BOX_ITEM_MAX_TITLE"),
            [
                .. from present in presents
                where present.RewardType == RewardType.Item
                let item = DatabaseManager.Instance.ItemMasterTable.FindById(present.RewardId)
                where item != null
                let held = (long)item.GetUserItemNum()
                select new ItemMaxCellData(item.Id, present.RewardName, held + present.RewardAmount, item.NumMax),
            ],
            token
        );
}

sealed class ItemMaxCell : Cell<ItemMaxCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label amounts = Line("Amounts", "", Face.Number, Tone.Coral, TextAlign.Right);

    protected override SceneObject Build() =>
        Well(
            "Item",
            icon.At(Left, 24, 0, 87, 87),
            name.At(Left, 144, 0, 450, 48),
            Line("Note", Text("PRESENT_BOX_ITEM_MAX_AMOUNTS"), Face.Note, Tone.Muted, TextAlign.Right).At(TopRight, 36, 12, 318, 33),
            amounts.At(BottomRight, 36, 12, 318, 48)
        );

    protected override void Show(ItemMaxCellData row)
    {
        icon.SetData(new((int)RewardType.Item, row.ItemId));
        name.Text = row.ItemName;
        amounts.Text = $"{row.TotalItemAmount} / {row.ItemMaxAmount}";
    }
}
