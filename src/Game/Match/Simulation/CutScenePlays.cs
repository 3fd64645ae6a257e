using QV.Match.Lottery;

namespace QV.CutScene;

/// <summary>Cut scenes know little of the play that they show; the match reads all of it.</summary>
public static class CutScenePlays
{
    extension(CutSceneData cut)
    {
        /// <summary>The simulated play that is shown.</summary>
        public LotteryResultData? ResultData
        {
            get => (LotteryResultData?)cut.ShownPlay;
            set => cut.ShownPlay = value;
        }
    }

    extension(CutScenePlayer player)
    {
        /// <summary>The simulated play that is being shown, if any.</summary>
        public LotteryResultData? ResultData => (LotteryResultData?)player.ShownPlay;
    }
}
