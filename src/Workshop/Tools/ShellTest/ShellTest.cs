using QV.Loading;

namespace QV.Tools;

/// <summary>For developers: a simulated download that ends with the mascot's button, and the parts of the shell that no screen uses.</summary>
public sealed class ShellTest(LoadingView view) : LoadingBase(view.Gauge)
{
    protected override Task Initialize()
    {
        view.Object.AddChild(new ShellParts().At(Edge.Top, 0, 48, 1740, 528));
        view.ShowTip("ShellTest", "読みこみのまねをして、かもまるのボタンで終わります");
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        Run(Load);
        return Task.CompletedTask;
    }

    async Task Load(CancellationToken token)
    {
        SetDummyLoad();
        await DummyLoad();
        await LoadAssetAndProgress(
            [.. Schools.All.Select(static school => AssetDataLoad.GetCommonTeamlogoLargeImagePath(school.Id))],
            step: 2
        );
        await view.Pombo.Leave(isNext: true);
        await Go(SceneConstants.HOME);
    }
}
