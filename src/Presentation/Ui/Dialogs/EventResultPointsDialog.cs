/*
 * Lists event rewards line by line above their sum, in a dialog that shrinks to the number of
 * lines. Tell opens it through Dialogs.Open, fills it with Initialize and then waits in Ask.
 * Filling has to come first, because the frame takes its height from the line count when it is
 * shown.
 */
namespace QV.UI;

/// <summary>The event points of a match or practice, each source on a line, and their sum.</summary>
public sealed class EventResultPointsDialog() : FrameDialog("EventResultPointsDialog", DialogSize.Medium, buttons: 1)
{
    const float RowHeight = 66;
    const float Gap = 9;
    const float TotalHeight = 120;
    const float Width = 840;

    readonly SceneObject rows = Down(Gap);
    readonly Label totalPointText = Line("Total", "", Face.Count, Tone.Main, TextAlign.Right);
    int count;

    /// <summary>
    /// Each line brings its own gap, so three lines need 3 * 75 + 120 = 345. FrameDialog adds 246
    /// for head and foot, up to the frame's natural height.
    /// </summary>
    protected override float? ContentHeight => count * (RowHeight + Gap) + TotalHeight;

    protected override IReadOnlyList<INode> Content() =>
        [
            rows.At(Fill),
            Group("Sum", Label("Title", Text("EVENT_RESULT_TOTAL"), Face.Title).At(Left, 30), totalPointText.At(Right, 30, 0, 480, 96))
                .At(Bottom, 0, 0, Width, TotalHeight),
        ];

    public void Initialize(IReadOnlyList<EventReward> eventData)
    {
        Open();
        // Show reads this through ContentHeight only while the dialog is hidden, so a later change
        // alone would not resize it.
        count = eventData.Count;
        rows.ReplaceChildren(
            eventData.Select(static line => new EventResutlPointView(line.name ?? "", line.num).WithSize(Width, RowHeight))
        );
        totalPointText.Text = eventData.Sum(static line => line.num).ToStringThousandSeparator();
    }

    /// <summary>Ends when the player has closed it.</summary>
    public static Task Tell(IReadOnlyList<EventReward> eventData, CancellationToken token) =>
        Dialogs.Open(
            new EventResultPointsDialog(),
            dialog =>
            {
                dialog.Initialize(eventData);
                return dialog.Ask(Text("EVENT_RESULT_TITLE"), "", [Text("EVENT_RESULT_CLOSE_BUTTON")], token);
            }
        );

    sealed class EventResutlPointView(string name, int point) : SceneView
    {
        protected override SceneObject Build() =>
            Well(
                "Line",
                Line("Name", name, Face.Lead).At(Left, 30, 0, 540, 48),
                Line("Point", point.ToStringThousandSeparator(), Face.Number, align: TextAlign.Right).At(Right, 30, 0, 220, 48)
            );
    }
}
