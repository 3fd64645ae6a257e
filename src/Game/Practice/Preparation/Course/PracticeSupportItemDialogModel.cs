namespace QV.Practice;

/// <summary>The eight support items that go into a course: different ones, in the leading places.</summary>
/// <param name="stored">Those of the last course. Items that the player no longer owns are dropped.</param>
public sealed class PracticeSupportItemDialogModel(IEnumerable<int> stored, Func<int, int> haveCnt)
{
    readonly int[] tmpBringItemIds = [.. stored.Select(id => haveCnt(id) > 0 ? id : 0).OrderBy(static id => id == 0)];

    public IReadOnlyList<int> GetSelectBringItemIdList() => tmpBringItemIds;

    public bool IsBringInItem(int id) => tmpBringItemIds.Contains(id);

    /// <summary>Takes an item out, or adds it while a place is free.</summary>
    public void Toggle(int itemId)
    {
        if (Array.IndexOf(tmpBringItemIds, itemId) is >= 0 and var own)
        {
            tmpBringItemIds[own] = 0;
            PracticeDefine.TidyUpList(tmpBringItemIds);
        }
        else if (Array.IndexOf(tmpBringItemIds, 0) is >= 0 and var free)
            tmpBringItemIds[free] = itemId;
    }

    /// <summary>The support items that the player owns and whose time is not over.</summary>
    public IEnumerable<PracticeSupportItemCellData> MoldingItemList(IEnumerable<ItemMaster> items, DateTime now) =>
        from item in items
        where item.Type == (int)ItemKind.PracticeSupport && haveCnt(item.Id) > 0 && !(Period.Read(item.ValidTo) <= now)
        select new PracticeSupportItemCellData(item, haveCnt(item.Id), IsBringInItem(item.Id));
}

public sealed record PracticeSupportItemCellData(ItemMaster Item, int Amount, bool IsBringIn);
