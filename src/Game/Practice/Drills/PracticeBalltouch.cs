/*
 * Supplies the moves, aims and ending of a relay whose order of turns JugglingRelay decides.
 * Passes are aimed to meet the taker in BalltouchSuccess, the motion Juggle then loops, so
 * changing that animation in one place means changing it in the others too.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>The ball goes round, and each keeps it up with small touches. The main player comes last, and pins it or loses it.</summary>
public sealed class PracticeBalltouch : JugglingRelay
{
    protected override float PassTime => .7f;

    protected override FieldLayout Lay() =>
        new("gym", MenuName.Phy008)
        {
            Formation = PlayerCount switch
            {
                1 => [At(4, -2)],
                2 => [At(4.5f, -2), At(-1, -1)],
                _ => [At(6, -2.5f), At(2, 3.5f), At(-2.2f, -2.5f)],
            },
            FormationPositionX = 2.5f,
        };

    protected override void Furnish() => Put("balls", At(10.5f, 4.5f), shadow: 1);

    protected override Aim FirstAim(Player taker) => Aim.Meet(taker, BalltouchSuccess);

    protected override Task Juggle(Player player) => Loop(player, BalltouchSuccess, 1, hasBall: true);

    /// <summary>
    /// Hands back the ball's Arrival, not the end of the kick.
    /// </summary>
    protected override Task PassOn(Player player, Player taker) =>
        Kick(player, BalltouchPass, Aim.Meet(taker, BalltouchSuccess), PassTime).Then(() => player.CommonIdle()).Arrival;

    protected override async Task Finish()
    {
        if (!IsSuccess)
        {
            // Side mirrors the throw: 1 sends the ball 2.5 to the right of him, -1 as far to the
            // left.
            await Kick(Main, BalltouchFail, Main.Position + At(Main.Side * 2.5f, -1.5f), PassTime).End;
            return;
        }
        await Loop(Main, BalltouchSuccess, 2, hasBall: true);
        await Play(Main, BalltouchSuccessEnd, Carry.Always);
        PutDown(Main);
    }
}
