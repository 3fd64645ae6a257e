namespace Performances;

/// <summary>One movement of a gauge between two fractions of its length. Without steps, the gauge is full.</summary>
public readonly record struct GaugeStep(float From, float To)
{
    /// <summary>The step between two values on a gauge that spans from <paramref name="empty"/> to <paramref name="full"/>.</summary>
    public static GaugeStep Of(int before, int after, int empty, int full)
    {
        float Share(int value) => full > empty ? Math.Clamp((value - empty) / (float)(full - empty), 0, 1) : 1;
        return new(Share(before), Share(after));
    }
}

public static class GaugeRunning
{
    const float BarAnimationTime = 0.5f;

    extension(Gauge gauge)
    {
        /// <summary>Shows the gauge at the start of its first step.</summary>
        public void Prepare(IReadOnlyList<GaugeStep> steps) => gauge.Value = steps is [var first, ..] ? first.From : 1;

        /// <summary>Plays the steps. A tap ends the running one, or with <paramref name="tapEndsAll"/> all of them.</summary>
        public async Task RunSteps(IReadOnlyList<GaugeStep> steps, CancellationToken token, bool tapEndsAll = false)
        {
            foreach (var (from, to) in steps)
            {
                gauge.Value = from;
                if (
                    await Tweens.Value(from, to, BarAnimationTime, share => gauge.Value = share, Ease.Linear).PlayUntilTap(token)
                    && tapEndsAll
                )
                    break;
            }
            gauge.Value = steps is [.., var last] ? last.To : 1;
        }
    }
}
