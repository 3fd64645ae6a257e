/*
 * Builds a tappable picture from one banner row and, at a tap, looks up the row's transition to
 * open a scene, news or help.
 */
namespace QV.Home;

/// <summary>One banner of the strip. A tap leads to what it announces.</summary>
/// <param name="onPointerDown">The button takes the press that the strip would notice.</param>
sealed class HomeBannerCell(CHomeBannerMaster bannerMaster, Action onPointerDown) : SceneView
{
    readonly QVButton button = Area("Banner");

    protected override SceneObject Build()
    {
        button.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        button.StateChanged += () =>
        {
            // Reports only changes that leave the button pressed, so a release does not call the
            // strip again.
            if (button.IsPressed)
                onPointerDown();
        };
        OnTap(button, ClickCellToTransitionOrOpenDialog);
        return button.Object.AddChild(Image("Picture", AssetDataLoad.GetHomeBannerImagePath(bannerMaster.BannerName)).At(Fill));
    }

    Task ClickCellToTransitionOrOpenDialog()
    {
        var transition = DatabaseManager.Instance.CTransitionMasterTable.FindById(bannerMaster.TransitionId);
        // A missing row gives (null, null) and, like an unknown pair, ends in the last arm, so the
        // tap does nothing. Lower case serves matching only; Go gets the scene name as stored.
        // Param_1 of 7 passes SlotArgs(7), 0 passes null.
        return (transition?.TransitionType.ToLowerInvariant(), transition?.Scene.ToLowerInvariant()) switch
        {
            ("scene", _) => Navigation.Go(transition!.Scene, bannerMaster.Param_1 > 0 ? new SlotArgs(bannerMaster.Param_1) : null),
            ("dialog", "news") => DialogManager.Instance.GetDialog<NewsView>()!.OpenNewsDialog(Lifetime, bannerMaster.Param_1),
            ("dialog", "help") => WebViewUtility.ShowWebView(ConnectUrlType.Help, Lifetime),
            _ => Task.CompletedTask,
        };
    }
}
