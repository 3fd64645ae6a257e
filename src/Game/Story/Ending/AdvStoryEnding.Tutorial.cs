using QV.Loading;
using QV.Master.Database;
using QV.Shell;

namespace QV.ADV;

// In the tutorial an episode is not reported: it leads to the next step of the first road.
public sealed partial class AdvStoryEnding
{
    static long PendingDownload => MasterDataDB.GetDownloadDataSize() + LongLoading.GetDownloadSize();

    async Task OnCheckTutorialStep()
    {
        State.IsTutorialFinishSkip |= State.EpisodeID == QVConstants.Story.Other.PROLOGUE_ID;
        if (!State.IsTutorialFinishSkip)
        {
            await GoToSchools(SceneConstants.SCHOOL_SELECT);
            return;
        }
        await ReportStep((int)TutorialStep.PresentBox);
        await GoStraightTo(SceneConstants.HOME, endsPrologue: true);
    }

    /// <summary>The way out that a script asks for with "nextScene".</summary>
    /// <param name="isForce">Goes straight to the scene, also while schools remain to be introduced.</param>
    /// <param name="step">The tutorial step to report first.</param>
    public async Task NextScene(string scene, bool isForce, int? step)
    {
        if (!UserProxy.IsTutorial || !Claim())
            return;
        if (step is { } number)
            await ReportStep(number);
        if (!isForce)
        {
            State.SetLocalPresStoryInfo(State.StoryInfo);
            await GoToSchools(scene);
            return;
        }
        State.MarkIntroductionPlayed();
        await GoStraightTo(scene, endsPrologue: State.StoryInfo?.StoryId == QVConstants.Story.Other.PROLOGUE_ID);
    }

    Task ReportStep(int step) =>
        Trouble.UntilDone(async () => (await TutorialProxy.Instance.TutorialStep(step, Lifetime)).Demand(), Lifetime);

    Task OpenDownloadDialog(long size) =>
        Dialogs.Tell(
            Text("FIRST_DL_TITLE"),
            Text("FIRST_DL_SIZE_INFO", QVConstants.App.Common.GetDownloadSizeMB(size)),
            Lifetime,
            Text("DIALOG_YES")
        );

    static async Task GoToSchools(string scene)
    {
        await FadeOut();
        State.MarkIntroductionPlayed();
        await State.CheckTutorialStorySelect(scene);
    }

    /// <param name="endsPrologue">What the game still needs is downloaded on the way, while the opening movie plays.</param>
    async Task GoStraightTo(string scene, bool endsPrologue)
    {
        long size = endsPrologue ? PendingDownload : 0;
        if (size >= QVConstants.App.Common.DOWNLOAD_CONFIRM_SIZE)
            await OpenDownloadDialog(size);
        State.SetLocalPresStoryInfo(State.StoryInfo);
        await FadeOut();
        if (endsPrologue && size <= 0 && !MasterDataDB.IsMasterDataLoaded)
            await Trouble.UntilDone(MasterDataDB.InitializeDataBase, Lifetime);
        Transitioner.RemoveSubSceneAll();
        Transitioner.Args = size > 0 ? [scene, false, true] : [];
        await Transitioner.NextScene(FirstRoad.Or(size > 0 ? SceneConstants.OPENING_MOVIE : scene));
    }
}
