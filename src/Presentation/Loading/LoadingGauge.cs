using Art.Interface;

namespace QV.Loading;

/// <summary>Shows the progress of a download: a ball rolls along a bar in the colours of the five schools.</summary>
public sealed class LoadingGauge : SceneView
{
    readonly GaugeTrail trail = new() { TakesHits = false };
    readonly Image ball = Kit.Image("Ball", Parts.Ball);
    readonly Label message = Kit.Label("Message", "", Face.Body);
    readonly Label percent = Kit.Label("Percent", "", new(42, FontWeight.Black, Leans: true));
    readonly Label files = Kit.Label("Files", "", Face.Small, Tone.Muted);

    /// <summary>What the game is doing, told as preparations for a match.</summary>
    public string Message
    {
        get => message.Text;
        set => message.Text = value;
    }

    public float Value { get; private set; }

    protected override SceneObject Build()
    {
        percent.Align = TextAlign.Right;
        files.Align = TextAlign.Right;
        // The background of the gauge depends on the shape of the window, so outline the texts.
        foreach (var text in (Label[])[message, percent, files])
        {
            text.Outline = text.Size / 7;
            text.OutlineColor = Tone.Paper;
        }
        trail.Sprite = Parts.Whole("voyage", PaintVoyage);
        Kit.Make("Trail", trail);
        return Group(
            "LoadingGauge",
            Kit.Image("Bed", Parts.GaugeBed, Tone.Ink.Fade(0.82f)).At(Bottom, h: 42),
            trail.At(Bottom, 0, 6, 0, 30),
            ball.At(BottomLeft, 0, -8, 58, 58),
            message.At(BottomLeft, 9, 60, 1100, 42),
            files.At(BottomRight, 162, 60, 300, 42),
            percent.At(BottomRight, 9, 57, 180, 54)
        );
    }

    static void PaintVoyage(Pen pen, SkiaSharp.SKRect r)
    {
        using var whole = Shape.Sail(r);
        float part = r.Width / Look.Schools.Count;
        pen.Inside(
            whole,
            () =>
            {
                for (int i = 0; i < Look.Schools.Count; i++)
                {
                    using var leg = Shape.Sail(Shape.Box(r.Left + part * i, r.Top, part - 3, r.Height), 0, 0);
                    pen.Fill(leg, Look.Schools[i].Main);
                }
            }
        );
    }

    /// <summary>The gauge is empty while <paramref name="dataMax"/> is below 1.</summary>
    public void SetProgress(long dataMax, int fileMax, long data, int file)
    {
        Value = dataMax < 1 ? 0 : Math.Clamp((float)((double)data / dataMax), 0, 1);
        trail.Part = Value;
        ball.Rect.AnchorMin = new(Value, 0);
        ball.Rect.AnchorMax = new(Value, 0);
        percent.Text = $"{(int)(Value * 100)}%";
        files.Text = fileMax > 0 ? $"{file} / {fileMax}" : "";
    }
}
