/*
 * Builds the entrance of the shop: the shopkeeper before a background picture, with her speech,
 * the buttons for items and recovery, and the two medal buttons in front. ShopTopPresenter wires
 * the buttons, sets the badge and drives Keeper and Speech. It also preloads ImagePaths, which has
 * to list the pictures that Build takes by path.
 */
using QV.Anim2D;
using QV.Loading;

namespace QV.Shop;

public sealed class ShopTopView : SceneView, IQVSceneShortLoading
{
    const string Place = "Image/ADV/Background/pier_png";
    /// <summary>
    /// This id and the next are used both for the preload list and for the buttons' pictures, so a
    /// change here reaches both.
    /// </summary>
    const int ApPicture = 6000003;
    const int MpPicture = 7000003;

    /// <summary>The items that are pictured on the way to the item shop.</summary>
    static readonly int[] Display = [9000002, 4500001, 8000003, ItemIds.StoryKey];

    /// <summary>
    /// This button and the two recovery buttons are made without a text, because Build puts a title
    /// and further parts on their faces.
    /// </summary>
    public readonly QVButton BuyItem = Button("BuyItem", kind: Kind.Go);
    public readonly QVButton ApRecovery = Button("ApRecovery");
    public readonly QVButton MpRecovery = Button("MpRecovery");
    public readonly QVButton MedalHistory = Button("MedalHistory", Text("SHOP_MEDAL_HISTORY"), "log");
    public readonly QVButton HaveMedal = Button("HaveMedal", Text("SHOP_HAVE_MEDAL_TITLE"), "medal");
    public readonly Anim2DCharacterController Keeper = new();
    public readonly CharaSpeechDialogView Speech = new();
    public readonly ShopMedalHistoryDialog HistoryDialog = new();

    readonly MenuHeader header = new();
    readonly BadgeView buyItemBadge = Badge("BuyItemBadge");

    public ILoadingEventTarget? LoadingGauge { get; set; }

    /// <summary>
    /// The four display items and the two recovery pictures give six icon paths, and the
    /// background, already a path, is appended after the conversion, which makes seven.
    /// </summary>
    public static IEnumerable<string> ImagePaths => Display.Append(ApPicture).Append(MpPicture).Select(IconPath).Append(Place);

    static string IconPath(int itemId) => AssetDataLoad.GetItemIconPath(itemId);

    protected override SceneObject Build()
    {
        // Decorate adds the parts to the button's body, so a button passed to it must have its
        // body by now.
        Decorate(
            BuyItem,
            Line("Title", Text("SHOP_BUY_ITEM"), Face.Hero).At(TopLeft, 108, 30, 540, 84),
            Line("Note", Text("SHOP_BUY_ITEM_NOTE"), Face.Body).At(TopRight, 60, 57, 420, 42),
            Across(36, [.. Display.Select(static item => Shelf(item))]).At(Bottom, -12, 27, 840, 156)
        );
        DecorateRecovery(ApRecovery, isMp: false, ApPicture);
        DecorateRecovery(MpRecovery, isMp: true, MpPicture);
        Speech.SetData(Text("SHOP_KEEPER_NAME"), Text("SHOP_KEEPER_GREETING"));
        // The greeting is set as text only, so the voice button is hidden.
        Speech.VoiceButton.Object.IsActive = false;
        var services = Group(
            "Services",
            BuyItem.At(Top, 24, 0, 1020, 312),
            buyItemBadge.At(TopRight, -6, -12, 54, 54),
            ApRecovery.At(BottomLeft, 0, 0, 534, 198),
            MpRecovery.At(BottomRight, 24, 0, 534, 198)
        );
        var balances = Group("Balances", MedalHistory.At(Left, 0, 0, 510, 108), HaveMedal.At(Right, 0, 0, 510, 108));
        // The front group gets a canvas with order 2, so that speech and buttons are drawn over
        // the shopkeeper, whose area reaches into theirs. The history dialog is a child of the
        // page and not of that group.
        var page = Page(
            "ShopTop",
            header,
            Keeper.At(BottomLeft, 72, -192, 640, 940),
            Group(
                    "Front",
                    Speech.At(BottomLeft, 12, -132, 660, 180),
                    services.At(Right, 12, 84, 1068, 540),
                    balances.At(Right, 60, -270, 1044, 108)
                )
                .With(new Canvas { Order = 2 }),
            HistoryDialog
        );
        // The header's plus leads to this screen.
        header.Header.BuyMedals.Object.IsActive = false;
        return page.OnPicture(Image("Picture", Place));
    }

    /// <summary>
    /// A shelf is 156 square. Four of them with gaps of 36 take 4 × 156 + 3 × 36 = 732 of the 840
    /// that the strip has in Build; a fifth would need 924.
    /// </summary>
    static SceneObject Shelf(int itemId) =>
        Group("Shelf", Image("Disc", Parts.Dot).At(Fill), Image("Item", IconPath(itemId)).At(Center, 0, 0, 126, 126)).WithSize(156, 156);

    /// <summary>
    /// Both recovery buttons share this layout; isMp picks the title and the price, while the
    /// picture comes from the item id, so the two arguments must match.
    /// </summary>
    static void DecorateRecovery(QVButton button, bool isMp, int itemId) =>
        Decorate(
            button,
            Image("Item", IconPath(itemId)).At(Left, 54, 0, 144, 144),
            Line("Title", Text(isMp ? "SHOP_MP_RECOVERY" : "SHOP_AP_RECOVERY"), Face.Head).At(Left, 222, 27, 270, 72),
            Line("Price", Text("SHOP_RECOVERY_PRICE", CommonPlayerInfoView.MedalCost(isMp)), Face.Lead, Tone.Deep)
                .At(Left, 219, -36, 260, 45)
        );

    /// <summary>Puts parts on a button's face, so that they move with it.</summary>
    static void Decorate(QVButton button, params ReadOnlySpan<INode> parts) => button.Body!.Top.Object.AddChild(Group("Content", parts));

    public void SetBadge(bool isShown) => buyItemBadge.SetActive(isShown, 0);
}
