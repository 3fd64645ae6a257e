namespace QV.Match;

/// <summary>The settings for trying out close-ups of faces: where the camera stands, seen from the head.</summary>
public sealed class FaceUpDebugController : QVSingletonComponent<FaceUpDebugController>
{
    public float CameraRotationX { get; set; }
    public float CameraRotationY { get; set; }
    public float DistanceFromHead { get; set; } = 0.6f;
    public float OffsetY { get; set; }
}
