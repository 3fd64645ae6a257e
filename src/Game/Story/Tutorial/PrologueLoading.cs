using QV.Shell;
using QV.Story;
using static QV.QVConstants.App.AssetBundle;

namespace QV.Loading;

/// <summary>Plays the prologue's story while the data of the first lessons comes, and goes on when both have ended.</summary>
public sealed class PrologueLoading(ShortLoadingView view) : LoadingBase(view.Gauge)
{
    protected override async Task Initialize()
    {
        var story = PrologueLoadingController.Instance;
        story.IsFinishADV = !UserProxy.IsTutorial;
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        var rows = LoadingDownloadDialogController
            .GetNotLoadPreloadAssetBundleFolderList([EPreloadCategory.Prologue, EPreloadCategory.Tutorial])
            .ToLookup(static row => row.IsFile, static row => row.FileName);
        // The download starts first, because the story switches to the shipped assets.
        var download = Trouble.UntilDone(
            () => DownloadAssets([.. Assets.GetDownloadAssets(rows[true]).Union(Assets.GetDownloadFolderAssets([.. rows[false]]))]),
            Lifetime
        );
        if (!story.IsFinishADV)
        {
            StoryDataController.Instance.SelectPrologue(QVConstants.ADV.ProlougeFineId.ToInt());
            await SceneTransitioner.GetHandler().AddSubScene(SceneConstants.ADVSCENE);
        }
        await download;
        await Wait.Until(() => story.IsFinishADV, Lifetime);
        if (!story.OnCompAction())
            await SceneTransitioner.GetHandler().NextScene(SceneConstants.SCHOOL_SELECT);
    }
}
