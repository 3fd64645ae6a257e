namespace Engine;

/// <summary>A sphere that the tips of spring bones cannot enter. It can be extended to a capsule or a plane.</summary>
public sealed class SpringCollider : Component
{
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 0.1f;

    /// <summary>True makes it a plane: all tips stay above the top of the sphere.</summary>
    public bool IsFlat { get; set; }

    /// <summary>True makes it a capsule, which extends from the centre in a given direction.</summary>
    public bool IsCylinder { get; set; }
    public Vector3 CylinderWay { get; set; } = Vector3.UnitY;
    public float CylinderLength { get; set; }

    /// <summary>Moves a tip of this size out of the collider.</summary>
    internal Vector3 KeepOut(Vector3 tip, float size)
    {
        var middle = Transform.ToWorld(Center);
        float room = (Radius + size) * Transform.World.X.Length();
        if (IsFlat)
        {
            var up = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, Transform.World));
            return tip + up * Math.Max(room - Vector3.Dot(tip - middle, up), 0);
        }
        if (IsCylinder && CylinderLength > 0 && CylinderWay != Vector3.Zero)
        {
            var rod = Transform.ToWorld(Center + Vector3.Normalize(CylinderWay) * CylinderLength) - middle;
            middle += rod * Math.Clamp(Vector3.Dot(tip - middle, rod) / rod.LengthSquared(), 0, 1);
        }
        float distance = Vector3.Distance(tip, middle);
        return distance < room && distance > 0 ? middle + (tip - middle) * (room / distance) : tip;
    }
}

/// <summary>
/// A bone whose tip lags behind the body and swings back, like hair and cloth. It is moved by a <see cref="SpringManager"/>.
/// </summary>
public sealed class SpringBone : Component
{
    /// <summary>A tip that is this far from its rest position was displaced by a cut and is reset.</summary>
    const float Jump = 0.9f;
    const float LongestStep = 1 / 120f;
    const float WindForce = 9;
    internal const float AirDrag = 1.1f;
    Quaternion rest = Quaternion.Identity;
    Vector3 tip;
    Vector3 speed;
    Vector3 lastGoal;
    bool hasTip;

    /// <summary>The object at the tip; if null, <see cref="Reach"/> is the position of the tip.</summary>
    public Transform? Child { get; set; }
    public Vector3 Reach { get; set; } = new(0, -0.1f, 0);

    /// <summary>How strongly the tip is pulled back, from 0 to 1.</summary>
    public float Elasticity { get; set; } = 0.15f;

    /// <summary>How much the air slows the tip.</summary>
    public float Drag { get; set; } = AirDrag;

    /// <summary>False uses the manager's elasticity and drag.</summary>
    public bool UsesOwnValues { get; set; } = true;

    /// <summary>A constant force on the tip, in world directions.</summary>
    public Vector3 Force { get; set; }

    /// <summary>The tip does not move while it is closer to its rest position than this.</summary>
    public float Threshold { get; set; }

    /// <summary>True if developers' tools highlight the tip.</summary>
    public bool IsMarked { get; set; }

    /// <summary>The size of the tip for colliders.</summary>
    public float Radius { get; set; } = 0.01f;

    /// <summary>The largest angle in degrees between the bone and its rest position.</summary>
    public float Limit { get; init; } = 40;
    public SpringCollider?[] Colliders { get; set; } = [];

    protected override void OnCreated() => rest = Transform.LocalRotation;

    protected override void OnDisabled() => Reset();

    public void Reset()
    {
        if (hasTip)
            Transform.LocalRotation = rest;
        hasTip = false;
    }

    internal void Step(float seconds, SpringManager by)
    {
        var parent = Object.Parent?.Transform.Rotation ?? Quaternion.Identity;
        Vector3 root = Transform.Position;
        Vector3 arm = Vector3.Transform(Child?.LocalPosition ?? Reach, parent * rest) * Transform.World.X.Length();
        Vector3 goal = root + arm;
        if (arm == Vector3.Zero)
            return;
        if (!hasTip || Vector3.Distance(goal, lastGoal) > Jump)
        {
            tip = goal;
            lastGoal = goal;
            speed = Vector3.Zero;
            hasTip = true;
        }
        Swing(goal, seconds, by);
        foreach (var collider in Colliders)
            if (collider is { IsRunning: true })
                tip = collider.KeepOut(tip, Radius);
        var turn =
            Vector3.Distance(tip, goal) < Threshold ? Quaternion.Identity : Rotations.Limit(Rotations.FromTo(arm, tip - root), Limit);
        var held = root + Vector3.Transform(arm, turn);
        // The length and the limit of the bone correct the tip's position, so its speed is corrected by the same amount.
        speed += (held - tip) / seconds;
        tip = held;
        lastGoal = goal;
        Transform.Rotation = Quaternion.Normalize(turn * parent * rest);
    }

    void Swing(Vector3 goal, float seconds, SpringManager by)
    {
        var (elasticity, drag) = UsesOwnValues ? (Elasticity, Drag) : (by.Elasticity, by.Drag);
        var push = (by.Wind ?? Vector3.Zero) * WindForce + Force;
        int steps = (int)MathF.Ceiling(seconds / LongestStep);
        float step = seconds / steps;
        float stiffness = elasticity * 1000;
        float damping = 0.6f * MathF.Sqrt(stiffness);
        var goalSpeed = (goal - lastGoal) / seconds;
        for (int i = 0; i < steps; i++)
        {
            var pull = lastGoal + goalSpeed * (step * i) - tip;
            speed += (pull * stiffness + (goalSpeed - speed) * damping - speed * drag + push) * step;
            tip += speed * step;
        }
    }
}

/// <summary>Moves spring bones after the animation, parents first.</summary>
public sealed class SpringManager : Component, ILateFrame
{
    public SpringBone[] Bones { get; set; } = [];

    /// <summary>The elasticity of bones without values of their own.</summary>
    public float Elasticity { get; set; } = 0.15f;
    public float Drag { get; set; } = SpringBone.AirDrag;

    /// <summary>Direction and strength of the wind; null for none.</summary>
    public Vector3? Wind { get; set; }

    /// <summary>Puts all bones at rest, so that nothing swings over from an earlier place.</summary>
    public void Initialize()
    {
        foreach (var bone in Bones)
            bone.Reset();
    }

    protected override void OnDisabled() => Initialize();

    public void LateFrame()
    {
        if (Time.Delta <= 0)
            return;
        foreach (var bone in Bones)
            if (bone.IsRunning)
                bone.Step(Time.Delta, this);
    }
}
