/*
 * Gives FootworkDrill the hoops and the steps of a sideways course. Furnish lays the hoops and
 * Steps moves the player by the same array, so moving a pair moves both.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They bound sideways from hoop to hoop, and a crab keeps pace. On failure the main player's legs tangle after the first round.</summary>
public sealed class PracticeSideStep : FootworkDrill
{
    /// <summary>
    /// Each pair is one round, out to TurnBack and back to Landing; the second lies 2.4 further
    /// along.
    /// </summary>
    static readonly (Vector3 TurnBack, Vector3 Landing)[] sideStepPositions =
    [
        (At(-2.7f, 3), At(-1.5f, -2.6f)),
        (At(-.3f, 3), At(.9f, -2.6f)),
    ];
    static readonly Vector3 motionEndPos = At(2.2f, -1.6f);

    protected override float Interval => 2;

    protected override FieldLayout Lay() => Lay("beach", MenuName.Tec006);

    protected override void Furnish()
    {
        foreach (var (turnBack, landing) in sideStepPositions)
        {
            Put("hoop.far", turnBack, isFlat: true);
            Put("hoop.near", landing, isFlat: true);
        }
        Put("crab", At(-1.5f, -4.9f)).Play("Scuttle", loop: true);
    }

    protected override async Task Steps(Player player, bool isSuccess)
    {
        // On failure he stops at the first Landing. A third pair would need the 2 raised.
        foreach (var (turnBack, landing) in sideStepPositions.Take(isSuccess ? 2 : 1))
        {
            await Glide(player, SideStepUp, turnBack, LengthOf(SideStepUp));
            await Play(player, SideStepUpStay);
            await Glide(player, SideStepDown, landing, LengthOf(SideStepDown));
            await Play(player, SideStepDownStay);
        }
        // Not awaited, because he has to slide to motionEndPos during the ending, which lasts as
        // long.
        if (isSuccess)
            player.MoveTo(motionEndPos, LengthOf(SideStepSuccessEnd), Ease.OutCubic).Forget();
        await Play(player, isSuccess ? SideStepSuccessEnd : SideStepFailEnd);
    }
}
