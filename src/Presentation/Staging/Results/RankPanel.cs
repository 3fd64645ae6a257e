namespace Performances;

/// <summary>The manager's rank with the gained experience and its gauge. It needs at least 700 x 230 units.</summary>
public sealed class RankPanel : SceneView
{
    public readonly Gauge ExpBar = Gauge("ExpBar");

    readonly Label rankText = Line("Rank", "", new Face(132, FontWeight.Black, Leans: true), align: TextAlign.Center);
    readonly Label expPoint = Line("ExpPoint", "", Face.Hero, Tone.Main, TextAlign.Right);
    readonly Label remain = Line("Remain", "", Face.Body, Tone.Muted, TextAlign.Right);

    protected override SceneObject Build()
    {
        var bar = Group(
            "Exp",
            Line("Title", Text("MATCH_RESULT_OBTAIN_EXP"), Face.Lead, Tone.Muted).At(TopLeft, 6, 60, 240, 48),
            expPoint.At(TopRight, 0, 36, 300, 72),
            ExpBar.At(Top, 0, 120, h: 36),
            remain.At(TopRight, 0, 174, 420, 39)
        );
        // The gauge's ball reaches out to the left.
        bar.Rect.Insets = (270, 0, 48, 0);
        return Panel(
            "RankPanel",
            Band("Heading", Text("MATCH_RESULT_MANAGER_RANK")).At(TopLeft, -12, -21, h: 54),
            rankText.At(Left, 18, -12, 210, 150),
            bar
        );
    }

    public void SetRank(int rank) => rankText.Text = $"{rank}";

    public void SetExpPoint(string gain) => expPoint.Text = gain;

    /// <summary>Shows the missing points; null, in the highest rank, shows nothing.</summary>
    public void SetRemainPoint(int? points) => remain.Text = points == null ? "" : Text("MATCH_RESULT_REMAIN_EXP", points);
}

public static class ResultTexts
{
    /// <summary>The text of a gain, such as "+1,200". A loss has its minus.</summary>
    public static string Gain(int gain) => (gain < 0 ? "" : Text("MATCH_RESULT_PLUS")) + gain.ToStringThousandSeparator();

    /// <param name="points">The points that are missing for the school's next episode; 0 when all are open.</param>
    public static string RemainToStory(int points) =>
        $"{Text("MATCH_RESULT_REMAIN_SCHOOL_POINT")} {points.ToStringThousandSeparator()}{Text("MATCH_RESULT_POINT")}";
}
