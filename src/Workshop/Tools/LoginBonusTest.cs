/*
 * Plays the login bonuses found in the master tables at a tap of one button. The view supplies a
 * perspective camera, the animation controller and the button; the presenter builds the list of
 * bonuses once and passes it to HomeLoginBonusPresenter.
 */
using QV.Home;
using QV.Home.LoginBonus;

namespace QV.Tools;

public sealed class LoginBonusTestView : SceneView
{
    public readonly QVButton Play = Button("Play", "ログインボーナスを再生", "calendar", Kind.Go);

    protected override SceneObject Build()
    {
        var camera = new SceneObject("Camera").With(new Camera3D()).With(new CameraPerspectiveFieldOfViewAdjust(new(1920, 1080)));
        return Page(
            "LoginBonusTest",
            camera,
            new LoginBonusAnim2dController(1).At(BottomLeft, 0, -192, 600, 936),
            Play.At(Center, 300, 0, 660, 102)
        );
    }
}

/// <summary>Shows every login bonus in the tables on its fourth or last day, including those for the birthday and the season ticket.</summary>
public sealed class LoginBonusTest(LoginBonusTestView view) : MenuSceneBase
{
    /// <summary>
    /// The day to show, limited by the length of the bonus: one of 7 days is shown on day 4, one of
    /// 3 days on day 3.
    /// </summary>
    const int Day = 4;

    protected override Task Initialize()
    {
        var tables = DatabaseManager.Instance;
        // Built once in Initialize, so each tap plays the same array, in the order of the table's
        // rows.
        ULoginBonusVO[] all =
        [
            .. tables.LoginBonusMasterTable.Rows.Select(bonus => new ULoginBonusVO
            {
                login_bonus_id = bonus.Id,
                current_day = Math.Min(Day, tables.LoginBonusDays(bonus.Id).Count),
            }),
        ];
        OnTap(view.Play, () => HomeLoginBonusPresenter.PlayLoginBonus(this, all));
        return Task.CompletedTask;
    }
}
