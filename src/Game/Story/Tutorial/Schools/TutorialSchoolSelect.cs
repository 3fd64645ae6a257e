/*
 * Runs the choice of the next school in the prologue. Initialize fills the panels, wires the
 * input, marks the visited schools and turns to the school chosen last, and then uncovers the
 * screen. After that each change of the carousel's index goes through Show, which also decides
 * whether the OK button works. Decision remembers the school under LastKey, where ShowVisits finds
 * it the next time, and leaves for the school's story. The skips lead to the last story of the
 * prologue or, for the whole tutorial, to the title.
 */
using QV.AssetBundle;
using QV.Story;
using R3;

namespace QV.Tutorial;

/// <summary>In the prologue the player picks here which school to visit next. Each visit is a story; he joins none of them.</summary>
public sealed class TutorialSchoolSelect(SchoolSelectView view) : QVSceneBase
{
    const string LastKey = "SCHOOL_READ_ID";
    const int LastPrologueStory = QVConstants.Story.Other.PROLOGUE_ID;

    /// <summary>A school has been chosen.</summary>
    bool isDesc;

    /// <summary>
    /// Worked out anew at each use, so it can name another panel after a turn. Methods that wait
    /// keep what they need in a local first. The panels must have the same order as the carousel's
    /// cards.
    /// </summary>
    TutorialSchoolPanel Current => view.Panels[view.Carousel.CurrentIndex];

    protected override Task MostFirst()
    {
        // The prologue loads its assets in Inner mode; StoryTutorialSceneStep changes to Remote
        // when it ends.
        AssetManager.Instance.ChangeMode(AssetManager.Mode.Inner);
        return Task.CompletedTask;
    }

    protected override async Task Initialize()
    {
        SceneTransitioner.GetHandler().RemoveSubSceneAll();
        // Fill is awaited, so the fade uncovers panels that already have their texts and pictures.
        await Fill();
        Wire();
        ShowVisits();
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    async Task Fill()
    {
        for (int i = 0; i < view.Panels.Length; i++)
        {
            var panel = view.Panels[i];
            // The first line serves as the summary; Decision shows the whole text in its dialog.
            // Split gives at least one element, so an empty text is no problem here.
            panel.Plays = Text($"SCHOOL_INTRODUCTION_{panel.SchoolId}").Split('\n')[0];
            // The picture goes by the panel's place, counted from 1, but the text by the school's
            // id. Changing the order of the panels therefore changes which picture a school gets.
            panel.People = await SceneAssetManager!.LoadImmediatelyAsync<Sprite>(AssetDataLoad.GetTutorialSelectPath(i + 1), Lifetime);
        }
    }

    void Wire()
    {
        OnTap(view.Prev, view.Carousel.Prev);
        OnTap(view.Next, TurnOn);
        OnTap(view.Ok, Decision);
        OnTap(view.StorySkip, SchoolIntroductionSkip);
        OnTap(view.CloseAll, () => GoToADV(LastPrologueStory));
        OnTap(view.TutorialSkip, TutorialAllSkip);
        for (int i = 0; i < view.Flags.Length; i++)
        {
            // A copy for the closure: the loop variable is shared, and each flag would otherwise
            // turn to the index after the last one.
            int index = i;
            OnTap(view.Flags[i], () => view.Carousel.TurnTo(index));
        }
        view.Swipes.SetActions(left: () => view.Carousel.Next().Forget(), right: () => view.Carousel.Prev().Forget(), tap: Tapped);
        view.Carousel.OnUpdateCardIndexChangeAsObservable.Subscribe(index => Show(index, isAnimated: true)).RegisterTo(Lifetime);
    }

    void ShowVisits()
    {
        foreach (var panel in view.Panels)
            panel.SetBlockRt(StoryDataController.IsIntroductionPlayed(StoryOf(panel.SchoolId)));
        view.ShowAllRead(view.Panels.All(static panel => panel.Selected));
        // FindIndex gives -1 when no panel has the stored id, as before the first choice, and
        // Math.Max turns that into the first panel.
        int last = Array.FindIndex(view.Panels, static panel => panel.SchoolId == LocalPrefs.Instance.Get<int>(LastKey));
        view.Carousel.SetCurrentIndex(Math.Max(last, 0));
        // Called directly so that the first display comes without animation, unlike those from the
        // subscription.
        Show(view.Carousel.CurrentIndex, isAnimated: false);
    }

    void Show(int index, bool isAnimated)
    {
        view.Show(index, isAnimated);
        // Decision checks Selected again, because a tap on the middle panel gets there without
        // this button.
        view.Ok.IsInteractable = !Current.Selected;
    }

    /// <summary>Beside a school that has been visited lies the next step, which gets the keyboard's mark.</summary>
    async Task TurnOn()
    {
        // Must be read before the turn, after which Current is the neighbour.
        bool wasVisited = Current.Selected;
        if (await view.Carousel.Next() && wasVisited && !Current.Selected)
            KeyMark.Instance.StartOn(view.Ok.Object);
    }

    static int StoryOf(int school) => QVConstants.ADV.SchoolIdPrologueStoryIds[school];

    // ---- the choice

    /// <summary>A tap chooses the school in the middle, and brings a neighbour there.</summary>
    void Tapped()
    {
        if (DialogManager.Instance.IsShow)
            return;
        UiHooks.Click();
        var at = App.Current.Input.Position;
        // Gives -1 when the tap lies outside the visible panels, and that counts as a tap on the
        // middle one.
        int tapped = Array.FindIndex(view.Panels, panel => panel.Object.IsActive && Reach.BoxOf(panel.Object).Contains(at));
        Run(_ => tapped < 0 || view.Panels[tapped] == Current ? Decision() : view.Carousel.TurnTo(tapped));
    }

    async Task Decision()
    {
        var panel = Current;
        // isDesc is set after the player's yes and not reset, so a second tap during the change of
        // scene does nothing, while a refusal leaves the choice open.
        if (isDesc || panel.Selected || DialogManager.Instance.IsShow)
            return;
        int school = panel.SchoolId;
        if (await Ask($"SCHOOL_NAME_{school}", $"SCHOOL_INTRODUCTION_{school}", "DIALOG_DECISION", "DIALOG_RETURN") != 0)
            return;
        LocalPrefs.Instance.Set(LastKey, school);
        isDesc = true;
        await GoToADV(StoryOf(school));
    }

    async Task SchoolIntroductionSkip()
    {
        if (await Ask("SCHOOL_INTRODUCTION_SKIP_TITLE", "SCHOOL_INTRODUCTION_SKIP_CONFIRM", "DIALOG_YES", "DIALOG_NO") == 0)
            await GoToADV(LastPrologueStory);
    }

    async Task TutorialAllSkip()
    {
        if (
            await Ask("TUTORIAL_ALL_SKIP_TITLE", "TUTORIAL_ALL_SKIP_MESSAGE", "TUTORIAL_ALL_SKIP_BUTTON_YES", "TUTORIAL_ALL_SKIP_BUTTON_NO")
            != 0
        )
            return;
        // Unless the skip succeeds, the player stays on this screen.
        if (await TutorialManager.TrySkip(Lifetime))
            await Go(SceneConstants.TITLE);
    }

    /// <summary>
    /// The result is the index in the list of buttons, yes before no, so callers go on at 0 and
    /// treat any other value as a refusal.
    /// </summary>
    Task<int> Ask(string title, string description, string yes, string no) =>
        DialogManager
            .Instance.GetDialog(QVConstants.App.CommonDialog.DIALOG)!
            .Ask(Text(title), Text(description), [Text(yes), Text(no)], Lifetime);

    /// <summary>Opens a story of the prologue.</summary>
    static Task GoToADV(int story)
    {
        // The story has to be selected before the change of scene, since Go is given no story.
        StoryDataController.Instance.SelectPrologue(story);
        return Go(SceneConstants.ADVSCENE);
    }
}
