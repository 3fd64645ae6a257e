/*
 * Shows a course's cost beside the player's AP. The owner only sets Cost; Frame compares it and
 * the current AP with the pair last shown and rewrites the labels when either differs. The
 * starting pair of -1 makes the first frame fill them.
 */
namespace QV.Practice;

/// <summary>What a course costs, beside the AP that the player has now. A cost above it is red.</summary>
sealed class ApCostView : SceneView, IFrame
{
    readonly Label totalApTxt = Line("Cost", "", Face.Head, align: TextAlign.Right);
    readonly Label haveApTxt = Line("Have", "", Face.Tag, Tone.Muted);
    (int Cost, int Have) shown = (-1, -1);

    public int Cost { get; set; }

    protected override SceneObject Build() =>
        Sized(
            "ApCost",
            new(288, 66),
            Icon("Icon", "energy", Tone.Main).At(Left, 0, 0, 42, 42),
            Label("Title", "AP", Face.Tag).At(Left, 45),
            totalApTxt.At(Right, 102, 0, 99, 66),
            haveApTxt.At(Right, 0, -9, 93, 36)
        );

    public void Frame()
    {
        // Without a user the AP counts as 0, so any cost above 0 is red.
        var now = (Cost, Have: ProxyBase.User?.NowAp ?? 0);
        if (now == shown)
            return;
        shown = now;
        totalApTxt.Text = $"{Cost}";
        totalApTxt.Color = Cost > now.Have ? Tone.Coral : Tone.Deep;
        haveApTxt.Text = $"/ {now.Have}";
    }
}
