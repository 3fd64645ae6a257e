using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The main player plays a long ball: alone into a basket, else to a team-mate who runs on to it. The last receiver takes it on his
/// thigh. On failure it is too long for anybody.
/// </summary>
public sealed class PracticeLongPass : PracticeBase
{
    const float FlightTime = 1.5f;
    const float RelayTime = .5f;
    const float RunDelay = 1.1f;
    const float PanTime = 2;
    const float SoloTime = 3;

    static readonly Vector3 relaySpot = At(5.8f, 3.2f);

    Aim basket = null!;

    /// <summary>Where the ball ends. With three the camera pans less far.</summary>
    Vector3 LastSpot => At(PlayerCount == 3 ? 9.3f : 12, -2.5f);
    Vector3 TooFar => LastSpot + new Vector3(3.2f, Ball.Radius, 3);

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Tec004)
        {
            Formation = PlayerCount switch
            {
                1 => [At(-2, -3)],
                2 => [At(-2, -3), At(6.4f, 2.5f)],
                _ => [At(-5.4f, -3), At(2, 3.6f), At(4.8f, -3)],
            },
            ResultPositionX = PlayerCount == 2 ? 5.6f : 2.6f,
        };

    protected override void Furnish()
    {
        if (Level == 1)
            basket = PutBasket(LastSpot);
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
            LongPass(IsSuccess ? basket : TooFar).Forget();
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
        await CommonRun(receiver, RunTime(loops), LastSpot);
        // After a slow frame the ball may be there before him. To stand would end his trap, for which the drill waits.
        if (receiver.HasBall)
            return;
        receiver.CommonIdle(SkinDirection.LL);
        await Pause(wait);
        if (!receiver.HasBall)
            Play(receiver, ThightrapPre).Forget();
    }

    async Task Chase()
    {
        LongPass(TooFar).Forget();
        await Pause(RunDelay);
        if (Level == 3)
            CommonRun(Sub1, At(6.9f, 3), 5, SkinDirection.RR).Forget();
        await CommonRun(Cast[^1], Level == 3 ? LastSpot : LastSpot + At(0, 3), 4, SkinDirection.RR);
        await Pause(.1f);
    }
}
