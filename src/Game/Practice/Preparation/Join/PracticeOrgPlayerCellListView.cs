using R3;

namespace QV.Practice;

/// <summary>The five characters of the set, from whom up to three join in.</summary>
sealed class PracticeOrgPlayerCellListView : SceneView
{
    readonly PracticeOrgPlayerCellView[] playerCellList = [new(1), new(2), new(3), new(4), new(5)];

    public Observable<SelectInfo> OnSelectChara => playerCellList.Select(static cell => cell.OnSelectBtn).Merge();

    protected override SceneObject Build() => Across(18, playerCellList);

    /// <param name="set">The characters in the slots.</param>
    /// <param name="joined">The slots, from 1, of those who have joined.</param>
    public void SetViewContents(IReadOnlyList<PracticeOrgPlayerCellData?> set, IReadOnlyList<int> joined)
    {
        foreach (var (cell, data) in playerCellList.Zip(set))
            cell.SetViewContent(data, joined.Contains(cell.IdentityId));
    }
}
