/*
 * Lists developers' scenes that each show a single view without a presenter, so the view has to do
 * all the work itself.
 */
using QV;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// CutsPage serves two rows: the plain one plays finished cuts, and the one with isFromDisk
    /// plays unfinished ones from local files.
    /// </summary>
    static Feature TestComponents =>
        Apart(
            new SceneRow("ScoutCardTest", static _ => Scene(new TestScoutCardPerformer())).ForDevelopers(
                "スカウト結果のカードがめくれる動き"
            ),
            new SceneRow(SceneConstants.TIMELINE_TEST_SCENE, static _ => Scene(new TestTimelineView())).ForDevelopers(
                "名前で結びつくタイムライン"
            ),
            new SceneRow(SceneConstants.CUT_SCENE_PLAY_TEST_SCENE, static _ => Scene(new CutsPage())).ForDevelopers(
                "カットを番号でつないで再生"
            ),
            new SceneRow(SceneConstants.CUT_SCENE_BUILDER, static _ => Scene(new CutsPage(isFromDisk: true))).ForDevelopers(
                "書きかけのカットを手元のファイルから再生"
            ),
            new SceneRow(SceneConstants.CARD_BOARD_TOOL, static _ => Scene(new ToolSampleView())).ForDevelopers(
                "テキストの表から特訓パネルを並べる"
            )
        );
}
