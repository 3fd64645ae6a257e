/*
 * Lays out a beginner sheet: a grid of squares, a foot with the sheet's number and two buttons,
 * the dialogs, and the board for a finished sheet. The presenter subscribes to the public parts
 * and calls SetView whenever the missions or the sheet change. The squares are created once and
 * refilled from then on.
 */
namespace QV.Home.Mission;

public sealed class BeginnerMissionView : SceneView
{
    /// <summary>
    /// Fills the grid exactly: three columns of 576 with two gaps of 24 make its width of 1776, and
    /// three rows of 228 with two gaps make its height of 732. Another count needs another layout.
    /// </summary>
    const int Squares = 9;

    public readonly BeginnerMissionCell[] MissionCells = [.. Enumerable.Range(0, Squares).Select(static _ => new BeginnerMissionCell())];
    public readonly QVButton AllReceiveButton = Button("GetAll", Text("MISSION_GET_ALL"), "present", Kind.Go);
    public readonly QVButton RewardCompleteButton = Button("SheetRewards", Text("BEGINNER_MISSION_COMPLETE_BUTTON"), "trophy");
    public readonly MissionGetViewDialog RewardDialog = new();
    public readonly ListDialog<MissionGetCellData> SheetDialog = new("BeginnerMissionRewardDialog", static () => new MissionGetCell());
    public readonly RewardBoard CompleteSheetShowBoard = new GetItemShowBoard();

    readonly ImageLoader backImage = Picture("Background");
    readonly TextPlate indexText = Band("Index");

    protected override SceneObject Build()
    {
        var page = Page(
            "BeginnerMission",
            Grid(3, BeginnerMissionCell.Size, 24, MissionCells).At(Center, 0, 0, 1776, 732),
            Group(
                    "Foot",
                    indexText.At(Left, 12, 0, h: 90),
                    RewardCompleteButton.At(Right, 528, 0, 360, 96),
                    AllReceiveButton.At(Right, 12, 0, 480, 102)
                )
                .At(Bottom, 0, -162, h: 150),
            RewardDialog,
            SheetDialog
        );
        page.AddChild(FullPicture.Of(backImage), 1);
        page.AddChild(CompleteSheetShowBoard.Open());
        return page;
    }

    /// <summary>Ends when the sheet's background is there. Missions beyond the nine squares are not shown.</summary>
    public Task SetView(IReadOnlyList<MissionCellData> rows, int nowIndex)
    {
        indexText.Text = Text("BEGINNER_MISSION_INDEX", nowIndex);
        foreach (var (i, cell) in MissionCells.Index())
        {
            // With seven rows the last two squares are hidden. They skip Initialize and keep their
            // former Data, which does no harm while their buttons cannot be reached.
            cell.Object.IsActive = i < rows.Count;
            if (i < rows.Count)
                cell.Initialize(rows[i]);
        }
        // Looks at all rows, not just those that got a square, which matches the presenter's claim
        // of every completed mission on the sheet.
        AllReceiveButton.IsInteractable = rows.Any(static row => row.IsComplete);
        // Texts and squares are up to date before the load begins, so a caller may drop this task
        // and lose only the notice that the picture is there.
        return backImage.LoadImage(AssetDataLoad.GetBeginnerMissionBackgroundImagePath(nowIndex));
    }

    sealed class GetItemShowBoard() : RewardBoard(Text("BEGINNER_MISSION_SHEET_COMPLETE"), CanvasOrder.Panels)
    {
        protected override bool WaitsForCells => true;
    }
}
