using Performances;
using Performances.Drills;
using static Performances.AnimationName;

namespace QV.Tools;

/// <summary>For developers: the steps and effects that no menu uses, one after another.</summary>
public sealed class PracticeSpareSteps : PracticeBase
{
    const float ShotTime = .4f;
    const float PunchTime = 1.2f;
    const float ReadyTime = .6f;

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Common) { FewestPlayers = 2, Formation = [At(-5, -2), At(5, -1), At(1, 4.5f)] };

    protected override async Task PlayPracticeAnimation()
    {
        SetOrderInLayerOfAllCharacters(0);
        await OpenWithBall();
        Sub1.Face(SkinDirection.LL);
        await BalltouchX(Main);
        Play(Sub1, PunchingPre).Forget();
        await ShootRightO(Main, Aim.Meet(Sub1, PunchingSuccess), ShotTime);
        await PunchingRun(Sub1, Main, At(-2, -2), Main, PunchTime);
        Sound.IsPlayingBallSound = false;
        PutDown(Main);
        await ReadyToHead(Main, ReadyTime);
        Emit(IsSuccess ? ParticleType.WindNoiseEffect : ParticleType.DeBuffEffect, Main.Position with { Y = 3 });
        await Play(Main, "SkinSwap");
        await StrikePoses();
    }

    async Task StrikePoses()
    {
        const float poseTime = 1.5f;
        CommonAnimation(Idle, loop: true);
        var balloon = ShowMirroredBalloon(Sub1);
        PoseAnimation(0, PoseType.Appeal);
        await Pause(poseTime);
        balloon.StopFade(PracticeResult.IconFadeTime);
        RandomPoseAnimation(loop: false);
        await Pause(poseTime);
        PoseAnimation(PoseType.Success);
        await Pause(poseTime);
    }

    /// <summary>Shows a balloon at the left of a player who faces left.</summary>
    BalloonIconPerformer ShowMirroredBalloon(Player player)
    {
        var balloon = new BalloonIconPerformer(Pictures);
        Overlay.AddChild(balloon.Open());
        balloon.SetFlip(SkinDirection.LL);
        balloon.EnableMotivation(ResultType, player.GetBalloonPosition());
        return balloon;
    }

    /// <summary>Plays a failed touch after which the player keeps the ball.</summary>
    async Task BalltouchX(Player player)
    {
        await Play(player, "BalltouchFailKept", Carry.Always);
        player.CommonIdleWithDynamicBall();
    }

    /// <summary>The goalkeeper punches the ball away while another player runs to a spot. Ends when the ball arrives.</summary>
    Task PunchingRun(Player keeper, Player runner, Vector3 spot, Aim aim, float time)
    {
        After(
            .2f,
            async () =>
            {
                await CommonRun(runner, .6f, spot);
                runner.CommonIdle(SkinDirection.RR);
            }
        );
        return Kick(keeper, PunchingSuccess, aim, time, direct: true).Then(() => CommonIdleKeeper(keeper)).Arrival;
    }

    /// <summary>Plays the run-up of a header without moving forward.</summary>
    Task ReadyToHead(Player player, float time)
    {
        Play(player, HeadingPre).Forget();
        return Pause(time);
    }
}
