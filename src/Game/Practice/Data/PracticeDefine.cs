using static QV.QVConstants.Practice;

namespace QV.Practice;

public static class PracticeDefine
{
    /// <summary>Whether a period is open now. One without both bounds always is.</summary>
    public static bool ChkTimelimit(string? limitStartStr, string? limitEndStr) =>
        Period.HoldsIfSet(limitStartStr, limitEndStr, ProxyBase.NowServerTime);

    /// <summary>Moves one gap, a 0, to the end of the list.</summary>
    public static void TidyUpList(Span<int> list)
    {
        for (int i = 0; i < list.Length - 1; i++)
            if (list[i] == 0)
            {
                list[i] = list[i + 1];
                list[i + 1] = 0;
            }
    }

    /// <param name="id">A row of the motivation ranks.</param>
    public static ResultType GetUseArtMotivationByMotivationId(int id) => MOTIVATION_RANK.GetValueOrDefault(id, ResultType.Fail);

    public static string GetMenuIconBaseName(PracticeMenuMaster menu) =>
        AssetDataLoad.GetPracticeMenuIconBaseImagePath((PracticeType)menu.MenuType);

    public static string GetMenuIconName(PracticeMenuMaster menu) => AssetDataLoad.GetPracticeMenuIconImagePath(menu.IconName);
}
