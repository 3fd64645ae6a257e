namespace Performances.Drills;

// The steps that drills are written in: waits, motions, runs and formations. An await goes on in the same frame.
public abstract partial class PracticeBase
{
    const string FootStep = "Se_Practice_FootStep_Indoor";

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

    protected float LengthOf(AnimationName animation, int loops = 1) => players[0].GetAnimationTime(Layout.Menu, animation, loops);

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
        PlaySound(FootStep);
    }

    protected void CommonDribble(Player player)
    {
        player.CommonDribble();
        PlaySound(FootStep);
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
            obstacles
        );

    /// <summary>What all formations are made of. It ends with the main player's cycle in which the move ends.</summary>
    protected async Task MoveToFormation(float time, AnimationName mainGait, AnimationName othersGait)
    {
        Camera.PanTo(Layout.FormationPositionX, time, Ease.Linear);
        PlaySound(FootStep);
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
}
