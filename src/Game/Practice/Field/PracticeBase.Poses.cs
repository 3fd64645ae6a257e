using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

// Poses before the start, and the staging of the result.
public abstract partial class PracticeBase
{
    /// <summary>The camera sees this far to each side.</summary>
    const float HalfView = 10.4f;

    /// <summary>A figure with its sign needs this much room beside its middle.</summary>
    const float HalfFigure = 2.1f;

    const float ResultTime = .8f;
    const float ResultZoom = 1.2f;

    /// <summary>True from the start of the result until <see cref="ResultEnd"/>.</summary>
    public bool IsShowResultAnimation { get; private set; }

    /// <summary>What the camera looks at in the result.</summary>
    protected virtual float ResultPositionX => Layout.ResultPositionX ?? MiddleOfPlayers();

    public void ResultEnd() => IsShowResultAnimation = false;

    public void ChangeMotivation(IReadOnlyList<ResultType> motivationResultTypes) => result.ChangeMotivation(motivationResultTypes);

    public void CommonAnimation(AnimationName animationName, bool loop) =>
        players.Foreach(player => player.SetAnimation(MenuName.Common, $"{animationName}", loop));

    public void IdleAnimation() => players.Foreach(CommonIdleTrap);

    public void PoseAnimation(PoseType poseType) => players.Foreach(player => Pose(player, poseType));

    public void PoseAnimation(int position, PoseType poseType) => Pose(players.ElementAtOrDefault(position), poseType);

    public void PoseAnimation(CharacterSkeletonData characterSkeletonData, PoseType poseType) =>
        Pose(PlayerOf(characterSkeletonData), poseType);

    public void RandomPoseAnimation(bool loop) => players.Foreach(player => player.RandomPoseAnimation(loop));

    public void PlayGlowParticle(CharacterSkeletonData characterSkeletonData)
    {
        if (PlayerOf(characterSkeletonData) is not { } player)
            return;
        player.PlayGlowParticle();
        result.PlayIconParticle(SlotOf(player));
    }

    public void PlayIconParticle() => result.PlayIconParticle();

    Player? PlayerOf(CharacterSkeletonData data) => Array.Find(players, player => player.GetCharacter(data) != null);

    /// <summary>A pose that another motion has replaced does not lead to the idle.</summary>
    void Pose(Player? player, PoseType poseType)
    {
        if (player == null)
            return;
        player.PoseAnimation(poseType, loop: false);
        var pose = player.GetSkeletonAnimation().Playing();
        On(player.OnSkeletonComplete(0).Take(1).Where(entry => entry == pose), () => CommonIdleTrap(player));
    }

    /// <summary>Announces a great result before it is seen.</summary>
    protected void SetSuccessConfirm()
    {
        if (ResultType == ResultType.GreatSuccess)
            practiceSuccessConfirm.RunGreatSuccess();
        else if (ResultType == ResultType.SuperGreatSuccess)
            practiceSuccessConfirm.RunSuperGreatSuccess();
    }

    async Task Result()
    {
        IsShowResultAnimation = true;
        practiceSuccessConfirm.Stop();
        Sound.PlayResultVoice(Main.CharaId, ResultType);
        result.Result(ResultType, Sound.SoundPlayer);
        Camera.PanTo(ResultPositionX, ResultTime, Ease.OutExpo);
        Camera.ZoomTo(ZoomOfResult(), ResultTime, Ease.OutExpo);
        // The idle between a failure and its pose would smile.
        Main.GetSkeletonAnimation().HoldFace(IsSuccess ? null : "sad");
        await Pause(ResultTime);
        foreach (var player in players)
        {
            // The pose would take a ball at his feet away with it.
            if (player.HasBall)
                AddBall().Drop(player.BallPoint);
            if (!IsSuccess && Layout.IsSitting && player == Main)
                player.FailSitPoseAnimation();
            else
                Pose(
                    player,
                    ResultType switch
                    {
                        ResultType.Fail => PoseType.Fail,
                        ResultType.Success => PoseType.Success,
                        _ => PoseType.GreatSuccess,
                    }
                );
        }
    }

    /// <summary>The camera comes closer as long as nobody leaves the picture.</summary>
    float ZoomOfResult()
    {
        float farthest = players.Max(player => MathF.Abs(player.Position.X - ResultPositionX)) + HalfFigure;
        return Math.Clamp(HalfView / farthest, Layout.Zoom, Layout.Zoom * ResultZoom);
    }

    /// <summary>Between the outermost players, but never far from the main one.</summary>
    float MiddleOfPlayers()
    {
        const float farthest = 5;
        float middle = (players.Min(static player => player.Position.X) + players.Max(static player => player.Position.X)) / 2;
        return Math.Clamp(middle, Main.Position.X - farthest, Main.Position.X + farthest);
    }
}
