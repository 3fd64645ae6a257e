/*
 * Shows a plate with a hopping ball and a line of text while the song is awaited. Its owner
 * switches the object on and off, and OnEnabled starts the fade and the endless hop anew.
 */
namespace QV.DorAzuv;

/// <summary>Says that the song is still being prepared. It appears late, so that a short wait shows nothing.</summary>
public sealed class SongWaitSign : SceneView
{
    const float Patience = 0.3f;
    const float FadeTime = 0.2f;
    const float HopTime = 0.3f;
    const float HopHeight = 24;

    readonly Image ball = Image("Ball", Parts.Ball);
    readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };

    protected override SceneObject Build() =>
        Sized(
                "SongWait",
                new(720, 114),
                Image("Plate", Parts.Glass).At(Fill),
                ball.At(Left, 54, 0, 54, 54),
                Line("Words", Text("DORAZUV_PREPARING"), Face.Title, Tone.Paper, TextAlign.Center).At(Right, 42, 0, 552, 90)
            )
            .With(group);

    protected override void OnEnabled()
    {
        // Back to invisible at every showing: the sign stays so for 0.3 s and is fully there after
        // 0.5 s.
        group.Alpha = 0;
        group.FadeTo(1, FadeTime).Delay(Patience).RealTime().Play(Showtime).Forget();
        Tweens.Value(-0.5f, 0.5f, HopTime, Hop, Ease.OutQuad).Loop(-1, Repeat.BackAndForth).RealTime().Play(Showtime).Forget();
    }

    /// <summary>
    /// Parts from -0.5 to 0.5 move the ball between -12 and 12, so it swings around its resting
    /// height.
    /// </summary>
    void Hop(float part) => ball.Rect.AnchoredPosition = ball.Rect.AnchoredPosition with { Y = HopHeight * part };
}
