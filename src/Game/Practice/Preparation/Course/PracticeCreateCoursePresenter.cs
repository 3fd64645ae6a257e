/*
 * Runs a tap on either card through one loop: choose a course, check it, choose support items,
 * start. The course travels through PracticeTmpCourseData: a dialog fills Select or Recommend,
 * ChooseCourse copies that into Apply, and PracticeCreateCourseModel reads Apply for its checks
 * and for the server. A false from the check or the items leads back to the choice, while a false
 * from the choice ends the loop.
 */
namespace QV.Practice;

public enum SelectMenuType
{
    SelectMenu,
    RecommendCourse,
}

/// <summary>Leads from the choice of a course through its checks and the support items to its start.</summary>
sealed class PracticeCreateCoursePresenter(PracticeSceneView view) : Component
{
    /// <summary>Real seconds behind the cover after the server's answer.</summary>
    const float StartPause = 1;
    /// <summary>
    /// Shared by both cards and held until the whole flow ends, so a second tap cannot open another
    /// dialog over the first.
    /// </summary>
    bool isChoosing;

    static PracticeTmpCourseData Courses => PracticeTmpCourseData.Instance;

    protected override void OnCreated()
    {
        view.SupportItemDialog.SyncUserData();
        OnTap(view.CreateCourse.CreateMenuBtn, () => StartSelctMenu(SelectMenuType.SelectMenu));
        OnTap(view.CreateCourse.RecommendMenuBtn, () => StartSelctMenu(SelectMenuType.RecommendCourse));
    }

    /// <summary>A warning, or a step back from the items, leads to the same choice again.</summary>
    async Task StartSelctMenu(SelectMenuType type)
    {
        if (isChoosing)
            return;
        isChoosing = true;
        try
        {
            while (await ChooseCourse(type))
                if (await CheckCourse() && await ChooseSupportItems())
                {
                    await StartPractice(isRecommend: type == SelectMenuType.RecommendCourse);
                    return;
                }
        }
        finally
        {
            // Runs after a cancelled choice, a start or an exception alike; without it both cards
            // would ignore further taps.
            isChoosing = false;
        }
    }

    async Task<bool> ChooseCourse(SelectMenuType type)
    {
        // Recommend has to be empty here, because deciding without a selection leaves it untouched
        // and an earlier course would be started. Select is not cleared, so the player's own
        // course is still there.
        Courses.Apply.ClearCourse();
        Courses.Recommend.ClearCourse();
        bool isOwn = type == SelectMenuType.SelectMenu;
        if (!await (isOwn ? view.SelectMenuDialog.ShowDialog(Lifetime) : view.RecommendCourseDialog.ShowDialog(Lifetime)))
            return false;
        Courses.Apply.SetAll((isOwn ? Courses.Select : Courses.Recommend).GetAll());
        return true;
    }

    async Task<bool> CheckCourse()
    {
        // A course such as 0, 0, 0 has no id above zero and stops here.
        if (!PracticeCreateCourseModel.IsCreatePracticeCourse())
        {
            await Dialogs.Tell(
                Text("PRACTICE_WARNING_NOT_SET_MENU_DIALOG_TITLE"),
                Text("PRACTICE_WARNING_NOT_SET_MENU_DIALOG_CONTENTS"),
                Lifetime,
                Text("PRACTICE_WARNING_NOT_SET_MENU_DIALOG_CLOSE_BUTTON")
            );
            return false;
        }
        if (!PracticeCreateCourseModel.IsCostOverAp())
            return true;
        bool recovers = await Dialogs.Confirm(
            Text("PRACTICE_WARNING_AP_DIALOG_TITLE"),
            Text("PRACTICE_WARNING_AP_DIALOG_CONTENTS"),
            Lifetime,
            Text("PRACTICE_WARNING_AP_DIALOG_RECOVERY_BUTTON"),
            Text("PRACTICE_WARNING_AP_DIALOG_CLOSE_BUTTON")
        );
        if (recovers)
            await view.FullScreen.PlayerInfo.Object.Get<CommonPlayerInfoView>()!.ShowDialog(isMp: false, Lifetime);
        // Also false after a recovery: the player chooses again, and the cost is then compared
        // with the new AP.
        return false;
    }

    /// <summary>The tutorial's script waits for the dialog, so it is never skipped there.</summary>
    async Task<bool> ChooseSupportItems() =>
        (PracticeSkipSupportItemView.GetSkipSupportItem() && !PracticeTutorialController.Instance.IsTutorial)
        || await view.SupportItemDialog.ShowDialog(Lifetime);

    async Task StartPractice(bool isRecommend)
    {
        await PracticeSceneFadeManager.Instance.FadeOut();
        var items = view.SupportItemDialog.GetSelectBringItemIdList();
        bool isStarted = await PracticeCreateCourseModel.StartPractice(items, isRecommend, Lifetime);
        // The pause follows a refusal as well as a success, before the scene changes.
        await Wait.RealSeconds(StartPause, Lifetime);
        if (isStarted)
            await Go(SceneConstants.PRACTICE_MENU_SEQUENCE);
        else if (!ProxyBase.IsLeaving)
            // The run that led back here is over, and cannot be returned to.
            await (SceneTransitioner.Instance.PrevSceneName == SceneConstants.PRACTICE_MENU_SEQUENCE ? Go(SceneConstants.HOME) : GoBack());
    }
}
