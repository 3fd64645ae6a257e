namespace QV.Home;

/// <summary>A button's picture that grows and turns into one that covers the window. It swallows taps meanwhile.</summary>
public sealed class StretchCrossFadeCanvas(SceneTransitionCrossFadeData data) : UIComponentBase, IBusy
{
    readonly Image startImage = Image("Start", data.StartSprite),
        endImage = Image("End", data.EndSprite, Color.White.Fade(0));

    public bool IsBusy => true;

    protected override SceneObject Build()
    {
        foreach (var image in (Image[])[startImage, endImage])
            image.At(Center, data.StartPosition.X, data.StartPosition.Y, data.StartSize.X, data.StartSize.Y);
        return Group("CrossFadeCanvas", Make("Blocker", new HitArea()).At(Fill), startImage, endImage)
            .With(new Canvas { Order = CanvasOrder.Messenger + 1 });
    }

    public Tween PlayStretch(float duration) =>
        Tween
            .Sequence()
            .Append(startImage.MoveTo(Vector2.Zero, duration))
            .Join(startImage.SizeTo(data.StartImageEndSize, duration))
            .Join(startImage.FadeTo(0, duration / 2))
            .Join(endImage.MoveTo(Vector2.Zero, duration))
            .Join(endImage.SizeTo(CalcEndImageEndSize(), duration))
            .Join(endImage.FadeTo(1, duration / 2));

    public Tween PlayFadeOut(float duration) => endImage.FadeTo(0, duration);

    Vector2 CalcEndImageEndSize() =>
        new Vector2(data.EndImageAspectRatio, 1)
        * Math.Max(Rect.Height, Rect.Width / data.EndImageAspectRatio)
        * data.EndImageEndMagnification;
}
