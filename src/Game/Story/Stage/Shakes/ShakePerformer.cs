/*
 * Jitters its object frame by frame: Play stores the data and the place to return to, Frame counts
 * through the delay and then jumps at each interval, and End restores the place. A null shake
 * means idle; a stop request waits in its field until its time comes.
 */
namespace QV.ADV;

/// <summary>Makes its object jump between points near (strength, strength), and puts it back at the end.</summary>
public sealed class ShakePerformer : Component, IFrame
{
    ShakeData? shake;
    (double At, float Duration)? stop;
    Vector2 startPosition;
    float elapsedTime;
    float nextTime;

    public void Play(ShakeData data)
    {
        // Ends a running shake first, so the place remembered below is the resting one, not a
        // jittered one.
        End();
        shake = data;
        startPosition = Rect.AnchoredPosition;
        elapsedTime = -data.Delay;
        nextTime = data.Interval;
    }

    /// <param name="duration">The new length of the shake, counted from its start.</param>
    public void Stop(float duration, float delay) => stop = (Time.Now + delay, duration);

    public void Frame()
    {
        if (shake == null)
            return;
        if (stop is var (at, duration) && Time.Now >= at)
        {
            // A shake 3 seconds in that gets a length of 2 ends in this same frame.
            shake = shake with { Duration = duration };
            stop = null;
        }
        if ((elapsedTime += Time.Delta) < 0)
            return;
        if ((nextTime -= Time.Delta) < 0)
        {
            nextTime = shake.Interval;
            Rect.AnchoredPosition = new Vector2(Near(), Near()) * shake.Strength;
        }
        if (shake.Duration >= 0 && elapsedTime >= shake.Duration)
            End();
    }

    static float Near() => 0.9f + 0.1f * App.Current.Random.NextSingle();

    void End()
    {
        if (shake != null)
            Rect.AnchoredPosition = startPosition;
        shake = null;
        stop = null;
    }
}
