/*
 * Holds the layers for playing login bonuses: a full-size hit area, the bonus screens, the reward
 * board and the white cover. ScreenOf creates screens on demand and keeps them, so a second bonus
 * of the same type gets the same instance and has to be prepared anew through SetShowData.
 */
using QV.Sound;

namespace QV.Home.LoginBonus;

/// <summary>The five screens, the board of today's rewards and the white cover, over home.</summary>
public sealed class HomeLoginBonusView(ISoundPlayer sound) : SceneView
{
    /// <summary>
    /// The layers count up from here: figures at +1, front at +2, board at +3 and cover at +4. The
    /// cover needs the highest order to hide a change of screens.
    /// </summary>
    const int BackOrder = CanvasOrder.Bars + 100;
    internal const int FigureOrder = BackOrder + 1;
    internal const int FrontOrder = BackOrder + 2;
    readonly Dictionary<LoginBonusType, LoginBonusPresenterBase> screens = [];
    readonly SceneObject stage = Group("Screens");

    public RewardBoard Board { get; } = new LoginBonusGetItemShowBoard();
    public CanvasGroup TransitionImageGroup { get; } = new();

    protected override SceneObject Build() =>
        Group(
                "HomeLoginBonus",
                Make("Block", new HitArea()).At(Fill),
                stage,
                Board,
                Group("Cover", Image("White").At(Fill)).With(new Canvas { Order = BackOrder + 4 }).With(TransitionImageGroup)
            )
            .With(new Canvas { Order = BackOrder });

    /// <summary>A screen is built when its kind is first played.</summary>
    public ILoginBonus ScreenOf(LoginBonusType type)
    {
        if (screens.TryGetValue(type, out var screen))
            return screen;
        // Types without an arm of their own also get the normal screen.
        screens[type] = screen = type switch
        {
            LoginBonusType.Beginner => new BeginnerLoginBonusPresenter(),
            LoginBonusType.Birthday => new BirthdayLoginBonusPresenter(),
            LoginBonusType.Event => new EventLoginBonusPresenter(),
            LoginBonusType.Premium => new PremiumLoginBonusPresenter(),
            _ => new NormalLoginBonusPresenter(sound),
        };
        stage.AddChild(screen.Open());
        return screen;
    }

    sealed class LoginBonusGetItemShowBoard() : RewardBoard(Text("LOGIN_BONUS_TODAY"), BackOrder + 3)
    {
        protected override bool WaitsForCells => false;
    }
}
