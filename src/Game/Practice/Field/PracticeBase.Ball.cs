using static Performances.AnimationName;

namespace Performances.Drills;

// The steps with a ball that several drills share.
public abstract partial class PracticeBase
{
    /// <summary>The opening of the ball drills: the ball comes to the main player, he traps it, and all take their formation.</summary>
    protected async Task OpenWithBall(float? formationTime = null)
    {
        await BallIn(Main);
        await Trap(Main);
        await SetFormation(formationTime);
    }

    /// <summary>The ball comes from the viewer.</summary>
    protected Task BallIn(Player player)
    {
        PlaySound("Se_Practice_Ball_Bounce_Normal");
        return Ball.ShootTime(new(Layout.StartPositionX, 1, -12), player, 1);
    }

    protected Task Trap(Player player) => Play(player, AnimationName.Trap, Carry.Always).End;

    /// <summary>Where a ball must lie so that a player who stands at a spot can kick it to this side.</summary>
    protected static Vector3 BeforeFeet(Vector3 spot, int side = 1) => spot + new Vector3(.9f * side, Ball.Radius, 0);

    /// <summary>Shoots the ball from where a player's motion has it now.</summary>
    protected Task Launch(Player player, Aim aim, float time, Ball? ball = null)
    {
        ball ??= Ball;
        var arrival = ball.ShootTime(player.BallPoint, aim, time);
        ball.PlayHitEffect();
        return arrival;
    }

    /// <summary>Plays a motion at whose ball event the ball leaves for its aim.</summary>
    /// <param name="direct">The free ball is still on its way to him or lies before him, so he shows none of his own.</param>
    protected Strike Kick(Player player, AnimationName animation, Aim aim, float time, bool direct = false, Ball? ball = null) =>
        Kick(player, Play(player, animation, direct ? Carry.Never : Carry.UntilEvent), aim, time, ball);

    /// <summary>The same for a motion that was just started.</summary>
    protected Strike Kick(Player player, PlayerMotion motion, Aim aim, float time, Ball? ball = null)
    {
        async Task Fly()
        {
            await motion.BallEvent;
            await Launch(player, aim, time, ball);
        }
        return new(Fly(), motion.End);
    }

    /// <summary>A kick under way: the ball's arrival at its aim, and the end of the kicker's motion.</summary>
    protected sealed record Strike(Task Arrival, Task End)
    {
        /// <summary>Does something when the kicker's motion has ended, unless another one replaces it.</summary>
        public Strike Then(Action act)
        {
            async Task Later()
            {
                await End;
                act();
            }
            Later().Forget();
            return this;
        }
    }

    // Passes and shots turn the kicker to the aim and leave him standing. They end when the ball is taken; with an aim at which
    // it flies on, after their time.

    protected Task CommonPassRight(Player player, Aim aim, float time) => Pass(player, PassRight, aim, time);

    protected Task CommonPassLeft(Player player, Aim aim, float time) => Pass(player, PassLeft, aim, time);

    protected Task ShootRightO(Player player, Aim aim, float time, bool direct = false, Ball? ball = null) =>
        Pass(player, ShootRightSuccess, aim, time, direct, ball);

    Task Pass(Player player, AnimationName animation, Aim aim, float time, bool direct = false, Ball? ball = null)
    {
        player.Face(aim.Point());
        var strike = Kick(player, animation, aim, time, direct, ball).Then(() => player.CommonIdle());
        strike.Arrival.Forget();
        return aim.Stops ? strike.Arrival : Pause(time);
    }

    /// <summary>Out of a dribble to the right: a step on, a turn if the aim lies behind him, and the pass. It ends at the arrival.</summary>
    protected Task CommonDribblePass(Player player, Aim aim, float time)
    {
        const float step = 1.5f;
        const float stepTime = .3f;
        player.Face(SkinDirection.RR);
        player.MoveTo(player.Position + At(step), stepTime).Forget();
        var motion = Play(player, aim.Point().X < player.Position.X + step ? nameof(DribblePass) : "DribblePassAhead", Carry.UntilEvent);
        return Kick(player, motion, aim, time).Then(() => player.CommonIdle()).Arrival;
    }

    /// <summary>A keeper picks the ball up, throws it and gets ready. It ends at the arrival.</summary>
    protected Task Throw(Player player, Aim aim, float time)
    {
        player.Face(aim.Point());
        return Kick(player, Throwball, aim, time).Then(() => CommonIdleKeeper(player)).Arrival;
    }

    /// <summary>Leaves the ball of a player's motion on the field, and lets him stand.</summary>
    protected void PutDown(Player player)
    {
        Ball.Drop(player.BallPoint);
        player.CommonIdle();
    }

    /// <summary>Takes a high ball on the thigh and lets it drop. Play the ball to <c>Aim.Meet(player, Thightrap)</c>.</summary>
    protected async Task ThighTrapCommon(Player player)
    {
        await Play(player, Thightrap, Carry.Always);
        PutDown(player);
    }

    // ---- sliding tackles

    protected Task SlidingPre(Player player, Vector3 to)
    {
        Play(player, AnimationName.SlidingPre, Carry.FromEvent);
        return player.MoveTo(to, LengthOf(AnimationName.SlidingPre));
    }

    protected Task SlidingO(Player player, Vector3 to) =>
        Glide(player, SlidingSuccess, to, LengthOf(SlidingSuccess) - .2f, Carry.Always).End;

    protected Task SlidingX(Player player, Vector3 to) => Glide(player, SlidingFail, to, LengthOf(SlidingFail) - .2f).End;
}
