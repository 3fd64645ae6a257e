/*
 * Lists event points line by line above a fixed strip with their sum. Tell writes the sum first
 * and then passes the rows to the base dialog, which shows them in EventResutlPointView cells.
 */
namespace QV.UI;

/// <summary>Lists the event points of a match or a practice, with their sum.</summary>
public sealed class EventResultPointsDialog() : ListDialog<EventReward>("EventResultPointsDialog", static () => new EventResutlPointView())
{
    /// <summary>
    /// Used both as extra height and as the space kept free under the rows, so the two stay in
    /// step.
    /// </summary>
    const float TotalHeight = 96;
    readonly Label totalPointText = Line("Total", "0", Face.Hero, Tone.Deep, TextAlign.Right);

    /// <summary>
    /// Stays null when the base gives null.
    /// </summary>
    protected override float? ContentHeight => base.ContentHeight + TotalHeight;

    protected override IReadOnlyList<INode> Content() =>
        [
            Rows.At(Edge.Fill).Below(0, TotalHeight),
            Label("Caption", Text("EVENT_RESULT_POINTS_TOTAL"), Face.Title).At(Edge.BottomLeft, 42, 24),
            totalPointText.At(Edge.BottomRight, 84, 12, 480, 84),
        ];

    /// <summary>Ends when the player has closed it; at once without points.</summary>
    public Task Tell(IReadOnlyList<EventReward> eventData, CancellationToken token)
    {
        // Summed as long, because Sum over int throws on overflow: two lines of 1,500,000,000 make
        // 3,000,000,000.
        totalPointText.Text = $"{eventData.Sum(static line => (long)line.num):N0}";
        return Tell(Text("EVENT_RESULT_POINTS_TITLE"), eventData, token);
    }
}

public sealed class EventResutlPointView : Cell<EventReward>
{
    readonly Label nameText = Line("Name", "", Face.Lead),
        pointText = Line("Point", "", Face.Title, align: TextAlign.Right);

    protected override SceneObject Build() => Well("Points", nameText.At(Left, 36, 0, 570, 60), pointText.At(Right, 36, 0, 300, 66));

    public override void Show(EventReward row) => SetData(row.name ?? "", row.num);

    public void SetData(string name, int point) => (nameText.Text, pointText.Text) = (name, $"{point:N0}");
}
