/*
 * Stages one scene of passing and shooting. Lay and Furnish place the players, the goal and the
 * cones. PlayPracticeAnimation then awaits the passes one by one, while the runs go on beside
 * them, so that ball and receiver meet. The outcome is confirmed only after Main's run, and
 * settles nothing but the height and time of his shot.
 */
namespace Performances.Drills;

/// <summary>The ball is passed round, and the main player runs on to it and shoots first time: into the net, or over the bar.</summary>
public sealed class PracticeKickShoot : PracticeBase
{
    const float RelayTime = .533f;
    const float LayOffTime = 1;
    const float ShotViewX = 8;
    const float PanTime = .6f;

    static readonly Vector3 shootingSpot = At(3.2f, -2);
    static readonly Vector3 goal = At(13.6f, -.5f);
    static readonly Vector3 markOfSub1 = At(7, 3.5f);
    static readonly Vector3 markOfSub2 = At(.4f, 4.8f);

    /// <summary>
    /// With three, the team-mates start 2.7 and 2.2 short of their marks and run on to them.
    /// Otherwise the second player already stands on markOfSub2.
    /// </summary>
    protected override FieldLayout Lay() =>
        new("ground", MenuName.Common)
        {
            FewestPlayers = 2,
            Formation = PlayerCount == 3 ? [At(-3.8f, -3), markOfSub1 - At(2.7f), markOfSub2 - At(2.2f)] : [At(-3.5f, -3), markOfSub2],
            FormationPositionX = 2.5f,
            ResultPositionX = 7.5f,
        };

    protected override void Furnish()
    {
        PutGoal(goal);
        PutCone(shootingSpot + At(3.2f, -2));
        PutCone(shootingSpot + At(2.8f, 2));
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        if (Level == 3)
        {
            // Not awaited, since the run has to go on while the ball is on its way.
            CommonRun(Sub2, markOfSub2, 1).Forget();
            await CommonPassRight(Main, Aim.Meet(static () => BeforeFeet(markOfSub2)), RelayTime);
            CommonRun(Sub1, markOfSub1, 1).Forget();
            await CommonPassLeft(Sub2, Aim.Meet(static () => BeforeFeet(markOfSub1)), RelayTime);
            Sub1.SetBallActive(true);
        }
        else
            await CommonPassRight(Main, Sub1, .5f);
        // Lay-off and run start together: the ball comes to rest before shootingSpot, where Main
        // shoots it without stopping.
        CommonPassRight(Sub1, Aim.Rest(BeforeFeet(shootingSpot)), LayOffTime).Forget();
        await CommonRun(Main, RunTime(2), shootingSpot);
        Camera.PanTo(ShotViewX, PanTime);
        SetSuccessConfirm();
        // Y 2.2 is in the net and 5.8 over the bar; the miss flies twice as long.
        await ShootRightO(Main, goal with { Y = IsSuccess ? 2.2f : 5.8f }, IsSuccess ? .4f : .8f, direct: true);
        await Pause(goalNetWaitTime);
    }
}
