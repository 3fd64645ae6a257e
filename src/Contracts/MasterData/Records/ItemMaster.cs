/*
 * Derives an item's icon path and special type from its id alone, by comparing it with the fixed
 * ids in ItemIds.
 */
using QV.Rules;

namespace QV.MasterData;

public sealed partial class ItemMaster
{
    public enum SpecialItemType
    {
        None,
        MedalAll,
        MedalPaid,
        MedalFree,
        FriendPoint,
        ScoutTicket,
    }

    /// <summary>All medals share one picture.</summary>
    public string GetItemIconPath(bool withFrame)
    {
        int id = Id is ItemIds.FreeMedals or ItemIds.PaidMedals ? ItemIds.Medals : Id;
        // D8 pads the id with zeros to eight digits, so 12 with a frame ends in item_00000012_png.
        return withFrame ? $"Image/Common/ItemIcon/item_{id:D8}_png" : $"Image/Common/ItemIconThumb/itemnf_{id:D8}_png";
    }

    public SpecialItemType GetSpecialType() =>
        Id switch
        {
            ItemIds.Medals => SpecialItemType.MedalAll,
            ItemIds.FreeMedals => SpecialItemType.MedalFree,
            ItemIds.PaidMedals => SpecialItemType.MedalPaid,
            ItemIds.FriendPoints => SpecialItemType.FriendPoint,
            _ => SpecialItemType.None,
        };
}
