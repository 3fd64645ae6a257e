using QV.Anim2D;
using QV.Temporary;

namespace QV.Option;

public sealed class OptionTopView : SceneView
{
    public readonly QVButton Shop = Way("Shop", "shop", "SHOP"),
        Gallery = Way("Gallery", "film", "GALLERY"),
        Profile = Way("Profile", "person", "PROFILE"),
        Items = Way("Items", "bottle", "ITEM_LIST"),
        Exchange = Way("Exchange", "swap", "EXCHANGE"),
        Friend = Way("Friend", "friends", "FRIEND"),
        UserTitle = Way("Titles", "trophy", "USER_TITLE"),
        Setting = Way("Setting", "settings", "SETTING"),
        Account = Way("Account", "share", "ACCOUNT"),
        Support = Way("Support", "help", "SUPPORT"),
        TitleBack = Way("TitleBack", "ferry", "TITLE_BACK");
    public readonly Anim2DCharacterController Guide = new() { LooksAtPointer = true };
    public readonly LinkedSelectDialog LinkDialog = new();
    readonly CharaSpeechDialogView viewDescription = new();
    readonly TextPlate shopLabel = New("ShopNews");
    readonly BadgeView galleryBadge = Badge("GalleryBadge"),
        exchangeBadge = Badge("ExchangeBadge"),
        friendBadge = Badge("FriendBadge");

    static QVButton Way(string name, string icon, string key) => Tile(name, icon, Text($"OPTION_TOP_BUTTON_{key}"));

    protected override SceneObject Build()
    {
        Shop.Object.AddChild(shopLabel.At(TopRight, -9, -12, h: 39));
        Gallery.Object.AddChild(galleryBadge.At(TopRight, -9, -12, 45, 45));
        Exchange.Object.AddChild(exchangeBadge.At(TopRight, -9, -12, 45, 45));
        Friend.Object.AddChild(friendBadge.At(TopRight, -9, -12, 45, 45));
        var ways = Grid(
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
        return Page(
                "OptionTop",
                new MenuHeader(),
                Guide.At(BottomRight, -30, 96, 600, 642),
                ways.At(Left, 0, 0, 1230, 612),
                Group("Front", viewDescription.At(BottomRight, -30, 30, 570, 150)).With(new Canvas { Order = 2 }),
                LinkDialog
            )
            .OnPicture(Image("Room", AssetDataLoad.GetCardAnim2DBackgroundImagePath("clubroom")));
    }

    public void ShowNews()
    {
        viewDescription.SetOrlin(Text("OPTION_TOP_VIEW_DESCRIPTION"));
        viewDescription.VoiceButton.Object.IsActive = false;
        galleryBadge.SetActive(QVConstants.Gallery.GetGalleryIsNew(), 0);
        friendBadge.SetActive(QVConstants.Option.Friend.GetIsFriendBadge(), 0);
        exchangeBadge.SetActive(QVConstants.Option.Exchange.GetIsExchangeBadge(), 0);
        shopLabel.Object.IsActive = TemporaryVariable.Shop.IsShopBadge && !TemporaryVariable.Shop.IsViewShopBadgeOptionScene;
    }
}
