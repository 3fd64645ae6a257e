/*
 * Lays out the loading screen and shows one tip at a time. Two stacked images carry the pictures:
 * ShowTip moves the current one to the lower image and fades the new one in above it.
 */
namespace QV.Loading;

/// <summary>A loading screen: the mascot on its way along the five colours, a memo to leaf through, and how far it is.</summary>
public sealed class LoadingView : SceneView
{
    const float Fade = 0.4f;
    readonly Image[] grounds = [Kit.Image("GroundA", Parts.Ground), Kit.Image("GroundB")];
    readonly TextPlate heading = Kit.Band("Heading");
    readonly Label tip = Kit.Label("Tip", "", Face.Talk);

    public readonly QVButton Prev = Kit.Round("Prev", "left"),
        Next = Kit.Round("Next", "right");
    public readonly LoadingGauge Gauge = new();
    public readonly LoadingPombo Pombo = new();
    public readonly SwipeDetector Swipes = new();

    protected override SceneObject Build()
    {
        (tip.Align, tip.LineSpacing, tip.Fit) = (TextAlign.Left, 15, TextFit.Shrink);
        // Comes after the grounds but before the tips and buttons, so the area for swipes lies
        // beneath those.
        var touch = Kit.Make("Touch", new HitArea());
        touch.Object.Add(Swipes);
        return Group(
            "Loading",
            grounds[0].At(Fill),
            grounds[1].At(Fill),
            touch.At(Fill),
            Kit.Panel("Tips", tip.At(Fill, 51, 30), heading.At(TopLeft, -18, -36, h: 66)).At(BottomLeft, 120, 228, 1140, 192),
            Prev.At(BottomLeft, 1296, 276, 90, 90),
            Next.At(BottomLeft, 1404, 276, 90, 90),
            Pombo.At(BottomRight, 150, 198, 210, 210),
            Gauge.At(Bottom, 0, 54, 1680, 120)
        );
    }

    /// <summary>A tip has words and a picture that fills the screen.</summary>
    public void ShowTip(Sprite? sprite, string title, string text)
    {
        (heading.Text, tip.Text) = (title, text);
        // Without a picture only the words change, and the last picture stays.
        if (sprite == null)
            return;
        // On the first tip the upper image is still empty, so the lower one keeps its starting
        // ground.
        grounds[0].Sprite = grounds[1].Sprite ?? grounds[0].Sprite;
        grounds[1].Sprite = sprite;
        // Made transparent before the fade starts, so that the new picture does not flash up at
        // full strength.
        grounds[1].Color = Color.White.Fade(0);
        grounds[1].FadeTo(1, Fade).Start();
    }
}
