using Tarnwick;

namespace QV.Loading;

/// <summary>
/// Prepares a screen before it is shown: downloads missing assets, loads them for the screen, and runs the screen's own tasks. If that
/// takes time, the short loading screen shows the progress.
/// </summary>
public sealed class LoadedAssetBundleChecker : Component, IQVSceneShortLoading
{
    /// <summary>A lock: only one run at a time may show the short loading screen.</summary>
    sealed class LoadingLock
    {
        public bool IsTaken;
    }

    static AssetBundle.AssetManager Assets => AssetBundle.AssetManager.Instance;

    static SceneTransitioner Transitioner => SceneTransitioner.GetHandler();

    public ILoadingEventTarget? LoadingGauge { get; set; }

    /// <summary>Closes the short loading screen, even if the caller opened it.</summary>
    public Task OnHideShortLoading()
    {
        LoadingGauge = null;
        return Transitioner.RemoveSubScene(SceneConstants.SHORT_LOADING);
    }

    /// <param name="preloadAssets">Load paths, and names of sound files.</param>
    /// <param name="additionalTasks">Run one after another, after the downloads.</param>
    /// <param name="isFadeIn">The screen stays covered afterwards; the cover opens only for the short loading screen.</param>
    /// <param name="tutorialShow">Also shows the short loading screen during the tutorial.</param>
    /// <param name="onLoaded">Called after the downloads, before the assets are loaded.</param>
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
        // Downloads from this machine are so quick that the loading screen would only flash up.
        bool isQuick = AssetBundle.AssetHooks.Instance.IsWorldHere && isFadeIn && tasks.Count == 0;
        if (!isShortLoading || isQuick || all == 0 || (UserProxy.IsTutorial && !tutorialShow))
        {
            await Work(static () => { });
            return;
        }
        var loading = App.Current.Single<LoadingLock>();
        await Wait.While(() => loading.IsTaken, Lifetime);
        loading.IsTaken = true;
        try
        {
            await Transitioner.AddSubScene(SceneConstants.SHORT_LOADING);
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
            loading.IsTaken = false;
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
        // Decode pictures and figures now. For other bundles, the type is only known when an object is requested.
        string[] pictures = [.. items[true].Where(static path => path.EndsWith("_png", StringComparison.Ordinal))];
        string[] figures = [.. items[true].Where(static path => path.StartsWith("Templates/Anim2D/", StringComparison.Ordinal))];
        await Assets.DownloadAssets(items[true]);
        // A failed request may have returned the player to the title, so nothing needs these assets any more.
        if (assetManager.IsDisposed)
            throw new OperationCanceledException("The scene has been left");
        await Task.WhenAll(
            assetManager.PreLoadAssetAsync<Sprite>(pictures, Lifetime),
            assetManager.PreLoadAssetAsync<FigureSource>(figures, Lifetime),
            assetManager.PreLoadRawAssetAsync(items[false], withData: false, Lifetime)
        );
    }
}
