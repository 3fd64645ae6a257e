/*
 * Plays a throw-in whose course depends on the level and on IsSuccess. At level 1 the main player
 * throws alone, and the drill ends after a fixed time. With team-mates, Receive lets them run into
 * place during the throw and then passes the ball along, while Chase lets them run after a ball
 * that lands elsewhere. ThrowIn is shared by all of these, and is awaited only where a receiver
 * has to act on the ball.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The main player throws in from the touchline: alone into a basket, else to a team-mate. The last receiver juggles the ball.
/// On failure the throw falls short.
/// </summary>
public sealed class PracticeThrowIn : PracticeBase
{
    const float ThrowTime = .6f;
    const float RelayTime = .5f;
    const float RunDelay = 2.3f;
    const float SoloTime = 3.3f;

    static readonly Vector3 throwingSpot = At(-5.4f, -1.5f);
    static readonly Vector3 catchSub1 = At(2.4f, -1);
    static readonly Vector3 catchSub1X = At(3.4f, -3.8f);
    static readonly Vector3 catchSub2 = At(7, 1);
    static readonly Vector3 catchX = new(-3.2f, Ball.Radius, -2);

    Aim basket = null!;

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Off004) { Formation = [throwingSpot, At(0, 2.5f), At(3.4f, 4.4f)], ResultPositionX = .6f };

    protected override void Furnish()
    {
        Put("touchline", throwingSpot + At(1.2f), isFlat: true);
        Put("cornerFlag", throwingSpot + At(-2.1f, 6.3f), shadow: .3f);
        // The basket exists only at level 1, the one branch that reads it.
        if (Level == 1)
            basket = PutBasket(At(4.5f, -1));
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall(RunTime(3));
        SetSuccessConfirm();
        if (Level == 1)
        {
            // A miss aims at a plain point, so the ball bounces and rolls on after .8 seconds
            // instead of sinking into the basket after 1.
            ThrowIn(IsSuccess ? basket : catchX, IsSuccess ? 1 : .8f).Forget();
            await Pause(SoloTime);
            return;
        }
        foreach (var receiver in Cast.Skip(1))
            receiver.Face(SkinDirection.LL);
        await (IsSuccess ? Receive() : Chase());
    }

    /// <summary>
    /// Ends when the ball arrives, not when the throwing motion does, so a receiver can react at
    /// once.
    /// </summary>
    async Task ThrowIn(Aim aim, float time)
    {
        await Play(Main, ThrowingFlip, Carry.Always);
        await Kick(Main, Throwing, aim, time).Then(() => Main.CommonIdle()).Arrival;
    }

    async Task Receive()
    {
        // The runs are scheduled before the throw is awaited, because they have to overlap it.
        After(RunDelay, RunFree);
        if (Level == 3)
            After(RunDelay, () => CommonRun(Sub2, catchSub2, 2, SkinDirection.LL));
        await ThrowIn(Sub1, ThrowTime);
        await Trap(Sub1);
        // The ball vanishes where Sub2's LiftingSuccess begins with it, so that motion must follow
        // directly.
        if (Level == 3)
            await CommonPassRight(Sub1, Aim.Meet(Sub2, LiftingSuccess), RelayTime);
        await RiftingForThrowIn(Cast[^1]);
    }

    async Task RunFree()
    {
        await CommonRun(Sub1, RunTime(), catchSub1);
        Sub1.Face(SkinDirection.LL);
        // In a slow frame the ball may be there before him.
        if (!Sub1.HasBall)
            CommonIdleTrap(Sub1);
    }

    async Task RiftingForThrowIn(Player player)
    {
        await Play(player, LiftingSuccess, Carry.Always);
        await Play(player, LiftingSuccessEnd, Carry.Always);
        PutDown(player);
    }

    async Task Chase()
    {
        ThrowIn(catchX, ThrowTime).Forget();
        await Pause(RunDelay);
        // Sub1 starts running here at either level; at level 3 only Sub2's run is waited for.
        var chase = CommonRun(Sub1, catchSub1X, 3, SkinDirection.RR);
        await (Level == 3 ? CommonRun(Sub2, catchSub2, 2, SkinDirection.RR) : chase);
        await Pause(.1f);
    }
}
