using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>
/// The steps that drills are written in: waits, motions, runs, formations, and what players do with a ball. An await goes on in
/// the same frame.
/// </summary>
public abstract class DrillSteps : DrillField
{
    const string FootStep = QVConstants.Se.Practice.FOOT_STEP_INDOOR;

    /// <summary>How many characters have joined.</summary>
    public int PlayerCount { get; private protected set; }

    /// <summary>From left to right, as they wait for the start.</summary>
    public IReadOnlyList<Player> Players { get; private protected set; } = [];

    /// <summary>The main player first, then the others from left to right. Known from the start of the run.</summary>
    public IReadOnlyList<Player> Cast { get; private protected set; } = [];
    public Player Main => Cast[0];
    protected Player Sub1 => Cast[1];
    protected Player Sub2 => Cast[2];

    /// <summary>How many players the drill shows. Not to be read while it is laid out, which has <see cref="PlayerCount"/>.</summary>
    protected int Level => Math.Max(PlayerCount, Layout.FewestPlayers);

    /// <summary>Where the player of this place in the row waits for the start.</summary>
    protected Vector3 StartOf(int slot) => Layout.StartOf(slot, Level);

    /// <summary>A player's place in the row, from the left.</summary>
    protected int SlotOf(Player player) => Players.TakeWhile(other => other != player).Count();

    // ---- time

    /// <summary>Waits in game time; 0 does not wait at all.</summary>
    protected Task Pause(float seconds) => TaskUtil.WaitForSeconds(seconds, Showtime);

    /// <summary>Starts a strand beside the caller's.</summary>
    protected void After(float seconds, Func<Task> strand)
    {
        async Task Later()
        {
            await Pause(seconds);
            await strand();
        }
        Later().Forget();
    }

    protected void After(float seconds, Action act) =>
        After(
            seconds,
            () =>
            {
                act();
                return Task.CompletedTask;
            }
        );

    protected float LengthOf(AnimationName animation, int loops = 1) => Players[0].GetAnimationTime(Layout.Menu, animation, loops);

    /// <summary>Seconds of this many cycles of the run.</summary>
    protected float RunTime(int loops = 1) => LengthOf(AnimationName.Run, loops);

    // ---- motions

    protected PlayerMotion Play(Player player, AnimationName animation, Carry carry = Carry.Never) => Play(player, $"{animation}", carry);

    protected PlayerMotion Play(Player player, string animation, Carry carry = Carry.Never) =>
        player.SetPracticeAnimation(Layout.Menu, animation, carry);

    /// <summary>Plays a motion once and then <paramref name="loop"/> times more.</summary>
    protected Task Loop(Player player, AnimationName animation, int loop, bool hasBall = false) =>
        player.SetLoopAnimation(Layout.Menu, $"{animation}", hasBall, loop);

    /// <summary>Plays a motion while gliding evenly to a point; the result is the motion, not the glide.</summary>
    protected PlayerMotion Glide(Player player, AnimationName animation, Vector3 to, float seconds, Carry carry = Carry.Never)
    {
        player.MoveTo(to, seconds).Forget();
        return Play(player, animation, carry);
    }

    protected static void CommonIdleTrap(Player player) => player.CommonLoop(AnimationName.IdleTrap);

    protected static void CommonIdleKeeper(Player player, bool ballActive = false) =>
        player.CommonLoop(AnimationName.IdleKeeper, ballActive);

    // ---- runs

    /// <summary>Runs on the spot, until another motion starts.</summary>
    protected void CommonRun(Player player)
    {
        player.CommonLoop(AnimationName.Run);
        Sound.PlaySound(FootStep);
    }

    protected void CommonDribble(Player player)
    {
        player.CommonDribble();
        Sound.PlaySound(FootStep);
    }

    /// <summary>Turns to a point and runs there. He runs on until another motion starts.</summary>
    protected Task CommonRun(Player player, float time, Vector3 to)
    {
        player.Face(to);
        CommonRun(player);
        return player.MoveTo(to, time);
    }

    protected Task CommonDribble(Player player, float time, Vector3 to)
    {
        player.Face(to);
        CommonDribble(player);
        return player.MoveTo(to, time);
    }

    /// <summary>Runs to a point in this many cycles of the run, and stands there, facing as told or as he came.</summary>
    protected async Task CommonRun(Player player, Vector3 to, int loop, SkinDirection? facing = null)
    {
        await CommonRun(player, RunTime(loop), to);
        player.CommonIdle(facing);
    }

    // ---- formations

    /// <summary>
    /// Takes everybody to the formation while the camera follows. The main player dribbles, and still does, facing right, when
    /// the task ends; the others run and then stand facing right.
    /// </summary>
    protected Task SetFormation(float? time = null) => MoveToFormation(time ?? RunTime(2), AnimationName.Dribble, AnimationName.Run);

    /// <summary>The same without a ball, after the balloons have gone.</summary>
    protected async Task SetFormationBallOff(float? time = null, AnimationName gait = AnimationName.Run)
    {
        await Pause(PracticeResult.IconFadeTime);
        await MoveToFormation(time ?? LengthOf(gait, 2), gait, gait);
    }

    /// <summary>By role, the ways on which nobody runs through another player or a prop.</summary>
    protected FormationWay[] WaysToFormation(Func<int, float> secondsOfRole) =>
        FormationWays.Plan(
            [.. Cast.Select((player, role) => new FormationWay(player.Position, Layout.Formation[role], secondsOfRole(role)))],
            Obstacles
        );

    /// <summary>What all formations are made of. It ends with the main player's cycle in which the move ends.</summary>
    protected async Task MoveToFormation(float time, AnimationName mainGait, AnimationName othersGait)
    {
        Camera.PanTo(Layout.FormationPositionX, time, Ease.Linear);
        // The run outdoors has steps of its own.
        if (mainGait != AnimationName.RunOutdoor)
            Sound.PlaySound(FootStep);
        var ways = WaysToFormation(_ => time);
        var moves = Cast.Select(
            (player, i) =>
            {
                var gait = i == 0 ? mainGait : othersGait;
                player.Face(Layout.Formation[i]);
                player.CommonLoop(gait, isBallActive: gait == AnimationName.Dribble);
                return player.MoveAlong(ways[i]);
            }
        );
        // The moves end in the order in which they began.
        await moves.ToArray()[^1];
        foreach (var other in Cast.Skip(1))
            other.CommonIdle(SkinDirection.RR);
        Main.Face(SkinDirection.RR);
        await Main.EndOfCycle();
    }

    // ---- the ball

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
        Sound.PlaySound(QVConstants.Se.Practice.BALL_BOUNCE_NORMAL);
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
