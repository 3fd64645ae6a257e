/*
 * Shows rewards as a horizontal row of icons, without names or thresholds. The caller passes
 * finished rows to ShowDialog, and each cell hands the icon data of its row to a RewardResIcon.
 */
using QV.Common.ResIcon;

namespace QV.EventDoublesMatchResult;

/// <summary>Shows the rewards of a match as icons only.</summary>
public sealed class EventDoublesMatchResultRewardDialogSmall()
    : FrameDialog(nameof(EventDoublesMatchResultRewardDialogSmall), DialogSize.Small, buttons: 1)
{
    readonly ListView<EventRewardRow> scrollView = List(
        "Rewards",
        static () => new EventDoublesMatchResultRewardElementSmall(),
        new(120, 150),
        isHorizontal: true
    );

    protected override IReadOnlyList<INode> Content() => [scrollView.At(Center, 0, 0, 660, 210)];

    public Task ShowDialog(IEnumerable<EventRewardRow> list, CancellationToken token)
    {
        // The task is kept and not awaited here, because it ends only with the dialog; awaiting it
        // first would fill the list too late.
        var closed = Ask(Text("EVENT_DOUBLES_RESULT_REWARD_TITLE"), "", [Text("DIALOG_CLOSE")], token);
        scrollView.Show(list);
        return closed;
    }
}

sealed class EventDoublesMatchResultRewardElementSmall : Cell<EventRewardRow>
{
    readonly RewardResIcon icon = new();

    protected override SceneObject Build() => Group("Reward", icon.At(Fill));

    protected override void Show(EventRewardRow row) => icon.SetData(row.Id == 0 ? new(0, 0) : row.IconWithAmount);
}
