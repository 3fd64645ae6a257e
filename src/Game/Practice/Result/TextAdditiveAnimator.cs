namespace QV.Practice;

/// <summary>Counts a gain on a label, behind a plus sign.</summary>
sealed class TextAdditiveAnimator(Label additiveText)
{
    public int TextValue
    {
        get;
        set
        {
            field = value;
            additiveText.Text = $"+{value}";
        }
    }

    public Tween SetAdditiveAnimation(int goalValue, float duration) =>
        Tweens.To(() => TextValue, value => TextValue = (int)MathF.Round(value), goalValue, duration, owner: additiveText);
}

static class SlideAndTextAdditiveAnimator
{
    /// <summary>Runs a gauge from one level with its fraction to another. Each level that is passed fills it and starts it anew.</summary>
    /// <param name="durationGaugeMax">Seconds of one whole fill.</param>
    public static Tween GetGaugeAnimation(this Gauge gauge, float from, float to, float durationGaugeMax)
    {
        gauge.Value = from % 1;
        return Tweens.Value(from, to, Math.Max(to - from, 0) * durationGaugeMax, level => gauge.Value = level % 1, Ease.Linear);
    }

    /// <summary>Counts in whole numbers, from the first of them at once.</summary>
    public static Tween Count(this Label label, int from, int to, float seconds, Func<int, string> format)
    {
        label.Text = format(from);
        return Tweens.Value(0, 1, seconds, share => label.Text = format(from + (int)Math.Round((to - from) * (double)share)));
    }
}
