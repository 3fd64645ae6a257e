using QV.Common.ResIcon;

namespace QV.Shop;

/// <param name="IsHeldCount">The count is what the player holds, not what the goods contain.</param>
public sealed record GoodsRow(int Type, int Id, int Count, bool IsHeldCount = false);

/// <summary>One reward in a list of goods, with its icon, name and count.</summary>
sealed class ShopItemView : Cell<GoodsRow>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label caption = Line("Caption", Text("SHOP_HAVE_COUNT"), Face.Small, Tone.Muted, TextAlign.Right);
    readonly Label count = Line("Count", "", Face.Number, align: TextAlign.Right);

    protected override SceneObject Build() =>
        Well(
            "Goods",
            icon.At(Left, 24, 0, 81, 81),
            name.At(Left, 132, 0, 500, 48),
            caption.At(Right, 204, 0, 108, 48),
            count.At(Right, 36, 0, 156, 48)
        );

    protected override void Show(GoodsRow row)
    {
        icon.SetData(new(row.Type, row.Id));
        name.Text = DatabaseManager.Instance.GoodsName(row.Type, row.Id) ?? "";
        caption.Object.IsActive = row.IsHeldCount;
        count.Text = (row.IsHeldCount ? "" : Text("COMMON_COUNT_MARK")) + row.Count.ToStringThousandSeparator();
    }
}
