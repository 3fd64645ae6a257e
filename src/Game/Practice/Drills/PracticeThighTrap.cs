/*
 * Sends the ball round the cast and back to the main player: he passes to Sub1, at level 3 Sub1
 * relays it to Sub2, and the last of the cast plays it back to him. The trap's preparation runs
 * alongside that last pass. SetSuccessConfirm comes after it, and IsSuccess then picks the ending.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>A high ball comes back to the main player. He cushions it on his thigh and lobs it into a basket, or it jumps off his knee.</summary>
public sealed class PracticeThighTrap : PracticeBase
{
    const float PassDuration = 1;

    static readonly Vector3 lostBall = new(-7, Ball.Radius, 3);

    Aim basket = null!;

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Tec004)
        {
            FewestPlayers = 2,
            Formation = PlayerCount == 3 ? [At(-4.5f, -2), At(6, -3), At(2.2f, 4.2f)] : [At(-4.5f, -2), At(4, -1)],
        };

    protected override void Furnish() => basket = PutBasket(At(PlayerCount == 3 ? -1.9f : 0, 3.6f));

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        Sub1.Face(SkinDirection.LL);
        await CommonPassRight(Main, Sub1, PassDuration);
        if (Level == 3)
            await CommonPassLeft(Sub1, Sub2, PassDuration);
        Main.CommonLoop(ThightrapIdle);
        // Runs beside the pass below, whose time is this delay plus the length of ThightrapPre, so
        // both are timed to finish together.
        After(PassDuration, () => Play(Main, ThightrapPre).Forget());
        await CommonPassRight(Cast[^1], Aim.Meet(Main, ThightrapSuccess), LengthOf(ThightrapPre) + PassDuration);
        SetSuccessConfirm();
        if (!IsSuccess)
        {
            await Kick(Main, ThightrapFail, lostBall, PassDuration).End;
            Main.CommonIdle(SkinDirection.RR);
            return;
        }
        await Play(Main, ThightrapSuccess, Carry.Always);
        Kick(Main, ThightrapPass, basket, PassDuration).Then(() => Main.CommonIdle());
        // The lob is not awaited; this pause keeps the drill running during its flight.
        await Pause(PassDuration);
    }
}
