using System.Globalization;
using static QV.QVConstants.Practice;

namespace QV.Practice;

/// <param name="TimeLimit">Until when it is offered; empty for a menu that always is.</param>
public sealed record PracticeMenuCellData(PracticeMenuMaster MenuMaster, int ApPoint, string TimeLimit);

/// <summary>The menus that may go into a course now.</summary>
/// <param name="selectMenuData">Loses the menus that are no longer offered.</param>
public sealed class PracticeSelectMenuDialogModel(
    PracticeSelectMenuTmpData selectMenuData,
    IReadOnlyList<PracticeMenuMaster> menus,
    Func<DateTime> now
)
{
    /// <summary>The menus in their places. Those that are no longer offered leave the course here.</summary>
    public List<PracticeMenuMaster> CreateSelectMenuData()
    {
        var chosen = new List<PracticeMenuMaster>();
        while (selectMenuData.GetPracticeMenuList().ElementAtOrDefault(chosen.Count) is not 0 and var id)
            if (GetMenuList().FirstOrDefault(menu => menu.Id == id) is { } menu)
                chosen.Add(menu);
            else
                selectMenuData.DeletePracticeMenu(chosen.Count);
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
