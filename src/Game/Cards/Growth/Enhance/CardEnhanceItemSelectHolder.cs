namespace QV.CardEnhance;

/// <summary>The selected count of each item, in the order in which the player chose them.</summary>
public sealed class CardEnhanceItemSelectHolder(ICardEnhanceModel model)
{
    OrderedDictionary<int, int> selectItemDictionary = [];

    public IReadOnlyDictionary<int, int> OnSelectItems => selectItemDictionary;

    /// <summary>Whether any item has an entry, even if its count is 0.</summary>
    public bool IsCacheIteme => selectItemDictionary.Count > 0;

    public int GetSelectItemNum(int itemId) => OnSelectItems.GetValueOrDefault(itemId);

    /// <summary>Null leaves the selection as it is.</summary>
    public void SetSelectItemDictionary(OrderedDictionary<int, int>? items) => selectItemDictionary = items ?? selectItemDictionary;

    public void AllReset() => selectItemDictionary.Clear();

    public void OnPlusItem(int itemId) =>
        selectItemDictionary[itemId] = Math.Min(GetSelectItemNum(itemId) + 1, model.GetMaxItemHaveNum(itemId));

    public void OnMinusItem(int itemId)
    {
        if (GetSelectItemNum(itemId) > 1)
            selectItemDictionary[itemId]--;
        else
            selectItemDictionary.Remove(itemId);
    }

    public void OnMaxItem(int itemId) => selectItemDictionary[itemId] = model.GetMaxItemHaveNum(itemId);

    public EnhanceItemData[] ConvertSendItemDatas() =>
        [
            .. selectItemDictionary
                .Where(static item => item.Value > 0)
                .Select(static item => new EnhanceItemData { item_id = item.Key, item_num = item.Value }),
        ];
}
