using QV;
using QV.Loading;
using QV.UI;

namespace Client;

static partial class Scenes
{
    static Feature Loading =>
        new(
            new SceneRow(SceneConstants.LONG_LOADING, static _ => Scene(new LoadingView(), static view => new LongLoading(view))),
            new SceneRow(SceneConstants.SHORT_LOADING, static _ => ShortLoadingScene()) { WayOut = null },
            new SceneRow(
                SceneConstants.PROLOGUE_LOADING,
                static _ => Scene(new ShortLoadingView(), static view => new PrologueLoading(view))
            )
        );

    /// <summary>It lies over the bars, so that neither menu nor back button can be tapped meanwhile.</summary>
    static SceneObject ShortLoadingScene()
    {
        var scene = Scene(new ShortLoadingView(), static view => new ShortLoading(view));
        scene.Get<Canvas>()!.Order = CanvasOrder.ShortLoading;
        return scene;
    }
}
