namespace QV.UI;

/// <summary>Counts a stamina up by the clock, from what the server last said.</summary>
public sealed class StaminaClock
{
    DateTime next;
    TimeSpan interval;

    public int Value { get; private set; }
    public int Max { get; set; }

    /// <summary>Until the next point; none when it is full.</summary>
    public TimeSpan Left { get; private set; }

    /// <param name="updatedAt">When the server's value was true.</param>
    /// <param name="span">Seconds until one point comes back.</param>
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
