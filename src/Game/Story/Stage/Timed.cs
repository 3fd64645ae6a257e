namespace QV.ADV;

/// <summary>The linear changes of the story stage.</summary>
static class Timed
{
    public static Task Run(float seconds, Action<float> apply, CancellationToken token) => Run(() => seconds, apply, token);

    /// <summary>
    /// Applies a share that grows from 0 to 1, the first step at once and the last one exactly 1. The length is read in every
    /// frame, because commands that run together share their model.
    /// </summary>
    public static Task Run(Func<float> seconds, Action<float> apply, CancellationToken token)
    {
        float share = 0;
        return Step() ? Task.CompletedTask : Wait.Until(Step, token);

        bool Step()
        {
            float length = seconds();
            share = length > 0 ? Math.Min(share + Time.Delta / length, 1) : 1;
            apply(share);
            return share >= 1;
        }
    }

    public static Task Fade(CanvasGroup group, float from, float to, float seconds, CancellationToken token) =>
        Run(seconds, t => group.Alpha = float.Lerp(from, to, t), token);
}
