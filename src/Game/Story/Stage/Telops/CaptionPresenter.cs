namespace QV.ADV;

/// <summary>Shows the end, continuation and word captions: a telop, over a mask unless the script declines it.</summary>
public sealed class CaptionPresenter : SceneView
{
    readonly CanvasGroup mask = new() { Alpha = 0 };

    public TelopPresenter Telop { get; } = new();

    protected override SceneObject Build() => Group("Caption", Image("Mask", color: Tone.Ink.Fade(0.5f)).With(mask).At(Fill), Telop);

    public async Task Show(string description, float duration, bool isMask)
    {
        if (isMask)
            await Timed.Fade(mask, 0, 1, QVConstants.ADV.TelopMaskDuration, Lifetime);
        await Telop.Play(description, isItalic: true, exitByTap: true, duration);
        if (isMask)
            await Timed.Fade(mask, 1, 0, QVConstants.ADV.TelopMaskDuration, Lifetime);
    }
}
