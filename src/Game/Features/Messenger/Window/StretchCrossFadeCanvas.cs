/*
 * Turns one picture into another while both move to the centre and grow. Build puts a
 * window-filling hit area behind the two images, which start at the same place and size, on a
 * canvas one order above the messenger. SetImage loads the end picture, so await it before
 * PlayStretch if that picture must be visible as it fades in.
 */
namespace QV.Home;

/// <summary>A button's picture that grows and turns into one that covers the window. It swallows taps meanwhile.</summary>
public sealed class StretchCrossFadeCanvas(SceneTransitionCrossFadeData data) : UIComponentBase, IBusy
{
    readonly Image startImage = Image("Start", data.StartSprite);
    readonly ImageLoader fadeImage = Picture("End");

    Image EndImage => fadeImage.Image!;

    public bool IsBusy => true;

    protected override SceneObject Build()
    {
        EndImage.Color = Color.White.Fade(0);
        foreach (var image in (Image[])[startImage, EndImage])
            image.At(Center, data.StartPosition.X, data.StartPosition.Y, data.StartSize.X, data.StartSize.Y);
        return Group("CrossFadeCanvas", Make("Blocker", new HitArea()).At(Fill), startImage, EndImage)
            .With(new Canvas { Order = CanvasOrder.Messenger + 1 });
    }

    /// <summary>Ends when the picture that covers the window is there.</summary>
    public Task SetImage() => fadeImage.LoadImage(AssetDataLoad.GetPassChatLoginbgsideImagePath());

    /// <summary>
    /// Joined tweens start together. Both fades take half the duration, so the swap is complete
    /// halfway through while the growth goes on.
    /// </summary>
    public Tween PlayStretch(float duration) =>
        Tween
            .Sequence()
            .Append(startImage.MoveTo(Vector2.Zero, duration))
            .Join(startImage.SizeTo(data.StartImageEndSize, duration))
            .Join(startImage.FadeTo(0, duration / 2))
            .Join(EndImage.MoveTo(Vector2.Zero, duration))
            .Join(EndImage.SizeTo(CalcEndImageEndSize(), duration))
            .Join(EndImage.FadeTo(1, duration / 2));

    public Tween PlayFadeOut(float duration) => EndImage.FadeTo(0, duration);

    /// <summary>
    /// Finds the smallest size of this aspect ratio that covers the window, then magnifies it. With
    /// ratio 2 and a window of 2000 x 800, the height is max(800, 1000) = 1000 and the width 2000.
    /// </summary>
    Vector2 CalcEndImageEndSize() =>
        new Vector2(data.EndImageAspectRatio, 1)
        * Math.Max(Rect.Height, Rect.Width / data.EndImageAspectRatio)
        * data.EndImageEndMagnification;
}
