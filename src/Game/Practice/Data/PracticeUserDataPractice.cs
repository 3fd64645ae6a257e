using QV.Practice.Api;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>Reads the player's practice record.</summary>
public static class PracticeUserDataPractice
{
    /// <summary>A player who never practised gets a default record.</summary>
    public static UPracticeDO GetPractice() =>
        ProxyBase.Data?.Practice.Values.LastOrDefault()
        ?? new(
            new UPracticeVO
            {
                menu_max_setting_count = DatabaseManager.Instance.PracticeSetting(QVConstants.Practice.MENU_DEFAULT_COUNT_KEY),
                deck_number = QVConstants.Practice.USE_INGAME_DECK_NUMBER,
                campaign_group_ids = "",
            }.WithZeros()
        );

    /// <summary>The eight support items of the last course; 0 is an empty place.</summary>
    public static int[] GetBringInItemList()
    {
        var row = GetPractice();
        int[] ids =
        [
            row.SupportItemId1,
            row.SupportItemId2,
            row.SupportItemId3,
            row.SupportItemId4,
            row.SupportItemId5,
            row.SupportItemId6,
            row.SupportItemId7,
            row.SupportItemId8,
        ];
        return Array.ConvertAll(ids, static id => Math.Max(id, 0));
    }

    public static int[] GetBringInItemEmptyList() => new int[PracticeApiDataManager.SUPPORT_ITEM_MAX];
}

/// <summary>Reads the menus of the running course.</summary>
public static class PracticeUserDataPracticeMenu
{
    const int MenuRows = 6;

    /// <param name="number">The place in the course, from 1 to 6; any other gives null.</param>
    public static UPracticeMenuDO? GetPracticeMenuData(int number) =>
        number is < 1 or > MenuRows
            ? null
            : ProxyBase.Data?.PracticeMenu.Values.FirstOrDefault(row => row.Number == number)
                ?? new(new UPracticeMenuVO { number = number }.WithZeros());

    /// <summary>The menus that are set, in course order.</summary>
    public static List<UPracticeMenuDO> GetCourceMenu(UPracticeDO course) =>
        [
            .. Enumerable
                .Range(1, Math.Max(course.MenuMaxCount, 0))
                .Select(GetPracticeMenuData)
                .OfType<UPracticeMenuDO>()
                .Where(static menu => menu.PracticeMenuStatus != (int)PracticeStatus.NotSet),
        ];
}
