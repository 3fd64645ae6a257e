/*
 * Plays a dribble past two fixed points, each described by a Feint whose Start, Dodge and Exit are
 * passed in that order. PlayPracticeAnimation runs the first feint, which succeeds in each case,
 * then branches to GetThrough, LoseBall or BeTackled for the second. The main player's path is
 * awaited step by step, while defenders are started beside it by After or Forget, so the delays at
 * the top decide whether a tackle meets him.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The main player feints past two defenders and shoots, or loses the ball to the second. Team-mates defend with sliding tackles;
/// a dummy stands in for each one who is missing.
/// </summary>
public sealed class PracticeBodyFeint : PracticeBase
{
    const float ShotTime = .7f;
    const float BallOutTime = .4f;
    const float LateTackle = .5f;
    const float TimelyTackle = .39f;

    static readonly Feint first = new(At(-6.4f, -1), At(-5.4f, 0), At(-2.8f, -4.2f));
    static readonly Feint second = new(At(-.8f, -2), At(.3f, 0), At(3, -4.2f));
    static readonly Vector3 shootPos = At(4.6f, -1.8f);
    static readonly Vector3 goal = At(9, -.5f);
    /// <summary>
    /// Works out at (2, 1.6), from the second dodge point (.3, 0) plus (1.7, 1.6).
    /// </summary>
    static readonly Vector3 tackleSpot = second.Dodge + At(1.7f, 1.6f);
    static readonly Vector3 xLastPos = At(-2, 0);
    static readonly Vector3 clear = new(-12, 2, -4);
    /// <summary>
    /// A height of one radius leaves the ball resting on the floor.
    /// </summary>
    static readonly Vector3 lostBall = new(.4f, Ball.Radius, 1.6f);

    /// <summary>He dribbles to the start, shows the defender the dodge point, and leaves by the exit.</summary>
    sealed record Feint(Vector3 Start, Vector3 Dodge, Vector3 Exit);

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Phy007)
        {
            // The dummies stand between the waiting players, not behind them.
            StartPositionX = PlayerCount switch
            {
                1 => -.4f,
                2 => -3.3f,
                _ => -2,
            },
            Formation = PlayerCount == 3 ? [At(-8.4f, -1), At(-.2f, 3), At(6, 2.5f)] : [At(-8.4f, -1), At(6, 2.5f)],
        };

    protected override float ResultPositionX => IsSuccess && Level < 3 ? 3 : 1.2f;

    protected override void Furnish()
    {
        PutGoal(goal);
        // Each team-mate takes the place of one dummy, from the end of the list: one player leaves
        // both, two leave only the first, three leave none.
        foreach (var feint in new[] { first, second }.SkipLast(PlayerCount - 1))
            Put("dummy", feint.Dodge + At(2.1f, 1.6f), shadow: .8f);
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        foreach (var defender in Cast.Skip(1))
            defender.Face(SkinDirection.LL);
        // Scheduled before the dribble begins and not awaited, so the delay counts from the start
        // of the run.
        if (Level == 3)
            After(LateTackle, () => MissTackle(Sub1, first.Dodge));
        await DribbleTo(Main, first.Start);
        await BallFeint(BodyfeintSuccess, first, Carry.Always);
        if (Level > 1)
            SetSuccessConfirm();
        await (
            IsSuccess ? GetThrough()
            : Level == 1 ? LoseBall()
            : BeTackled()
        );
    }

    async Task GetThrough()
    {
        // The last of the cast guards the second point, be it Sub1 with two players or Sub2 with
        // three.
        if (Level > 1)
            After(LateTackle, () => MissTackle(Cast[^1], second.Dodge));
        await DribbleTo(Main, second.Start);
        if (Level == 1)
            SetSuccessConfirm();
        await BallFeint(BodyfeintSuccess, second, Carry.Always);
        await DribbleTo(Main, shootPos);
        await ShootRightO(Main, goal with { Y = 2 }, ShotTime);
    }

    async Task LoseBall()
    {
        await DribbleTo(Main, second.Start);
        await Kick(Main, BallFeint(BodyfeintFail, second, Carry.UntilEvent), lostBall, BallOutTime).End;
    }

    async Task BeTackled()
    {
        async Task Stumble()
        {
            await DribbleTo(Main, second.Start);
            await BallFeint(BodyfeintFail, second, Carry.UntilEvent);
            Main.CommonIdle(SkinDirection.LL);
        }
        // Runs beside the tackle, so that TimelyTackle counts from the start of the main player's
        // dribble. The scene then ends with the defender's clearance, not with the stumble.
        Stumble().Forget();
        var defender = Cast[^1];
        await Pause(TimelyTackle);
        // The slide covers two units through tackleSpot, from x = 3 to x = 1.
        await SlidingPre(defender, tackleSpot + At(1));
        await SlidingO(defender, tackleSpot - At(1));
        await DribbleTo(defender, xLastPos);
        await ShootRightO(defender, clear, ShotTime);
    }

    /// <summary>He falls for the feint, and slides past on the far side of the dodge point.</summary>
    async Task MissTackle(Player defender, Vector3 dodge)
    {
        var spot = dodge + At(0, 3);
        await SlidingPre(defender, spot + At(1));
        await SlidingX(defender, spot - At(1));
        defender.CommonIdle(SkinDirection.RR);
    }

    Task DribbleTo(Player player, Vector3 spot) => CommonDribble(player, LengthOf(Dribble), spot);

    /// <summary>
    /// Starts the movement and returns the motion without waiting, so a caller can await it or hand
    /// it to Kick. The body reaches the dodge point after 30% of the animation, stands until 50%,
    /// and glides to the exit in the second half. For a motion of one second that is .3, .5 and 1.
    /// </summary>
    PlayerMotion BallFeint(AnimationName animation, Feint feint, Carry carry)
    {
        float time = LengthOf(animation);
        Main.MoveTo(feint.Dodge, time * .3f, Ease.OutQuad).Forget();
        After(time * .5f, () => Main.MoveTo(feint.Exit, time * .5f, Ease.OutQuad));
        return Play(Main, animation, carry);
    }
}
