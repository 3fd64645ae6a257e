/*
 * Blends the image's colour and its group's alpha together over the model's duration. The group's
 * alpha is what shows or hides the cover.
 */
namespace QV.ADV;

/// <summary>A second full-screen colour, which fades apart from the first.</summary>
public sealed class FadeImagePresenter : SceneView
{
    readonly Image fadeImage = Image("FadeImage", color: Color.Black);
    readonly CanvasGroup canvasGroup = new() { Alpha = 0 };

    protected override SceneObject Build() => fadeImage.Object.With(canvasGroup).At(Fill);

    public Task UpdateFadeImageIn(FadeImageModel model) => Fade(model, fromAlpha: 0);

    /// <summary>
    /// Starts from the alpha reached so far, so a half-shown cover doesn't jump; a fade in restarts
    /// at 0.
    /// </summary>
    public Task UpdateFadeImageOut(FadeImageModel model) => Fade(model, canvasGroup.Alpha);

    Task Fade(FadeImageModel model, float fromAlpha)
    {
        var from = fadeImage.Color;
        return Timed.Run(
            () => model.Duration,
            t =>
            {
                fadeImage.Color = Color.Mix(from, model.Color, t);
                canvasGroup.Alpha = float.Lerp(fromAlpha, model.Alpha, t);
            },
            Lifetime
        );
    }
}
