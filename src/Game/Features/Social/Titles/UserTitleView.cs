/*
 * Lays out the title screen: two tabbed lists, the sort and filter bar, the titles in use at the
 * foot, and the dialogs. It holds no selection of its own. UpdateContents redraws it from the
 * model and the user, and must be called after a change to either.
 */
using static QV.Social.UserTitleModel;

namespace QV.Social;

public sealed class UserTitleView : SceneView
{
    public readonly ListView<UserTitleCellData> Trophies = List(
        "Trophies",
        static () => new UserTitleTrophyView(),
        new(720, 132),
        2,
        whenEmpty: Text("USER_TITLE_EMPTY")
    );
    /// <summary>
    /// Has the same row type as Trophies, so that UpdateContents can fill either list with the same
    /// call.
    /// </summary>
    public readonly ListView<UserTitleCellData> Labels = List(
        "Labels",
        static () => new UserTitleLabelView(),
        new(476, 132),
        3,
        whenEmpty: Text("USER_TITLE_EMPTY")
    );
    public readonly FocusFrontTabView Tabs = new();
    public readonly SortUnit Sort = new();
    public readonly QVButton FilterButton = Button("Filter", Text("USER_TITLE_FILTER_DIALOG_TITLE"), "filter", textSize: 27);
    public readonly UserTitleSortDialog SortDialog = new();
    public readonly UserTitleFilterDialog FilterDialog = new();
    public readonly SetTitleTrophyConfirmDialog TrophyDialog = new();
    public readonly SetTitleLabelConfirmDialog LabelDialog = new();
    readonly UserTitleDataView titles = new();

    protected override SceneObject Build()
    {
        var page = Page(
            "UserTitle",
            Tabs.At(Fill),
            Group("Bar", Sort.At(Left), FilterButton.At(Right, 0, 0, 252, 78)).At(TopRight, 0, -105, 639, 78),
            Foot(
                Panel(
                        "Current",
                        Line("Heading", Text("USER_TITLE_CURRENT"), Face.Lead, Tone.Deep).At(Left, 36, 0, 240, 48),
                        Untouchable(titles.At(Right, 30))
                    )
                    .At(Left, 0, 0, 756, 114)
            ),
            SortDialog,
            FilterDialog,
            TrophyDialog,
            LabelDialog
        );
        // The order is fixed by the presenter, which turns a tab's index plus 1 into a
        // SelectTabState. Trophies must stay at index 0 and labels at index 1.
        Tabs.AddTab(Trophies.At(Fill).Object, Text("USER_TITLE_TROPHY"));
        Tabs.AddTab(Labels.At(Fill).Object, Text("USER_TITLE_LABEL"));
        return page;
    }

    public void UpdateContents(UserTitleModel model, UUserDO user)
    {
        // The titles in use come from the user's data and not from the model's selection, so
        // selecting a row does not alter the foot.
        titles.Init(user.TrophyTitleId, user.LabelTitleId, user.LabelTitleNumber);
        var state = model.GetSortAndFilter();
        FilterButton.Kind = state.IsEnabledFilter ? Kind.On : Kind.Plain;
        Sort.SetSortText(SortAndFilter.GetSortTypeName(state.Choice.sortType));
        Sort.SetSortToggle(state.Choice.isAscendingOrder);
        // Only the list of the selected tab is filled. The other one waits until its tab is chosen
        // and this method runs again.
        var list = model.SelectedTabState == SelectTabState.LABEL ? Labels : Trophies;
        // Selecting a row also leads here, so the list is asked to keep its place.
        list.Show(model.GetTitleCellDataList(model.SelectedTabState), keepsPlace: true);
    }
}
