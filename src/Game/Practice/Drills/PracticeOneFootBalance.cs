using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They stand on one foot with their arms spread. On failure the main player topples.</summary>
public sealed class PracticeOneFootBalance : SpotDrill
{
    protected override FieldLayout Lay() => new("pool", MenuName.Phy004) { Zoom = 1.2f, IsSitting = true };

    protected override void Furnish() => PutAtEach("balance.pad", isFlat: true);

    protected override Task PlayPracticeAnimation()
    {
        // The third player makes a false start.
        if (Level == 3)
            Play(Sub2, BalancePre).Forget();
        return Begin(MainLast(.25f, inPair: .5f));
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await Play(player, BalancePre);
        if (player == Main)
            SetSuccessConfirm();
        if (isSuccess)
            await Loop(player, BalanceSuccess, 1);
        await Play(player, isSuccess ? BalanceSuccessEnd : BalanceFail);
    }
}
