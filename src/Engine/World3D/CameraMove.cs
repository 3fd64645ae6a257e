namespace Engine;

/// <summary>One point of a camera's way: when, from where, at what, how wide, how far tilted.</summary>
public readonly record struct CameraKey(float Time, Vector3 Eye, Vector3 Target, float FieldOfView = 50, float Roll = 0);

/// <summary>A camera's way through a scene. It flows through its keys, starting and ending softly.</summary>
public sealed class CameraMove(params CameraKey[] keys)
{
    public float Length => keys[^1].Time;

    public CameraKey At(float time)
    {
        int i = 0;
        while (i < keys.Length - 2 && keys[i + 1].Time <= time)
            i++;
        var a = keys[i];
        var b = keys[Math.Min(i + 1, keys.Length - 1)];
        if (b.Time <= a.Time || time <= a.Time)
            return a;
        float t = Math.Clamp((time - a.Time) / (b.Time - a.Time), 0, 1);
        CameraKey before = keys[Math.Max(i - 1, 0)];
        CameraKey after = keys[Math.Min(i + 2, keys.Length - 1)];
        return new(
            time,
            Flow(before.Eye, a.Eye, b.Eye, after.Eye, t),
            Flow(before.Target, a.Target, b.Target, after.Target, t),
            float.Lerp(a.FieldOfView, b.FieldOfView, t),
            float.Lerp(a.Roll, b.Roll, t)
        );
    }

    static Vector3 Flow(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t)
    {
        Vector3 leave = (b - before) / 2;
        Vector3 arrive = (after - a) / 2;
        float t2 = t * t;
        float t3 = t2 * t;
        return a * (2 * t3 - 3 * t2 + 1) + leave * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + arrive * (t3 - t2);
    }

    public void Show(Camera3D camera, float time)
    {
        var key = At(time);
        camera.Transform.Look(key.Eye, key.Target, key.Roll);
        camera.FieldOfView = key.FieldOfView;
    }
}

public static class Looking
{
    /// <summary>Puts an object at a point of the world and turns its z axis to another.</summary>
    public static void Look(this Transform transform, Vector3 from, Vector3 at, float roll = 0)
    {
        var ahead = Vector3.Normalize(at - from);
        var up = MathF.Abs(ahead.Y) > 0.999f ? Vector3.UnitZ : Vector3.UnitY;
        if (roll != 0)
            up = Vector3.Transform(up, Quaternion.CreateFromAxisAngle(ahead, roll * MathF.PI / 180));
        var x = Vector3.Normalize(Vector3.Cross(up, ahead));
        var y = Vector3.Cross(ahead, x);
        transform.Position = from;
        transform.Rotation = Quaternion.CreateFromRotationMatrix(
            new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1)
        );
    }
}
