namespace QV.Home.PresentBox;

/// <summary>Narrows the presents by deadline and by category. The selection is kept between visits.</summary>
public sealed class PresentBoxFilterDialog(FilterButtonSpriteSetting opener)
    : FilterGroupDialog(nameof(PresentBoxFilterDialog), DialogSize.Medium)
{
    readonly BaseFilterGroup deadLine = new DeadLineFilterGroup();
    readonly BaseFilterGroup category = new ItemCategoryFilterGroup();

    protected override IReadOnlyList<BaseFilterGroup> Groups => [deadLine, category];

    protected override IReadOnlyList<INode> Content() => [Down(24, deadLine, category).Aligned(0.5f)];

    protected override void OnChosen() => LoadSetting();

    public void LoadSetting()
    {
        Groups.Foreach(static group => group.LoadFilterSetting());
        LightButton();
    }

    /// <summary>The history has no deadlines, so their group does not count there.</summary>
    public bool Accepts(PresentBoxCellData row) =>
        category.InFilterSetting((int)row.ItemFilterType) && (row.IsHistory || deadLine.InFilterSetting(row.IsTimeLimit ? 1 : 0));

    void LightButton() => opener.SetSprite(deadLine.IsFilterOn || category.IsFilterOn);
}

sealed class DeadLineFilterGroup()
    : BaseFilterGroup("DEADLINE_FILTER_GROUP", Text("PRESENT_BOX_FILTER_DEADLINE"), Text("PRESENT_BOX_FILTER_DEADLINES").Split(','));

/// <summary>Its values stand in the order of <c>ItemFilterType</c>.</summary>
sealed class ItemCategoryFilterGroup()
    : BaseFilterGroup("ITEM_CATEGORY_FILTER_GROUP", Text("PRESENT_BOX_FILTER_CATEGORY"), Text("PRESENT_BOX_FILTER_CATEGORIES").Split(','));
