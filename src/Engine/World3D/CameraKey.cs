namespace Engine;

/// <summary>One point of a camera's path: time, position, target, angle of view and tilt.</summary>
public readonly record struct CameraKey(float Time, Vector3 Eye, Vector3 Target, float FieldOfView = 50, float Roll = 0);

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
