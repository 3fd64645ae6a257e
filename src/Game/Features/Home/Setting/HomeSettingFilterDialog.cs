namespace QV.Home.Setting;

/// <summary>Narrows the home card list by position, rarity, school and grade. The selection is kept between visits.</summary>
public sealed class HomeSettingFilterDialog() : FrameDialog(nameof(HomeSettingFilterDialog), DialogSize.Large, buttons: 3)
{
    readonly CardRowFilterGroup[] groups =
    [
        new PositionFilterGroup(),
        new RarityFilterGroup(),
        new SchoolFilterGroup(),
        new GradeFilterGroup(),
    ];

    public bool IsFilterOn => Array.Exists(groups, static group => group.IsFilterOn);

    protected override IReadOnlyList<INode> Content() => [Down(18, groups).Aligned(0.5f)];

    public IEnumerable<SettingCellData> FilterList(IEnumerable<SettingCellData> rows) =>
        groups.Aggregate(rows, static (rest, group) => group.FilterCellDataList(rest));

    public void LoadFilterSetting() => groups.Foreach(static group => group.LoadFilterSetting());

    /// <summary>True when the player has decided on a selection; otherwise the saved one holds again.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        string[] labels = [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isDecided = await AskFor(false, () => Show(Text("COMMON_FILTER"), "", labels, () => Answer(true), ResetSetting, Hide), token);
        if (isDecided)
            groups.Foreach(static group => group.SaveFilterSetting());
        LoadFilterSetting();
        return isDecided;
    }

    void ResetSetting() => groups.Foreach(static group => group.OnClickAllToggle());
}
