namespace QV.Practice;

/// <summary>The campaigns that run now. Nothing is cached, so they begin and end while a screen is open.</summary>
public static class PracticeCampaign
{
    public static IReadOnlyList<CampaignContentsMaster> GetCampaignList(params CampaignType[] filterList) =>
        DatabaseManager.Instance.PracticeCampaigns(ProxyBase.NowServerTime, Array.ConvertAll(filterList, static type => (int)type));

    /// <summary>The effects that concern practice.</summary>
    public static IReadOnlyList<CampaignContentsMaster> GetAllCampaignList() =>
        GetCampaignList(
            CampaignType.STORY_POINT_UP,
            CampaignType.PRACTICE_POINT_UP,
            CampaignType.COMBINATION_UP,
            CampaignType.PRACTICE_ITEM_UP,
            CampaignType.PRACTICE_SUCCESS_UP,
            CampaignType.REDUCE_AP,
            CampaignType.RANK_EXP_UP
        );

    public static bool IsCampaign() => GetAllCampaignList().Count > 0;

    /// <summary>What a menu costs after the reductions, by the rule with which the server charges it.</summary>
    public static int CostOf(PracticeMenuMaster menu) => DatabaseManager.Instance.ApCost(menu, ProxyBase.NowServerTime);

    /// <summary>The menus of a course. Empty places and unknown ids are left out.</summary>
    public static List<PracticeMenuMaster> MenusOf(IEnumerable<int> ids) =>
        [.. ids.Select(static id => DatabaseManager.Instance.PracticeMenuMasterTable.FindById(id)).OfType<PracticeMenuMaster>()];
}
