using R3;

namespace Performances.Drills;

/// <summary>
/// The free ball of a drill. A shot reaches its aim exactly on time, so no drill can wait for a ball that misses. After that
/// the ball falls, bounces, rolls, and is stopped by nets.
/// </summary>
public sealed class Ball : PerformerBase, IStep
{
    public const float Radius = 24 / TrainingGround.UnitHeight;
    public const float Gravity = 9.81f;
    const float Bounce = .5f;
    const float BounceGrip = .72f;
    const float RollingDrag = 1.8f;
    const float SlowestBounce = .7f;
    const float SpinPerUnit = 170;
    const int TimerHitEffect = 6;

    readonly Subject<bool> onWindNoiseEffect = new();
    readonly Subject<Unit> onContactSkeleton = new();
    readonly Subject<float> onFloor = new();
    readonly Subject<float> onNet = new();
    readonly SkeletonPicture picture;
    readonly Standing standing;
    Shot? shot;
    bool isFree;
    long lastHitEffect = -TimerHitEffect;

    sealed record Shot(Vector3 Start, Aim Aim, float Seconds, TaskCompletionSource Arrival)
    {
        public float Age;
    }

    /// <summary>The back of a goal: it stops balls that cross this x between two depths and below a height.</summary>
    public sealed record Net(float X, float Near, float Far, float Height);

    public Ball(TrainingGround ground, SkeletonPart? part)
    {
        picture = new(part) { Color = ground.Light, TakesHits = false };
        standing = ground.Put(SceneObject.Flat("Ball", picture), default);
        standing.Shadow!.Transform.LocalScale = new(.3f, .4f, 1);
        standing.Shadow.Children[0].IsActive = false;
        standing.Object.IsActive = false;
    }

    public IReadOnlyList<Net> Nets { get; init; } = [];
    public Vector3 Velocity { get; private set; }
    public bool IsShown => standing.Object.IsActive;
    public TrainingGround Ground => standing.Ground;

    public Vector3 Position
    {
        get => standing.Position;
        private set => standing.Position = value;
    }

    /// <summary>True when a shot starts, false when the ball is stopped.</summary>
    public Observable<bool> OnWindNoiseEffect => onWindNoiseEffect;

    /// <summary>A shot has reached its aim.</summary>
    public Observable<Unit> OnContactSkeleton => onContactSkeleton;

    /// <summary>The speed of each impact.</summary>
    public Observable<float> OnContactEnterTheFloor() => onFloor;

    public Observable<float> OnContactEnterTheGoalNet() => onNet;

    /// <summary>Shoots the ball so that it is at its aim after this time; the task ends then. A time of 0 shoots nothing.</summary>
    public Task ShootTime(Vector3 startPoint, Aim aim, float time)
    {
        if (time <= 0)
            return Task.CompletedTask;
        SetBallObject(true, startPoint);
        shot = new(startPoint, aim, time, new());
        Velocity = VelocityAt(shot, 0);
        onWindNoiseEffect.OnNext(true);
        return shot.Arrival.Task;
    }

    /// <summary>Shows the ball at rest at a point, or hides it.</summary>
    public void SetBallObject(bool enable, Vector3 point = default)
    {
        Kill();
        if (enable)
        {
            Position = point with { Y = Math.Max(point.Y, Radius) };
            standing.Object.IsActive = true;
        }
    }

    /// <summary>Lets the ball go at a point: it falls and rolls.</summary>
    public void Drop(Vector3 point, Vector3 velocity = default)
    {
        SetBallObject(true, point);
        Velocity = velocity;
        isFree = true;
    }

    /// <summary>Stops and hides the ball. A shot under way never arrives.</summary>
    public void Kill()
    {
        shot = null;
        isFree = false;
        Velocity = default;
        standing.Object.IsActive = false;
        onWindNoiseEffect.OnNext(false);
    }

    public void PlayHitEffect()
    {
        if (Time.Frame - lastHitEffect < TimerHitEffect)
            return;
        lastHitEffect = Time.Frame;
        ParticleController.CreateParticle(Ground, Position, ParticleType.HitBallEffect);
    }

    protected override void OnEnabled() => App.Current.Animators.Add(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Animators.Remove(this);
    }

    void IStep.Step()
    {
        float seconds = Time.Delta;
        if (seconds <= 0 || (shot == null && !isFree))
            return;
        picture.Transform.Turn -= Velocity.X * seconds * SpinPerUnit;
        if (shot is { } flying)
            Fly(flying, seconds);
        else
            Fall(seconds);
    }

    static Vector3 VelocityAt(Shot shot, float age) =>
        (shot.Aim.Point() - shot.Start) / shot.Seconds + Vector3.UnitY * Gravity * (shot.Seconds / 2 - age);

    void Fly(Shot flying, float seconds)
    {
        float age = flying.Age = Math.Min(flying.Age + seconds, flying.Seconds);
        var point =
            Vector3.Lerp(flying.Start, flying.Aim.Point(), age / flying.Seconds)
            + Vector3.UnitY * Gravity / 2 * age * (flying.Seconds - age);
        Position = point with { Y = Math.Max(point.Y, Radius) };
        Velocity = VelocityAt(flying, age);
        if (age < flying.Seconds)
            return;
        shot = null;
        isFree = true;
        if (flying.Aim.Stops)
        {
            PlayHitEffect();
            Kill();
            flying.Aim.Arrive?.Invoke(this);
        }
        onContactSkeleton.OnNext(Unit.Default);
        flying.Arrival.SetResult();
    }

    void Fall(float seconds)
    {
        var from = Position;
        var speed = Velocity;
        bool rolls = from.Y <= Radius && speed.Y == 0;
        speed = rolls ? speed * MathF.Exp(-RollingDrag * seconds) : speed - Vector3.UnitY * Gravity * seconds;
        var to = from + speed * seconds;
        for (int i = 0; i < Nets.Count; i++)
            if (Nets[i] is var net && (from.X < net.X) != (to.X < net.X) && to.Z > net.Near && to.Z < net.Far && to.Y < net.Height)
            {
                onNet.OnNext(speed.Length());
                to.X = net.X - MathF.Sign(speed.X) * .05f;
                speed = new(-MathF.Sign(speed.X) * .9f, Math.Min(speed.Y, 0), 0);
            }
        if (to.Y < Radius)
        {
            onFloor.OnNext(speed.Length());
            to.Y = Radius;
            speed = new(speed.X * BounceGrip, -speed.Y > SlowestBounce ? -speed.Y * Bounce : 0, speed.Z * BounceGrip);
        }
        // Beyond the far edge there is no floor to be seen.
        to.Z = Math.Min(to.Z, Ground.DepthRange.Far + 1);
        Position = to;
        Velocity = speed;
        isFree = !rolls || speed.Length() > .05f;
    }
}
