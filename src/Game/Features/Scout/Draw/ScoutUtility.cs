using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>What one draw costs.</summary>
public sealed record ScoutConsumeItemInfo(ItemMaster ItemMaster, int ConsumeItemNum, ConsumeType ConsumeType)
{
    public int Held => ItemMaster.GetUserItemNum();
    public bool IsAffordable => Held >= ConsumeItemNum;

    public string IconPath =>
        ScoutUtility.IsResourceShortageGoShop(ConsumeType)
            ? AssetDataLoad.GetItemMedalSmallIconPath()
            : AssetDataLoad.GetItemIconPath(
                ItemMaster.Id != 0 ? ItemMaster.Id : QVConstants.App.Common.TEST_DUMMY_ITEM,
                isImageThumb: true
            );
}

public static class ScoutUtility
{
    /// <param name="isPaid">An undecided redraw has been paid for already.</param>
    public static ScoutConsumeItemInfo CreateConsumeItemInfo(GashaConditionMaster condition, bool isPaid = false) =>
        new(
            DatabaseManager.Instance.ItemMasterTable.FindById(ScoutRules.CostItem(condition)) ?? new() { Name = "", Description = "" },
            isPaid ? 0 : condition.ConsumeNum,
            (ConsumeType)condition.ConsumeType
        );

    public static bool IsResourceShortageGoShop(ConsumeType type) => type is ConsumeType.Paid or ConsumeType.Free;

    /// <summary>What money can buy has to show its rates and the legal notice.</summary>
    public static bool IsPurchasable(ConsumeType type) => type is ConsumeType.Paid or ConsumeType.Free or ConsumeType.Ticket;

    public static Task ShowLegalNotice(CancellationToken token) =>
        QVConstants.Option.Support.GetUrl(ConnectUrlType.SpecifiedCommercialTransactions) is { Length: > 0 } address
            ? WebViewUtility.ShowWebView(address, "COMMON_SCTL", token)
            : Task.CompletedTask;

    /// <param name="given">How many a card of the draw brought; without it, the dialog shows how many the player has.</param>
    public static void ShowItemDetail(ItemMaster? item, int? given = null) =>
        DialogManager
            .Instance.GetDialog<PracticeItemDetailDialog>()
            ?.ShowDialog(item, given ?? item?.GetUserItemNum() ?? 0, given == null ? null : Text("SCOUT_RESULT_GIFT_COUNT"));

    public static string FormatTime(DateTime time) =>
        time.ToString(Text("COMMON_DAY_TIME_FORMAT"), System.Globalization.CultureInfo.InvariantCulture);
}
