/*
 * Runs the top screen of the story menu. A tab, an arrow, a step button or a swipe ends in
 * OnChangeStoryTab, which saves the tab and moves tabs, page and reward state together. Opening a
 * story, continuing the last one and going to the album pass through Guarded, which lets one of
 * them run at a time. The screen shares IsTapTransition, SelectCharaId and IsViewRewardPanel with
 * other code through singletons, so Initialize sets them before any input is connected.
 */
using static QV.QVConstants.Story;
using Page = QV.Story.StoryManager.State;

namespace QV.Story;

public sealed class StoryTopPresenter(StoryTopView view) : MenuSceneBase
{
    /// <summary>
    /// True from the start of a tab change until TopUiDelay has passed. Meanwhile further changes
    /// and taps that open a story are dropped, not queued.
    /// </summary>
    bool isStopTab;

    static StoryDataController State => StoryDataController.Instance;
    static StoryManager Manager => StoryManager.Instance;
    static LocalPrefs Prefs => LocalPrefs.Instance;

    int Index => view.Pages.StoryCurrentIndex;

    protected override async Task Initialize()
    {
        int index = GetTabStoryId() - 1;
        await PreloadAsset(StoryTopPages.Paths);
        // This flag and the next live in singletons that outlast the screen, so values from an
        // earlier visit are cleared. SetRewardDialogState below already reads IsViewRewardPanel.
        State.IsTapTransition = false;
        Manager.IsViewRewardPanel = false;
        view.ShowRewardPanel(false);
        view.Tabs.OnInit(index, HasNews);
        SetRewardDialogState(index);
        view.Performer.Initialize();
        await view.Pages.OnInit(index);

        // Input is connected only after the pictures have loaded, so no tab change can start while
        // OnInit is still waiting.
        On(view.Tabs.Chosen, chosen => OnChangeStoryTab(chosen, isSwipe: false));
        On(view.Tabs.Arrows, OnSlideTabAction);
        OnTap(view.Previous, () => OnSlideTabAction(-1));
        OnTap(view.Next, () => OnSlideTabAction(1));
        view.Pages.Swipes.SetActions(left: () => OnSlideTabAction(1), right: () => OnSlideTabAction(-1), tap: Tapped);
        OnTap(view.Read, Tapped);
        OnTap(view.Reward.Taps, _ => SetRewardPanel(!Manager.IsViewRewardPanel));
        On(Manager.OnReardPanel, _ => view.Reward.OnSetTouchFlag());
        OnTap(view.Continue, () => Guarded(OnJustReadStoryAction));
        OnTap(view.Album, () => Guarded(() => Go(SceneConstants.PHOTO_ALBUM, new PhotoAlbumArgs(Index + 1))));
        On(ProxyBase.OnStoryBadge, ShowGains);
    }

    protected override void ShowFirstHelp()
    {
        view.Performer.Begin().Forget();
        base.ShowFirstHelp();
    }

    /// <summary>
    /// An open reward panel uses up the first step back; only the next one leaves for the home
    /// screen.
    /// </summary>
    protected override Task GoBack()
    {
        if (Manager.IsViewRewardPanel)
        {
            SetRewardPanel(false);
            return Task.CompletedTask;
        }
        State.SelectCharaId = 0;
        return Go(SceneConstants.HOME);
    }

    /// <summary>
    /// A positive tab in the arguments wins over the saved one. The clamp keeps the later index
    /// within the arrays: a saved 0 becomes 1, and 12 becomes 10.
    /// </summary>
    int GetTabStoryId() =>
        Math.Clamp(ArgsAs<StoryTopArgs>().Tab is > 0 and var tab ? tab : Prefs.Get<int>(TABSELECT_STORYTOP), 1, StoryTabBase.TAB_MAX);

    static bool HasNews(Page page) =>
        page switch
        {
            < Page.Card => State.GetSchoolTopTabNewBadge(State.GetSchoolPoint((int)page), (int)page),
            Page.Card => State.IsCardStoryTopTabNewBadge(),
            Page.Cross => State.IsCrossStoryTopTabNewBadge(),
            Page.Event => State.IsEventStoryTopTabNewBadge(),
            Page.Other => State.IsOtherStoryTopTabNewBadge(),
            _ => false,
        };

    // ---- pages

    void OnSlideTabAction(int direction)
    {
        // Adding TAB_MAX keeps the remainder from going negative: from index 0 a step of -1 gives
        // 9, and from 9 a step of 1 gives 0.
        if (!isStopTab && !SystemScene.IsTutorialRunning && !State.IsTapTransition)
            OnChangeStoryTab((Index + direction + StoryTabBase.TAB_MAX) % StoryTabBase.TAB_MAX, isSwipe: true).Forget();
    }

    async Task OnChangeStoryTab(int index, bool isSwipe)
    {
        if (isStopTab)
            return;
        // Must be set before Tabs.Select: turning the toggle on can come back here through Chosen,
        // and that nested call then ends at the check above.
        isStopTab = true;
        Prefs.Set(TABSELECT_STORYTOP, index + 1);
        // A step back to this screen must show this page, not the one that it was opened with.
        KeepArgs(this, new StoryTopArgs(index + 1));
        view.Tabs.SetAfterTab(false);
        view.Tabs.Select(index);
        view.Pages.OnToggled(index, isSwipe);
        SetRewardDialogState(index);
        await Wait.Seconds(TopUiDelay, Lifetime);
        view.Tabs.SetAfterTab(true);
        isStopTab = false;
    }

    void Tapped()
    {
        if (!Manager.IsViewRewardPanel && !SystemScene.IsTutorialRunning && !isStopTab && !DialogManager.Instance.IsShow)
            Guarded(() => ModeChoice.OnTransition((Page)(Index + 1))).Forget();
    }

    static async Task Guarded(Func<Task> leave)
    {
        // Kept in a local so that the finally block clears the flag on the same object that set
        // it. The finally also frees the screen when leave throws.
        var state = State;
        if (state.IsTapTransition)
            return;
        state.IsTapTransition = true;
        try
        {
            await leave();
        }
        finally
        {
            state.IsTapTransition = false;
        }
    }

    /// <summary>The messenger, which opens above this screen, brings story points, and with them new episodes.</summary>
    void ShowGains()
    {
        view.Tabs.ShowNews(HasNews);
        SetRewardDialogState(Index);
    }

    // ---- school point rewards

    void SetRewardDialogState(int index)
    {
        // Zero-based, although the reward views take the one-based school number. It must be set
        // before SetRewardPanel below, which reads it.
        State.SelectCharaId = index;
        bool isSchool = index + 1 < (int)Page.Card;
        view.Reward.Object.IsActive = isSchool;
        if (isSchool)
            view.Reward.SetUp(new(index + 1));
        // An open panel is filled again when the new tab is a school, and closed when it is not.
        if (Manager.IsViewRewardPanel)
            SetRewardPanel(isSchool);
    }

    void SetRewardPanel(bool isOpen)
    {
        Manager.IsViewRewardPanel = isOpen;
        view.ShowRewardPanel(isOpen);
        if (isOpen)
            view.RewardPanel.SetScrollView(new(State.SelectCharaId + 1));
        else
            Manager.OnHideStoryRewardListPanel();
    }

    // ---- the continue button

    Task OnJustReadStoryAction()
    {
        // The saved id alone decides whether there is a story to continue; without it, State stays
        // untouched and only a dialog appears.
        if (!Prefs.TryGet(PREV_STORY_ID, out int id))
            return StoryDialogExecutor.OnViewDebugStoryNotReadDialog(Lifetime);
        string script = Prefs.Get<string>(PREV_STORY_ADV_RESOURCES) ?? "";
        State.SetReadStoryInfo(
            id,
            Prefs.Get<int>(PREV_STORY_NEXT_ID),
            script,
            Prefs.Get<int>(PREV_STORY_RELEASE_POINT),
            Prefs.Get<int>(PREV_STORY_USER_POINT),
            Prefs.Get<string>(PREV_STORY_TITLE) ?? "",
            Prefs.Get<string>(PREV_STORY_SUMMARY) ?? "",
            Prefs.Get<int>(PREV_STORY_CHARA_ID_1),
            Prefs.Get<int>(PREV_STORY_CHARA_ID_2)
        );
        State.SetEpisode(id, script, (StoryManager.Mode)Prefs.Get<int>(PREV_STORY_MODE));
        State.IsAdvVoicePlay = Prefs.Get<bool>(IS_ADV_VOICE_PLAY);
        return StoryDialogExecutor.OnViewAdvConfirmVoiceDialog(Lifetime);
    }
}
