namespace QV.UI;

/// <summary>Calculates the current stamina from the server's last value and the time since then.</summary>
public sealed class StaminaClock
{
    DateTime next;
    TimeSpan interval;

    public int Value { get; private set; }
    public int Max { get; set; }

    /// <summary>The time until the next point; zero when the stamina is full.</summary>
    public TimeSpan Left { get; private set; }

    /// <param name="updatedAt">The time of the server's value.</param>
    /// <param name="span">Seconds until one point is restored.</param>
    public void Set(int value, DateTime updatedAt, int span)
    {
        interval = TimeSpan.FromSeconds(Math.Max(span, 1));
        Value = value;
        next = updatedAt + interval;
    }

    public void Advance(DateTime now)
    {
        if (Value < Max && next < now)
        {
            long passed = 1 + (now - next).Ticks / interval.Ticks;
            Value = (int)Math.Min(Value + passed, Max);
            next += interval * passed;
        }
        Left = Value < Max ? next - now : TimeSpan.Zero;
    }
}
