namespace QV.DorAzuv;

/// <summary>Tells a flick from a slow drag, at most once for each press.</summary>
public sealed class FlickWatch
{
    const float FlickJudgeTime = 0.3f;
    const float FlickJudgeDistance = 24;
    double timeFlickStart;
    Vector2 flickStartPosition;
    bool isDoneFlick = true;

    /// <summary>Degrees of the last flick: 360 is up, 270 right, 180 down.</summary>
    public float Angle { get; private set; } = 360;

    public void Begin(Vector2 position)
    {
        timeFlickStart = Time.Now;
        flickStartPosition = position;
        isDoneFlick = false;
    }

    public bool IsFlickTo(Vector2 position)
    {
        var way = position - flickStartPosition;
        if (isDoneFlick || Time.Now - timeFlickStart > FlickJudgeTime || way.Length() < FlickJudgeDistance * Screen.Density)
            return false;
        Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 270;
        return isDoneFlick = true;
    }
}
