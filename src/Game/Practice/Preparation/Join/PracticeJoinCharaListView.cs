using Performances;
using R3;

namespace QV.Practice;

/// <summary>The three join positions, in the order in which the characters take part.</summary>
sealed class PracticeJoinCharaListView : SceneView
{
    readonly PracticeJoinCharaCellView[] charaInfoList = [new(0), new(1), new(2)];

    /// <summary>The index of a tapped position.</summary>
    public Observable<int> OnDeselectBtn => charaInfoList.Select(static cell => cell.DeselectBtn.Taps.Select(_ => cell.Idx)).Merge();

    protected override SceneObject Build() => Across(36, charaInfoList);

    /// <param name="joined">The set's slots, from 1, of those who have joined.</param>
    /// <param name="set">The characters in the slots.</param>
    /// <param name="figures">Their small figures, as far as they are there.</param>
    public void SetViewContents(
        IReadOnlyList<int> joined,
        IReadOnlyList<PracticeOrgPlayerCellData?> set,
        IReadOnlyList<CharacterSkeletonData?> figures
    )
    {
        foreach (var cell in charaInfoList)
        {
            int index = joined.ElementAtOrDefault(cell.Idx) - 1;
            cell.SetViewContents(set.ElementAtOrDefault(index), figures.ElementAtOrDefault(index));
        }
    }
}
