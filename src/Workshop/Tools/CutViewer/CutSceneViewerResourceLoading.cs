using QV.Loading;

namespace QV.Viewer.CutScene;

/// <summary>Downloads all tables and assets for the cuts, and shows the progress.</summary>
public sealed class CutSceneViewerResourceLoading(CutSceneViewerView view) : LoadingBase(view.Gauge)
{
    public bool IsMasterAndAssetLoadCompleted { get; set; }
    public bool IsLoading { get; private set; }

    /// <summary>Does nothing: the viewer starts the download.</summary>
    protected override Task Initialize() => Task.CompletedTask;

    public async Task LoadAllMasterAndAssetBundle(Action? onStart, Action? onEnd)
    {
        IsMasterAndAssetLoadCompleted = false;
        IsLoading = true;
        onStart?.Invoke();
        try
        {
            await DownloadMaster();
            if (ArgsAs<LongLoadingArgs>().HasAssets)
                await DownloadAll();
            IsMasterAndAssetLoadCompleted = true;
        }
        finally
        {
            IsLoading = view.LoadingCanvas.IsActive = false;
            onEnd?.Invoke();
        }
    }

    /// <summary>Leaves out the voices of the school stories, which are large and not used by any cut.</summary>
    async Task DownloadAll()
    {
        string[] ignored =
        [
            .. DatabaseManager
                .Instance.StorySchoolMasterTable.Rows.ToArray()
                .Select(static story => story.CueSheet)
                .Where(static sheet => sheet != "")
                .Distinct(),
        ];
        var items = Assets.GetDownloadAllAssets(ignored);
        view.LoadingCanvas.IsActive = items.Length > 0;
        await DownloadAssets(items);
    }
}
