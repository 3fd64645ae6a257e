namespace QV.Timeline;

/// <summary>Depth of field with a fixed focus.</summary>
public class DepthOfFieldControlAsset(DepthOfField lens) : TimelineClip
{
    PostProcessController? controller;

    /// <summary>The distance that is sharp; null does not change the effect.</summary>
    protected virtual float? FocusDistance => lens.FocusDistance;

    protected override void OnGraphStart(Director director) => controller = QVTimelineUtil.GetPostProcessController(director.Object);

    protected override void OnFrame(Director director, double time, float weight)
    {
        if (FocusDistance is { } distance)
            controller?.DepthOfField = lens with { FocusDistance = distance };
    }

    protected override void OnEnd(Director director) => controller?.DepthOfField = null;
}

/// <summary>Depth of field whose focus follows a target.</summary>
/// <param name="adjust">Added to the target's position.</param>
public sealed class TargetDepthOfFieldControlAsset(
    string target = "01",
    Vector3 adjust = default,
    float aperture = 9,
    float focalLength = 65
) : DepthOfFieldControlAsset(new(0, aperture, focalLength))
{
    Transform? subject;
    Transform? camera;

    protected override float? FocusDistance =>
        subject != null && camera != null ? Vector3.Distance(camera.Position, subject.Position + adjust) : null;

    protected override void OnGraphStart(Director director)
    {
        base.OnGraphStart(director);
        subject = QVTimelineUtil.GetTargetTransform(director.Object, target);
        camera = QVTimelineUtil.GetCameraTransform(director.Object);
    }
}
