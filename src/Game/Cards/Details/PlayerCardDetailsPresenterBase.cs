namespace QV.PlayerCardDetails;

/// <summary>
/// Opens and closes the card details, either as a screen of their own or as an overlay, which leaves the bars of the screen below
/// alone.
/// </summary>
public abstract class PlayerCardDetailsPresenterBase(PlayerCardDetailsViewBase view) : QVSceneBase
{
    bool isFade = true;
    bool isOverlay;

    /// <summary>Sets up the way back and uncovers the screen. To be called last in the set-up.</summary>
    protected void Arrive(bool isFade, bool isSubScene)
    {
        this.isFade = isFade;
        isOverlay = SceneTransitioner.Instance.IsSubScene(GetSceneName) && (isSubScene || !isFade);
        if (isOverlay)
            view.ShowAsOverlay();
        else
            QVSystemScene.GetInstance()!.SetBackAction(BackSceneTransition);
        OnTap(view.OverlayBack, BackSceneTransition);
        Run(static _ => PracticeSceneFadeManager.Instance.FadeIn());
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        if (isOverlay)
            view.OverlayBack.Click();
        return isOverlay;
    }

    async Task BackSceneTransition()
    {
        if (view.FullScreenViewer.TryClose())
            return;
        if (!isOverlay)
        {
            await GoBack();
            return;
        }
        var fade = PracticeSceneFadeManager.Instance;
        if (isFade)
            await fade.FadeOut();
        await SceneTransitioner.Instance.RemoveSubScene(GetSceneName);
        if (isFade)
            await fade.FadeIn();
    }

    /// <summary>The whole illustration is painted only when the player asks for it.</summary>
    protected Task OpenViewer(CardFigures figures)
    {
        var load = view.FullScreenViewer.SetLargeCardImage(figures.Card.Id, figures.ImageType);
        view.FullScreenViewer.OnCanvasActive(true);
        return load;
    }
}
