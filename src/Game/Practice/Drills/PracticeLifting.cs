/*
 * Supplies the moves of a juggling relay whose order is run by JugglingRelay. The passes are aimed
 * to meet the taker in LiftingSuccess, the same motion that Juggle loops, so a change of that
 * motion has to be made in both.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each juggles the ball with instep and knee and volleys it on. The main player ends with a trick, or kicks the air.</summary>
public sealed class PracticeLifting : JugglingRelay
{
    protected override float PassTime => .9f;

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Tec001)
        {
            Formation = PlayerCount switch
            {
                1 => [At(2, -2.5f)],
                2 => [At(2.5f, -2.5f), At(-2.4f, -2)],
                _ => [At(4.6f, -3), At(.8f, 3), At(-4.2f, -3)],
            },
            FormationPositionX = 1,
        };

    protected override void Furnish() => Put("bench", At(-7, 4.8f), shadow: 1);

    protected override Aim FirstAim(Player taker) => Aim.Meet(taker, LiftingSuccess);

    protected override Task Juggle(Player player) => Loop(player, LiftingSuccess, 1, hasBall: true);

    /// <summary>
    /// Hands back the ball's arrival, not the end of the kick, so that the taker need not wait for
    /// the kicker to finish.
    /// </summary>
    protected override Task PassOn(Player player, Player taker)
    {
        taker.Face(player.Position);
        var volley = Play(player, player.Side > 0 ? nameof(LiftingPass) : "LiftingTurnPass", Carry.UntilEvent);
        return Kick(player, volley, Aim.Meet(taker, LiftingSuccess), PassTime).Then(() => player.CommonIdle(SkinDirection.RR)).Arrival;
    }

    protected override async Task Finish()
    {
        // Only success earns two more loops before the ending. The ending carries the ball
        // throughout, so PutDown has to come after it.
        if (IsSuccess)
            await Loop(Main, LiftingSuccess, 2, hasBall: true);
        await Play(Main, IsSuccess ? LiftingSuccessEnd : LiftingFail, Carry.Always);
        PutDown(Main);
    }
}
