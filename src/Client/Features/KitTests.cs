/*
 * Collects the developer scenes for single building blocks of the user interface, such as banners,
 * dialogs, input fields, lists, tabs, transitions and sound. Most tests are views that hold their
 * own logic and go straight into a SceneRow; the last two have a separate nested view and go
 * through Row.
 */
using QV;
using QV.SandBox;
using QV.UI;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// The three dialog templates share one class and differ only in the size they pass, so a
    /// change to it shows in all three. The sound test ignores the view it is given, but the row
    /// still needs the view type to build the scene.
    /// </summary>
    static Feature KitTests =>
        Apart(
            new SceneRow(SceneConstants.BANNER_TEST_SCENE, static _ => Scene(new BannerBaseTest())).ForDevelopers("回るバナー"),
            new SceneRow("CardChangeTest", static _ => Scene(new CardChangeTest())).ForDevelopers("回るカード"),
            new SceneRow(SceneConstants.DIALOG_TEST_SCENE, static _ => Scene(new DialogTest())).ForDevelopers(
                "共通ダイアログと回復アイテムの一覧"
            ),
            new SceneRow(SceneConstants.TEMPLATE_SMALL, static _ => Scene(new DialogTemplate(DialogSize.Small))).ForDevelopers(
                "小さなダイアログの型"
            ),
            new SceneRow(SceneConstants.TEMPLATE_MEDIUM, static _ => Scene(new DialogTemplate(DialogSize.Medium))).ForDevelopers(
                "中くらいのダイアログの型"
            ),
            new SceneRow(SceneConstants.TEMPLATE_LARGE, static _ => Scene(new DialogTemplate(DialogSize.Large))).ForDevelopers(
                "大きなダイアログの型"
            ),
            new SceneRow(SceneConstants.INPUT_TEST_SCENE, static _ => Scene(new InputTest())).ForDevelopers("入力欄の変換と決定ボタン"),
            new SceneRow(SceneConstants.LAYOUT_TRANSFORM_TEST, static _ => Scene(new LayoutTransformTest())).ForDevelopers(
                "配置の写しとり"
            ),
            new SceneRow(SceneConstants.LOCAL_PREFS_TEST_SCENE, static _ => Scene(new LocalPrefsTest())).ForDevelopers("端末に残る設定値"),
            new SceneRow(SceneConstants.SCROLL_VIEW_TEST_SCENE, static _ => Scene(new ScrollViewHelperTest())).ForDevelopers(
                "行が増えるリスト"
            ),
            new SceneRow(SceneConstants.TAB_TEST_SCENE, static _ => Scene(new TabTest())).ForDevelopers("タブと中身"),
            Row<TransitionTest.View>(SceneConstants.TRANSITION_TEST_SCENE, static view => new TransitionTest(view))
                .ForDevelopers("重なるシーンの開閉"),
            Row<SoundTest.View>(SceneConstants.SOUND_TEST, static _ => new SoundTest()).ForDevelopers("シーンの音声再生")
        );
}
