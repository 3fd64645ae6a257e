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
            Row<CutSceneViewerView>(CutSceneViewer.SceneName, static view => new CutSceneViewer(view))
                .ForDevelopers("カットを選んだ選手・会場・衣装で再生"),
            Row<FaceViewerView>(nameof(FaceViewer), static view => new FaceViewer(view)).ForDevelopers("試合のセリフと3Dの表情"),
            Row<ModelViewerView>(SceneConstants.IN_GAME_MODEL_VIEWER, static view => new ModelViewerPresenter(view))
                .ForDevelopers("3Dの選手と光、揺れもの"),
            Row<DebugStagingView>(nameof(DebugStaging), static view => new DebugStaging(view)).ForDevelopers("ロッカールームと小さな選手"),
            new SceneRow(
                "MatchJudgeTest",
                static _ => Scene(MatchJudgeTestPresenter.MakeView(), static view => new MatchJudgeTestPresenter(view))
            ).ForDevelopers("試合の勝敗表示"),
            new SceneRow(
                "MatchPinchTest",
                static _ => Scene(MatchPinchTestPresenter.MakeView(), static view => new MatchPinchTestPresenter(view))
            ).ForDevelopers("試合のピンチ表示"),
            new SceneRow(
                "MatchTimerTest",
                static _ => Scene(MatchTimerTestPresenter.MakeView(), static view => new MatchTimerTestPresenter(view))
            ).ForDevelopers("試合の開始・終了・残り時間"),
            new SceneRow(
                "MatchUserPointTest",
                static _ => Scene(MatchUserPointTestPresenter.MakeView(), static view => new MatchUserPointTestPresenter(view))
            ).ForDevelopers("試合の得点の数字"),
            new SceneRow(
                "GoalTest",
                static _ => Scene(GoalTestPresenter.MakeView(), static view => new GoalTestPresenter(view))
            ).ForDevelopers("試合のゴール表示")
        );

    /// <summary>Leads on to the viewer by itself.</summary>
    static Feature ViewerLoading => new(Row<LoadingView>(nameof(CutSceneViewerPreload), static view => new CutSceneViewerPreload(view)));
}
