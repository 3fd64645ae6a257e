namespace Engine;

/// <summary>Game time. It only advances when a frame is run, by the seconds that the caller passes.</summary>
public sealed class Clock
{
    public const float FixedStep = 0.02f;
    const float LongestFrame = 0.25f;
    float fixedRest;

    /// <summary>Seconds since the last frame, under the time scale.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds since the last frame, whatever the time scale.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Seconds since the start, under the time scale.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the start, whatever the time scale.</summary>
    public double RealNow { get; private set; }
    public long Frame { get; private set; }

    /// <summary>0 stands still, 1 is normal, 2 is double speed.</summary>
    public float Scale { get; set; } = 1;

    internal void Advance(double seconds)
    {
        Frame++;
        RealNow += seconds;
        // After a long stop (a slow load, a dragged window) motions go on from where they were.
        RealDelta = (float)Math.Min(seconds, LongestFrame);
        Delta = RealDelta * Scale;
        Now += Delta;
        fixedRest += Delta;
    }

    internal int TakeFixedSteps()
    {
        int steps = (int)(fixedRest / FixedStep);
        fixedRest -= steps * FixedStep;
        return steps;
    }
}

/// <summary>Short access to the running app's clock.</summary>
public static class Time
{
    static Clock Clock => App.Current.Clock;

    public static float Delta => Clock.Delta;
    public static float RealDelta => Clock.RealDelta;
    public static double Now => Clock.Now;
    public static double RealNow => Clock.RealNow;
    public static long Frame => Clock.Frame;
    public static float Scale
    {
        get => Clock.Scale;
        set => Clock.Scale = value;
    }
}
