/*
 * Runs the story scene beside the download of the Prologue and Tutorial bundles. IsFinishADV on
 * the shared PrologueLoadingController joins the two: the download is awaited first, then the
 * flag.
 */
using QV.Shell;
using static QV.QVConstants.App.AssetBundle;

namespace QV.Loading;

/// <summary>Plays the prologue's story while the data of the first lessons comes, and goes on when both have ended.</summary>
public sealed class PrologueLoading(ShortLoadingView view) : LoadingBase(view.Gauge)
{
    protected override async Task Initialize()
    {
        var story = PrologueLoadingController.Instance;
        // Cleared before the scene is added, since a true left from an earlier run would end the
        // wait below at once.
        story.IsFinishADV = false;
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        if (FirstRoad.HasPrologue)
            await SceneTransitioner.GetHandler().AddSubScene(SceneConstants.ADVSCENE);
        else
            story.IsFinishADV = true;
        var rows = LoadingDownloadDialogController
            .GetNotLoadPreloadAssetBundleFolderList([EPreloadCategory.Prologue, EPreloadCategory.Tutorial])
            .ToLookup(static row => row.IsFile, static row => row.FileName);
        await Trouble.UntilDone(
            () => DownloadAssets([.. Assets.GetDownloadAssets(rows[true]).Union(Assets.GetDownloadFolderAssets([.. rows[false]]))]),
            Lifetime
        );
        await Wait.Until(() => story.IsFinishADV, Lifetime);
        // SCHOOL_SELECT is the way on only when OnCompAction returns false.
        if (!story.OnCompAction())
            await SceneTransitioner.GetHandler().NextScene(SceneConstants.SCHOOL_SELECT);
    }
}
