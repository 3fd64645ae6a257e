namespace QV.Practice;

/// <summary>The places of a course that is being built. Its menus stand in the leading ones.</summary>
/// <param name="setPracticeMenu">Changed in place; 0 is an empty place.</param>
/// <param name="maxSetting">How many of the places the player may use.</param>
public sealed class PracticeSelectMenuTmpData(int[] setPracticeMenu, int maxSetting)
{
    public int MaxSetting => maxSetting;

    /// <summary>Another menu can be added.</summary>
    public bool IsSelectMenu => setPracticeMenu.Count(static id => id > 0) < maxSetting;

    public bool IsEmpty => setPracticeMenu.All(static id => id <= 0);

    public IReadOnlyList<int> GetPracticeMenuList() => setPracticeMenu;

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
}
