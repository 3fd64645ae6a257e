/*
 * Plays a chain of dumbbell motions for each player, with the outcome choosing the loop count and
 * the last two motions. Furnish fills the array that PlayWith later draws on.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They curl two dumbbells and press them overhead. On failure one lands on the main player's head.</summary>
public sealed class PracticeDumbbell : SpotDrill
{
    const int LoopCountSuccess = 2;
    const int LoopCountFailure = 0;
    const int ItemTrack = 99;

    Prop[] dumbbells = [];

    protected override FieldLayout Lay() =>
        new("weights", MenuName.Phy006)
        {
            Zoom = 1.2f,
            Spacing = 4,
            IsSitting = true,
        };

    protected override void Furnish() => dumbbells = PutAtEach("dumbbell.pair", BetweenHalves);

    protected override Task PlayPracticeAnimation()
    {
        OrderByRole();
        SetSuccessConfirm();
        return Begin(MainLast(.25f, inPair: .5f));
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        // Only this first motion and the closing one are played with the pair; those between move
        // the player alone.
        await PlayWith(player, DumbbellPre, dumbbells);
        await Loop(player, DumbbellLoop, isSuccess ? LoopCountSuccess : LoopCountFailure);
        await Play(player, isSuccess ? DumbbellSuccess : DumbbellFail);
        await PlayWith(player, isSuccess ? DumbbellSuccessEnd : DumbbellFailEnd, dumbbells);
        // Starts once the failed ending is over, on a track of its own number and without looping.
        if (!isSuccess)
            player.SetAnimationTrack(Layout.Menu, nameof(DumbbellFailEndItem), ItemTrack, loop: false);
    }
}
