using System.Globalization;
using static QV.QVConstants.Practice;

namespace QV.Practice;

/// <param name="TimeLimit">Until when it is offered; empty for a menu that always is.</param>
public sealed record PracticeMenuCellData(PracticeMenuMaster MenuMaster, int ApPoint, string TimeLimit);

/// <summary>The places of a course that is being built, and the menus that may go into them now.</summary>
/// <param name="setPracticeMenu">Changed in place.</param>
/// <param name="maxSetting">How many of the places the player may use.</param>
public sealed class PracticeSelectMenuDialogModel(
    int[] setPracticeMenu,
    int maxSetting,
    IReadOnlyList<PracticeMenuMaster> menus,
    Func<DateTime> now
)
{
    public int MaxSetting => maxSetting;

    /// <summary>Another menu can be added.</summary>
    public bool IsSelectMenu => setPracticeMenu.Count(static id => id > 0) < maxSetting;

    /// <summary>The place that it took; -1 when none is free.</summary>
    public int SetPracticeMenu(int menuId)
    {
        int free = Array.IndexOf(setPracticeMenu, 0);
        if (free < 0 || free >= maxSetting)
            return -1;
        setPracticeMenu[free] = menuId;
        return free;
    }

    public void DeletePracticeMenu(int index)
    {
        setPracticeMenu[index] = 0;
        PracticeDefine.TidyUpList(setPracticeMenu);
    }

    public void DeleteAllPracticeMenu() => Array.Clear(setPracticeMenu);

    /// <summary>The menus in their places. Those that are no longer offered leave the course here.</summary>
    public List<PracticeMenuMaster> CreateSelectMenuData()
    {
        var chosen = new List<PracticeMenuMaster>();
        while (setPracticeMenu.ElementAtOrDefault(chosen.Count) is not 0 and var id)
            if (GetMenuList().FirstOrDefault(menu => menu.Id == id) is { } menu)
                chosen.Add(menu);
            else
                DeletePracticeMenu(chosen.Count);
        return chosen;
    }

    IEnumerable<PracticeMenuMaster> GetMenuList() => menus.Where(menu => PracticeRules.IsOffered(menu, now()));

    /// <summary>The two menus of the guided practice are never listed.</summary>
    public IEnumerable<PracticeMenuCellData> MoldingMenuList(IReadOnlyList<FilterType> filterTypes) =>
        from menu in GetMenuList()
        where menu.Id is not (QVConstants.App.Tutorial.PRACTICE_TUTORIAL_MENU_ID_1 or QVConstants.App.Tutorial.PRACTICE_TUTORIAL_MENU_ID_2)
        where ChkFilter(menu, filterTypes)
        select new PracticeMenuCellData(menu, PracticeCampaign.CostOf(menu), GetLimitTime(menu));

    static bool ChkFilter(PracticeMenuMaster menu, IReadOnlyList<FilterType> filterTypes) =>
        filterTypes.Any(type =>
            type == FilterType.Special ? menu.LimitedType != (int)MenuLimitedType.None : menu.MenuType == (int)type + 1
        );

    string GetLimitTime(PracticeMenuMaster menu)
    {
        var end = (MenuLimitedType)menu.LimitedType switch
        {
            MenuLimitedType.DayOfTheWeek => now().Date.AddDays(1).AddSeconds(-1),
            MenuLimitedType.InputDateTime => Period.Read(menu.LimitedEndAt),
            _ => null,
        };
        return end?.ToString(Text("PRACTICE_SELECT_MENU_DIALOG_DATE_FORMAT"), CultureInfo.InvariantCulture) ?? "";
    }
}
