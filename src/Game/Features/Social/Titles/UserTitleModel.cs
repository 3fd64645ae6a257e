/*
 * Prepares the rows of the title screen and remembers what the player did there. The constructor
 * loads a Settings object for trophies and one for labels, with the filter, the selected title and
 * the ids that count as new. GetTitleCellDataList joins the title table with the player's own
 * titles and runs the result through the tab's filter. Selection and shown tabs live only in
 * memory; Save writes the filters and the seen ids.
 */
using static QV.Social.SortAndFilter;

namespace QV.Social;

/// <param name="AcquiredDate">The id of the player's row, which grows with time; 0 for default and unowned titles.</param>
public sealed record UserTitleCellData(TitleMaster Master, bool IsGet, long AcquiredDate = 0, int LabelNumber = 0)
{
    /// <summary>The title that was tapped last.</summary>
    public bool IsSelect { get; init; }
    public bool IsSet { get; init; }
    public bool IsNew { get; init; }

    public string? ImagePath =>
        Master.TitleType == (int)UserTitleModel.SelectTabState.TROPHY
            ? AssetDataLoad.GetTrophyIconPath(Master.Id)
            : QVConstants.Images.UserTitle.GetUserLabelImageName(Master, Master.GetTitleNumberMaster(LabelNumber));

    public string NumberText => Master.NumberText(LabelNumber);
}

/// <summary>The player's titles on two tabs, for one visit.</summary>
public sealed class UserTitleModel
{
    /// <summary>Also the kinds of the title table and of the request.</summary>
    public enum SelectTabState
    {
        /// <summary>
        /// The numbers are compared with TitleType and are part of the filter's preference key, so
        /// the order must stay.
        /// </summary>
        NONE,
        TROPHY,
        LABEL,
    }

    public const string READ_NEW_BADGE_SAVE_KEY = "read_new_badge_title_ids";

    /// <summary>
    /// The new ids are fixed when the model is made, so the markers stay for the whole visit, even
    /// after a tab has been shown.
    /// </summary>
    sealed record Settings(SortAndFilter SortAndFilter, int[] NewBadgeTitleIds)
    {
        public bool IsShow { get; set; }
        public int SelectedTitleId { get; set; }
    }

    readonly Settings trophy;
    readonly Settings label;
    /// <summary>
    /// Field initializers run before the constructor's body, so this list is ready when Load leaves
    /// out the seen ids.
    /// </summary>
    readonly List<int> seen = CardList.CardFilterDialog.ConvertStringToList(LocalPrefs.Instance.Get<string>(READ_NEW_BADGE_SAVE_KEY));

    public UserTitleModel(SelectTabState firstTabState)
    {
        const FilterCategory groups = FilterCategory.GetSutats | FilterCategory.GetCondition;
        const FilterType ways = FilterType.Practice | FilterType.Match | FilterType.Player | FilterType.Event;
        trophy = Load(SelectTabState.TROPHY, groups, ways | FilterType.Manager);
        label = Load(SelectTabState.LABEL, groups | FilterCategory.Player, ways | FilterType.Story);
        ChangeTab(firstTabState);
    }

    public SelectTabState SelectedTabState { get; private set; }

    /// <summary>
    /// Everything but LABEL, NONE included, leads to the trophies.
    /// </summary>
    Settings SettingsOf(SelectTabState state) => state == SelectTabState.LABEL ? label : trophy;

    static IEnumerable<TitleMaster> Titles(SelectTabState state) =>
        DatabaseManager.Instance.TitleMasterTable.Rows.Where(title => title.TitleType == (int)state);

    /// <summary>
    /// Null when the player does not own the title.
    /// </summary>
    static UTitleDO? Owned(TitleMaster title) => ProxyBase.Data!.Title.Values.FirstOrDefault(row => row.TitleId == title.Id);

    /// <summary>
    /// A title is new when the player has a row for it, it is not a default one and it has not been
    /// seen.
    /// </summary>
    Settings Load(SelectTabState state, FilterCategory groups, FilterType ways) =>
        new(
            new((int)state) { UseFilterCategory = groups, UseFilterType = ways },
            [.. Titles(state).Where(static title => title.IsDefault == 0 && Owned(title) != null).Select(static t => t.Id).Except(seen)]
        );

    /// <summary>
    /// IsShow is never taken back, so Save knows each tab that was open during the visit.
    /// </summary>
    public void ChangeTab(SelectTabState state)
    {
        SelectedTabState = state;
        SettingsOf(state).IsShow = true;
    }

    public void Select(int titleId) => SettingsOf(SelectedTabState).SelectedTitleId = titleId;

    public SortAndFilter GetSortAndFilter() => SettingsOf(SelectedTabState).SortAndFilter;

    /// <summary>
    /// Default titles count as owned even without a row of the player. The rows are built when the
    /// result is enumerated, so a new selection needs a new pass.
    /// </summary>
    public IEnumerable<UserTitleCellData> GetTitleCellDataList(SelectTabState state)
    {
        var settings = SettingsOf(state);
        int setId = state == SelectTabState.LABEL ? ProxyBase.User!.LabelTitleId : ProxyBase.User!.TrophyTitleId;
        return settings.SortAndFilter.Execute(
            from title in Titles(state)
            let own = Owned(title)
            let isDefault = title.IsDefault == 1
            select new UserTitleCellData(title, isDefault || own != null, isDefault ? 0 : own?.Id ?? 0, own?.Number ?? 0)
            {
                IsSelect = title.Id == settings.SelectedTitleId,
                IsSet = title.Id == setId,
                IsNew = settings.NewBadgeTitleIds.Contains(title.Id),
            }
        );
    }

    /// <summary>Keeps sort and filter, and marks the new titles of the tabs that were shown as seen.</summary>
    public void Save()
    {
        Settings[] tabs = [trophy, label];
        // If 3 and 5 were seen, 8 is new on a tab that was shown and 9 on one that was not, then
        // "3,5,8" is stored and 9 is still new next time.
        var ids = seen.Union(tabs.Where(static tab => tab.IsShow).SelectMany(static tab => tab.NewBadgeTitleIds));
        LocalPrefs.Instance.Set(READ_NEW_BADGE_SAVE_KEY, string.Join(',', ids));
        // Both filters are stored, whether or not their tab was shown.
        trophy.SortAndFilter.Save();
        label.SortAndFilter.Save();
    }
}
