/*
 * Shows a course's support items as a row of tappable cells. SetViewContents hands each cell its
 * item id, and a tap sends that id back through the merged OnSelectItem.
 */
using QV.Common.ResIcon;
using QV.Practice.Api;
using R3;

namespace QV.Practice;

/// <summary>The eight places for the support items of a course.</summary>
sealed class PracticeBringInItemCellList : SceneView
{
    readonly PracticeBringInItemCell[] cellList =
    [
        .. Enumerable.Range(1, PracticeApiDataManager.SUPPORT_ITEM_MAX).Select(static place => new PracticeBringInItemCell(place)),
    ];

    /// <summary>The item of a tapped place.</summary>
    public Observable<int> OnSelectItem => cellList.Select(static cell => cell.OnSelectBtn).Merge();

    protected override SceneObject Build() => Across(12, cellList);

    /// <summary>
    /// Ids are matched to places by order. The shorter side ends the pairing: three ids set the
    /// first three cells and leave the others as they were.
    /// </summary>
    public void SetViewContents(IReadOnlyList<int> ids)
    {
        foreach (var (cell, id) in cellList.Zip(ids))
            cell.SetContent(id);
    }
}

sealed class PracticeBringInItemCell(int place) : SceneView
{
    readonly RewardResIcon iconView = new();
    int identityId;

    /// <summary>
    /// The id is read at the tap, so a subscription stays valid when SetContent changes the item.
    /// </summary>
    public Observable<int> OnSelectBtn => iconView.IconButtonOnClickAsObservable().Select(_ => identityId);

    protected override SceneObject Build() =>
        Sized($"BringIn{place}", new(114), Image("Empty", Parts.Panel(24, 0)).At(Fill, 6, 6), iconView.At(Fill));

    /// <param name="id">0 leaves the place empty.</param>
    public void SetContent(int id)
    {
        identityId = id;
        // Hiding the icon leaves the empty panel behind it in view.
        iconView.Object.IsActive = id > 0;
        iconView.SetData(id > 0 ? new((int)RewardType.Item, id) : null);
    }
}
