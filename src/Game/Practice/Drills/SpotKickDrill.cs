using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each in turn carries a ball to the spot, sets it down, steps back and kicks. The main player comes last.</summary>
public abstract class SpotKickDrill : PracticeBase
{
    const float FlightTime = .4f;

    protected static readonly Vector3 PkPos = At(0, -1.5f);
    static readonly Vector3[] pkEndPos = [At(2.6f, 4.8f), At(4.9f, 4.8f)];

    /// <summary>Seconds by which the kicks follow each other sooner when there are three kickers.</summary>
    protected abstract float Haste { get; }

    protected static FieldLayout Lay(string place, MenuName menu) =>
        new(place, menu)
        {
            StartPositionX = -2,
            Formation = [At(-5.8f, -1.5f), At(-3.8f, 4), At(-2.6f, -4.2f)],
            FormationPositionX = 1.5f,
            ResultPositionX = 4,
        };

    protected virtual Vector3 SpotOf(int role) => PkPos;

    /// <summary>Where the ball of this role flies; only the main player's, role 0, can miss.</summary>
    protected abstract Vector3 TargetOf(int role);

    /// <summary>All stand in the formation.</summary>
    protected virtual void LineUp() { }

    /// <summary>The kicker has stepped back; the run-up follows when the task ends.</summary>
    protected virtual Task Declare(int role) => Task.CompletedTask;

    protected abstract void OnArrival(int role, Ball ball);

    protected override void Furnish() => Put("spot", BeforeFeet(PkPos) with { Y = 0 }, isFlat: true);

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        Main.CommonIdleWithDynamicBall();
        LineUp();
        float kickTime = new[] { Dribble, PenaltyKickSetPre, PenaltyKickSet, PenaltyKickPre, PenaltyKick }.Sum(motion => LengthOf(motion));
        for (int role = Level - 1; role > 0; role--)
        {
            KickAndLeave(role).Forget();
            await Pause(kickTime - (Level == 3 ? Haste : 0));
        }
        SetSuccessConfirm();
        await TakeKick(0, Ball);
    }

    async Task KickAndLeave(int role)
    {
        await TakeKick(role, AddBall());
        await CommonRun(Cast[role], pkEndPos[role - 1], 2, SkinDirection.RR);
    }

    async Task TakeKick(int role, Ball ball)
    {
        var kicker = Cast[role];
        kicker.Face(SkinDirection.RR);
        kicker.MoveTo(SpotOf(role), LengthOf(PenaltyKickSetPre), Ease.OutSine).Forget();
        await Play(kicker, PenaltyKickSetPre, Carry.Always);
        await Play(kicker, PenaltyKickSet, Carry.Always);
        await Play(kicker, PenaltyKickPre, Carry.Always);
        await Declare(role);
        var strike = Kick(kicker, PenaltyKick, TargetOf(role), FlightTime, ball: ball);
        await strike.Arrival;
        OnArrival(role, ball);
        await strike.End;
    }
}
