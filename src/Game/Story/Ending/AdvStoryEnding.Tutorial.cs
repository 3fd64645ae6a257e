using QV.AssetBundle;
using QV.Loading;

namespace QV.ADV;

// In the tutorial an episode is not reported: it leads to the tutorial's next step.
public sealed partial class AdvStoryEnding
{
    async Task OnCheckTutorialStep()
    {
        State.IsTutorialFinishSkip |= State.EpisodeID == QVConstants.Story.Other.PROLOGUE_ID;
        if (!State.IsTutorialFinishSkip)
            await GoToSchools(SceneConstants.SCHOOL_SELECT);
        else if (AssetManager.Instance.IsInner)
        {
            // The shipped catalogue does not know what is left to download, and the stage needs it until it is covered.
            await FadeOut();
            await Go(SceneConstants.STORY_TUTORIAL_SCENE_STEP);
        }
        else
        {
            await PrologueExit.ReportStep((int)TutorialStep.PresentBox, Lifetime, CallOptions.NoLoading);
            await GoStraightTo(SceneConstants.HOME, endsPrologue: true);
        }
    }

    /// <summary>The way out that a script asks for with "nextScene".</summary>
    /// <param name="isForce">Goes straight to the scene, also while schools remain to be introduced.</param>
    /// <param name="step">The tutorial step to report first.</param>
    public async Task NextScene(string scene, bool isForce, int? step)
    {
        if (!UserProxy.IsTutorial || !Claim())
            return;
        if (step is { } number)
            await PrologueExit.ReportStep(number, Lifetime);
        if (!isForce)
        {
            State.SetLocalPresStoryInfo(State.StoryInfo);
            await GoToSchools(scene);
            return;
        }
        State.MarkIntroductionPlayed();
        await GoStraightTo(scene, endsPrologue: State.StoryInfo?.StoryId == QVConstants.Story.Other.PROLOGUE_ID);
    }

    static async Task GoToSchools(string scene)
    {
        await FadeOut();
        State.MarkIntroductionPlayed();
        // The loading scene below the story goes on when its download has ended too.
        if (App.Current.Scenes.Find(SceneConstants.PROLOGUE_LOADING) != null)
            PrologueLoadingController.Instance.SetComp(() => State.CheckTutorialStorySelect(scene).Forget());
        else
            await State.CheckTutorialStorySelect(scene);
    }

    /// <param name="endsPrologue">What the game still needs is downloaded on the way, while the opening movie plays.</param>
    async Task GoStraightTo(string scene, bool endsPrologue)
    {
        bool isDownloadDue = endsPrologue && await PrologueExit.CheckDownload(Lifetime) > 0;
        State.SetLocalPresStoryInfo(State.StoryInfo);
        await FadeOut();
        await PrologueExit.Enter(scene, isDownloadDue, Lifetime);
    }
}
