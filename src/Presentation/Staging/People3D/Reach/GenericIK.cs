namespace QV;

/// <summary>A bone that one object at a time can reserve.</summary>
public interface IBoneOwner
{
    SceneObject? GetOwner();
    void SetOwner(SceneObject? newOwner);
}

/// <summary>
/// Bends the two bones above a hand after the animation, so that the hand reaches a target. It solves the chain forward and backward
/// (FABRIK), in the space of the chain's parent.
/// </summary>
public sealed class GenericIK : Component, IBoneOwner, IFrame, ILateFrame
{
    public const int CHAIN_LENGTH = 2;

    public sealed class Solver(Transform bone, Quaternion startRotationBone)
    {
        public Transform Bone => bone;
        public Quaternion StartRotationBone => startRotationBone;
        public Vector3 Position { get; set; }
        public Vector3 StartDirection { get; set; }
    }

    Transform? root;
    Solver[]? solvers;
    Solver[]? virtualSolvers;
    SceneObject? owner;
    float blendInSpeed = 0.4f;
    float blendOutSpeed = 0.2f;
    (float Timer, float Length, bool IsOut, Action? Ended)? blend;

    public int Iterations { get; init; } = 10;

    /// <summary>The distance at which the hand counts as arrived.</summary>
    public float Delta { get; init; } = 0.001f;

    /// <summary>Where the solver starts in each frame: 1 is the captured directions, 0 the current ones.</summary>
    public float SnapBackStrength { get; init; } = 1;
    public Vector3 AdjustHeightOffset { get; init; }

    /// <summary>Stored for the owner; the hand moves to <see cref="IkTarget"/>.</summary>
    public Transform? Target { get; private set; }
    public Transform? IkTarget { get; private set; }

    /// <summary>0 shows the pose from the time when the component was enabled, 1 the solved one.</summary>
    public float BlendWeight { get; private set; }

    /// <summary>Fires in each frame after the bones were bent.</summary>
    public event Action? Solved;

    public void SetTarget(Transform? newTarget) => Target = newTarget;

    public void SetIKTarget(Transform? newIKTarget)
    {
        // A target that is set during a release would be faded out with it.
        if (newIKTarget != null && blend is { IsOut: true })
            EndBlend();
        IkTarget = newIKTarget;
    }

    public void SetBlendSpeed(float inBlendInSpeed, float inBlendOutSpeed)
    {
        blendInSpeed = inBlendInSpeed;
        blendOutSpeed = inBlendOutSpeed;
    }

    public SceneObject? GetOwner() => owner;

    public void SetOwner(SceneObject? newOwner) => owner = newOwner;

    /// <summary>Captures the current chain and starts to blend in.</summary>
    public void Init()
    {
        solvers = CreateSolver();
        StartBlend(blendInSpeed, isOut: false, null);
    }

    /// <summary>Blends out: the arm follows its animation again, and the chain is dropped when the weight is 0.</summary>
    public void PendingKill(Action? callback = null)
    {
        IkTarget = null;
        StartBlend(IsRunning ? blendOutSpeed : 0, isOut: true, callback);
    }

    public static Quaternion GetInverseRotation(Solver current, Solver next, Quaternion inverseRotation) =>
        Rotations.FromTo(current.StartDirection, next.Position - current.Position) * inverseRotation;

    protected override void OnCreated()
    {
        root = Object.Parent?.Parent?.Parent?.Transform;
        if (root == null)
            App.Current.Log.Error("The chain value is longer than the ancestor chain!");
    }

    protected override void OnEnabled() => virtualSolvers = CreateSolver();

    protected override void OnDisabled()
    {
        if (blend != null)
            EndBlend();
        Target = null;
        IkTarget = null;
        solvers = null;
        virtualSolvers = null;
    }

    void StartBlend(float length, bool isOut, Action? ended)
    {
        blend = (0, length, isOut, ended);
        Frame();
    }

    public void Frame()
    {
        if (blend is not { } now)
            return;
        blend = now = now with { Timer = now.Timer + Time.Delta };
        float share = now.Length > 0 ? Math.Min(now.Timer / now.Length, 1) : 1;
        BlendWeight = now.IsOut ? 1 - share : share;
        if (share >= 1)
            EndBlend();
    }

    void EndBlend()
    {
        var ended = blend!.Value;
        blend = null;
        if (ended.IsOut)
            solvers = null;
        ended.Ended?.Invoke();
    }

    public void LateFrame()
    {
        if (IkTarget is not { Object.IsDestroyed: false } || virtualSolvers is not { } rest)
            return;
        if (solvers == null)
            Init();
        var chain = solvers!;
        foreach (var solver in chain)
            solver.Position = PositionOf(solver.Bone);
        CaptureSolver(chain, PositionOf(IkTarget) + AdjustHeightOffset);
        for (int i = 0; i <= CHAIN_LENGTH; i++)
        {
            var bone = chain[i].Bone;
            if (i < CHAIN_LENGTH)
                bone.Rotation = Quaternion.Normalize(root!.Rotation * Quaternion.Slerp(TurnOf(rest, i), TurnOf(chain, i), BlendWeight));
            bone.Position =
                root!.Position + Vector3.Transform(Vector3.Lerp(rest[i].Position, chain[i].Position, BlendWeight), root.Rotation);
        }
        Solved?.Invoke();
    }

    static Quaternion TurnOf(Solver[] chain, int i) =>
        GetInverseRotation(chain[i], chain[i + 1], Quaternion.Inverse(chain[i].StartRotationBone));

    Vector3 PositionOf(Transform? transform) =>
        Vector3.Transform((transform?.Position ?? Vector3.Zero) - root!.Position, Quaternion.Inverse(root.Rotation));

    /// <summary>The chain from the upper arm to the hand; null when the hand has too few ancestors.</summary>
    Solver[]? CreateSolver()
    {
        if (root == null)
            return null;
        var chain = new Solver[CHAIN_LENGTH + 1];
        var bone = Object;
        var next = PositionOf(IkTarget);
        for (int i = CHAIN_LENGTH; i >= 0; i--, bone = bone.Parent!)
        {
            var position = PositionOf(bone.Transform);
            chain[i] = new(bone.Transform, Quaternion.Inverse(bone.Transform.Rotation) * root.Rotation)
            {
                Position = position,
                StartDirection = next - position,
            };
            next = position;
        }
        return chain;
    }

    void CaptureSolver(Solver[] chain, Vector3 target)
    {
        float Length(int i) => chain[i].StartDirection.Length();
        void Hang(int i, int from, Vector3 towards)
        {
            var way = towards - chain[from].Position;
            chain[i].Position = chain[from].Position + (way == Vector3.Zero ? way : Vector3.Normalize(way)) * Length(Math.Min(i, from));
        }

        if (Vector3.Distance(chain[0].Position, target) >= Length(0) + Length(1))
        {
            for (int i = 1; i <= CHAIN_LENGTH; i++)
                Hang(i, i - 1, target);
            return;
        }
        for (int i = 0; i < CHAIN_LENGTH; i++)
            chain[i + 1].Position = Vector3.Lerp(chain[i + 1].Position, chain[i].Position + chain[i].StartDirection, SnapBackStrength);
        for (int pass = 0; pass < Iterations; pass++)
        {
            chain[CHAIN_LENGTH].Position = target;
            for (int i = CHAIN_LENGTH - 1; i >= 1; i--)
                Hang(i, i + 1, chain[i].Position);
            for (int i = 1; i <= CHAIN_LENGTH; i++)
                Hang(i, i - 1, chain[i].Position);
            if (Vector3.Distance(chain[CHAIN_LENGTH].Position, target) < Delta)
                return;
        }
    }
}
