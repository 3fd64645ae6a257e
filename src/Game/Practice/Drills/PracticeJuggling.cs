/*
 * Keeps each player's bags in step with him by starting matching motions on both. Bags are found
 * by slot, so Furnish must have filled the array first.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each juggles three beanbags. On failure the main player's come down on his head.</summary>
public sealed class PracticeJuggling : SpotDrill
{
    Prop[] bags = [];

    protected override FieldLayout Lay() => new("ground", MenuName.Off007) { Zoom = 1.15f };

    protected override void Furnish() => bags = PutAtEach("juggling.bags", BetweenHalves);

    protected override Task PlayPracticeAnimation()
    {
        OrderByRole();
        return Begin(MainLast(.1f, inPair: .2f), SetSuccessConfirm);
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await PlayWith(player, JugglingPre, bags);
        // Not awaited: the bags loop beside the player until PlayWith gives them their next
        // motion.
        bags[SlotOf(player)].Play(JugglingLoop, loop: true);
        await Loop(player, JugglingLoop, isSuccess ? 2 : 1);
        await PlayWith(player, isSuccess ? JugglingSuccess : JugglingFail, bags);
        await Play(player, JugglingEnd);
    }
}
