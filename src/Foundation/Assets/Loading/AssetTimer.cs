/*
 * Times the steps of a load. Each Start method notes the current moment in one record and its
 * Finish method notes it in another, under the same property; ToString subtracts the two and
 * prints milliseconds. Reset belongs before each load, since the moments otherwise stay from the
 * one before. NullTimer inherits the empty methods and so records nothing.
 */
using System.Diagnostics;

namespace Tarnwick;

/// <summary>Is told the beginning and end of each step of a load. All methods are empty by default.</summary>
public interface IAssetTimer
{
    /// <summary>
    /// A class that does not implement one of these methods offers it only through a variable of
    /// type IAssetTimer.
    /// </summary>
    void Reset() { }
    void StartDownload() { }
    void FinishDownload() { }
    void StartAssetBundleAndRawAssetLoad() { }
    void FinishAssetBundleAndRawAssetLoad() { }
    void StartSceneLoad() { }
    void FinishSceneLoad() { }
    void StartSceneOrder() { }
    void FinishSceneOrder() { }
    void StartAssetLoad() { }
    void FinishAssetLoad() { }
    void StartAssetOrder() { }
    void FinishAssetOrder() { }
    void StartRawAssetOrder() { }
    void FinishRawAssetOrder() { }
}

/// <summary>Measures the steps of the last queued loads, for developers who look for slow ones.</summary>
public sealed class AssetTimer : IAssetTimer
{
    /// <summary>Times in seconds. "Orders" are the calls of the callbacks.</summary>
    sealed record Timer(
        double Download = 0,
        double AssetBundleAndRawAssetLoad = 0,
        double SceneLoad = 0,
        double AssetLoad = 0,
        double SceneOrder = 0,
        double AssetOrder = 0,
        double RawAssetOrder = 0
    );

    /// <summary>
    /// Runs without a restart, even on Reset, because only differences between its readings count.
    /// </summary>
    readonly Stopwatch watch = Stopwatch.StartNew();
    /// <summary>
    /// Holds moments on the watch, not lengths.
    /// </summary>
    Timer start = new();
    Timer finish = new();

    double Now => watch.Elapsed.TotalSeconds;

    /// <summary>
    /// Both fields can share one record because it is immutable. With every moment at 0, a step
    /// that is skipped in the next load shows 0ms.
    /// </summary>
    public void Reset() => start = finish = new();

    /// <summary>
    /// Copies the record with one moment replaced, so steps may overlap without disturbing each
    /// other. A step that runs twice keeps only its last moments.
    /// </summary>
    public void StartDownload() => start = start with { Download = Now };

    public void FinishDownload() => finish = finish with { Download = Now };

    public void StartAssetBundleAndRawAssetLoad() => start = start with { AssetBundleAndRawAssetLoad = Now };

    public void FinishAssetBundleAndRawAssetLoad() => finish = finish with { AssetBundleAndRawAssetLoad = Now };

    public void StartSceneLoad() => start = start with { SceneLoad = Now };

    public void FinishSceneLoad() => finish = finish with { SceneLoad = Now };

    public void StartSceneOrder() => start = start with { SceneOrder = Now };

    public void FinishSceneOrder() => finish = finish with { SceneOrder = Now };

    public void StartAssetLoad() => start = start with { AssetLoad = Now };

    public void FinishAssetLoad() => finish = finish with { AssetLoad = Now };

    public void StartAssetOrder() => start = start with { AssetOrder = Now };

    public void FinishAssetOrder() => finish = finish with { AssetOrder = Now };

    public void StartRawAssetOrder() => start = start with { RawAssetOrder = Now };

    public void FinishRawAssetOrder() => finish = finish with { RawAssetOrder = Now };

    /// <summary>
    /// Meaningful once the started steps have finished: a step begun at 2 s and still running would
    /// show -2000ms.
    /// </summary>
    public override string ToString() =>
        string.Join(
            ' ',
            Length(nameof(Timer.Download), static t => t.Download),
            Length(nameof(Timer.AssetBundleAndRawAssetLoad), static t => t.AssetBundleAndRawAssetLoad),
            Length(nameof(Timer.SceneLoad), static t => t.SceneLoad),
            Length(nameof(Timer.AssetLoad), static t => t.AssetLoad),
            Length(nameof(Timer.SceneOrder), static t => t.SceneOrder),
            Length(nameof(Timer.AssetOrder), static t => t.AssetOrder),
            Length(nameof(Timer.RawAssetOrder), static t => t.RawAssetOrder)
        );

    /// <summary>
    /// Applies the same selector to both records. For example, a download from 1.25 s to 1.5 s
    /// gives "Download 250ms".
    /// </summary>
    string Length(string step, Func<Timer, double> moment) => $"{step} {(moment(finish) - moment(start)) * 1000:0}ms";
}

/// <summary>For loads that are not measured.</summary>
public sealed class NullTimer : IAssetTimer;
