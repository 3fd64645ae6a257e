using QV.Loading;

namespace QV;

/// <summary>
/// The presenter of a menu screen. <c>Initialize</c> runs while the screen is covered; then the screen is uncovered and its first help
/// shown. The back button and Escape call <see cref="GoBack"/>. If a call that <c>Initialize</c> demands fails, the player is told why and
/// led back.
/// </summary>
public abstract class MenuSceneBase : QVSceneBase
{
    /// <summary>
    /// Bars, help and tutorial. They belong to the screen that is shown now, so the getter cancels a flow whose own screen was left.
    /// </summary>
    protected QVSystemScene SystemScene
    {
        get
        {
            Lifetime.ThrowIfCancellationRequested();
            return QVSystemScene.GetInstance()!;
        }
    }

    /// <summary>Override it to close an inner page first, or to ask before leaving.</summary>
    protected virtual Task GoBack() => Navigation.GoBack();

    /// <summary>Override it to ask before the menu leaves unsaved changes behind. False keeps the player here.</summary>
    protected virtual Task<bool> MayLeave() => Task.FromResult(true);

    protected virtual void ShowFirstHelp() => SystemScene.RunFirstHelp();

    /// <summary>Runs after the screen is uncovered and its first help has ended, for example to open a dialog.</summary>
    protected virtual Task Welcome() => Task.CompletedTask;

    /// <summary>Downloads and loads assets for this scene, behind the short loading if some are missing.</summary>
    protected Task PreloadAsset(IEnumerable<string> paths) =>
        (Object.Get<LoadedAssetBundleChecker>() ?? Object.Add(new LoadedAssetBundleChecker())).PreloadAsset(
            SceneAssetManager,
            [.. paths.Where(static path => !string.IsNullOrEmpty(path)).Distinct()]
        );

    /// <summary>True when another scene has been requested or opened.</summary>
    protected bool IsLeft => IsDestroyed || SceneTransitioner.Instance.IsLoading || ProxyBase.IsLeaving;

    private protected sealed override async Task SetUp()
    {
        SystemScene.SetBackAction(GoBack, MayLeave);
        try
        {
            await Initialize();
        }
        catch (CallException failed)
        {
            Run(_ => TurnBack(failed.Refusal));
            return;
        }
        if (!IsLeft)
            Run(Arrive);
    }

    async Task Arrive(CancellationToken token)
    {
        await RestoreListPlaces(token);
        await PracticeSceneFadeManager.Instance.FadeIn().WaitAsync(token);
        // If the player leaves at once, the next fade begins, and this task is cancelled with the scene.
        await Wait.While(static () => PracticeSceneFadeManager.Instance.IsFading, token);
        ShowFirstHelp();
        await Wait.While(() => SystemScene.IsTutorialRunning || PracticeSceneFadeManager.Instance.IsFading, token);
        if (!IsLeft)
            await Welcome();
    }

    /// <param name="refusal">The refusal that the call left for its caller to show.</param>
    async Task TurnBack(Refusal? refusal)
    {
        bool wasGuided = SystemScene.TutorialManager.IsGuiding;
        if (wasGuided)
            SystemScene.TutorialManager.Stop();
        if (refusal != null && !IsLeft)
        {
            await PracticeSceneFadeManager.Instance.FadeIn();
            await MaintenanceDialog.Tell(refusal, Lifetime);
        }
        if (wasGuided)
            await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        // A tutorial step cannot return to the previous screen. The title opens the right screen for the step.
        if (!IsLeft)
            await (wasGuided ? Go(SceneConstants.TITLE) : Navigation.GoBack());
    }
}
