namespace QV.Loading;

/// <summary>Whoever opens the short loading and drives its gauge.</summary>
public interface IQVSceneShortLoading
{
    ILoadingEventTarget? LoadingGauge { get; set; }
}

public static class ShortLoadingGauge
{
    extension(IQVSceneShortLoading owner)
    {
        /// <summary>Finds the gauge of the open short loading, and empties it.</summary>
        public void InitGauge()
        {
            owner.LoadingGauge = App.Current.Scenes.Find<ShortLoading>();
            owner.SetLoadingGauge(0, 0);
        }

        public void SetLoadingGauge(int dataNum, int dataMax) => owner.LoadingGauge?.SetProgress(dataMax, dataMax, dataNum, dataNum);
    }
}
