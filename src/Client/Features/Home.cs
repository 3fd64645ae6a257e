using QV;
using QV.Home;

namespace Client;

static partial class Scenes
{
    static Feature Home => new(Row<HomeView>(SceneConstants.HOME, static view => new HomePresenter(view)) with { WayOut = null });
}
