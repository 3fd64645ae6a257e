namespace Engine;

/// <summary>
/// Calculates which frame of the mix is heard now. A sound device requests samples in blocks and at irregular times; this clock runs
/// evenly, is corrected gradually towards the device, and never goes back.
/// </summary>
sealed class HeardClock
{
    const double Pull = 0.05;
    const double Lost = 0.1 * Clip.Rate;
    double last;

    public double Frame { get; private set; }

    /// <param name="now">Seconds of a monotonic clock.</param>
    /// <param name="given">The number of frames that the device has received, the last of them at <paramref name="givenAt"/>.</param>
    public void Step(double now, long given, double givenAt, double latency)
    {
        double told = Math.Min(given, given + (now - givenAt - latency) * Clip.Rate);
        double guess = Frame + (now - last) * Clip.Rate;
        double error = told - guess;
        last = now;
        Frame = Math.Max(Frame, Math.Abs(error) > Lost ? told : guess + Pull * error);
    }

    /// <summary>Sets the frame directly. Without a device, each frame counts as heard when it is mixed.</summary>
    public void Set(long frame) => Frame = frame;
}
