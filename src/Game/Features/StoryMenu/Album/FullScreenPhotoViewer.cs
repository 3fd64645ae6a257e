namespace QV.Story;

/// <summary>Shows a photo over the whole screen until it is tapped.</summary>
public sealed class FullScreenPhotoViewer : SceneView
{
    readonly ImageLoader picture = Picture("Picture");
    readonly QVButton close = Area("ClosePhoto");
    readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };

    public bool IsShown => group.TakesHits;

    protected override SceneObject Build()
    {
        picture.Image!.KeepsRatio = true;
        var layer = Group("Layer", Image("Dark", null, Color.Black).At(Fill), picture.At(Fill), close.At(Fill)).With(group);
        return Group("FullScreen", layer).With(new Canvas { Order = CanvasOrder.Panels });
    }

    protected override void OnCreated() => OnTap(close, Hide);

    /// <summary>Ends when the photo is closed; at once when it cannot be loaded.</summary>
    public async Task OnViewFullScreenPhoto(string path)
    {
        await picture.LoadImage(path);
        if (picture.LoadFail)
            return;
        group.Alpha = 1;
        group.TakesHits = true;
        await Wait.While(() => IsShown, Lifetime);
    }

    public void Hide()
    {
        group.Alpha = 0;
        group.TakesHits = false;
        App.Current.Input.Pointers.IgnoreRepeat();
    }
}
