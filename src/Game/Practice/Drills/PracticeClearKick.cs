/*
 * Passes the ball from the main player to Sub1, by way of Sub2 at level 3, and times Sub1's shot
 * against the main player's run to the duel. Each pass is awaited, but shot and run must overlap.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>A team-mate shoots at the goal; the main player runs out and volleys the ball far away, or kicks the air.</summary>
public sealed class PracticeClearKick : PracticeBase
{
    const float DribblePassTime = .7f;
    const float RelayTime = 1;
    const float ClearTime = 1;

    static readonly Vector3 duel = At(3.2f, -1);
    static readonly Vector3 clearingMark = new(-6, 7.5f, 3);

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Def005)
        {
            FewestPlayers = 2,
            Formation = [At(4.6f, -1), At(-5, -1.5f), At(-1.5f, 3.8f)],
            FormationPositionX = 1.5f,
            ResultPositionX = 2,
        };

    protected override void Furnish() => PutGoal(At(8.6f, -.5f));

    protected override async Task PlayPracticeAnimation()
    {
        await OpenWithBall();
        CommonIdleTrap(Sub1);
        await CommonDribblePass(Main, Cast[^1], DribblePassTime);
        if (Level == 3)
            await CommonPassRight(Sub2, Sub1, RelayTime);
        await Trap(Sub1);
        // Taking away his present position leaves the ball's offset from his body, which is then
        // moved to the duel before he gets there.
        var foot = duel + Main.BallPointIn(ClearkickSuccess, atEvent: true) - Main.Position;
        // Not awaited, and given the same RunTime as the run below, so that ball and player arrive
        // together.
        ShootRightO(Sub1, IsSuccess ? Aim.Meet(() => foot) : foot, RunTime()).Forget();
        await CommonRun(Main, RunTime(), duel);
        SetSuccessConfirm();
        await (IsSuccess ? Kick(Main, ClearkickSuccess, clearingMark, ClearTime, direct: true).End : Play(Main, ClearkickFail).End);
        Main.CommonIdle(SkinDirection.LL);
    }
}
