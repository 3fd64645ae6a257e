using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>The celebration of the manager's new rank. It goes at a tap, and in the tutorial also by itself.</summary>
sealed class PracticeResultPlayerRankUpDialog(ISoundPlayer soundPlayer) : SceneView
{
    const float TutorialShowTime = 3;

    readonly ManagerRankUp rankUpEffect = new();

    protected override SceneObject Build() => Group("PlayerRankUp", rankUpEffect);

    /// <summary>Ends when it has gone; at once for a rank without a master row.</summary>
    public async Task Show(int oldRank, int newRank)
    {
        var ranks = DatabaseManager.Instance.UserRankMasterTable;
        if (ranks.FindById(oldRank) is not { } old || ranks.FindById(newRank) is not { } now)
            return;
        await rankUpEffect.Initialize(
            old.Id,
            now.Id,
            old.ApLimit,
            now.ApLimit,
            old.FollowerLimit,
            now.FollowerLimit,
            soundPlayer,
            isAutoPlay: true
        );
        var tapped = rankUpEffect.WaitForTap();
        await (
            PracticeTutorialController.Instance.IsTutorial
                ? Task.WhenAny(tapped, Wait.Seconds(TutorialShowTime, Lifetime)).Unwrap()
                : tapped
        );
        await rankUpEffect.End();
    }
}
