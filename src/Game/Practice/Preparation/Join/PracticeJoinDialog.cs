using Performances;
using PositionType = QV.QVConstants.App.Chara.PositionType;

namespace QV.Practice;

/// <summary>Three join positions with their figures, above the five characters of a set. Taps and drags change who has joined.</summary>
public abstract class PracticeJoinDialog(string name, int buttons) : FrameDialog(name, DialogSize.Large, buttons)
{
    readonly PracticeJoinCharaCellView[] positions = [new(0), new(1), new(2)];
    readonly PracticeOrgPlayerCellView[] orgCells = [new(1), new(2), new(3), new(4), new(5)];
    PracticeOrgPlayerCellData?[] set = [];
    IReadOnlyList<CharacterSkeletonData?> figures = [];

    /// <summary>The pictures of the field positions, for a screen's preload.</summary>
    public static IEnumerable<string> ImagePaths =>
        Enum.GetValues<PositionType>()
            .SelectMany(static position =>
                new[] { AssetDataLoad.GetPracticeChangeLabelImagePath(position), AssetDataLoad.GetPracticeChangeButtonImagePath(position) }
            );

    /// <summary>The three join numbers that the dialog edits.</summary>
    protected abstract int[] Joined { get; set; }

    protected override IReadOnlyList<INode> Content()
    {
        foreach (var position in positions)
            OnTap(position.DeselectBtn, () => Change(PracticeJoinRules.RemoveId(Joined, position.Idx)));
        foreach (var cell in orgCells)
            On(cell.OnSelectBtn, info => Change(PracticeJoinRules.UpdateJoinPlayerList(Joined, info.Idx, info.Id)));
        return
        [
            Across(36, positions).At(Top, h: 432),
            Line("Hint", Text("PRACTICE_SELECT_JOIN_PLAYER_HINT"), Face.Small, Tone.Muted, TextAlign.Center).At(Top, 0, 444, 1400, 36),
            Across(18, orgCells).At(Bottom, h: 165),
        ];
    }

    /// <summary>Shows the dialog, which takes no taps until its figures are there.</summary>
    /// <param name="motivationOf">A character's motivation, where it is shown.</param>
    protected void Show(IReadOnlyList<int> charaIds, Func<int, int>? motivationOf, IReadOnlyList<string> labels, params Action?[] actions)
    {
        PracticeOrgPlayerCellData? Read(int id) =>
            DatabaseManager.Instance.CharacterMasterTable.FindById(id) is { } row
                ? new(row, motivationOf == null ? null : MotivationIcons.Of(motivationOf(id)))
                : null;
        (set, figures) = ([.. charaIds.Select(Read)], []);
        Show(Text("PRACTICE_SELECT_JOIN_PLAYER_DIALOG_TITLE"), "", labels, actions);
        UpdateViewContents();
        Run(async token =>
        {
            figures = await WhileLocked(PracticeSkeletonDataManager.Instance.GetSkeletonDataList(charaIds).WaitAsync(token));
            UpdateViewContents();
        });
    }

    void Change(int[] joined)
    {
        Joined = joined;
        UpdateViewContents();
        PracticeTutorialController.Instance.NextTutorialStep();
    }

    void UpdateViewContents()
    {
        int[] slots = [.. Joined.Where(static slot => slot > 0)];
        foreach (var position in positions)
        {
            int index = slots.ElementAtOrDefault(position.Idx) - 1;
            position.SetViewContents(set.ElementAtOrDefault(index), figures.ElementAtOrDefault(index));
        }
        foreach (var (cell, data) in orgCells.Zip(set))
            cell.SetViewContent(data, slots.Contains(cell.IdentityId));
    }
}
