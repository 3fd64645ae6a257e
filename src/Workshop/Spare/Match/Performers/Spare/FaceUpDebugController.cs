namespace QV.Match;

/// <summary>The position of the camera for close-ups, relative to the head. The face viewer uses it.</summary>
public sealed class FaceUpDebugController : QVSingletonComponent<FaceUpDebugController>
{
    /// <summary>Degrees above and beside the head.</summary>
    public float CameraRotationX { get; set; }
    public float CameraRotationY { get; set; }
    public float DistanceFromHead { get; set; } = 1.7f;
    public float OffsetY { get; set; }

    /// <param name="aside">How far the head is left of the picture's middle.</param>
    public void Aim(Transform camera, Vector3 head, float aside)
    {
        float pitch = float.DegreesToRadians(CameraRotationX);
        float turn = float.DegreesToRadians(CameraRotationY);
        var target = head + new Vector3(MathF.Cos(turn) * aside, OffsetY, -MathF.Sin(turn) * aside);
        var way = new Vector3(MathF.Cos(pitch) * MathF.Sin(turn), MathF.Sin(pitch), MathF.Cos(pitch) * MathF.Cos(turn));
        camera.Look(target + way * DistanceFromHead, target);
    }
}
