/*
 * Lists the developers' viewers for cuts, faces, models, the title and the match displays, and a
 * separate feature that loads everything before the cut scene viewer. The match and goal displays
 * have no view type to name in a Row, so their presenters' static MakeView methods build the view,
 * which is then passed back to a new presenter of the same class.
 */
using QV;
using QV.Loading;
using QV.PreviewTool;
using QV.Tools;
using QV.Viewer.CutScene;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// ViewerLoading is kept as a Feature of its own and its row is not marked ForDevelopers,
    /// unlike all the rows here. The index of developers' scenes therefore has no reason to list
    /// it, as it takes only rows with a Purpose.
    /// </summary>
    static Feature Viewers =>
        Apart(
            Row<CutSceneViewerView>(CutSceneViewer.SceneName, static view => new CutSceneViewer(view))
                .ForDevelopers("カットを選手・会場を選んで再生"),
            Row<FaceViewerView>(nameof(FaceViewer), static view => new FaceViewer(view)).ForDevelopers("3Dの顔の表情と声"),
            Row<ModelViewerView>(SceneConstants.IN_GAME_MODEL_VIEWER, static view => new ModelViewerPresenter(view))
                .ForDevelopers("3Dモデルと揺れもの"),
            Row<TitleTestView>(nameof(TitleTest), static view => new TitleTest(view)).ForDevelopers("タイトルの絵と動き"),
            Row<DebugStagingView>(nameof(DebugStaging), static view => new DebugStaging(view)).ForDevelopers("ロッカールームと小さな仲間"),
            new SceneRow(
                "MatchJudgeTest",
                static _ => Scene(MatchJudgeTestPresenter.MakeView(), static v => new MatchJudgeTestPresenter(v))
            ).ForDevelopers("勝敗の表示"),
            new SceneRow(
                "MatchPinchTest",
                static _ => Scene(MatchPinchTestPresenter.MakeView(), static v => new MatchPinchTestPresenter(v))
            ).ForDevelopers("ピンチの表示"),
            new SceneRow(
                "MatchTimerTest",
                static _ => Scene(MatchTimerTestPresenter.MakeView(), static v => new MatchTimerTestPresenter(v))
            ).ForDevelopers("試合の時計"),
            new SceneRow(
                "MatchUserPointTest",
                static _ => Scene(MatchUserPointTestPresenter.MakeView(), static v => new MatchUserPointTestPresenter(v))
            ).ForDevelopers("ポイントの表示"),
            new SceneRow("GoalTest", static _ => Scene(GoalTestPresenter.MakeView(), static v => new GoalTestPresenter(v))).ForDevelopers(
                "ゴールの表示"
            )
        );

    /// <summary>Loads everything and then opens the viewer.</summary>
    static Feature ViewerLoading => new(Row<LoadingView>(nameof(CutSceneViewerPreload), static view => new CutSceneViewerPreload(view)));
}
