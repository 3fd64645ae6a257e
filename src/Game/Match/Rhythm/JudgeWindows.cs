namespace QV.DorAzuv;

/// <summary>The numbers are those that the server is sent. In the list of results, a note that was never hit is <see cref="None"/>.</summary>
public enum Judge
{
    None,
    Perfect,
    Good,
    Bad,
}

/// <summary>How far from the judge line each grade reaches, in parts of the lane.</summary>
public readonly record struct JudgeWindows(
    float PerfectTimePercentInTimeline,
    float GoodTimePercentInTimeline,
    float MissTimePercentInTimeline
)
{
    const float SixtyFPS = 60;

    /// <param name="travelTime">Milliseconds that a note takes for the whole lane.</param>
    public static JudgeWindows Of(float perfectFrames, float goodFrames, float missFrames, float travelTime)
    {
        float frames = SixtyFPS * travelTime / 1000;
        return new(perfectFrames / frames, goodFrames / frames, missFrames / frames);
    }

    public Judge Grade(float distance) =>
        distance <= PerfectTimePercentInTimeline ? Judge.Perfect
        : distance <= GoodTimePercentInTimeline ? Judge.Good
        : distance <= MissTimePercentInTimeline ? Judge.Bad
        : Judge.None;
}
