namespace QV.Home.PresentBox;

/// <summary>Narrows the presents by deadline and by category. The selection is kept between visits.</summary>
public sealed class PresentBoxFilterDialog(FilterButtonSpriteSetting opener)
    : FrameDialog(nameof(PresentBoxFilterDialog), DialogSize.Medium, buttons: 3)
{
    readonly BaseFilterGroup deadLine = new DeadLineFilterGroup();
    readonly BaseFilterGroup category = new ItemCategoryFilterGroup();

    protected override IReadOnlyList<INode> Content() => [Down(24, deadLine, category).Aligned(0.5f)];

    /// <summary>True when the player has decided on a selection; otherwise the saved one holds again.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        string[] labels = [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isDecided = await AskFor(false, () => Show(Text("COMMON_FILTER"), "", labels, () => Answer(true), ResetFilter, Hide), token);
        if (isDecided)
        {
            deadLine.SaveFilterSetting();
            category.SaveFilterSetting();
        }
        LoadSetting();
        return isDecided;
    }

    public void LoadSetting()
    {
        deadLine.LoadFilterSetting();
        category.LoadFilterSetting();
        LightButton();
    }

    /// <summary>Leaves the deadline group out of the dialog, or brings it back. The history ignores that group in any case.</summary>
    public void SetHistoryFilterMode(bool isHistory)
    {
        deadLine.Object.IsActive = !isHistory;
        LightButton();
    }

    public bool Accepts(PresentBoxCellData row) =>
        category.InFilterSetting((int)row.ItemFilterType) && (row.IsHistory || deadLine.InFilterSetting(row.IsTimeLimit ? 1 : 0));

    /// <summary>A group that does not show keeps its selection.</summary>
    void ResetFilter()
    {
        if (deadLine.Object.IsActive)
            deadLine.OnClickAllToggle();
        category.OnClickAllToggle();
    }

    void LightButton() => opener.SetSprite((deadLine.Object.IsActive && deadLine.IsFilterOn) || category.IsFilterOn);
}

sealed class DeadLineFilterGroup()
    : BaseFilterGroup("DEADLINE_FILTER_GROUP", Text("PRESENT_BOX_FILTER_DEADLINE"), Text("PRESENT_BOX_FILTER_DEADLINES").Split(','));

/// <summary>Its values stand in the order of <c>ItemFilterType</c>.</summary>
sealed class ItemCategoryFilterGroup()
    : BaseFilterGroup("ITEM_CATEGORY_FILTER_GROUP", Text("PRESENT_BOX_FILTER_CATEGORY"), Text("PRESENT_BOX_FILTER_CATEGORIES").Split(','));
