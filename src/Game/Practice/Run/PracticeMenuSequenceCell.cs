/*
 * Turns the rows of a practice course into small records and draws each record as a cell with an
 * icon. The records hold looked-up master and result values, so the cell itself reads no course
 * row. A cell's state is fixed when it is built: Build lays out the parts, and OnStarted then
 * fills the icon and starts the motion.
 */
namespace QV.Practice;

/// <summary>One menu of the course, for the overview.</summary>
/// <param name="IsNextArrow">Another menu follows.</param>
sealed record PracticeMenuSequenceCellData(
    PracticeMenuMaster MenuMaster,
    PracticeStatus CellState,
    PracticeMenuResult ResultType,
    bool IsNextArrow
)
{
    /// <summary>
    /// An empty course gives an empty array: the lambda never runs then, so course[^1] is not read.
    /// </summary>
    public static PracticeMenuSequenceCellData[] MoldingPracticeMenuCellDataList(IReadOnlyList<UPracticeMenuDO> course) =>
        [
            .. course.Select(menu => new PracticeMenuSequenceCellData(
                PracticeMainSequenceModel.MasterOf(menu),
                (PracticeStatus)menu.PracticeMenuStatus,
                PracticeMainSequenceModel.ResultOf(menu.ResultStatus),
                IsNextArrow: menu != course[^1]
            )),
        ];
}

/// <summary>The menu that is due is larger, and carries its name. The earlier ones carry their result.</summary>
sealed class PracticeMenuSequenceCell(PracticeMenuSequenceCellData data) : UIComponentBase
{
    const float ANIM_TIME = 1;
    const float NEXT_LARGE_SCALE = 1.2f;

    readonly PracticeMenuIcon icon = new();
    readonly TextPlate nextImg = Tag("Next", "NEXT", Tone.Coral);

    bool IsDue => data.CellState == PracticeStatus.Reaching;

    protected override SceneObject Build()
    {
        float size = IsDue ? 174 : 132;
        var root = Sized("Menu", new(222, 300), icon.At(Center, 0, 0, size, size));
        // The arrow moves out with the larger icon. Due, the icon reaches 87 from the centre and
        // the arrow begins at 121 - 18 = 103; otherwise they are 66 and 87.
        if (data.IsNextArrow)
            root.AddChild(Icon("Arrow", "right", Tone.Main).At(Center, IsDue ? 121 : 105, 0, 36, 36));
        if (IsDue)
        {
            root.AddChild(nextImg.At(Center, 0, 117, h: 42));
            root.AddChild(Line("Name", data.MenuMaster.Name, Face.Lead, align: TextAlign.Center).At(Center, 0, -117, 270, 45));
        }
        else if (data.CellState == PracticeStatus.Reached)
            root.AddChild(PracticeResultStamp.Of(data.ResultType).At(Center, 0, -66, 168, 54));
        return root;
    }

    protected override void OnStarted()
    {
        icon.Show(data.MenuMaster);
        if (IsDue)
            nextImg.ScaleTo(NEXT_LARGE_SCALE, ANIM_TIME, Ease.OutCubic).Loop(-1, Repeat.BackAndForth).Start();
    }
}
