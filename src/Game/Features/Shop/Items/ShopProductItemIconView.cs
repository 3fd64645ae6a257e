namespace QV.Shop;

/// <summary>The picture of a product on a pale disc, with its amount.</summary>
sealed class ShopProductItemIconView : SceneView
{
    readonly ImageLoader picture = Picture("Picture");
    readonly TextPlate amount = Tag("Amount", "", Tone.Ink);

    protected override SceneObject Build() =>
        Group(
            "Product",
            Image("Disc", Parts.Dot, Tone.Pale).At(Fill),
            picture.At(Fill, 9, 9),
            amount.At(Bottom, 0, QVConstants.App.Shop.PRODUCT_IMG_BOTTOM_ANCHOR_POS_Y, h: 36)
        );

    /// <param name="num">Below 1, no amount is shown.</param>
    public void Initialize(string imagePath, int num = 0)
    {
        picture.LoadImage(imagePath).Forget();
        amount.Object.IsActive = num >= 1;
        amount.Text = $"× {num}";
    }
}
