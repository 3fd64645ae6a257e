using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature MatchHud =>
        Apart(
            new SceneRow(nameof(MatchHudTest), static _ => Scene(new MatchHudTest())),
            Row<BeforeMatchTestView>("BeforeMatchTest", static view => new BeforeMatchTestPresenter(view)),
            new SceneRow("ADVCutInTest", static _ => Scene(new ADVCutInTestPresenter()))
        );
}
