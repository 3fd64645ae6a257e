using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Tools =>
        Apart(
            new SceneRow("Sandbox", static options => Scene(new Sandbox(options.Page))),
            new SceneRow("ModelTest", static options => Scene(new ModelTestView(options.Page), static view => new ModelTest(view))),
            Row<QV.Loading.LoadingView>("ShellTest", static view => new ShellTest(view)),
            Row<QV.Home.PresentBox.PresentBoxView>(nameof(PresentBoxTest), static view => new PresentBoxTest(view)),
            Row<SimpleSceneNavigator>(ScenePracticePresenter.Preview, static view => new ScenePracticePresenter(view)),
            new SceneRow("CutTest", static _ => Scene(new CutsPage())),
            new SceneRow("AssetTest", static _ => Scene(new QV.AssetBundle.Test.Tester()))
        );
}
