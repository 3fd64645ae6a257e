namespace QV.Timeline;

/// <summary>Fades the bound <see cref="Flash"/> to black in its first half, and back in its second.</summary>
public sealed class ScreenFadeClip : TimelineClip
{
    protected override void OnFrame(Director director, double time, float weight) =>
        this.Bound<Flash>()?.Color = Color.Black.Fade(1 - Math.Abs((float)(2 * time / Length) - 1));

    protected override void OnEnd(Director director) => this.Bound<Flash>()?.Color = Color.Clear;
}
