/*
 * Runs the colour, mask and cross fades for FadeModel and holds the player for the transition
 * fades. In the Fades group the opening image is added first and the fade image last. Each fade is
 * a timed run bound to the view's Lifetime, which moves a colour or mask amount as t goes from 0
 * to 1. Cross fades touch none of the covers but tint two background sprites.
 */
namespace QV.ADV;

/// <summary>Covers and uncovers the stage. It starts covered, until the first colour fade to transparent.</summary>
public sealed class FadePresenter(GraphicObjectPresenter graphics) : SceneView
{
    readonly Image awakeFadeImg = Image("Opening", color: Color.Black);
    readonly Image image = Image("Fade", color: Color.Black.Fade(0));
    readonly MaskCover maskImage = Make("Mask", new MaskCover());

    public FadeTransitionPlayer Transition { get; } = new();
    public Color Cover => image.Color;

    protected override SceneObject Build() =>
        Group("Fades", awakeFadeImg.At(Fill), maskImage.At(Fill), Transition.At(Fill), image.At(Fill));

    public Task UpdateFade(FadeModel model)
    {
        var start = image.Color;
        // The opening image would hide the stage until the fade is over, so the fade image takes its place.
        if (model.Color.A <= 0 && awakeFadeImg.Object.IsActive)
        {
            // Nothing here switches the opening image on again, so this handover happens once. The
            // alpha of 1 makes the fade image just as opaque at the start.
            awakeFadeImg.Object.IsActive = false;
            start = start with { A = 1 };
        }
        return Timed.Run(() => model.Duration, t => image.Color = Color.Mix(start, model.Color, t), Lifetime);
    }

    public Task UpdateFadeMask(FadeModel model) => AnimationMaskFade(model, covers: false);

    public Task UpdateFadeMaskOut(FadeModel model) => AnimationMaskFade(model, covers: true);

    Task AnimationMaskFade(FadeModel model, bool covers)
    {
        // An empty path keeps the mask of the previous fade. A path without a mask ends the
        // command at once and leaves the amount as it was.
        if (model.Path != "")
        {
            if (StageResources.Mask(model.Path) is not { } mask)
                return Task.CompletedTask;
            maskImage.Mask = mask;
        }
        // At t = 0.25 a covering fade has the amount 0.25 and an uncovering one 0.75; both start
        // from their full end, whatever amount was there before.
        return Timed.Run(() => model.Duration, t => maskImage.Amount = covers ? t : 1 - t, Lifetime);
    }

    public Task UpdateCrossFade(FadeModel model)
    {
        // Without a duration, or when either picture is missing, both keep their colours.
        if (
            model.Duration <= 0
            || graphics.GetSpritePresenter(model.BackgroundID)?.Image is not { } first
            || graphics.GetSpritePresenter(model.CrossFadeBackgroundID)?.Image is not { } second
        )
            return Task.CompletedTask;
        // The colours are read once, before the run, so a later command that rewrites the model
        // can't redirect this fade; only the duration is still read from the model.
        var firstFrom = first.Color;
        var firstTo = model.Color;
        var secondFrom = second.Color;
        var secondTo = model.CrossFadeBackgroundColor;
        return Timed.Run(
            () => model.Duration,
            t =>
            {
                first.Color = Color.Mix(firstFrom, firstTo, t);
                second.Color = Color.Mix(secondFrom, secondTo, t);
            },
            Lifetime
        );
    }
}
