/*
 * Lists the thresholds of a school's story points, both rewards and episodes, under the school's
 * name and the player's total. SetScrollView takes a finished SchoolPointRewards, so order and
 * missing points are settled before the rows get here. Each cell then shows one threshold as
 * either reached or still missing some points.
 */
namespace QV.Story;

/// <summary>The panel over the story top's page that lists every threshold of a school's story points.</summary>
public sealed class StoryRewardListDialog : SceneView
{
    readonly TextPlate schoolTitleText = Band("School");
    readonly Label points = Line("Points", "", Face.Number, align: TextAlign.Right);
    readonly ListView<StoryReleaseRewardCellData> rows = List(
        "Thresholds",
        static () => new StoryReleaseRewardCell(),
        new(1110, 84),
        spacing: 6
    );

    protected override SceneObject Build() =>
        Ground(
            "RewardPanel",
            Parts.Panel(9),
            Tone.Paper,
            schoolTitleText.At(TopLeft, 66, 27, h: 60),
            Line("Heading", Text("STORY_TOP_REWARD_HEADING"), Face.Lead, Tone.Deep).At(TopLeft, 390, 33, 360, 48),
            points.At(TopRight, 114, 33, 300, 48),
            Group("Rows", rows.At(Fill, 66, 0)).Below(105, 24)
        );

    public void SetScrollView(SchoolPointRewards school)
    {
        // A school id that the table does not know gives an empty title.
        schoolTitleText.Text = DatabaseManager.Instance.SchoolMasterTable.FindById(school.SchoolId)?.Name ?? "";
        points.Text = $"{school.Point:N0} Pt";
        rows.Show(school.Rows);
    }
}

/// <summary>
/// The check mark and the tag with the missing points lie over each other at the right edge, so
/// only one of them may be active at a time.
/// </summary>
sealed class StoryReleaseRewardCell : Cell<StoryReleaseRewardCellData>
{
    readonly Label threshold = Line("Threshold", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly Label titleText = Line("Title", "", Face.Lead);
    readonly MarkImage kind = Icon("Kind", "story");
    readonly MarkImage reached = Icon("Reached", "check", Tone.Good);
    readonly TextPlate missing = Tag("Missing", "", Tone.Ink);

    protected override SceneObject Build() =>
        Well(
            "Threshold",
            threshold.At(Left, 18, 0, 168, 48),
            kind.At(Left, 216, 0, 48, 48),
            titleText.At(Left, 282, 0, 510, 48),
            reached.At(Right, 96, 0, 48, 48),
            missing.At(Right, 21, 0, 204, 42)
        );

    /// <summary>
    /// With 120 points, a threshold of 150 has a ReleasePoint of 30 and appears muted with the tag,
    /// while one of 100 has -20 and appears in full ink with the check mark.
    /// </summary>
    protected override void Show(StoryReleaseRewardCellData row)
    {
        threshold.Text = $"{row.StoryReleasePoint:N0}<size=21> Pt</size>";
        titleText.Text = row.Title;
        titleText.Color = row.IsView ? Tone.Ink : Tone.Muted;
        kind.Mark = Parts.Icon(row.IsEpisode ? "story" : "present");
        reached.Object.IsActive = row.IsView;
        missing.Object.IsActive = !row.IsView;
        // Set for a reached row too, where the number is 0 or negative, but the tag is hidden
        // then.
        missing.Text = Text("STORY_TOP_REWARD_CELL_DESCRIPTION", row.ReleasePoint);
    }
}
