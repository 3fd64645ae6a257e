using Art.Backgrounds;
using Art.Interface;
using QV.Anim2D;

namespace QV.Home;

/// <summary>
/// The home screen: the school's ground, somebody of the team in the middle, and around him what the player comes back for.
/// </summary>
public sealed class HomeView : SceneView
{
    const int FigureOrder = 1,
        HudOrder = 2;
    const float FigureSize = 0.98f;
    static readonly Dictionary<string, (Hour Hour, Color Light)> Hours = new()
    {
        ["morning"] = (Hour.Day, Color.White),
        ["noon"] = (Hour.Day, Color.White),
        ["evening"] = (Hour.Dusk, Color.Parse("#FFDCC4")),
        ["night"] = (Hour.Night, Color.Parse("#B8C2EE")),
        ["midnight"] = (Hour.Night, Color.Parse("#B8C2EE")),
    };

    readonly Image ground = Image("Ground");
    readonly CanvasGroup hud = new();

    /// <summary>All of the person in the middle can be touched.</summary>
    public Anim2DCharacterController Figure { get; } = new(FigureOrder) { LooksAtPointer = true };
    public HeaderView Header { get; } = new();
    public HomeBanners Banners { get; } = new();
    public CharaSpeechDialogView Speech { get; } = new();

    public QVButton Prev { get; } = Round("Prev", "left");
    public QVButton Next { get; } = Round("Next", "right");
    public QVButton Costume { get; } = Button("Costume", "衣装", "team");
    public QVButton FullScreen { get; } = Button("FullScreen", "全画面", "eye");

    /// <summary>Brings everything back.</summary>
    public QVButton NormalScreen { get; } = Area("NormalScreen");

    /// <summary>Dialogs that only this screen has.</summary>
    public LoginBonusDialog LoginBonus { get; } = new();

    protected override SceneObject Build()
    {
        NormalScreen.Object.IsActive = false;
        Figure.SetSize(FigureSize);
        var controls = Group(
                "Controls",
                Header.At(Fill),
                Banners.At(TopRight, 42, 150, 540, 216),
                Costume.At(TopRight, 318, 438, 252, 84),
                FullScreen.At(TopRight, 45, 438, 252, 84),
                Prev.At(Bottom, -480, 531, 78, 78),
                Next.At(Bottom, 480, 531, 78, 78),
                Speech.At(Bottom, -525, 189, 750, 192)
            )
            .With(hud);
        return Group(
                "Home",
                ground.At(Fill),
                // He and his balloon keep to the middle of the lower edge, whatever the shape of the window.
                Figure.At(Bottom, 0, -466, 560, 1400),
                Group("Hud", controls, NormalScreen.At(Fill)).With(new Canvas { Order = HudOrder }),
                DialogLayer(LoginBonus)
            )
            .With(new CommonPlayerInfoView { Header = Header });
    }

    /// <param name="timeZone">The part of the day.</param>
    public void ShowGround(string timeZone)
    {
        var (hour, light) = Hours[timeZone];
        ground.Sprite = Parts.Whole($"home {timeZone}", (pen, r) => pen.SchoolGround(r, hour));
        Figure.Light = light;
    }

    /// <summary>Nothing but the person and the ground, until the next tap.</summary>
    public void SetFullScreen(bool isFull, float seconds)
    {
        hud.TakesHits = !isFull;
        NormalScreen.Object.IsActive = isFull;
        hud.FadeTo(isFull ? 0 : 1, seconds).RealTime().Start();
    }
}
