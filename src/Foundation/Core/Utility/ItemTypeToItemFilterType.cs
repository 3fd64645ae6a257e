/*
 * Maps a kind of item to its tab by a fixed switch; both recovery kinds share one tab, and a kind
 * without its own case lands in Other instead of throwing.
 */
using static QV.QVConstants.App.Item;

namespace QV.Utility;

public static class ItemTypeToItemFilterType
{
    /// <summary>The tab of the item list for a kind of item.</summary>
    public static ItemFilterType To(ItemKind itemType) =>
        itemType switch
        {
            ItemKind.PracticeSupport => ItemFilterType.PracticeSupportItem,
            ItemKind.GrowthBoard => ItemFilterType.Knowledge,
            ItemKind.ApRecovery or ItemKind.MpRecovery => ItemFilterType.RecoverItem,
            ItemKind.TrainingBook => ItemFilterType.TrainingBook,
            _ => ItemFilterType.Other,
        };
}
