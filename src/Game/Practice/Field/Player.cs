using System.Runtime.CompilerServices;
using R3;

namespace Performances.Drills;

/// <summary>When a player shows the ball that his motion moves. The turning point is the motion's ball event.</summary>
public enum Carry
{
    Never,
    UntilEvent,
    FromEvent,
    Always,
}

/// <summary>A motion under way. Awaiting it waits for its end. If another motion replaces it, neither task ever ends.</summary>
public sealed record PlayerMotion(Task BallEvent, Task End)
{
    public TaskAwaiter GetAwaiter() => End.GetAwaiter();

    /// <summary>Nobody waits for it.</summary>
    public void Forget() => End.Forget();
}

/// <summary>A character in a drill: he moves about the field, carries a ball, and can be picked with the pointer.</summary>
public sealed class Player : Character
{
    const string BallBone = "ball";
    const float Mix = .1f;

    /// <summary>Where the ball lies before a standing player, in the figure's units.</summary>
    static readonly Vector2 atFeet = new(112, 24);

    Standing? standing;
    Tween? move;
    CanvasParticles? dust;

    public bool HasBall { get; private set; }
    public bool IsPickable { get; private set; }
    SkeletonFigure Figure => GetSkeletonAnimation();
    Standing Stand => standing ??= Standing;

    public Vector3 Position
    {
        get => Stand.Position;
        set => Stand.Position = value;
    }

    /// <summary>1 when he faces right, -1 when he faces left.</summary>
    public int Side => Figure.IsFlipped ? -1 : 1;

    // ---- the ball

    public void SetBallActive(bool isActive)
    {
        HasBall = isActive;
        Figure.Hold(BallBone, isActive ? "item.ball" : "none");
    }

    /// <summary>Where his motion has the ball now, whether it shows or not.</summary>
    public Vector3 BallPoint => PointOf(BallBone);

    /// <summary>Where he takes a ball that is played to his feet.</summary>
    public Vector3 Feet => Stand.PointAt(atFeet.X * Side, atFeet.Y);

    public Vector3 PointOf(string bone) => PointOf(Figure.PlaceOf(bone));

    Vector3 PointOf(SkeletonJoint joint) => Stand.PointAt(joint.X, joint.Y);

    /// <summary>Where a motion would have the ball, were he to play it here: at its start, or at its ball event.</summary>
    public Vector3 BallPointIn(AnimationName animation, bool atEvent = false)
    {
        if (Figure.Source.Rig.Find($"{animation}") is not { } clip)
            return Feet;
        return PointOf(Figure.PlaceIn(clip, atEvent ? BallEventTime(animation) : 0, BallBone));
    }

    /// <summary>Seconds from the start of a motion to its ball event.</summary>
    public float BallEventTime(AnimationName animation) =>
        Figure.Source.Rig.Find($"{animation}")?.Events.FirstOrDefault(static what => what.Name == BallEvent)?.Time ?? 0;

    // ---- motions

    public PlayerMotion SetPracticeAnimation(MenuName menu, string animation, Carry carry = Carry.Never, bool loop = false)
    {
        Begin(menu, animation, carry is Carry.UntilEvent or Carry.Always, loop);
        TaskCompletionSource ballEvent = new();
        TaskCompletionSource end = new();
        OnSkeletonBallEvent()
            .Take(1)
            .Subscribe(_ =>
            {
                SetBallActive(carry is Carry.FromEvent or Carry.Always);
                ballEvent.SetResult();
            })
            .AddTo(SkeletonEvents);
        OnSkeletonComplete(0).Take(1).Subscribe(_ => end.SetResult()).AddTo(SkeletonEvents);
        return new(ballEvent.Task, end.Task);
    }

    /// <summary>Plays a motion once and then <paramref name="loop"/> times more.</summary>
    public Task SetLoopAnimation(MenuName menu, string animation, bool isBallActive, int loop)
    {
        var entry = Begin(menu, animation, isBallActive, loop > 0);
        var end = new TaskCompletionSource();
        OnSkeletonComplete(0)
            .Skip(loop)
            .Take(1)
            .Subscribe(_ =>
            {
                entry.Speed = 0;
                end.SetResult();
            })
            .AddTo(SkeletonEvents);
        return end.Task;
    }

    SkeletonEntry Begin(MenuName menu, string animation, bool isBallActive, bool loop)
    {
        ClearEvents();
        // A cross-fade would slide a ball that has just arrived in from where the last motion had it.
        var entry = Figure.Play(NameOf(menu, animation), loop, mix: isBallActive && !HasBall ? 0 : Mix);
        SetBallActive(isBallActive);
        FollowFlips();
        OnSkeletonSkinEvent()
            .DistinctUntilChanged(ReferenceEqualityComparer.Instance)
            .Subscribe(_ => SetSkeletonSkin(FacesRight ? SkinDirection.LL : SkinDirection.RR))
            .AddTo(SkeletonEvents);
        return entry;
    }

    /// <summary>Loops a common motion until another one starts.</summary>
    public void CommonLoop(AnimationName animation, bool isBallActive = false) =>
        Begin(MenuName.Common, $"{animation}", isBallActive, loop: true);

    public void CommonIdle(SkinDirection? direction = null)
    {
        if (direction is { } turn)
            SetSkeletonFlip(turn);
        CommonLoop(AnimationName.Idle);
    }

    public void CommonIdleWithDynamicBall() => CommonLoop(AnimationName.Idle, isBallActive: true);

    public void CommonDribble() => CommonLoop(AnimationName.Dribble, isBallActive: true);

    /// <summary>Ends when the looping motion has finished its cycle; at once when it has only just begun one.</summary>
    public Task EndOfCycle()
    {
        const float justBegun = .07f;
        if (Figure.Playing() is not { IsOver: false, Time: > justBegun })
            return Task.CompletedTask;
        var end = new TaskCompletionSource();
        OnSkeletonComplete(0).Take(1).Subscribe(_ => end.SetResult()).AddTo(SkeletonEvents);
        return end.Task;
    }

    public override void PoseAnimation(PoseType poseType, bool loop)
    {
        SetBallActive(false);
        base.PoseAnimation(poseType, loop);
    }

    public override void FailSitPoseAnimation()
    {
        ClearEvents();
        base.FailSitPoseAnimation();
    }

    // ---- moves

    /// <summary>Turns towards a point; one straight ahead of the viewer or behind him leaves him as he is.</summary>
    public void Face(Vector3 point)
    {
        const float least = .2f;
        if (MathF.Abs(point.X - Position.X) > least)
            Face(point.X > Position.X ? SkinDirection.RR : SkinDirection.LL);
    }

    /// <summary>Turns, and takes a ball at his feet round with him.</summary>
    public void Face(SkinDirection direction)
    {
        const int ballTrack = 3;
        int before = Side;
        SetSkeletonFlip(direction);
        if (HasBall && Side != before)
            Figure.PlayOver("BallTurn", ballTrack);
    }

    /// <summary>Glides, evenly unless an ease is given. A move that is replaced by another never ends.</summary>
    public Task MoveTo(Vector3 to, float seconds, Ease? ease = null)
    {
        var from = Position;
        return Move(part => Vector3.Lerp(from, to, part), seconds, ease);
    }

    /// <summary>Glides on a smooth curve through the points.</summary>
    public Task MoveAlong(IEnumerable<Vector3> points, float seconds, Ease? ease = null) =>
        Move(new Curve([Position, .. points]).At, seconds, ease);

    public Task MoveAlong(FormationWay way) => Move(way.At, way.Seconds, null);

    Task Move(Func<float, Vector3> way, float seconds, Ease? ease)
    {
        move?.Kill();
        var end = new TaskCompletionSource();
        move = Tweens
            .To(static () => 0, part => Position = way(part), 1, seconds, ease ?? Ease.Linear, this)
            .OnComplete(end.SetResult)
            .Start();
        return end.Task;
    }

    /// <summary>Dust behind his heels.</summary>
    public void SetEnableRoadSmoke(bool enable)
    {
        dust?.Stop();
        dust = enable ? ParticleController.CreateParticle(Object, ParticleType.DustEffect) : null;
        dust?.Transform.LocalScale = new(Side, 1, 1);
        dust?.Object.Place = 0;
    }

    // ---- the pointer

    public void SetRayCollider(bool active) => IsPickable = active;

    public bool IsUnder(Vector2 screenPoint) => IsPickable && Figure.IsHit(Screen.ToLocal(screenPoint, Object));
}
