namespace QV.Loading;

/// <summary>An object that opens the short loading screen and reports progress to its gauge.</summary>
public interface IQVSceneShortLoading
{
    ILoadingEventTarget? LoadingGauge { get; set; }
}

public static class ShortLoadingGauge
{
    extension(IQVSceneShortLoading owner)
    {
        /// <summary>Finds the gauge of the open short loading screen and resets it.</summary>
        public void InitGauge()
        {
            owner.LoadingGauge = App.Current.Scenes.Find<ShortLoading>();
            owner.SetLoadingGauge(0, 0);
        }

        public void SetLoadingGauge(int dataNum, int dataMax) => owner.LoadingGauge?.SetProgress(dataMax, dataMax, dataNum, dataNum);
    }
}
