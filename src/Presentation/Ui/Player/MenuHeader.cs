namespace QV.UI;

/// <summary>The player's resources on a menu screen, right of the back bar. Pass it to <c>Page</c>; it updates itself.</summary>
public sealed class MenuHeader : UIComponentBase
{
    const float Scale = 0.78f;

    public HeaderView Header { get; } = new();

    protected override SceneObject Build()
    {
        Header.At(TopRight, 6, 9, 1920, 120).Rect.LocalScale = new(Scale, Scale, 1);
        Header.Rank.Object.IsActive = false;
        OnTap(Header.BuyMedals, static () => Go(SceneConstants.SHOP_TOP));
        return Group("MenuHeader", Header).With(new CommonPlayerInfoView { Header = Header });
    }
}
