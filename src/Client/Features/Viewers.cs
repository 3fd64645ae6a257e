using QV;
using QV.Loading;
using QV.PreviewTool;
using QV.Tools;
using QV.Viewer.CutScene;

namespace Client;

static partial class Scenes
{
    static Feature Viewers =>
        Apart(
            Row<CutSceneViewerView>(CutSceneViewer.SceneName, static view => new CutSceneViewer(view)),
            Row<FaceViewerView>(nameof(FaceViewer), static view => new FaceViewer(view)),
            Row<ModelViewerView>(SceneConstants.IN_GAME_MODEL_VIEWER, static view => new ModelViewerPresenter(view)),
            Row<DebugStagingView>(nameof(DebugStaging), static view => new DebugStaging(view)),
            new SceneRow(
                "MatchJudgeTest",
                static _ => Scene(MatchJudgeTestPresenter.MakeView(), static v => new MatchJudgeTestPresenter(v))
            ),
            new SceneRow(
                "MatchPinchTest",
                static _ => Scene(MatchPinchTestPresenter.MakeView(), static v => new MatchPinchTestPresenter(v))
            ),
            new SceneRow(
                "MatchTimerTest",
                static _ => Scene(MatchTimerTestPresenter.MakeView(), static v => new MatchTimerTestPresenter(v))
            ),
            new SceneRow(
                "MatchUserPointTest",
                static _ => Scene(MatchUserPointTestPresenter.MakeView(), static v => new MatchUserPointTestPresenter(v))
            ),
            new SceneRow("GoalTest", static _ => Scene(GoalTestPresenter.MakeView(), static v => new GoalTestPresenter(v)))
        );

    /// <summary>Leads on to the viewer by itself.</summary>
    static Feature ViewerLoading => new(Row<LoadingView>(nameof(CutSceneViewerPreload), static view => new CutSceneViewerPreload(view)));
}
