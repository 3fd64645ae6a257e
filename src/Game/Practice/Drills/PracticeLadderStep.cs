/*
 * Sends the players through a ladder one at a time. PlayPracticeAnimation walks the queue: a
 * team-mate steps through, then leaves unawaited while the next one runs up to ladderStart. Main
 * comes after the loop, and the outcome changes only his number of rungs and his ending.
 * StepThrough moves a figure along under its looping motion, and Finish carries it on from the
 * last rung.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>One after another they step through a ladder on the ground. The main player goes last, and on failure gets caught in it.</summary>
public sealed class PracticeLadderStep : PracticeBase
{
    const int Rungs = 6;
    const int RungsOnFailure = 4;
    const float Cell = 1.15f;
    const float QueueGap = 2.4f;

    static readonly Vector3 ladderStart = At(-3, -2.4f);
    static readonly Vector3[] waitingSpots = [At(10, 1), At(7.7f, 3)];

    static Vector3 Rung(float number) => ladderStart + At(Cell * number);

    /// <summary>
    /// The remainder is the place in the queue. With three, roles 0, 1 and 2 get places 2, 0 and 1:
    /// the first team-mate starts at the ladder, and Main 4.8 behind him.
    /// </summary>
    protected override FieldLayout Lay() =>
        new("night", MenuName.Tec007)
        {
            // The main player is the last of the queue.
            Formation =
            [
                .. Enumerable.Range(0, PlayerCount).Select(role => ladderStart - At(QueueGap * ((role + PlayerCount - 1) % PlayerCount))),
            ],
            FormationPositionX = 1,
            ResultPositionX = 3.2f,
        };

    /// <summary>
    /// Rung 3.5 is the middle of rungs 1 to 6, which centres the ladder on the steps.
    /// </summary>
    protected override void Furnish() => Put("ladder", Rung((Rungs + 1) / 2f), isFlat: true);

    protected override async Task PlayPracticeAnimation()
    {
        await SetFormationBallOff();
        Main.CommonIdle();
        for (int role = 1; role < Level; role++)
        {
            await Play(Cast[role], LadderstepPre);
            await StepThrough(Cast[role], Rungs);
            Leave(Cast[role], waitingSpots[role - 1]).Forget();
            // The remainder wraps to 0 after the last team-mate, which brings up Main.
            await CommonRun(Cast[(role + 1) % Level], RunTime(2), ladderStart);
        }
        await Play(Main, LadderstepPre);
        SetSuccessConfirm();
        int rungs = IsSuccess ? Rungs : RungsOnFailure;
        await StepThrough(Main, rungs);
        await Finish(Main, IsSuccess ? LadderstepSuccessEnd : LadderstepFailEnd, rungs);
    }

    /// <summary>
    /// Each rung takes one length of the motion, so that the feet keep to the cells. The caller
    /// waits for the loop, not for the moves.
    /// </summary>
    Task StepThrough(Player player, int rungs)
    {
        async Task Move()
        {
            for (int rung = 1; rung <= rungs; rung++)
                await player.MoveTo(Rung(rung), LengthOf(LadderstepSuccess), Ease.InOutCubic);
        }
        Move().Forget();
        return Loop(player, LadderstepSuccess, rungs - 1);
    }

    /// <summary>
    /// He ends 1.2 rungs on: at 7.2 after a full run, but at 5.2 on failure, still within the
    /// ladder.
    /// </summary>
    Task Finish(Player player, AnimationName ending, int rungs) =>
        Glide(player, ending, Rung(rungs + 1.2f), LengthOf(LadderstepSuccessEnd)).End;

    async Task Leave(Player player, Vector3 spot)
    {
        await Finish(player, LadderstepSuccessEnd, Rungs);
        await CommonRun(player, spot, 2, SkinDirection.LL);
    }
}
