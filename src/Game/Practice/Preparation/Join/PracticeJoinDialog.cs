using Performances;
using PositionType = QV.QVConstants.App.Chara.PositionType;

namespace QV.Practice;

/// <summary>Three join positions with their figures, above the five characters of a set. Taps and drags change who has joined.</summary>
public abstract class PracticeJoinDialog(string name, int buttons) : FrameDialog(name, DialogSize.Large, buttons)
{
    readonly PracticeJoinCharaListView joinCharaListView = new();
    readonly PracticeOrgPlayerCellListView orgCharaListView = new();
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
        On(joinCharaListView.OnDeselectBtn, idx => Change(PracticeSelectJoinPlayerModel.RemoveId(Joined, idx)));
        On(orgCharaListView.OnSelectChara, info => Change(PracticeSelectJoinPlayerModel.UpdateJoinPlayerList(Joined, info.Idx, info.Id)));
        return
        [
            joinCharaListView.At(Top, h: 432),
            Line("Hint", Text("PRACTICE_SELECT_JOIN_PLAYER_HINT"), Face.Small, Tone.Muted, TextAlign.Center).At(Top, 0, 444, 1400, 36),
            orgCharaListView.At(Bottom, h: 165),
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
        set = [.. charaIds.Select(Read)];
        figures = [];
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
        joinCharaListView.SetViewContents(slots, set, figures);
        orgCharaListView.SetViewContents(set, slots);
    }
}
