using Performances;
using QV.Common;
using QV.Loading;
using QV.Story;
using static QV.Practice.PracticeMainSequenceModel;

namespace QV.Practice;

/// <summary>Plays the course that the server has open, menu by menu, and then its results.</summary>
public sealed class PracticeMainSequence(PracticeMainSequenceView view) : QVSceneBase
{
    const float RESET_PITCH_VALUE = 0;

    PracticeOperationScenePresenter operationScene = null!;
    MainSequenceState nowState;
    int? frameRateBefore;

    static PracticeTutorialController Tutorial => PracticeTutorialController.Instance;
    static PracticeSceneFadeManager Fade => PracticeSceneFadeManager.Instance;

    protected override async Task Initialize()
    {
        if (!PracticeResumeMainSequence.CanResume)
        {
            TellNoCourse().Forget();
            return;
        }
        PassChatTextConverter.Instance.SetAssetManager(SceneAssetManager);
        frameRateBefore = ScreenController.SetFps((int)ScreenController.InGameFps);
        Tutorial.IsResultTutorialPlay = Tutorial.IsTutorial;
        operationScene = Object.Add(new PracticeOperationScenePresenter(view, SoundPlayer));
        await Preload();
        bool isReady = await StartSequence();
        (isReady ? PlayCourse() : LeaveForTitle()).Forget();
    }

    async Task TellNoCourse()
    {
        await Fade.FadeIn().WaitAsync(Lifetime);
        await Dialogs.Tell(Text("PRACTICE_RUN_NO_COURSE_TITLE"), Text("PRACTICE_RUN_NO_COURSE"), Lifetime);
        await Go(SceneConstants.PRACTICE);
    }

    async Task Preload()
    {
        var members = PracticeTmpIngameDeck.Instance.GetUseDeckCharaList().Where(static id => id > 0);
        var menus = Course.ConvertAll(MasterOf);
        string[] paths =
        [
            .. members.SelectMany(PracticeSkeletonDataManager.PreloadSkeletonDataPaths),
            .. menus.Select(PracticeDefine.GetMenuIconName),
            .. menus.Select(PracticeDefine.GetMenuIconBaseName),
            .. PracticeJoinDialog.ImagePaths,
            .. PracticeOperationSceneModel.ItemIconPaths(),
        ];
        await Object.Add(new LoadedAssetBundleChecker()).PreloadAsset(SceneAssetManager, [.. paths.Distinct()]);
        await LoadUseInGameSkeleton().WaitAsync(Lifetime);
    }

    /// <summary>Prepares the next menu or the results behind the cover. False when a request failed.</summary>
    async Task<bool> StartSequence()
    {
        nowState = GetMainSequenceState();
        if (nowState == MainSequenceState.NotReachPracticeMenu && !await StartPracticeMenu(Lifetime))
            return false;
        if (nowState == MainSequenceState.ReachedAllPracticeMenu)
        {
            if (!await PracticeEnd())
                return false;
        }
        else
            await operationScene.CreatePracticeOprationMenu(
                GetReachingPracticeMenu() ?? throw new InvalidDataException("The server has started no practice menu")
            );
        PlayBgm();
        return true;
    }

    async Task PlayCourse()
    {
        QVSystemScene.GetInstance()!.RunFirstHelp();
        while (nowState != MainSequenceState.ReachedAllPracticeMenu)
            if (!await PlayMenu() || !await StartSequence())
            {
                await LeaveForTitle();
                return;
            }
        await Fade.FadeIn().WaitAsync(Lifetime);
        await view.Results.Play();
        await Go(SceneConstants.PRACTICE);
    }

    /// <summary>Ends behind the cover. False when the server did not end the menu.</summary>
    async Task<bool> PlayMenu()
    {
        var data = await operationScene.Operate();
        if (Tutorial.IsTutorial)
            PracticeTutorialController.SetUseSupportItemFlag();
        // The start effect plays while the server decides the result.
        var effect = view.OprationMenu.StartEffect(data.StartType);
        if (await EndPracticeMenu(data, Lifetime) is not { } result)
            return false;
        await effect;
        await operationScene.StartPractice(data.StartType, (QVConstants.Practice.ResultType)(result.ResultType - 1));
        SoundPlayer.StopBgm();
        await operationScene.ShowMenuResult(result);
        await Fade.FadeOut().WaitAsync(Lifetime);
        return true;
    }

    async Task<bool> PracticeEnd()
    {
        operationScene.Finish();
        if (GetLastReachedPracticeMenu() is { } last)
            await operationScene.LoadPracticeResultBackground(last);
        if ((PracticeLostResult.Instance.Take() ?? await EndCourse()) is not { } data)
            return false;
        if (Tutorial.IsTutorial)
            Tutorial.SetupPracticeResultTutorial();
        PracticeTmpIngameDeck.OnDestroy();
        view.StoryUnlock.Init(HideForStory, ReturnFromStory);
        await view.Results.Setup(data, SoundPlayer, view.StoryUnlock);
        return true;
    }

    /// <summary>The results; null when the request failed.</summary>
    async Task<PracticeResultData?> EndCourse()
    {
        var answer = await PracticeProxy.Instance.PracticeEndAPI(Lifetime, CallOptions.OwnErrors);
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, Lifetime).WaitAsync(Lifetime);
        if (answer.Failure == Failure.Offline)
            PracticeLostResult.Instance.Expect();
        // After an unreadable answer the server may have ended the course. The player's data were then asked for anew, with its gains.
        if (!answer.IsOk && (answer.Failure != Failure.Unreadable || PracticeResumeMainSequence.IsSuspendedPractice))
            return null;
        // The next answer replaces the previous copy of the player's data, so everything is compared now.
        var data = PracticeResultModel.CreatePracticeResult(answer.Value ?? []);
        // The results begin when the player has read the notice.
        if (!answer.IsOk)
            await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        return data;
    }

    /// <summary>The player has been told of the failure. The title offers to resume the course.</summary>
    async Task LeaveForTitle()
    {
        operationScene.Finish();
        if (!ProxyBase.IsLeaving)
            await Go(SceneConstants.TITLE);
    }

    void HideForStory()
    {
        foreach (var part in (SceneObject[])[view.Results.Object, view.DrillRoot])
            StoryDataController.Instance.HideDuringStory(part, Lifetime).Forget();
        SoundPlayer.FadeOutBgm();
        SoundPlayer.UnloadSceneCache();
    }

    void ReturnFromStory()
    {
        SoundPlayer.SetPitchBgm(RESET_PITCH_VALUE);
        SoundPlayer.SetPitchSe(RESET_PITCH_VALUE);
        SoundPlayer.SetPitchVoice(RESET_PITCH_VALUE);
        PlayBgm();
    }

    void PlayBgm()
    {
        string sheet = nowState == MainSequenceState.ReachedAllPracticeMenu ? "Bgm_Adv_Reversal" : "Bgm_Practice";
        SoundPlayer.LoadBgm(sheet);
        SoundPlayer.PlayBgm(sheet, sheet);
    }

    protected override void OnDestroyed()
    {
        if (frameRateBefore is { } rate)
        {
            ScreenController.SetFps(rate);
            PracticeDoubleSpeedModeController.FinishDoubleSpeedMode();
            // A run that was broken off must not leave its set to the next one.
            PracticeTmpIngameDeck.OnDestroy();
            Tutorial.IsResultTutorialPlay = false;
            SoundPlayer.StopBgm();
        }
        base.OnDestroyed();
    }

    public override void BeforeTransition()
    {
        base.BeforeTransition();
        PracticeTutorialController.CloseTutorial();
    }
}
