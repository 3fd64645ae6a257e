/*
 * Lists the present box, mission and login bonus screens, and hands the shell two functions from
 * them: one plays the login bonus, the other creates the mission header. The mission view has two
 * rows: the developers' one sets HasTimedLoading on the same presenter to show the loading state.
 */
using QV;
using QV.Home;
using QV.Home.Mission;
using QV.Home.PresentBox;
using QV.ProfileLoginBonus;
using QV.Shell;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Rewards =>
        new(
            Row<PresentBoxView>(SceneConstants.PRESENT_BOX, static view => new PresentBoxPresenter(view)),
            Row<MissionView>(SceneConstants.MISSION, static view => new MissionPresenter(view)),
            Row<BeginnerMissionView>(SceneConstants.BEGINNER_MISSION, static view => new BeginnerMissionPresenter(view)),
            Row<ProfileLoginBonusView>(SceneConstants.PROFILE_LOGIN_BONUS, static view => new ProfileLoginBonusPresenter(view)),
            Row<LoginBonusTestView>(nameof(LoginBonusTest), static view => new LoginBonusTest(view))
                .ForDevelopers("ログインボーナスの部品"),
            Row<MissionView>("MissionLoadingTest", static view => new MissionPresenter(view) { HasTimedLoading = true })
                .ForDevelopers("課題画面の読みこみ表示")
        )
        {
            Connect = static _ =>
            {
                // Plain assignment, so this replaces any function the hook held before.
                ShellHooks.Instance.PlayLoginBonus = HomeLoginBonusPresenter.PlayLoginBonus;
                // Added with += so that overlays from elsewhere stay; connecting twice would call
                // Create twice.
                ShellHooks.Instance.CreateOverlays += static _ => MissionHeaderController.Create();
            },
        };
}
