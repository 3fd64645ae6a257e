using QV.AssetBundle;
using QV.Shell;
using Tarnwick;

namespace QV.Loading;

/// <summary>Downloads what the next part of the game needs while tips are shown, then opens the scene that was asked for.</summary>
public class LongLoading(LoadingView view) : LoadingBase(view.Gauge)
{
    // ---- what there is to download; the title shows the sizes before

    /// <summary>The voices that the title screen and the first menus use.</summary>
    static IEnumerable<string> TitleCalls() =>
        DatabaseManager
            .Instance.CharacterMasterTable.Rows.ToArray()
            .Where(static c => c.IsShow > 0)
            .Select(static c => QVConstants.App.TitleCall.CreateVoiceId(c.Id));

    public static CatalogItem[] GetDownloadAsset() =>
        ProxyBase.User is { TutorialStep: (int)TutorialStep.Prologue } ? []
        : AssetHooks.Instance.IsWorldHere ? Assets.GetDownloadAllAssets(SchoolVoices)
        :
        [
            .. LoadingDownloadDialogController
                .GetMissing(SceneConstants.TITLE)
                .Union(Assets.GetDownloadAssets(TitleCalls().Concat(GetTutorialInGameDownloadAssets()))),
        ];

    /// <summary>The assets of the tutorial's match, if the player has not finished the tutorial.</summary>
    static string[] GetTutorialInGameDownloadAssets() =>
        ProxyBase.User?.GetTutorialStep is TutorialStep.PresentBox or TutorialStep.PresentsReceived or TutorialStep.HomeToMatch
            ? MatchDownloads.GetDownloadLeagueMatchAssets(isTutorial: true)
            : [];

    public static long GetDownloadSize() => GetDownloadAsset().Sum(static item => item.Size);

    public static long GetDownloadAllSize() => Assets.GetAllDownloadSize([.. QVConstants.App.AssetBundle.IgnoreDounloadAssets]);

    // ---- the scene

    protected override async Task Initialize()
    {
        var args = ArgsAs<LongLoadingArgs>();
        var tips = Object.Add(new TipsTurner(view, SceneAssetManager!));
        await tips.Ready();
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        QVConstants.App.Common.SetSleepTimeoutNeverSleep();
        try
        {
            await StartAsync(args);
            await view.Pombo.Leave();
        }
        finally
        {
            QVConstants.App.Common.SetSleepTimeoutSystemSetting();
        }
        await Go(args.Next);
    }

    protected virtual Task StartAsync(LongLoadingArgs args) => Trouble.UntilDone(() => Download(args.IsFull, args.HasAssets), Lifetime);

    async Task Download(bool isFull, bool hasAssets)
    {
        await DownloadMaster();
        if (hasAssets)
            await DownloadAssets(
                isFull ? Assets.GetDownloadAllAssets([.. QVConstants.App.AssetBundle.IgnoreDounloadAssets]) : GetDownloadAsset()
            );
        LocalPrefs.Instance.Set("FIRST_DOWNLOADED", true);
        SetProgress(1, 0, 1, 0);
        view.Gauge.Message = "準備ができました！";
    }
}
