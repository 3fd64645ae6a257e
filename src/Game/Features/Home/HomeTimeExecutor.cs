using R3;

namespace QV.Home;

/// <summary>The daily check: news at the first visit of a run, and news and expiring presents at the first after five in the morning.</summary>
public sealed class HomeTimeExecutor : Tollbeck.Singleton<HomeTimeExecutor>
{
    /// <summary>The next boundary; none before the first check.</summary>
    DateTime? executeTime;

    public HomeTimeExecutor() => ProxyBase.OnPlayerForgotten.Subscribe(_ => executeTime = null);

    public async Task CheckTimeAndExcute(CancellationToken token)
    {
        if (executeTime == null || ServerClock.Instance.Now >= executeTime)
        {
            await DialogManager.Instance.GetDialog<NewsView>()!.ForceOpenNews(token);
            if (executeTime == null)
                QVSystemScene.GetInstance()!.NextTutorial();
            else
                await PresentBox.HomePresentWarningPresenter.ShowDialog(token);
        }
        AfterExcuted();
    }

    public void AfterExcuted() => executeTime = NewsForceOpenSetting.GetSettingResetTime(ServerClock.Instance.Now);
}
