/*
 * Shows a player's name and rank, with progress as a percentage and a gauge. It computes no ranks
 * itself: HeaderView passes in experience already reduced to the part above the rank's lower
 * bound, and SetValue turns it into both displays.
 */
namespace QV.UI;

/// <summary>The manager's name, rank and progress to the next rank.</summary>
public sealed class RankView : SceneView
{
    readonly Label rank = Label("Rank", "", Face.Title);
    readonly Label manager = Label("Manager", "", Face.Lead, Tone.Paper);
    readonly Label percent = Label("Percent", "", Face.Note, Tone.Paper);
    readonly Gauge gauge = Gauge("Gauge", hasBall: false, Tone.Lemon, Tone.Ink.Fade(0.5f));

    protected override SceneObject Build()
    {
        rank.Align = percent.Align = TextAlign.Center;
        manager.Fit = TextFit.Shrink;
        manager.Wraps = false;
        // The name is shown as written, so tags inside it do not change how the label looks.
        manager.HasMarkup = false;
        return Sized(
            "RankView",
            new(423, 93),
            Image("Plate", Parts.Band).At(Fill),
            Image("Badge", Parts.Plate, Tone.Lemon).At(Left, w: 132, h: 93),
            Label("Caption", "RANK", new Face(20, FontWeight.Black, Leans: true)).At(TopLeft, 42, 9, 80, 27),
            rank.At(BottomLeft, 9, 6, 108, 51),
            manager.At(TopLeft, 150, 12, 246, 39),
            gauge.At(BottomLeft, 147, 18, 186, 15),
            percent.At(BottomRight, 12, 12, 78, 27)
        );
    }

    public void SetName(string name) => manager.Text = name;

    /// <param name="value">The experience gained within the rank.</param>
    /// <param name="max">The experience from this rank to the next.</param>
    public void SetValue(int rank, int value, int max)
    {
        this.rank.Text = $"{rank}";
        // Widened to long because value * 100 can exceed the int range. The division rounds down,
        // so 199 of 200 shows 99%; a max of 0 shows 0%.
        percent.Text = $"{(max > 0 ? (long)value * 100 / max : 0)}%";
        gauge.Value = max > 0 ? (float)value / max : 0;
    }
}
