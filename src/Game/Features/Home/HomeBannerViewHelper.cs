namespace QV.Home;

/// <summary>The framed strip of banners. It is not there while no banner is in its period.</summary>
public sealed class HomeBannerViewHelper : SceneView
{
    readonly BannerViewRect strip = new();

    protected override SceneObject Build() => Ground("HomeBanners", Parts.Panel(21, 2), Tone.Paper, strip.At(Fill, 9, 9));

    public void Initialize()
    {
        var banners = DatabaseManager.Instance.HomeBanners(ServerClock.Instance.Now);
        Object.IsActive = banners.Count > 0;
        strip.Setup([.. banners.Select(MakeCell)]);
    }

    SceneObject MakeCell(CHomeBannerMaster banner)
    {
        var button = Area("Banner");
        button.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        // The button takes the press that the strip would notice.
        button.StateChanged += () =>
        {
            if (button.IsPressed)
                strip.Hold();
        };
        OnTap(button, () => ClickCellToTransitionOrOpenDialog(banner));
        return button.Object.AddChild(Image("Picture", AssetDataLoad.GetHomeBannerImagePath(banner.BannerName)).At(Fill));
    }

    Task ClickCellToTransitionOrOpenDialog(CHomeBannerMaster banner)
    {
        var way = DatabaseManager.Instance.CTransitionMasterTable.FindById(banner.TransitionId);
        return (way?.TransitionType.ToLowerInvariant(), way?.Scene.ToLowerInvariant()) switch
        {
            ("scene", _) => Navigation.Go(way!.Scene, banner.Param_1 > 0 ? [banner.Param_1] : []),
            ("dialog", "news") => DialogManager.Instance.GetDialog<NewsView>()!.OpenNewsDialog(Lifetime, banner.Param_1),
            ("dialog", "help") => WebViewUtility.ShowWebView(ConnectUrlType.Help, Lifetime),
            _ => Task.CompletedTask,
        };
    }
}
