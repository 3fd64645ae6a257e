/*
 * Lets the player choose which titles a tab lists. Choose builds the groups of buttons that the
 * tab's state asks for and shows them in a column. Each group gets the current choice as its start
 * and a callback that writes every change straight into that state. The OK button only answers
 * true, and saving is left to the caller.
 */
using static QV.Social.SortAndFilter;

namespace QV.Social;

/// <summary>Changes a tab's filter in place: a choice stays when the dialog is cancelled, and shows at the next refresh.</summary>
public sealed class UserTitleFilterDialog() : FrameDialog(nameof(UserTitleFilterDialog), DialogSize.Large, buttons: 3)
{
    const float Gap = 12;

    readonly SceneObject column = Down(Gap);
    List<TitleChoices> groups = [];

    /// <summary>
    /// Read from the current groups, so Choose has to fill them before it shows the dialog.
    /// </summary>
    protected override float? ContentHeight => groups.Sum(static group => group.Height + Gap);

    protected override IReadOnlyList<INode> Content() => [column.At(Fill)];

    /// <summary>True for OK.</summary>
    public Task<bool> Choose(SortAndFilter state, CancellationToken token) =>
        AskFor(
            false,
            () =>
            {
                // GroupsOf makes new views each time it is enumerated. The list keeps one set, so
                // that the groups on screen are the ones measured and reset.
                groups = [.. GroupsOf(state).Select(static group => group.WithSize(1452, group.Height))];
                column.ReplaceChildren(groups);
                // The last action is the reset: a click on id 0 empties a group and reports that
                // through its callback.
                ShowChoices(
                    Text("USER_TITLE_FILTER_DIALOG_TITLE"),
                    () => Answer(true),
                    () => groups.ForEach(static group => group.Click(0))
                );
            },
            token
        );

    static IEnumerable<TitleChoices> GroupsOf(SortAndFilter state)
    {
        var choice = state.Choice;
        // Only one id can be chosen, so the sum is that id, or 0 for an empty list, which is All.
        if (state.UseFilterCategory.HasFlag(FilterCategory.GetSutats))
            yield return new(
                "Acquire",
                Text("USER_TITLE_FILTER_DIALOG_GET_STATUS"),
                Enum.GetValues<AcquireFilterType>().Select(static type => ((int)type, GetAcquireFilterTypeName(type))),
                [(int)choice.acquireFilterType],
                isMultiple: false,
                ids => choice.acquireFilterType = (AcquireFilterType)ids.Sum()
            );
        // The chosen ids are kept as a list; an empty one means all characters.
        if (state.UseFilterCategory.HasFlag(FilterCategory.Player))
            yield return new(
                "Player",
                Text("USER_TITLE_FILTER_DIALOG_CHARA"),
                DatabaseManager
                    .Instance.CharacterMasterTable.Rows.Where(static row => row.IsShow == 1 && row.Id != QVConstants.Anim2D.CHINAMI)
                    .Select(static row => (row.Id, row.FullName))
                    .Prepend((0, Text("USER_TITLE_FILTER_DIALOG_CHARA_ALL"))),
                choice.characterIds,
                isMultiple: true,
                ids => choice.characterIds = ids
            );
        // Each value has the flag 0, so All is always among the ways and becomes the button with
        // id 0.
        var ways = Enum.GetValues<FilterType>().Where(type => state.UseFilterType.HasFlag(type)).ToArray();
        // The mask gives a way's own bit when it is chosen and 0 when not, and the group drops the
        // zeros. The bits are distinct, so their sum is the combined filter: Match and Event give
        // 4 + 16 = 20.
        if (state.UseFilterCategory.HasFlag(FilterCategory.GetCondition))
            yield return new(
                "Condition",
                Text("USER_TITLE_FILTER_DIALOG_GET_CONDITIONS"),
                ways.Select(static type => ((int)type, GetFilterTypeName(type))),
                ways.Select(type => (int)(type & choice.filterType)),
                isMultiple: true,
                bits => choice.filterType = (FilterType)bits.Sum()
            );
    }
}
