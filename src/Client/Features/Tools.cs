/*
 * Lists general developers' scenes for the sandbox, 3D models, loading, presents, practice and
 * assets. Some put a test presenter on a view of the real game, such as PresentBoxView, so changes
 * to those views show here too.
 */
using QV;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// Sandbox has two rows: the first takes its page from the options, the second is fixed to the
    /// effects page.
    /// </summary>
    static Feature Tools =>
        Apart(
            new SceneRow("Sandbox", static options => Scene(new Sandbox(options.Page))).ForDevelopers("部品・文字・動き・効果・音の手引き"),
            new SceneRow(SceneConstants.PREVIEW_EFFECT, static _ => Scene(new Sandbox(Sandbox.Effects))).ForDevelopers(
                "粒子・おおい・色の効果"
            ),
            new SceneRow(
                "ModelTest",
                static options => Scene(new ModelTestView(options.Page), static view => new ModelTest(view))
            ).ForDevelopers("3Dの顔・体・衣装・スタジアム"),
            Row<QV.Loading.LoadingView>("ShellTest", static view => new ShellTest(view)).ForDevelopers("端末の機能と読みこみ画面"),
            Row<QV.Home.PresentBox.PresentBoxView>(nameof(PresentBoxTest), static view => new PresentBoxTest(view))
                .ForDevelopers("プレゼントの受けとり"),
            Row<SimpleSceneNavigator>(ScenePracticePresenter.Preview, static view => new ScenePracticePresenter(view))
                .ForDevelopers("練習の単独再生"),
            new SceneRow("AssetTest", static _ => Scene(new QV.AssetBundle.Test.Tester())).ForDevelopers("アセットの部品と共通ダイアログ")
        );
}
