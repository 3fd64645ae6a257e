using QV.UI;

namespace QV.Loading;

/// <summary>A loading screen: tips to leaf through, the mascot, and how far it is.</summary>
public sealed class LoadingView : SceneView
{
    public readonly QVButton Prev = Kit.Round("Prev", "left"),
        Next = Kit.Round("Next", "right");
    readonly Image picture = Kit.Image("TipPicture"),
        mascot = Kit.Image("Mascot", Parts.Mascot());
    readonly TextPlate heading = Kit.Band("Heading");
    readonly Label tip = Kit.Label("Tip", "", Face.Talk),
        files = Kit.Label("Files", "", Face.Note, Tone.Muted),
        percent = Kit.Shout("Percent", "", new(51, FontWeight.Black, Leans: true));
    readonly Gauge gauge = Kit.Gauge("Gauge");
    Tween? hop;

    protected override SceneObject Build()
    {
        (tip.Align, files.Align, percent.Align) = (TextAlign.Center, TextAlign.Left, TextAlign.Right);
        return Group(
            "Loading",
            Kit.Image("Ground", Parts.Ground).At(Fill),
            Kit.Panel("Tips", picture.At(Top, 0, 36, 1128, 564), tip.At(Bottom, 0, 30, 1080, 120), heading.At(TopLeft, -27, -27, h: 72)).At(Center, 0, 84, 1200, 780),
            Prev.At(Center, -690, 84, 96, 96),
            Next.At(Center, 690, 84, 96, 96),
            mascot.At(BottomLeft, 72, 48, 180, 180),
            gauge.At(Bottom, 60, 72, 1260, 42),
            files.At(Bottom, 60, 126, 1260, 42),
            percent.At(Bottom, 60, 120, 1260, 60)
        );
    }

    protected override void OnStarted() =>
        hop = Tween
            .Sequence()
            .Append(mascot.MoveBy(new(0, 90), 0.4f, Ease.OutQuart))
            .Append(mascot.MoveBy(new(0, -90), 0.4f, Ease.InQuart))
            .Append(mascot.ScaleTo(new Vector3(1.25f, 0.75f, 1), 0.06f))
            .Append(mascot.ScaleTo(1, 0.08f))
            .Loop()
            .Start();

    public void ShowTip(Sprite? sprite, string title, string text)
    {
        heading.Text = title;
        picture.Sprite = sprite;
        picture.Object.IsActive = sprite != null;
        tip.Text = text;
    }

    public void ShowProgress(float part, int done, int all)
    {
        gauge.Value = part;
        percent.Text = $"{(int)(part * 100)}%";
        files.Text = all > 0 ? $"{done} / {all}" : "";
    }

    /// <summary>The mascot runs off: loading is over.</summary>
    public async Task Leave()
    {
        hop?.Kill();
        mascot.Sprite = Parts.Mascot(winks: true);
        await mascot.MoveBy(new(2100, 0), 0.6f, Ease.InCubic).Play(Lifetime);
    }
}
