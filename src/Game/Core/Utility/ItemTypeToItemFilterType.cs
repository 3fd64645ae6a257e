using static QV.QVConstants.App.Item;

namespace QV.Utility;

public static class ItemTypeToItemFilterType
{
    /// <summary>The tab of the item list on which a kind of item stands.</summary>
    public static ItemFilterType To(ItemType itemType) =>
        itemType switch
        {
            ItemType.PRACTICE_SUPPORT => ItemFilterType.PracticeSupportItem,
            ItemType.GROWTH_BOARD => ItemFilterType.Knowledge,
            ItemType.AP_HEAL or ItemType.MP_HEAL => ItemFilterType.RecoverItem,
            ItemType.TRAINING_BOOK => ItemFilterType.TrainingBook,
            _ => ItemFilterType.Other,
        };
}
