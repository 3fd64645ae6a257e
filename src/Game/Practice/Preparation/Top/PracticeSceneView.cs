/*
 * Builds the layer of practice menus and dialogs, and fades the menus in or out as one group. That
 * group holds the full-screen view, course creation, the top menu and the character buttons; the
 * information list and the dialogs lie outside it, so a fade does not touch them.
 * EnablePracticeMenu and DisablePracticeMenu share one tween through Fade and also switch the
 * system scene's menu and back buttons.
 */
namespace QV.Practice;

/// <summary>The menus that lie over the locker room, and the dialogs that they open.</summary>
public sealed class PracticeSceneView : SceneView
{
    /// <summary>Above the three canvases of the room.</summary>
    public const int MenuOrder = 10;
    const float DURATION_FADE_TIME = 0.3f;

    public readonly PracticeTopMenu TopMenu = new();
    public readonly PracticeCharaBtnListView CharaBtnList = new();
    public readonly PracticeCharacterInfoListView CharaInfoList = new();
    public readonly PracticeCreateCourseView CreateCourse = new();
    public readonly FullScreenMode FullScreen = new();
    public readonly PracticeSelectPlayerDialogPresenter SelectPlayerDialog = new();
    public readonly PracticeSelectMenuDialogPresenter SelectMenuDialog = new();
    public readonly PracticeRecommendCourseDialogPresenter RecommendCourseDialog = new();
    public readonly PracticeSupportItemDialogPresenter SupportItemDialog = new();
    public readonly PracticeCampaignDialogPresenter CampaignsDialog = new();

    /// <summary>Shows nothing; the tutorial points at the character behind it.</summary>
    public readonly RoundArea SelectTargetButton = Make("SelectTargetButton", new RoundArea());
    /// <summary>
    /// Starts transparent and without touches, so the menus stay hidden until EnablePracticeMenu is
    /// called.
    /// </summary>
    readonly CanvasGroup menuView = new() { Alpha = 0, TakesHits = false };
    Tween? fade;

    protected override SceneObject Build() =>
        Group(
                "Practice",
                Group("Menus", FullScreen, CreateCourse, TopMenu, CharaBtnList).With(menuView),
                SelectTargetButton.At(Center, 0, 60, 210, 360),
                CharaInfoList,
                DialogLayer(
                    SelectPlayerDialog,
                    SelectPlayerDialog.StoredSets,
                    SelectPlayerDialog.JoinedPlayers,
                    SelectMenuDialog,
                    SelectMenuDialog.FilterDialog,
                    SelectMenuDialog.DetailDialog,
                    RecommendCourseDialog,
                    SupportItemDialog,
                    CampaignsDialog
                )
            )
            .With(new Canvas { Order = MenuOrder });

    public void EnablePracticeMenu()
    {
        // Touches come on when the fade has ended, 0.3 seconds later, while the system buttons are
        // switched at once.
        Fade(1, () => menuView.TakesHits = true);
        QVSystemScene.GetInstance()!.SetVisible(menu: true, back: true);
    }

    public void DisablePracticeMenu(Action compAction)
    {
        // Touches go off before the fade begins, so a menu that is half gone cannot be tapped.
        menuView.TakesHits = false;
        Fade(0, compAction);
        QVSystemScene.GetInstance()!.SetVisible(menu: false, back: false);
    }

    void Fade(float to, Action end)
    {
        // The old fade has to stop first, or two tweens would drive the same alpha towards
        // different ends.
        fade?.Kill();
        fade = menuView.FadeTo(to, DURATION_FADE_TIME).OnComplete(end).Start();
    }
}
