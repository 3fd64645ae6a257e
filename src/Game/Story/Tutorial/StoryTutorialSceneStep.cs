using QV.AssetBundle;

namespace QV.ADV;

/// <summary>A scene without a picture that ends the prologue and leads home. Whoever is past the prologue only passes through.</summary>
public sealed class StoryTutorialSceneStep : QVSceneBase
{
    static PracticeSceneFadeManager Cover => PracticeSceneFadeManager.Instance;

    protected override bool IsSceneAssetManager => false;

    protected override Task Initialize()
    {
        AssetManager.Instance.ChangeMode(AssetManager.Mode.Remote);
        Run(GoHome);
        return Task.CompletedTask;
    }

    static async Task GoHome(CancellationToken token)
    {
        bool isDownloadDue = ProxyBase.User?.GetTutorialStep == TutorialStep.Prologue && await TutorialApiCall(token) > 0;
        await Cover.Uncovering;
        await Cover.FadeOut();
        await PrologueExit.Enter(SceneConstants.HOME, isDownloadDue, token);
    }

    /// <summary>Reports the step, and gives the size of the download that follows.</summary>
    static async Task<long> TutorialApiCall(CancellationToken token)
    {
        // The cover would hide the notice of the download.
        await Cover.FadeIn();
        await PrologueExit.ReportStep((int)TutorialStep.PresentBox, token, CallOptions.NoLoading);
        return await PrologueExit.CheckDownload(token);
    }
}
