/*
 * Chains three squat motions for each player, with the outcome choosing the loop count and the
 * last motion.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Jump squats on mats. On failure the main player's legs give way after two.</summary>
public sealed class PracticeJumpSquat : SpotDrill
{
    protected override FieldLayout Lay() => new("weights", MenuName.Phy002) { Zoom = 1.15f, IsSitting = true };

    protected override void Furnish() => PutAtEach("squat.mat", isFlat: true);

    protected override Task PlayPracticeAnimation() => Begin(MainLast(.1f), SetSuccessConfirm);

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await Play(player, JumpsquatPre);
        // Counts of 3 and 1 bring a failed set to its last motion two loops sooner.
        await Loop(player, JumpsquatSuccess, isSuccess ? 3 : 1);
        await Play(player, isSuccess ? JumpsquatSuccessEnd : JumpsquatFail);
    }
}
