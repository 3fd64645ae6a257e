using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The main player plays a long ball: alone into a basket, else to a team-mate who runs on to it. The last receiver takes it on his
/// thigh. On failure it is too long for anybody.
/// </summary>
public sealed class PracticeLongPass : PracticeBase
{
    const float FlightTime = 1.5f,
        RelayTime = .5f,
        RunDelay = 1.1f,
        PanTime = 2,
        SoloTime = 3;

    static readonly Vector3 lastSpot = At(9.3f, -2.5f),
        relaySpot = At(5.8f, 3.2f),
        catchX = new(12.5f, Ball.Radius, .5f),
        soloMark = At(13, -2.5f);

    Aim basket = null!;

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Tec004)
        {
            Formation = PlayerCount switch
            {
                // He stays in the picture while the camera follows the ball.
                1 => [At(-1.4f, -3)],
                2 => [At(-5.4f, -3), At(4, 2.5f)],
                _ => [At(-5.4f, -3), At(2, 3.6f), At(4.8f, -3)],
            },
            ResultPositionX = 2.6f,
        };

    protected override void Furnish()
    {
        if (Level == 1)
            basket = PutBasket(soloMark);
        for (int x = -2; x <= 14; x += 4)
            PutCone(At(x, 5));
    }

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall(RunTime(3));
        SetSuccessConfirm();
        float delay = Level == 2 && IsSuccess ? .8f : RunDelay;
        After(delay, () => Camera.PanTo(Level == 3 ? 5 : 8, PanTime));
        if (Level == 1)
        {
            LongPass(IsSuccess ? basket : soloMark + At(3, 2)).Forget();
            await Pause(SoloTime);
        }
        else
            await (IsSuccess ? Receive(delay) : Chase());
    }

    Task LongPass(Aim aim) => CommonDribblePass(Main, aim, FlightTime);

    async Task Receive(float delay)
    {
        var last = Cast[^1];
        if (Level == 2)
        {
            After(delay, () => GetReady(last, 2, 0));
            await LongPass(Aim.Meet(last, Thightrap));
        }
        else
        {
            // The ball reaches the first receiver in his last stride, so he goes from the run straight into the trap.
            After(delay, () => CommonRun(Sub1, RunTime(2), relaySpot));
            After(delay, () => GetReady(last, 3, .3f));
            await LongPass(Sub1);
            await Trap(Sub1);
            await CommonPassRight(Sub1, Aim.Meet(last, Thightrap), RelayTime);
        }
        await ThighTrapCommon(last);
        await Pause(.4f);
    }

    async Task GetReady(Player receiver, int loops, float wait)
    {
        await CommonRun(receiver, lastSpot, loops, SkinDirection.LL);
        await Pause(wait);
        if (!receiver.HasBall)
            Play(receiver, ThightrapPre).Forget();
    }

    async Task Chase()
    {
        LongPass(catchX).Forget();
        await Pause(RunDelay);
        if (Level == 3)
            CommonRun(Sub1, At(6.9f, 3), 5, SkinDirection.RR).Forget();
        await CommonRun(Cast[^1], Level == 3 ? lastSpot : lastSpot with { Z = catchX.Z }, 4, SkinDirection.RR);
        await Pause(.1f);
    }
}
