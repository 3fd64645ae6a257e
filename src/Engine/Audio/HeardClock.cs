namespace Engine;

/// <summary>
/// Tells which frame of the mix is heard now. A device asks for sound in lumps and never quite in time; this clock runs
/// evenly, is drawn softly towards what the device says, and never goes back.
/// </summary>
sealed class HeardClock
{
    const double Pull = 0.05;
    const double Lost = 0.1 * Clip.Rate;
    double last;

    public double Frame { get; private set; }

    /// <param name="now">Seconds of a clock that never jumps.</param>
    /// <param name="given">Frames that the device has got, the last of them at <paramref name="givenAt"/>.</param>
    public void Step(double now, long given, double givenAt, double latency)
    {
        double told = Math.Min(given, given + (now - givenAt - latency) * Clip.Rate);
        double guess = Frame + (now - last) * Clip.Rate;
        double error = told - guess;
        last = now;
        Frame = Math.Max(Frame, Math.Abs(error) > Lost ? told : guess + Pull * error);
    }

    /// <summary>Without a device everything is heard as it is mixed.</summary>
    public void Set(long frame) => Frame = frame;
}
