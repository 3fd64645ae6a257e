using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>What one menu is played with.</summary>
/// <param name="CreanItemNum">The pieces of litter on the field.</param>
/// <param name="BringInItem">How many of each support item the player holds.</param>
public sealed record PracticeOperationMenuData(
    UPracticeMenuDO Row,
    PracticeMenuMaster Master,
    int CreanItemNum,
    bool IsCleanReward,
    IReadOnlyDictionary<int, int> BringInItem
);

public static class PracticeOperationSceneModel
{
    /// <summary>Items of this type never drop.</summary>
    const int UndroppedItemType = 9;

    public static PracticeOperationMenuData CreateOperationMenuData(UPracticeMenuDO menuData) =>
        new(
            menuData,
            PracticeMainSequenceModel.MasterOf(menuData),
            menuData.CleanStatus == QVConstants.Practice.CLEAN_ITEM_HAPPEN ? QVConstants.Practice.CLEAN_ITEM_NUM : 0,
            menuData.CleanRewardStatus == QVConstants.Practice.CLEAN_ITEM_HAPPEN,
            PracticeUserDataPractice
                .GetBringInItemList()
                .Where(static id => id > 0)
                .Distinct()
                .ToDictionary(static id => id, PracticeUserDataItem.GetHaveCnt)
        );

    public static async Task<List<CharacterSkeletonData>> GetCharacterSkeletonData(IEnumerable<int> charaIdList) =>
        [.. (await PracticeSkeletonDataManager.Instance.GetSkeletonDataList(charaIdList)).OfType<CharacterSkeletonData>()];

    /// <summary>The pictures of all items that can drop now.</summary>
    public static IEnumerable<string> ItemIconPaths() =>
        from item in DatabaseManager.Instance.ItemMasterTable.Rows
        where item.Type != UndroppedItemType && ItemRules.IsValid(item, ServerClock.Instance.Last)
        select QVConstants.App.Item.GetItemIconPath(item, false);
}
