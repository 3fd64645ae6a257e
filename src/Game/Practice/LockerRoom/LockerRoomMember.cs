using R3;

namespace Performances;

/// <summary>One character of the locker room: where he stands, and what he does by himself.</summary>
sealed class LockerRoomMember(LockerRoom room, LockerRoomTouch touch, Character character, Standing standing)
    : Component,
        IPointerDown,
        IPointerUp,
        IDrag,
        IMarkable
{
    /// <summary>A figure's own units for one unit of height in the room.</summary>
    const float HeightUnit = 115;
    const float RunSeconds = 1;
    CancellationTokenSource? action;
    IDisposable? poseEnd;
    Vector2? goal;

    public Character Character => character;

    /// <summary>His point on the floor.</summary>
    public Vector2 Position
    {
        get;
        set
        {
            field = value;
            standing.Spot = LockerFloor.SpotOf(value);
        }
    }

    /// <summary>Where he stands, or will when his run is over.</summary>
    public Vector2 Stop => goal ?? Position;

    public Vector2 ScreenPoint(float height) => Screen.FromWorld(standing.Transform.ToWorld(new(0, height * HeightUnit, 0)), Object);

    public void Face(bool isRight) => character.SetSkeletonFlip(isRight ? SkinDirection.RR : SkinDirection.LL);

    /// <summary>Returns to the idle when the pose that has just begun is over, unless he is being held then.</summary>
    public void IdleAfterPose()
    {
        poseEnd?.Dispose();
        poseEnd = character
            .OnSkeletonComplete(0)
            .Take(1)
            .Where(_ => !touch.IsHeld(this))
            .Subscribe(_ => character.IdleAnimation(loop: true));
    }

    /// <summary>Ends his wandering where he is.</summary>
    public void KillFreeActionAndMove()
    {
        Flows.Stop(ref action);
        poseEnd?.Dispose();
        goal = null;
    }

    public void TestFreeAction(bool beforeIdle)
    {
        KillFreeActionAndMove();
        if (beforeIdle)
            character.IdleAnimation(loop: true);
        else
            character.RandomPoseAnimation(loop: false);
        if (!room.IsFreeAction)
            return;
        Wander(Flows.Restart(ref action, Lifetime)).Forget();
    }

    async Task Wander(CancellationToken token)
    {
        var dice = App.Current.Random;
        float Pause() => 2 + 4 * dice.NextSingle();
        float beforePose = Pause();
        float beforeMove = Pause();
        float afterMove = Pause();
        while (true)
        {
            await Wait.Seconds(beforePose, token);
            room.RandomPoseAnimation(character, loop: false, toIdle: true);
            await Wait.Seconds(beforeMove, token);
            var way = LockerFloor.FreeXZ(Position, room.StopsBeside(this), dice);
            Face(isRight: way.X >= 0);
            await RunTo(Position + way, default).Play(token);
            character.IdleAnimation(loop: true);
            await Wait.Seconds(afterMove, token);
        }
    }

    /// <summary>Starts the running motion, and returns the move for the caller to play.</summary>
    public Tween RunTo(Vector2 to, Ease ease)
    {
        poseEnd?.Dispose();
        character.SetAnimation(MenuName.Common, nameof(AnimationName.Run), loop: true);
        var from = Position;
        goal = to;
        return Tweens.To(static () => 0, part => Position = Vector2.Lerp(from, to, part), 1, RunSeconds, ease, this);
    }

    public void PointerDown(PointerEvent e) => touch.Press(this, e);

    public void PointerUp(PointerEvent e) => touch.Release(this, e);

    public void Drag(PointerEvent e) => touch.Carry(this, e);

    public void DragStart(PointerEvent e) { }

    public void DragEnd(PointerEvent e) { }

    protected override void OnDestroyed() => KillFreeActionAndMove();
}
