using static QV.QVConstants.News;

namespace QV.UI;

public enum NewsTab
{
    NewInfo = 1,
    CampaignInfo,
    BugInfo,
}

/// <summary>A banner, and the notice that it opens.</summary>
public sealed record NewsBannerCellData(string BannerSourcesUrl, NewsItemVO Item);

/// <summary>The server's notices, sorted and grouped by tab.</summary>
public sealed class NewsModel(NewsVO news)
{
    readonly NewsItemVO[] all = [.. (news.news ?? []).OrderByDescending(static item => item.sort_id)];

    public IEnumerable<NewsItemVO> ListOf(NewsTab tab)
    {
        var categories = tab switch
        {
            NewsTab.CampaignInfo => CAMPAIGN_INFORMATION_CATEGORY,
            NewsTab.BugInfo => BUG_INFORMATION_CATEGORY,
            _ => NEW_INFORMATION_CATEGORY,
        };
        return all.Where(item => categories.Contains(item.news_type));
    }

    /// <summary>The banners. Those without a notice are left out.</summary>
    public IEnumerable<NewsBannerCellData> Banners =>
        from banner in news.pickup ?? []
        orderby banner.pickup_sort_id descending
        let item = Array.Find(all, item => item.id == banner.id)
        where item != null
        select new NewsBannerCellData(banner.pickup_banner_resource ?? "", item);

    public int NewNewsAmount => all.Count(NewsListLocalSaver.IsNew);
}
