/*
 * Builds the banner and keeps it moving while it is shown. Each time it is enabled, OnEnabled
 * empties the star and starts two endless swings, one for the megaphones and one for the text. The
 * fill changes only through SetStarFillPercent.
 */
namespace QV.DorAzuv;

/// <summary>The banner over a repeat note: a star that fills with the taps, between two waving megaphones.</summary>
public sealed class RepeatTapEffectController : SceneView
{
    const float MegaphoneLoop = 0.3f;
    const float TextLoop = 0.4f;
    const float MegaphoneAngle = 20;
    const float TextScale = 1.2f;
    readonly Image left = Image("Left", RhythmParts.Megaphone);
    readonly Image right = Image("Right", RhythmParts.Megaphone);
    readonly Image fill = Image("Fill", RhythmParts.Star, Tone.Lemon);
    readonly Label text = Shout("Text", Text("DORAZUV_REPEAT"), Face.Head);

    protected override SceneObject Build()
    {
        fill.FillWay = FillWay.FromBottom;
        // Mirrors the shared megaphone picture, so that the two face opposite ways.
        left.Transform.LocalScale = new(-1, 1, 1);
        text.Align = TextAlign.Center;
        text.Wraps = false;
        return Sized(
            "RepeatBanner",
            new(540, 180),
            left.At(Center, -190),
            right.At(Center, 190),
            Image("Star", RhythmParts.Star, Tone.Muted).At(Center, 0, 20, 180, 180),
            fill.At(Center, 0, 20, 180, 180),
            text.At(Center, 0, -60, 300, 70)
        );
    }

    /// <summary>
    /// Takes a share, not a number out of 100, and passes it on unchecked.
    /// </summary>
    public void SetStarFillPercent(float percent) => fill.FillAmount = percent;

    protected override void OnEnabled()
    {
        SetStarFillPercent(0);
        // One value turns both megaphones in opposite directions: at part 0.5 the left stands at
        // -10 and the right at 10.
        Swing(MegaphoneLoop, part => right.Transform.Turn = -(left.Transform.Turn = -MegaphoneAngle * part));
        Swing(TextLoop, part => text.Transform.LocalScale = new(float.Lerp(1, TextScale, part)));
    }

    /// <summary>
    /// The time covers there and back, so each way gets half: a loop of 0.3 seconds swings 0.15 out
    /// and 0.15 back. A count of -1 repeats without end.
    /// </summary>
    void Swing(float seconds, Action<float> show) =>
        Tweens.Value(0, 1, seconds / 2, show).Loop(-1, Repeat.BackAndForth).Play(Showtime).Forget();
}
