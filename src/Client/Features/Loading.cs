using QV;
using QV.Loading;

namespace Client;

static partial class Scenes
{
    static Feature Loading =>
        new(
            new SceneRow(SceneConstants.LONG_LOADING, static _ => Scene(new LoadingView(), static view => new LongLoading(view))),
            new SceneRow(SceneConstants.SHORT_LOADING, static _ => Scene(new ShortLoadingView(), static view => new ShortLoading(view)))
            {
                WayOut = null,
            },
            new SceneRow(
                SceneConstants.PROLOGUE_LOADING,
                static _ => Scene(new ShortLoadingView(), static view => new PrologueLoading(view))
            )
        );
}
