namespace Engine;

/// <summary>
/// Moves every point of a figure by continuous functions of its position. Adjacent layers therefore move alike, and no gaps open between
/// them.
/// </summary>
sealed class FigureRig(FigureModel model)
{
    /// <summary>The point of the neck about which the head tilts.</summary>
    readonly Vector2 neck = new(model.Head[0] * 0.5f, -40);
    readonly Vector2 head = new(model.Head[0], model.Head[1]);
    readonly Vector2[] shoulders = [new(model.Shoulders[0], model.Shoulders[1]), new(model.Shoulders[2], model.Shoulders[3])];
    readonly float hips = model.Hips;

    FigurePose pose = new();
    Vector2 yaw;
    Vector2 pitch;
    Vector2 tilt;
    float neckShift;

    /// <summary>Prepares the values that are the same for all points of a pose.</summary>
    public void Take(FigurePose moment)
    {
        pose = moment;
        yaw = Turn(moment[FigureParameter.AngleX] * 1.1f);
        pitch = Turn(moment[FigureParameter.AngleY] * -0.9f);
        tilt = Turn(moment[FigureParameter.Tilt]);
        neckShift = 34 * Turn(moment[FigureParameter.AngleX]).Y;
    }

    /// <summary>The cosine and sine of an angle.</summary>
    static Vector2 Turn(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }

    static Vector2 Spin(Vector2 point, Vector2 pivot, Vector2 turn)
    {
        var from = point - pivot;
        return new(pivot.X + from.X * turn.X - from.Y * turn.Y, pivot.Y + from.X * turn.Y + from.Y * turn.X);
    }

    /// <summary>How far a point of the head lies in front of the ears.</summary>
    public static float DepthAt(Vector2 point, FigureLayer layer)
    {
        if (layer.On != FigurePart.Head)
            return 0;
        // A dome that runs out softly: a sharp edge would crease the outline of a turned face.
        float x = point.X / 104;
        float y = (point.Y + 15) / 200;
        float dome = 1 - x * x - y * y;
        return layer.Depth + layer.Round * 48 * (dome + MathF.Sqrt(dome * dome + 0.06f));
    }

    public Vector2 Move(Vector2 point, float depth, FigureLayer layer) =>
        layer.On switch
        {
            FigurePart.Head => Torso(TurnHead(layer.Swing == 0 ? point : Swing(point, layer), depth)),
            FigurePart.Body => Torso(Neck(point)),
            FigurePart.ArmL => Arm(point, shoulders[0], pose[FigureParameter.ArmL]),
            FigurePart.ArmR => Arm(point, shoulders[1], -pose[FigureParameter.ArmR]),
            _ => Arm(point, shoulders[1], -pose[FigureParameter.ArmUp]),
        };

    Vector2 Swing(Vector2 point, FigureLayer layer)
    {
        float down = Math.Clamp((point.Y - layer.Box[1]) / (layer.Box[3] - layer.Box[1]) - 0.25f, 0, 1) / 0.75f;
        float share = layer.Swing * down * down;
        return new(point.X + pose[FigureParameter.HairX] * share, point.Y - pose[FigureParameter.HairY] * share * 0.5f);
    }

    /// <summary>Turns the head like a sphere: points in front move further than those behind.</summary>
    Vector2 TurnHead(Vector2 point, float z)
    {
        float x = point.X * yaw.X + z * yaw.Y;
        float deep = z * yaw.X - point.X * yaw.Y;
        float y = (point.Y - 40) * pitch.X + deep * pitch.Y + 40;
        return Spin(new(head.X + x, head.Y + y), neck, tilt);
    }

    /// <summary>Moves the neck with the head at its upper end, and not at all at the shoulders.</summary>
    Vector2 Neck(Vector2 point)
    {
        float share = Math.Clamp(-point.Y / 70, 0, 1);
        return share == 0 ? point : Spin(new(point.X + neckShift * share, point.Y), neck, Turn(pose[FigureParameter.Tilt] * share));
    }

    /// <summary>Rotates an arm about its shoulder. The seam of the sleeve stays on the trunk.</summary>
    Vector2 Arm(Vector2 point, Vector2 shoulder, float degrees)
    {
        float share = Math.Clamp((Vector2.Distance(point, shoulder) - 70) / 110, 0, 1);
        return Torso(Spin(point, shoulder, Turn(degrees * share)));
    }

    /// <summary>Moves the trunk: breathing lifts the chest, and swaying leans everything above the hips.</summary>
    Vector2 Torso(Vector2 point)
    {
        float up = Math.Clamp(1 - point.Y / hips, 0, 1.6f);
        float near = Math.Min(1, up);
        float soft = near * near * (3 - 2 * near);
        float breath = pose[FigureParameter.Breath];
        float chest = MathF.Exp(-(point.Y - 150) * (point.Y - 150) / (150 * 150));
        var moved = new Vector2(
            point.X * (1 + 0.012f * breath * chest) + pose[FigureParameter.BodyX] * 14 * (soft + Math.Max(0, up - 1) * 0.8f),
            point.Y - 5 * breath * soft - pose[FigureParameter.BodyY] * 14 * soft
        );
        float lean = pose[FigureParameter.Lean];
        return lean == 0 ? moved : Spin(moved, new(0, hips), Turn(lean * soft));
    }
}

/// <summary>The layers of a figure from back to front, deformed by a pose.</summary>
public sealed class FigureBody
{
    readonly FigureRig rig;
    readonly FigureMesh[] meshes;

    public FigureBody(FigureModel model)
    {
        Model = model;
        rig = new(model);
        meshes = [.. model.Layers.Select(layer => new FigureMesh(layer, model.Scale))];
    }

    public FigureModel Model { get; }
    public ReadOnlySpan<FigureMesh> Meshes => meshes;

    public void Bend(FigurePose pose)
    {
        pose.Derive();
        rig.Take(pose);
        foreach (var mesh in meshes)
            mesh.Bend(pose, rig);
    }
}
