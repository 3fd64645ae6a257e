/*
 * Supplies the back-pedalling steps and the lane for FootworkDrill, which runs each player to
 * StartPos, calls Steps and runs him off.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They turn round and back-pedal down a lane. On failure the main player catches his heel and lands on his seat.</summary>
public sealed class PracticeBackStep : FootworkDrill
{
    static readonly Vector3 backStepEndPos = StartPos + At(5.4f);
    static readonly Vector3 backStepMissPos = StartPos + At(3);

    /// <summary>
    /// The base waits this long after each helper's start, so with three players the main one
    /// starts 3 seconds after the first, with two 2 seconds.
    /// </summary>
    protected override float Interval => Level == 3 ? 1.5f : 2;

    protected override FieldLayout Lay() => Lay("gym", MenuName.Def007);

    protected override void Furnish()
    {
        Put("lane", (StartPos + backStepEndPos) / 2, isFlat: true);
        PutCone(StartPos + At(0, 2.6f));
        PutCone(backStepEndPos + At(0, 2.6f));
    }

    protected override async Task Steps(Player player, bool isSuccess)
    {
        player.Face(SkinDirection.LL);
        await Play(player, BackstepPre);
        // On failure the glide lasts one step cycle plus the fall, so he still slides while he
        // falls, and covers 3 instead of 5.4.
        float glide = isSuccess ? LengthOf(BackstepSuccess, 4) : LengthOf(BackstepSuccess) + LengthOf(BackstepFail);
        player.MoveTo(isSuccess ? backStepEndPos : backStepMissPos, glide).Forget();
        await Loop(player, BackstepSuccess, isSuccess ? 3 : 1);
        if (!isSuccess)
            await Play(player, BackstepFail);
    }
}
