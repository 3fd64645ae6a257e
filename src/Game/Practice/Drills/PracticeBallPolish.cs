/*
 * Plays the ball polishing drill, in which each role has a dirty and a clean ball at the same
 * spot, both hidden at first. PlayPracticeAnimation fades the dirty ones in and starts all the
 * turns at once. In BallPolish the player runs to his place, and the ball events of his motion
 * hide and show the balls in time with his hands.
 */
using R3;
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each runs to a muddy ball, sits down and polishes it. On failure the main player only spreads the mud.</summary>
public sealed class PracticeBallPolish : PracticeBase
{
    const float FadeTime = 1;

    /// <summary>By role.</summary>
    static readonly int[] runLoops = [3, 2, 4];
    static readonly Vector3 besideSpot = At(1.15f, -.2f);

    Prop[] dirtyBalls = [];
    Prop[] beautifulBalls = [];

    protected override FieldLayout Lay() =>
        new("ground", MenuName.Men008)
        {
            Zoom = 1.15f,
            Formation = [At(5.5f, -2.6f), At(1.6f, .2f), At(9.4f, .8f)],
            FormationPositionX = PlayerCount == 2 ? 4 : 6,
        };

    protected override void Furnish()
    {
        Put("balls", At(12.2f, 4.5f), shadow: 1);
        Put("polish.bucket", At(8.4f, -4), shadow: .5f);
        dirtyBalls = PutHidden("item.dirty");
        beautifulBalls = PutHidden("item.clean");
    }

    /// <summary>
    /// Follows the formation from its first spot, so the index of a ball is the role of its player.
    /// </summary>
    Prop[] PutHidden(string name)
    {
        var balls = Layout.Formation[..Level].Select(spot => Put(name, spot + besideSpot + Vector3.UnitY * .3f, shadow: .4f)).ToArray();
        balls.Foreach(static ball => ball.IsShown = false);
        return balls;
    }

    protected override async Task PlayPracticeAnimation()
    {
        await Pause(PracticeResult.IconFadeTime);
        foreach (var ball in dirtyBalls)
        {
            ball.IsShown = true;
            // Starts from clear, or the fade to 1 would have nothing to show.
            ball.Graphic.Color = ball.Graphic.Color.Fade(0);
            ball.Graphic.FadeTo(1, FadeTime).Start();
        }
        SetSuccessConfirm();
        Camera.PanTo(Layout.FormationPositionX, RunTime(3));
        var ways = WaysToFormation(role => RunTime(runLoops[role]));
        // Only this role is awaited, so it must be the one who runs longest: with three, role 2
        // with 4 run loops against 3 and 2; with two, the main player with 3 against 2.
        int endingRole = Level == 3 ? 2 : 0;
        foreach (int role in Enumerable.Range(0, Level).Where(role => role != endingRole))
            BallPolish(role, ways[role]).Forget();
        await BallPolish(endingRole, ways[endingRole]);
    }

    async Task BallPolish(int role, FormationWay way)
    {
        var player = Cast[role];
        // Only the main player can fail; the others succeed whatever the result is.
        bool isSuccess = IsSuccess || player != Main;
        player.Face(way.To);
        CommonRun(player);
        await player.MoveAlong(way);
        player.Face(SkinDirection.RR);
        // The first ball event is the pick-up, the second the put-down.
        On(player.OnSkeletonBallEvent().Take(1), () => dirtyBalls[role].IsShown = false);
        // On failure the same dirty ball comes back. Both handlers are set before the motion
        // starts, so that they catch its first event.
        On(player.OnSkeletonBallEvent().Skip(1).Take(1), () => (isSuccess ? beautifulBalls : dirtyBalls)[role].IsShown = true);
        await Play(player, isSuccess ? BallpolishSuccess : BallpolishFail);
    }
}
