/*
 * Joins four card filters in one dialog for the home card list. FilterList sends the rows through
 * the groups one after another, so a card stays only if each group lets it pass.
 * HomeSettingPresenter loads the stored selection before it first shows the list.
 */
namespace QV.Home.Setting;

/// <summary>Narrows the home card list by position, rarity, school and grade. The selection is kept between visits.</summary>
public sealed class HomeSettingFilterDialog() : FilterGroupDialog(nameof(HomeSettingFilterDialog), DialogSize.Large)
{
    readonly CardRowFilterGroup[] groups =
    [
        new PositionFilterGroup(),
        new RarityFilterGroup(),
        new SchoolFilterGroup(),
        new GradeFilterGroup(),
    ];

    protected override IReadOnlyList<BaseFilterGroup> Groups => groups;
    /// <summary>
    /// One active group is enough; the presenter picks the look of the filter button by it.
    /// </summary>
    public bool IsFilterOn => Array.Exists(groups, static group => group.IsFilterOn);

    protected override IReadOnlyList<INode> Content() => [Down(18, groups).Aligned(0.5f)];

    public IEnumerable<SettingCellData> FilterList(IEnumerable<SettingCellData> rows) =>
        groups.Aggregate(rows, static (rest, group) => group.FilterCellDataList(rest));

    public void LoadFilterSetting() => groups.Foreach(static group => group.LoadFilterSetting());

    protected override void OnChosen() => LoadFilterSetting();
}
