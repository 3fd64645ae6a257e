using System.Diagnostics;

namespace Tarnwick;

/// <summary>How long the steps of the last queued batch took. For developers who look for slow loads.</summary>
public sealed class AssetTimer
{
    public enum Step
    {
        Download,
        AssetBundleAndRawAssetLoad,
        SceneLoad,
        AssetLoad,

        /// <summary>Handing everything to those who asked.</summary>
        Order,
    }

    readonly TimeSpan[] lengths = new TimeSpan[Enum.GetValues<Step>().Length];
    Step? running;
    long begin;

    public TimeSpan this[Step step] => lengths[(int)step];

    internal void Reset()
    {
        Array.Clear(lengths);
        running = null;
    }

    /// <summary>Ends the step before this one.</summary>
    internal void Start(Step? step)
    {
        if (running is { } last)
            lengths[(int)last] = Stopwatch.GetElapsedTime(begin);
        (running, begin) = (step, Stopwatch.GetTimestamp());
    }

    public override string ToString() =>
        string.Join(' ', Enum.GetValues<Step>().Select(step => $"{step} {this[step].TotalMilliseconds:0}ms"));
}
