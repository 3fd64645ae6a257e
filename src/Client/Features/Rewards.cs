using QV;
using QV.Home.PresentBox;

namespace Client;

static partial class Scenes
{
    static Feature Rewards => new(Row<PresentBoxView>(SceneConstants.PRESENT_BOX, static view => new PresentBoxPresenter(view)));
}
