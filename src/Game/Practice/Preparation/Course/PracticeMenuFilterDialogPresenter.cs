using QV.Home;
using FilterType = QV.QVConstants.Practice.FilterType;

namespace QV.Practice;

/// <summary>Narrows the menus by type. A cancelled change is not saved, but holds for the rest of the visit.</summary>
public sealed class PracticeMenuFilterDialogPresenter() : FilterGroupDialog(nameof(PracticeMenuFilterDialogPresenter), DialogSize.Medium)
{
    readonly PracticeMenuFilter filter = new();

    public bool IsFilterOn => filter.IsFilterOn;

    protected override IReadOnlyList<BaseFilterGroup> Groups => [filter];
    protected override float? ContentHeight => 240;

    protected override IReadOnlyList<INode> Content()
    {
        filter.LoadFilterSetting();
        return [filter.At(Center)];
    }

    public List<FilterType> GetFilterList() => [.. Enum.GetValues<FilterType>().Where(type => filter.InFilterSetting((int)type))];

    public Task<bool> ShowDialog(CancellationToken token) => Choose(token);
}

/// <summary>Its values stand in the order of <see cref="FilterType"/>.</summary>
sealed class PracticeMenuFilter()
    : BaseFilterGroup("practice_menu_filter_save_key", Text("PRACTICE_FILTER_TOGGLE_TITLE"), Text("PRACTICE_FILTER_TYPES").Split(','))
{
    /// <summary>The dialog loads the saved choice when it is built; its first opening must not load it again.</summary>
    protected override void OnCreated() { }
}
