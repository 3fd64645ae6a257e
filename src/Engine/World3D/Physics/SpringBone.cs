namespace Engine;

/// <summary>A ball that the tips of spring bones stay out of.</summary>
public sealed class SpringCollider : Component
{
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 0.1f;
}

/// <summary>A bone whose tip trails behind the body and swings back, as hair and cloth do. A <see cref="SpringManager"/> moves it.</summary>
public sealed class SpringBone : Component
{
    /// <summary>A tip that is this far from its place was carried there by a cut, not by running.</summary>
    const float Jump = 0.9f;
    const float LongestStep = 1 / 120f,
        AirDrag = 1.1f,
        WindForce = 9;
    Quaternion rest = Quaternion.Identity;
    Vector3 tip,
        speed,
        lastGoal;
    bool hasTip;

    /// <summary>The object at the tip; without one the tip lies at <see cref="Reach"/>.</summary>
    public Transform? Child { get; set; }
    public Vector3 Reach { get; set; } = new(0, -0.1f, 0);

    /// <summary>From 0 to 1: how strongly the tip is pulled back.</summary>
    public float Elasticity { get; set; } = 0.15f;

    /// <summary>The size of the tip for colliders.</summary>
    public float Radius { get; set; } = 0.01f;

    /// <summary>Degrees that the bone may leave its rest.</summary>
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

    internal void Step(float seconds, Vector3 wind)
    {
        var parent = Object.Parent?.Transform.Rotation ?? Quaternion.Identity;
        Vector3 root = Transform.Position,
            arm = Vector3.Transform(Child?.LocalPosition ?? Reach, parent * rest) * Transform.World.X.Length(),
            goal = root + arm;
        if (arm == Vector3.Zero)
            return;
        if (!hasTip || Vector3.Distance(goal, lastGoal) > Jump)
            (tip, lastGoal, speed, hasTip) = (goal, goal, Vector3.Zero, true);
        Swing(goal, seconds, wind);
        foreach (var collider in Colliders)
            if (collider is { IsRunning: true })
                Avoid(collider);
        var turn = Rotations.Limit(Rotations.FromTo(arm, tip - root), Limit);
        var held = root + Vector3.Transform(arm, turn);
        // What the bone's length and limit take from the tip's way, they take from its speed too.
        speed += (held - tip) / seconds;
        (tip, lastGoal) = (held, goal);
        Transform.Rotation = Quaternion.Normalize(turn * parent * rest);
    }

    void Swing(Vector3 goal, float seconds, Vector3 wind)
    {
        int steps = (int)MathF.Ceiling(seconds / LongestStep);
        float step = seconds / steps,
            stiffness = Elasticity * 1000,
            damping = 0.6f * MathF.Sqrt(stiffness);
        var goalSpeed = (goal - lastGoal) / seconds;
        for (int i = 0; i < steps; i++)
        {
            var pull = lastGoal + goalSpeed * (step * i) - tip;
            speed += (pull * stiffness + (goalSpeed - speed) * damping - speed * AirDrag + wind * WindForce) * step;
            tip += speed * step;
        }
    }

    void Avoid(SpringCollider collider)
    {
        var middle = collider.Transform.ToWorld(collider.Center);
        float room = (collider.Radius + Radius) * collider.Transform.World.X.Length(),
            distance = Vector3.Distance(tip, middle);
        if (distance < room && distance > 0)
            tip = middle + (tip - middle) * (room / distance);
    }
}

/// <summary>Moves spring bones after the animation, parents first.</summary>
public sealed class SpringManager : Component, ILateFrame
{
    public SpringBone[] Bones { get; set; } = [];

    /// <summary>Direction and strength of an added wind; none when it is off.</summary>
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
                bone.Step(Time.Delta, Wind ?? Vector3.Zero);
    }
}
