namespace QV.Loading;

/// <summary>Whoever opens the short loading and drives its gauge.</summary>
public interface IQVSceneShortLoading
{
    ILoadingEventTarget? LoadingGauge { get; set; }

    /// <summary>Finds the gauge of the open short loading, and empties it.</summary>
    void InitGauge();

    void SetLoadingGauge(int dataNum, int dataMax);
}
