/*
 * Groups the developers' own tools into a feature: the debug console, a view of memory and player
 * data, server access and record generation. Tools whose view works without a presenter build
 * their scene directly through SceneRow.
 */
using QV;
using QV.SandBox;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature DeveloperConsole =>
        Apart(
            Row<DebugConsoleView>(DebugConsoleScene.SceneName, static view => new DebugConsoleScene(view))
                .ForDevelopers("デバッグの設定と操作（F1）"),
            new SceneRow(InspectionView.SceneName, static _ => Scene(new InspectionView())).ForDevelopers("メモリとプレイヤーデータ"),
            Row<WebAccessTestView>(SceneConstants.WEB_ACCESS_TEST_SCENE, static view => new WebAccessTest(view))
                .ForDevelopers("サーバーとの通信と、偽の応答"),
            new SceneRow(SceneConstants.GENERATE_SERVER_VO_SCENE, static _ => Scene(new GenerateServerVoView())).ForDevelopers(
                "レコードのソースを作る"
            )
        );
}
