/*
 * Lists how many of an item run out at which time, one row for each expiry entry. The dialog
 * supplies the cell type to its list base, and each cell builds its layout once in Build and fills
 * it from a row in Show.
 */
using System.Globalization;
using QV.Common.ItemIcon;

namespace QV.Options.ItemList;

public sealed class ItemListExpireDateConfirmDialog()
    : ListDialog<ItemListExpDateDialogInfo>(nameof(ItemListExpireDateConfirmDialog), static () => new ItemListExpireDateContentView());

sealed class ItemListExpireDateContentView : Cell<ItemListExpDateDialogInfo>
{
    readonly ItemIconView icon = new();
    readonly Label count = Line("Count", "", Face.Number);
    readonly Label date = Line("Date", "", Face.Lead, align: TextAlign.Right);

    protected override SceneObject Build() =>
        Well(
            "Expiry",
            icon.At(Left, 18, 0, 87, 87),
            count.At(Left, 126, 0, 180, 54),
            Line("Heading", Text("ITEM_LIST_USE_LIMIT_DATE"), Face.Small, Tone.Muted).At(Right, 450, 0, 150, 42),
            date.At(Right, 30, 0, 420, 54)
        );

    protected override void Show(ItemListExpDateDialogInfo row)
    {
        icon.InitializeView(row.MstItem);
        // The count has its own label here, so the icon's text is switched off after the icon is
        // set up.
        icon.ShowTextView(false);
        count.Text = $"{Text("COMMON_COUNT_MARK")}{row.HoldItemNum}";
        // The pattern comes from the game's texts, while the invariant culture keeps the device's
        // language from changing the separators and digits.
        date.Text = row.ExpireDate.ToString(Text("COMMON_DAY_TIME_FORMAT"), CultureInfo.InvariantCulture) + Text("COMMON_UNTIL");
    }
}
