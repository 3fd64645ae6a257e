using QV;
using QV.Home;

namespace Client;

static partial class Scenes
{
    static Feature Home =>
        new(new SceneRow(SceneConstants.HOME, static _ => Scene(new HomeView(), static view => new HomePresenter(view))));
}
