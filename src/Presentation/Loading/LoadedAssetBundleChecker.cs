using Tarnwick;

namespace QV.Loading;

/// <summary>
/// Brings in what a screen needs before it shows itself: downloads what is missing, loads it for the screen, and does the
/// screen's own preparations. When there is something to wait for, the short loading tells how far it is.
/// </summary>
public sealed class LoadedAssetBundleChecker : Component, IQVSceneShortLoading
{
    /// <summary>There is one short loading for all: runs that show it follow one another.</summary>
    sealed class Turn
    {
        public bool IsTaken;
    }

    static AssetBundle.AssetManager Assets => AssetBundle.AssetManager.Instance;

    static SceneTransitioner Road => SceneTransitioner.GetHandler();

    public ILoadingEventTarget? LoadingGauge { get; set; }

    /// <summary>Closes the short loading, also one that the screen has opened itself.</summary>
    public Task OnHideShortLoading()
    {
        LoadingGauge = null;
        return Road.RemoveSubScene(SceneConstants.SHORT_LOADING);
    }

    /// <param name="preloadAssets">Load paths, and names of sound files.</param>
    /// <param name="additionalTasks">Done one after another, after the downloads.</param>
    /// <param name="isFadeIn">The screen is still covered, and stays so: only the loading is uncovered meanwhile.</param>
    /// <param name="tutorialShow">Shows the loading during the tutorial too.</param>
    /// <param name="onLoaded">Called when the downloads have ended, before anything is loaded.</param>
    public async Task PreloadAsset(
        SceneAssetManager? sceneAssetManager,
        IReadOnlyList<string> preloadAssets,
        IReadOnlyList<Func<Task>>? additionalTasks = null,
        bool isShortLoading = true,
        bool isFadeIn = true,
        bool tutorialShow = false,
        bool isSkipDialog = false,
        Action? onLoaded = null
    )
    {
        await Assets.WaitForInitialize();
        var missing = Assets.GetDownloadAssets(preloadAssets);
        var tasks = additionalTasks ?? [];
        int all = missing.Length + tasks.Count;
        int done = 0;
        // Files of this machine come before anybody could read the loading's page, which would only flash up.
        bool isQuick = AssetBundle.AssetHooks.Instance.IsWorldHere && isFadeIn && tasks.Count == 0;
        if (!isShortLoading || isQuick || all == 0 || (UserProxy.IsTutorial && !tutorialShow))
        {
            await Work(static () => { });
            return;
        }
        var turn = App.Current.Single<Turn>();
        await Wait.While(() => turn.IsTaken, Lifetime);
        turn.IsTaken = true;
        try
        {
            await Road.AddSubScene(SceneConstants.SHORT_LOADING);
            this.InitGauge();
            this.SetLoadingGauge(0, all);
            if (isFadeIn)
                await PracticeSceneFadeManager.Instance.FadeIn();
            if (!isSkipDialog)
                await LoadingDownloadDialogController.TellSize(missing.Sum(static item => item.Size), Lifetime);
            await Work(() => this.SetLoadingGauge(++done, all));
            if (isFadeIn)
                await PracticeSceneFadeManager.Instance.FadeOut();
        }
        finally
        {
            // Close the loading screen after a failure too.
            turn.IsTaken = false;
            await OnHideShortLoading();
        }
        // The screen may have been left while the loading closed.
        Lifetime.ThrowIfCancellationRequested();

        async Task Work(Action step)
        {
            await Assets.DownloadAssets(missing, step);
            onLoaded?.Invoke();
            await Preload(sceneAssetManager, preloadAssets);
            foreach (var task in tasks)
            {
                await task();
                step();
            }
        }
    }

    /// <summary>Loads assets for a scene. Names may be parts of a path; those that nothing fits are left out.</summary>
    public async Task Preload(SceneAssetManager? assetManager, IEnumerable<string> names)
    {
        if (assetManager == null)
            return;
        var items = names
            .Select(Assets.FindItem)
            .OfType<CatalogItem>()
            .ToLookup(static item => item.IsAssetBundle, static item => item.LoadPath);
        // Pictures and figures are decoded now; any other bundle is read as the type that its user asks for.
        string[] pictures = [.. items[true].Where(static path => path.EndsWith("_png", StringComparison.Ordinal))];
        string[] figures = [.. items[true].Where(static path => path.StartsWith("Templates/Anim2D/", StringComparison.Ordinal))];
        await Assets.DownloadAssets(items[true]);
        // A failed call may have led back to the title meanwhile, so nothing needs these assets any more.
        if (assetManager.IsDisposed)
            throw new OperationCanceledException("The scene has been left");
        await Task.WhenAll(
            assetManager.PreLoadAssetAsync<Sprite>(pictures, Lifetime),
            assetManager.PreLoadAssetAsync<FigureSource>(figures, Lifetime),
            assetManager.PreLoadRawAssetAsync(items[false], withData: false, Lifetime)
        );
    }
}
