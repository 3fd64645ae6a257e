using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The main player passes, curves round a dummy and gets the ball back. Then he shoots, or with three lifts it to the third
/// player's thigh; on failure he kicks the air.
/// </summary>
public sealed class PracticeOneTwo : PracticeBase
{
    const float FirstPassTime = .5f;
    const float PathRunDuration = .8f;
    const float ThighLead = .25f;
    const float ShotTime = .4f;

    static readonly Vector3[] path = [At(-3.6f, -3.8f), At(-1, -4), At(1.9f, -1.8f)];
    static readonly Vector3 goal = At(8.4f, -.5f);

    Prop dummy = null!;

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Tec004)
        {
            FewestPlayers = 2,
            Formation = [At(-5.6f, -1.8f), At(-3.4f, 4), At(6.6f, .5f)],
            FormationPositionX = 1,
            ResultPositionX = 2.5f,
        };

    protected override void Furnish()
    {
        // The dummy stands between two players of the row, and between the paths of ball and runner.
        dummy = Put("dummy", Level == 2 ? At(0, -1.2f) : At(-1.65f, .2f), shadow: .8f);
        if (Level == 2)
            PutGoal(goal);
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        if (Level == 3)
        {
            Sub2.Face(SkinDirection.LL);
            Sub2.CommonLoop(ThightrapIdle);
        }
        await CommonPassRight(Main, Sub1, FirstPassTime);
        CommonPassRight(Sub1, Aim.Rest(BeforeFeet(path[^1])), PathRunDuration).Forget();
        CommonRun(Main);
        After(PathRunDuration / 2, () => dummy.Play("Wobble"));
        await Main.MoveAlong(path, PathRunDuration);
        SetSuccessConfirm();
        if (!IsSuccess)
        {
            await Play(Main, ClearkickFail);
            Main.CommonIdle(SkinDirection.RR);
        }
        else if (Level == 2)
            await ShootRightO(Main, goal with { Y = 1.8f }, ShotTime, direct: true);
        else
        {
            After(ThighLead, () => Play(Sub2, ThightrapPre).Forget());
            await Kick(Main, PassRight, Aim.Meet(Sub2, Thightrap), LengthOf(ThightrapPre) + ThighLead, direct: true)
                .Then(() => Main.CommonIdle())
                .Arrival;
            await ThighTrapCommon(Sub2);
        }
    }
}
