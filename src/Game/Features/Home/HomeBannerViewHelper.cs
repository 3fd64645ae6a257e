namespace QV.Home;

/// <summary>The framed strip of banners. It is hidden while no banner is in its period.</summary>
public sealed class HomeBannerViewHelper : SceneView
{
    readonly BannerViewRect strip = new();

    protected override SceneObject Build() => Ground("HomeBanners", Parts.Panel(21, 2), Tone.Paper, strip.At(Fill, 9, 9));

    public void Initialize()
    {
        var banners = DatabaseManager.Instance.HomeBanners(ServerClock.Instance.Now);
        Object.IsActive = banners.Count > 0;
        strip.Setup([.. banners.Select(banner => new HomeBannerCell(banner, strip.Hold).Open())]);
    }
}
