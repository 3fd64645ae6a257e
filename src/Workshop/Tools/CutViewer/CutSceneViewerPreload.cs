using QV.Loading;

namespace QV.Viewer.CutScene;

/// <summary>The long loading screen before the viewer.</summary>
public sealed class CutSceneViewerPreload(LoadingView view) : LongLoading(view)
{
    protected override Task MostFirst()
    {
        KeepArgs(this, new LongLoadingArgs(CutSceneViewer.SceneName));
        return Task.CompletedTask;
    }
}
