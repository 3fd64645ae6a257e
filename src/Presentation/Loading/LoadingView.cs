/*
 * Lays out the loading screen and animates its changes of tip and picture. Build places the parts
 * once; afterwards the owner calls ShowTip and ShowPicture and drives the public gauge and mascot.
 * The view only exposes the buttons and the swipe detector, and does not react to them itself.
 */
namespace QV.Loading;

/// <summary>A loading screen: the mascot, a page of tips that the player can turn, and the progress.</summary>
public sealed class LoadingView : SceneView
{
    const float Fade = 0.4f;
    const float TurnSeconds = 0.5f;
    const float Column = 1680;
    /// <summary>
    /// Resting place of the tip panel. Build and ShowTip share it, so that a slide ends where the
    /// layout put the panel.
    /// </summary>
    static readonly Vector2 Place = new(0, 228);
    readonly Image[] grounds = [Kit.Image("GroundA", Parts.Ground), Kit.Image("GroundB", null, Color.White.Fade(0))];
    readonly TextPlate heading = Kit.Band("Heading");
    readonly Label tip = Kit.Label("Tip", "", Face.Talk);
    /// <summary>
    /// Attached to the whole panel, so heading and text move and fade together while the buttons
    /// stay still.
    /// </summary>
    readonly CanvasGroup memo = new();
    Tween? turn;

    public readonly QVButton Prev = Kit.Stepper("Prev", "left");
    public readonly QVButton Next = Kit.Stepper("Next", "right");
    public readonly LoadingGauge Gauge = new();
    public readonly LoadingPombo Pombo = new();
    public readonly SwipeDetector Swipes = new();

    protected override SceneObject Build()
    {
        tip.Align = TextAlign.Left;
        tip.LineSpacing = 15;
        tip.Fit = TextFit.Shrink;
        var touch = Kit.Make("Touch", new HitArea());
        touch.Object.Add(Swipes);
        return Group(
            "Loading",
            Kit.Backdrop(grounds[0]),
            Kit.Backdrop(grounds[1]),
            touch.At(Fill),
            Group(
                    "Column",
                    Kit.Panel("Tips", tip.At(Fill, 51, 30), heading.At(TopLeft, -18, -36, h: 66))
                        .With(memo)
                        .At(BottomLeft, Place.X, Place.Y, 1140, 192),
                    Prev.At(BottomLeft, 1176, 276, 90, 90),
                    Next.At(BottomLeft, 1284, 276, 90, 90),
                    Pombo.At(BottomRight, 30, 198, 210, 210),
                    Gauge.At(Bottom, 0, 54, Column, 120)
                )
                .At(Bottom, w: Column, h: 420)
        );
    }

    /// <param name="by">The side from which the text slides in: 1 for the next tip, -1 for the one before, 0 for no motion.</param>
    public void ShowTip(string title, string text, int by = 0)
    {
        heading.Text = title;
        tip.Text = text;
        if (by == 0)
            return;
        // An unfinished turn would go on moving and fading the panel from its old start. With by =
        // 1 the new one runs from x = 120 to 0, with -1 from x = -120.
        turn?.Kill();
        memo.Alpha = 0;
        memo.Rect.AnchoredPosition = Place + new Vector2(by * 120, 0);
        turn = Tween.Sequence().Append(memo.MoveTo(Place, TurnSeconds, Ease.OutQuart)).Join(memo.FadeTo(1, TurnSeconds)).Start();
    }

    /// <summary>The picture of a tip fills the screen.</summary>
    public void ShowPicture(Sprite sprite)
    {
        // The picture shown so far moves to the back, and the new one fades in over it, so no gap
        // appears. On the first call the front has no sprite yet, and the default ground stays.
        grounds[0].Sprite = grounds[1].Sprite ?? grounds[0].Sprite;
        grounds[1].Sprite = sprite;
        grounds[1].Color = Color.White.Fade(0);
        grounds[1].FadeTo(1, Fade).Start();
    }
}
