namespace QV.Home;

/// <summary>What a banner shows and where it leads.</summary>
public sealed record HomeBanner(Sprite Picture, Func<Task> Tap);

/// <summary>The framed strip of banners. It is not there while nothing is offered.</summary>
public sealed class HomeBanners : SceneView
{
    readonly BannerViewRect strip = new();

    protected override SceneObject Build()
    {
        var frame = Ground("HomeBanners", Parts.Panel(21, 2), Tone.Paper, strip.At(Fill, 9, 9));
        frame.IsActive = false;
        return frame;
    }

    public void Show(IReadOnlyList<HomeBanner> banners)
    {
        Object.IsActive = banners.Count > 0;
        strip.Setup([.. banners.Select(Make)]);
    }

    SceneObject Make(HomeBanner banner)
    {
        var button = Area("Banner", banner.Picture);
        OnTap(button, banner.Tap);
        return button.Object;
    }
}
