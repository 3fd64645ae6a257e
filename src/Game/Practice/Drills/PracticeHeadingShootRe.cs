/*
 * Sends the ball to Sub1 on the wing, through Sub2 at level 3, and has his cross meet the main
 * player's run. Both outcomes use the same header animation and differ only in the height and
 * flight time of the ball.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The ball goes out to the wing, and the main player runs in and heads the cross: down into the net, or over the bar.</summary>
public sealed class PracticeHeadingShootRe : PracticeBase
{
    const float PassTime = .5f;
    const float CrossTime = 1.5f;
    const float ShotViewX = 6;
    const float PanTime = .9f;

    static readonly Vector3 duel = At(3.2f, -2.5f);
    static readonly Vector3 goal = At(10.6f, -1.5f);

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Off005)
        {
            FewestPlayers = 2,
            Formation = [At(-3.8f, -3), At(7.2f, 4.6f), At(.2f, 4)],
            FormationPositionX = 2.5f,
            ResultPositionX = ShotViewX,
        };

    protected override void Furnish() => PutGoal(goal);

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        Sub1.Face(SkinDirection.LL);
        await CommonPassRight(Main, Cast[^1], PassTime);
        if (Level == 3)
            await CommonPassLeft(Sub2, Sub1, PassTime);
        // The ball's offset from his body at the moment of contact, moved to the duel so that the
        // cross can start before he runs.
        var brow = duel + Main.BallPointIn(HeadingSuccess, atEvent: true) - Main.Position;
        // Left running, since the run and the header must happen during its flight.
        CommonPassRight(Sub1, brow, CrossTime).Forget();
        Play(Main, HeadingPre).Forget();
        await Main.MoveTo(duel, LengthOf(HeadingPre));
        Camera.PanTo(ShotViewX, PanTime);
        SetSuccessConfirm();
        // A goal comes in at 1.6 within half a second; a miss climbs to 6.2 and takes a whole one.
        await Kick(Main, HeadingSuccess, goal with { Y = IsSuccess ? 1.6f : 6.2f }, IsSuccess ? .5f : 1, direct: true).End;
        Main.CommonIdle(SkinDirection.RR);
        await Pause(goalNetWaitTime);
    }
}
