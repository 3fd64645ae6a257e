/*
 * Selects the home banners whose period holds at the given time, orders them by SortId, with ties
 * in table order, and keeps the first seven.
 */
using QV.MasterData;

namespace QV.Rules;

/// <summary>What screens show from their tables.</summary>
public static class ScreenRules
{
    const int MostBanners = 7;

    extension(IMasterTables tables)
    {
        public IReadOnlyList<CHomeBannerMaster> HomeBanners(DateTime now) =>
            [
                .. tables
                    .CHomeBannerMasterTable.Rows.Where(banner => Period.Holds(banner.OpenAt, banner.EndAt, now))
                    .OrderBy(banner => banner.SortId)
                    .Take(MostBanners),
            ];
    }
}
