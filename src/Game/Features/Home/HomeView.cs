/*
 * Builds the home screen in layers: the card carousel at the bottom, the hud canvas over it, a
 * front canvas for the sheet, and the dialogs of the card settings. The parts are public, so that
 * other code can fill them and listen to their taps. Build places them and hands some of them to
 * Entrance, which does not exist before that. ShowControls later fades the group of controls
 * without touching the carousel.
 */
using Performances;

namespace QV.Home;

/// <summary>The home screen: one of the player's cards, and over it his data, the banners and the buttons.</summary>
public sealed class HomeView : SceneView
{
    const int HudOrder = 2;
    /// <summary>
    /// Attached to the Controls group alone, so its alpha and its hits govern everything in that
    /// group at once.
    /// </summary>
    readonly CanvasGroup hud = new();

    public readonly HomeCarousel Carousel = new();
    public readonly HeaderView Header = new();
    public readonly UserTitleDataView Titles = new();
    public readonly HomeBannerViewHelper Banners = new();
    public readonly CharaSpeechDialogView Speech = new();
    public readonly SceneObject EventLogos = EventLogoColumn.Create(new(252, 90), 30);
    public readonly QVButton Profile = Area("Profile");
    public readonly QVButton Prev = Stepper("Prev", "left");
    public readonly QVButton Next = Stepper("Next", "right");
    public readonly QVButton Change = Tile("Change", "swap", Text("HOME_CHANGE_TYPE"));
    public readonly QVButton FullScreen = Tile("FullScreen", "eye", Text("HOME_FULL_SCREEN"));
    public readonly QVButton Costume = Tile("Costume", "team", Text("HOME_COSTUME"));
    public readonly QVButton Movie = Tile("Movie", "film", Text("HOME_MOVIE"));
    public readonly QVButton NormalScreen = Area("NormalScreen");
    public readonly CardSettingButton CardSetting = new();
    public readonly HomeAnim2dCostumeChangeView CostumePanel = new();

    /// <summary>Hides home while a login bonus waits, which begins with a white sheet too.</summary>
    public readonly Image Sheet = Image("Sheet");

    /// <summary>
    /// Null until Build has run, whatever the declared type says.
    /// </summary>
    public HomeUICanvasPerformer Entrance { get; private set; } = null!;

    protected override SceneObject Build()
    {
        // Both fill the screen and come after the controls, so either one left active would lie
        // over them from the start.
        NormalScreen.Object.IsActive = false;
        Sheet.Object.IsActive = false;
        Profile.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        var playerInfo = Group("PlayerInfo", Header.At(Fill), Profile.At(TopLeft, 30, 24, 423, 93), Titles.At(TopLeft, 30, 126));
        // Low on the screen, because a friend looks over the shoulder of many cards' persons. The first place may stay empty.
        var movie = Group("MoviePlace", Movie.At(Fill));
        // The row holds the group around Movie instead of Movie itself, so switching that button
        // off leaves its 168 wide place and the other tiles do not move. The widths add up to 798,
        // and four gaps of -9 bring the row to 762, within the box of 783.
        var tools = Across(
                -9,
                movie.WithSize(168, 108),
                Costume.WithSize(144, 108),
                Change.WithSize(144, 108),
                CardSetting.WithSize(144, 108),
                FullScreen.WithSize(198, 108)
            )
            .Aligned(1)
            .At(BottomRight, 36, 228, 783, 108);
        // Each part slides in from the nearest edge, so that none crosses another.
        Entrance = new(playerInfo, upperRight: Banners, banner: Speech, movie: tools, Next, Prev);
        // Only what stands in this group fades with hud. NormalScreen stays outside, so it can
        // still take a tap while the controls are hidden.
        var controls = Group(
                "Controls",
                playerInfo,
                EventLogos.At(TopLeft, 30, 231, 252, 318),
                Banners.At(TopRight, 42, 120, 540, 216),
                tools,
                Prev.At(Left, 30, -60, 78, 78),
                Next.At(Right, 30, -60, 78, 78),
                Speech.At(Bottom, -525, 189, 750, 192)
            )
            .With(hud);
        // The setting dialog owns the filter and sort dialogs but does not hold them in its own
        // content, so they are mounted here beside it.
        return Group(
                "Home",
                Carousel.At(Fill),
                Group("Hud", controls, CostumePanel, NormalScreen.At(Fill)).With(new Canvas { Order = HudOrder }),
                Group("Front", Sheet.At(Fill)).With(new Canvas { Order = CanvasOrder.Bars + 99 }),
                DialogLayer(CardSetting.Setting, CardSetting.Setting.FilterDialog, CardSetting.Setting.SortDialog)
            )
            .With(Entrance)
            .With(new CommonPlayerInfoView { Header = Header });
    }

    /// <summary>
    /// Hits change at once but the alpha takes the given time: controls that fade out ignore taps
    /// from the first moment, and those that fade in accept them before they are fully visible.
    /// </summary>
    public void ShowControls(bool isShown, float seconds)
    {
        hud.TakesHits = isShown;
        hud.FadeTo(isShown ? 1 : 0, seconds).RealTime().Start();
    }
}
