using QV.Loading;

namespace QV.Viewer.CutScene;

/// <summary>Brings all tables and assets that a cut may need onto the device, and shows how far it is.</summary>
public sealed class CutSceneViewerResourceLoading(CutSceneViewerView view) : LoadingBase(view.Gauge)
{
    public bool IsMasterAndAssetLoadCompleted { get; set; }
    public bool IsLoading { get; private set; }

    /// <summary>It loads only when the viewer asks for it.</summary>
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

    /// <summary>The voices of the school stories are large, and no cut plays them.</summary>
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
