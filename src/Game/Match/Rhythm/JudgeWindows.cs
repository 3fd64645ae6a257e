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
    const float SixtyFPS = 60,
        TimingAdjustMultiply = 0.01f;

    /// <param name="travelTime">Milliseconds that a note takes for the whole lane.</param>
    /// <param name="timing">The player's timing setting. It widens or narrows the windows and does not shift them.</param>
    public static JudgeWindows Of(float perfectFrames, float goodFrames, float missFrames, float travelTime, int timing)
    {
        float frames = SixtyFPS * (timing * TimingAdjustMultiply + travelTime / 1000);
        return new(perfectFrames / frames, goodFrames / frames, missFrames / frames);
    }

    public Judge Grade(float distance) =>
        distance <= PerfectTimePercentInTimeline ? Judge.Perfect
        : distance <= GoodTimePercentInTimeline ? Judge.Good
        : distance <= MissTimePercentInTimeline ? Judge.Bad
        : Judge.None;
}
