using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The keeper catches the shot and puts the ball down, or leaps while it rolls in beneath him.</summary>
public sealed class PracticeCatch : KeeperDrill
{
    const float ShotTime = .3f;

    protected override FieldLayout Lay() => Lay("ground", MenuName.Def003);

    protected override async Task PlayPracticeAnimation()
    {
        await FaceShot(PassRight, CatchPre, CatchSuccess, miss: new(0, .5f, -.3f), ShotTime);
        if (!IsSuccess)
        {
            await Play(Main, CatchFail);
            Main.CommonIdle(SkinDirection.LL);
            return;
        }
        await Play(Main, CatchSuccess, Carry.Always);
        var end = Play(Main, CatchSuccessEnd, Carry.UntilEvent);
        await end.BallEvent;
        Ball.Drop(Main.BallPoint);
        await end;
        Main.CommonIdle();
    }
}
