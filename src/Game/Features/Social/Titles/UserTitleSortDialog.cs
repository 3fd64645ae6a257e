/*
 * Offers one button for each sort key and marks the current one. Choose takes hold of the caller's
 * own Choice object and a tap writes to it at once, so closing the dialog keeps the key pressed
 * last and there is nothing to cancel.
 */
using static QV.Social.SortAndFilter;

namespace QV.Social;

/// <summary>Changes a tab's sort key in place.</summary>
public sealed class UserTitleSortDialog() : FrameDialog(nameof(UserTitleSortDialog))
{
    readonly UserTitleSortAndFilterButton[] sortButtons =
    [
        .. Enum.GetValues<SortType>()
            .Select(static type => new UserTitleSortAndFilterButton($"Sort{type}", (int)type, GetSortTypeName(type))),
    ];
    /// <summary>
    /// Only a placeholder until Choose puts the caller's object here.
    /// </summary>
    Config choice = new();

    protected override IReadOnlyList<INode> Content() => [Grid(3, new(219, 84), 9, sortButtons).At(Center, h: 84)];

    protected override void OnCreated()
    {
        foreach (var button in sortButtons)
            OnTap(button.Button, () => ClickSortButton((SortType)button.Id));
    }

    public Task Choose(SortAndFilter state, CancellationToken token) =>
        AskFor(
            false,
            () =>
            {
                choice = state.Choice;
                // Writes back the key that is already there. The call is needed to mark its
                // button, as the marks may be left from another tab.
                ClickSortButton(choice.sortType);
                string[] answers = [Text("USER_TITLE_SORT_DIALOG_OK"), Text("USER_TITLE_SORT_DIALOG_RESET")];
                Show(Text("USER_TITLE_SORT_DIALOG_TITLE"), "", answers, () => Answer(true), () => ClickSortButton(SortType.Default));
            },
            token
        );

    void ClickSortButton(SortType type)
    {
        // Button ids are the enum's numbers, so the comparison presses the chosen button and
        // releases the others.
        choice.sortType = type;
        foreach (var button in sortButtons)
            button.Press(button.Id == (int)type);
    }

    /// <summary>The last button resets and would not close the dialog.</summary>
    public override void OnClickAndroidBackKey() => Answer(true);
}
