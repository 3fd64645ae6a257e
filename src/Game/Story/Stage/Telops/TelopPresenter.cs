/*
 * Shows a line of text on a band that opens, holds and closes again. Play activates the object,
 * runs the entry, waits for a tap or the end time, runs the exit and deactivates the object. Show
 * draws both movements from one share, where 1 is fully open.
 */
namespace QV.ADV;

/// <summary>One line of text on a band across the screen.</summary>
public sealed class TelopPresenter : SceneView
{
    const float EnterSeconds = 0.45f;
    const float ExitSeconds = 0.3f;

    readonly QVButton button = Area("Tap");
    readonly Label text = Label("Text", "", Face.Count, Tone.Paper);
    readonly CanvasGroup letters = new();
    readonly SceneObject band = Group(
        "Band",
        Image("Ground", color: Tone.Ink.Fade(0.86f)).At(Fill),
        Image("Upper", color: Tone.Paper).At(Top, h: 3),
        Image("Lower", color: Tone.Main).At(Bottom, h: 9)
    );
    bool isTapped;

    public string Text => text.Text;

    protected override SceneObject Build()
    {
        text.Align = TextAlign.Center;
        text.Fit = TextFit.Shrink;
        text.Wraps = false;
        text.HasMarkup = false;
        text.Spacing = 6;
        OnTap(button, () => isTapped = true);
        var root = Group("Telop", band.At(Center, 0, 0, h: 216), text.With(letters).At(Center, 0, 0, 1680, 120), button.At(Fill));
        root.IsActive = false;
        return root;
    }

    /// <summary>Ends when the telop has left. Taps count once it has come in.</summary>
    /// <param name="forceExitTime">Seconds from the start; at 0 it stays until it is tapped, whatever <paramref name="exitByTap"/> says.</param>
    public async Task Play(string line, bool isItalic, bool exitByTap, float forceExitTime)
    {
        text.Text = line;
        text.Leans = isItalic;
        Object.IsActive = true;
        // Measured before the entry, so the entry counts: with 2 seconds, about 1.55 remain for
        // the hold. A time shorter than the entry does not cut it; the exit follows directly.
        double end = forceExitTime == 0 ? double.PositiveInfinity : Time.Now + forceExitTime;
        // Fast at first, then slowing: halfway through, the share is already 0.875.
        await Timed.Run(EnterSeconds, t => Show(1 - MathF.Pow(1 - t, 3), -1), Lifetime);
        // Drops taps made during the entry.
        isTapped = false;
        // At 0 the end is infinite, so a tap has to count even without exitByTap, or the wait
        // would not end.
        await Wait.Until(() => Time.Now >= end || (isTapped && (exitByTap || forceExitTime == 0)), Lifetime);
        await Timed.Run(ExitSeconds, t => Show(1 - t * t, 1), Lifetime);
        Object.IsActive = false;
    }

    /// <summary>
    /// The side is -1 for coming in from the left and 1 for leaving to the right. At a share of 0.5
    /// the band has half its height, the letters an alpha of 0.25 and an offset of 75.
    /// </summary>
    void Show(float share, int side)
    {
        band.Transform.LocalScale = new(1, share, 1);
        letters.Alpha = share * share;
        text.Rect.AnchoredPosition = new(side * 150 * (1 - share), 3);
    }
}
