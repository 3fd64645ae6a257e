using QV.AssetBundle;
using QV.Loading;
using QV.Master.Database;
using QV.Practice;
using QV.Shell;
using QV.Story;
using QV.Temporary;

namespace QV.Title;

/// <summary>
/// Leads from the title to the prologue, to what the player left unfinished, or home. Missing files are downloaded on the way.
/// </summary>
public sealed class TitleExit(TitleModel model, TitleAccount account) : Component
{
    /// <summary>Taps on the title count. False once the next scene is chosen.</summary>
    public bool isTitleTap { get; set; }

    public Task Lead() =>
        ProxyBase.User!.GetTutorialStep switch
        {
            TutorialStep.Prologue => GoToPrologue(),
            TutorialStep.PresentBox or TutorialStep.PresentsReceived => GoOn(SceneConstants.HOME),
            TutorialStep.HomeToMatch => GoOn(SceneConstants.MATCH_TOP),
            _ when PracticeResumeMainSequence.CanResume => ResumePractice(),
            _ => model.LeagueResumeCheckDo is { } match ? ResumeMatch(match) : GoOn(SceneConstants.HOME),
        };

    /// <summary>The prologue's beginning is shipped with the game, so there is no download to ask about.</summary>
    Task GoToPrologue()
    {
        var story = StoryDataController.Instance;
        int first = QVConstants.ADV.ProlougeFineId.ToInt();
        story.SelectPrologue(first);
        isTitleTap = false;
        return Go(StoryDataController.IsIntroductionPlayed(first) ? SceneConstants.SCHOOL_SELECT : SceneConstants.ADVSCENE);
    }

    /// <param name="what">"PRACTICE" or "MATCH", as in the keys of the texts.</param>
    /// <returns>Null without an answer: the title asks again at the next tap.</returns>
    async Task<bool?> AskToResume(string what)
    {
        string[] answers = [Text($"RESUME_{what}_YES"), Text($"RESUME_{what}_NO")];
        int answer = await Dialogs.Open(
            new TitleChoice("Question"),
            dialog => dialog.Ask(Text($"RESUME_{what}_TITLE"), Text($"RESUME_{what}_MESSAGE"), answers, Lifetime)
        );
        return answer < 0 ? null : answer == 0;
    }

    async Task ResumePractice()
    {
        if (await AskToResume("PRACTICE") is not { } isResumed)
            return;
        if (isResumed)
            await GoOn(SceneConstants.PRACTICE_MENU_SEQUENCE);
        else if (account.IsAccepted(await PracticeProxy.Instance.PracticeMenuResetAPI(Lifetime), PracticeProxy.Instance))
        {
            PracticeLostResult.Instance.Take();
            await GoOn(SceneConstants.HOME);
        }
    }

    async Task ResumeMatch(LeagueResumeCheckDO match)
    {
        if (await AskToResume("MATCH") is not { } isResumed)
            return;
        var memory = TemporaryVariable.Match;
        if (!isResumed)
        {
            model.LeagueResumeCheckDo = null;
            memory.LeagueMatchResumeDo = null;
            memory.IsMatchReturn = true;
            await GoOn(SceneConstants.HOME);
            return;
        }
        (memory.MatchType, TemporaryVariable.EventDoubles.EventId) = match.IsEvent
            ? (Api.MatchType.EVENT_DOUBLES, match.EventId)
            : (Api.MatchType.LEAGUE, 0);
        memory.LeagueMatchResumeDo = match;
        memory.tipsType = QVConstants.TipsLoading.TipsMatchType.Before;
        memory.IsMatchSkip |= match.ProcessMode == ProcessMode.ResultSettled;
        await GoOn(SceneConstants.TIPS_LOADING);
    }

    /// <summary>Goes to the next scene, through the download when there is something to fetch.</summary>
    public async Task GoOn(string scene, bool isFullLoad = false)
    {
        long size = TitleModel.GetDataSize(isFullLoad);
        if (size > 0 && GameFiles.FreeSpace < size)
        {
            await TitleQuestion.Ask(
                Lifetime,
                "CommonDialogIncluded_S",
                "INSUFFICIENT_STORAGE_CAPACITY_TITLE",
                "INSUFFICIENT_STORAGE_CAPACITY",
                "DIALOG_OK"
            );
            return;
        }
        if (size <= 0 || (size < QVConstants.App.Common.DOWNLOAD_CONFIRM_SIZE && !isFullLoad))
        {
            isTitleTap = false;
            if (size > 0)
            {
                await Cover(TransitionType.IN);
                await Trouble.UntilDone(Fetch, Lifetime);
            }
            await Go(scene);
            return;
        }
        if (!await ConfirmDownload(size, isFullLoad))
            return;
        isTitleTap = false;
        // Right after the tutorial's match the screens fetch what they need by themselves.
        bool skipsLoading = scene != SceneConstants.TITLE && ProxyBase.User?.GetTutorialStep == TutorialStep.MatchEnded;
        await (skipsLoading ? Go(scene) : Go(SceneConstants.LONG_LOADING, new LongLoadingArgs(scene, isFullLoad)));
    }

    /// <summary>Downloads the little that is missing, without a loading screen.</summary>
    static async Task Fetch()
    {
        await MasterDataDB.InitializeDataBase();
        await AssetManager.Instance.DownloadAssets(LongLoading.GetDownloadAsset());
    }

    async Task<bool> ConfirmDownload(long size, bool isFullLoad)
    {
        bool isFirst = !LocalPrefs.Instance.Get<bool>("FIRST_DOWNLOADED");
        if (AssetHooks.Instance.IsWorldHere && !isFirst && !isFullLoad)
            return true;
        string kind = isFirst ? "FIRST_DL" : "ADDITIONAL_DL";
        string text = string.Format(Text(kind + "_SIZE_INFO"), QVConstants.App.Common.GetDownloadSizeMB(size));
        return await Dialogs.Confirm(Text(kind + "_TITLE"), text, Lifetime);
    }
}
