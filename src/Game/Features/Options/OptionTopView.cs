/*
 * Builds the options menu: a grid of tiles on the left, the guide character with a speech box on
 * the right, and the account dialog, over a room picture. Badges are attached to their tiles in
 * Build and start to follow the game's state in ShowNews, which the presenter calls once during
 * initialization. State that changes later needs another call.
 */
using QV.Anim2D;
using QV.Temporary;

namespace QV.Option;

public sealed class OptionTopView : SceneView
{
    public readonly QVButton Shop = TileOf("Shop", "shop", "SHOP");
    public readonly QVButton Gallery = TileOf("Gallery", "film", "GALLERY");
    public readonly QVButton Profile = TileOf("Profile", "person", "PROFILE");
    public readonly QVButton Items = TileOf("Items", "bottle", "ITEM_LIST");
    public readonly QVButton Exchange = TileOf("Exchange", "swap", "EXCHANGE");
    public readonly QVButton Friend = TileOf("Friend", "friends", "FRIEND");
    public readonly QVButton UserTitle = TileOf("Titles", "trophy", "USER_TITLE");
    public readonly QVButton Setting = TileOf("Setting", "settings", "SETTING");
    public readonly QVButton Account = TileOf("Account", "share", "ACCOUNT");
    public readonly QVButton Support = TileOf("Support", "help", "SUPPORT");
    public readonly QVButton TitleBack = TileOf("TitleBack", "ferry", "TITLE_BACK");
    public readonly Anim2DCharacterController Guide = new() { LooksAtPointer = true };
    public readonly LinkedSelectDialog LinkDialog = new();
    readonly CharaSpeechDialogView viewDescription = new();
    readonly TextPlate shopLabel = New("ShopNews");
    readonly BadgeView galleryBadge = Badge("GalleryBadge");
    readonly BadgeView exchangeBadge = Badge("ExchangeBadge");
    readonly BadgeView friendBadge = Badge("FriendBadge");

    /// <summary>
    /// The key completes the name of the label text, so a new tile needs a matching text entry.
    /// </summary>
    static QVButton TileOf(string name, string icon, string key) => Tile(name, icon, Text($"OPTION_TOP_BUTTON_{key}"));

    protected override SceneObject Build()
    {
        // The label and badges become children of their tiles, so they keep to the tile's corner
        // wherever the grid places it. The negative offsets let them stick out over the edge.
        Shop.Object.AddChild(shopLabel.At(TopRight, -9, -12, h: 39));
        Gallery.Object.AddChild(galleryBadge.At(TopRight, -9, -12, 45, 45));
        Exchange.Object.AddChild(exchangeBadge.At(TopRight, -9, -12, 45, 45));
        Friend.Object.AddChild(friendBadge.At(TopRight, -9, -12, 45, 45));
        // Eleven tiles in four columns make three rows. The width is 4 x 294 + 3 x 18 = 1230 and
        // the height 3 x 192 + 2 x 18 = 612, the size given to the grid below. A twelfth tile
        // still fits; a thirteenth needs a taller area.
        var tiles = Grid(
            4,
            new(294, 192),
            18,
            Shop,
            Gallery,
            Profile,
            Items,
            Exchange,
            Friend,
            UserTitle,
            Setting,
            Account,
            Support,
            TitleBack
        );
        // The speech box overlaps the guide's area, and its own canvas order keeps it in front.
        return Page(
                "OptionTop",
                new MenuHeader(),
                Guide.At(BottomRight, -30, 96, 600, 642),
                tiles.At(Left, 0, 0, 1230, 612),
                Group("Front", viewDescription.At(BottomRight, -30, 30, 570, 150)).With(new Canvas { Order = 2 }),
                LinkDialog
            )
            .OnPicture(Image("Room", AssetDataLoad.GetCardAnim2DBackgroundImagePath("clubroom")));
    }

    public void ShowNews()
    {
        viewDescription.SetOrlin(Text("OPTION_TOP_VIEW_DESCRIPTION"));
        // This description is shown without a voice button.
        viewDescription.VoiceButton.Object.IsActive = false;
        galleryBadge.SetActive(QVConstants.Gallery.GetGalleryIsNew(), 0);
        friendBadge.SetActive(QVConstants.Option.Friend.GetIsFriendBadge(), 0);
        exchangeBadge.SetActive(QVConstants.Option.Exchange.GetIsExchangeBadge(), 0);
        // The label needs shop news that hasn't yet been marked as viewed on this screen; one flag
        // alone isn't enough.
        shopLabel.Object.IsActive = TemporaryVariable.Shop.IsShopBadge && !TemporaryVariable.Shop.IsViewShopBadgeOptionScene;
    }
}
