/*
 * Runs a dribbling relay from the last role down to the main player. Each team-mate follows
 * pathWays, passes to the role before him and runs off to a waiting place while the next one
 * starts. The result is confirmed only when the main player has the ball; he then takes the same
 * path and shoots, or follows a shorter path that ends in a stumble.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// Each dribbles through the cones and passes back to the next. The main player comes last and shoots, or trips over the gull that
/// stands in the row.
/// </summary>
public sealed class PracticeZigzag : PracticeBase
{
    const float ZigzagTime = 2.1f;
    const float FailedZigzagTime = 1.85f;
    const float PassTime = .6f;
    const float PassBackTime = 1.2f;
    const float SoloFormationTime = .45f;
    const float ShotTime = .4f;
    const float BallOutTime = 1;

    static readonly Vector3[] pathWays = [At(-3.4f, -1.6f), At(-1.5f, 3.6f), At(.4f, -1.6f), At(2.3f, 3.6f), At(3.7f, -1.5f)];
    /// <summary>
    /// Shares its first two points with pathWays, which must stay declared above it: static fields
    /// are initialized in textual order, and it would otherwise read null.
    /// </summary>
    static readonly Vector3[] pathWaysFailure = [pathWays[0], pathWays[1], At(-.7f, 1.6f), At(1.9f, -3)];
    /// <summary>
    /// Indexed from the end by role: role 2, who finishes first, goes to x 7.9, and role 1 to 5.8.
    /// </summary>
    static readonly Vector3[] afterFormation = [At(7.9f, 5), At(5.8f, 4.8f)];
    static readonly Vector3 goal = At(9.3f, -1.5f);
    static readonly Vector3 lostBall = new(5, Ball.Radius, -3);

    Prop gull = null!;

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Off003)
        {
            StartPositionX = -3,
            Formation = PlayerCount switch
            {
                1 => [At(-6, 0)],
                2 => [At(-8.4f, -2), At(-5.6f, 1.5f)],
                _ => [At(-9, -3), At(-7.2f, 4.2f), At(-5.2f, -.5f)],
            },
            ResultPositionX = 3.8f,
        };

    protected override void Furnish()
    {
        PutGoal(goal);
        // The props stand at depth 1, between the path's turns at -1.6 and 3.6. Index 2 is left
        // out for the gull, and index 4 is the way out of the row.
        foreach (int i in (int[])[0, 1, 3])
            PutCone(At(pathWays[i].X, 1));
        gull = Put("mascot", At(pathWays[2].X, 1), shadow: .5f, isMirrored: true);
        gull.Play("Sway", loop: true);
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        if (Level > 1)
            await CommonPassRight(Main, Cast[^1], PassTime);
        for (int role = Level - 1; role > 0; role--)
        {
            await Zigzag(Cast[role]);
            await CommonDribblePass(Cast[role], Cast[role - 1], PassBackTime);
            // Not awaited, so the next dribbler sets off while this one is still running to his
            // place.
            SetSoloFormation(Cast[role], afterFormation[^role]).Forget();
        }
        SetSuccessConfirm();
        if (IsSuccess)
        {
            await Zigzag(Main);
            await ShootRightO(Main, goal with { Y = 1.6f }, ShotTime);
            return;
        }
        // The movement runs beside the stumbling motion; the drill ends with the motion, not with
        // the path. The gull's delay is read from that same motion.
        Main.MoveAlong(pathWaysFailure, FailedZigzagTime, Ease.InOutSine).Forget();
        After(Main.BallEventTime(ZigzagdribbleFail), () => gull.Play("Startle"));
        await Kick(Main, ZigzagdribbleFail, lostBall, BallOutTime).End;
    }

    Task Zigzag(Player dribbler)
    {
        dribbler.CommonDribble();
        return dribbler.MoveAlong(pathWays, ZigzagTime);
    }

    async Task SetSoloFormation(Player player, Vector3 spot)
    {
        await CommonRun(player, SoloFormationTime, spot);
        await player.EndOfCycle();
        player.CommonIdle(SkinDirection.LL);
    }
}
