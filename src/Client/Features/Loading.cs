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

    /// <summary>Makes the short loading screen above the bars, so that menu and back button cannot be tapped.</summary>
    static SceneObject ShortLoadingScene()
    {
        var scene = Scene(new ShortLoadingView(), static view => new ShortLoading(view));
        scene.Get<Canvas>()!.Order = CanvasOrder.ShortLoading;
        return scene;
    }
}
