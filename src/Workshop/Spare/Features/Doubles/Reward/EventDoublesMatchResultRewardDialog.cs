/*
 * Shows reached point rewards as a list with one row for each reward, not for each threshold.
 * ShowDialog expands the reward groups into rows, and EventDoublesMatchResultRewardElement writes
 * one row into its labels and icon.
 */
using QV.Common.ResIcon;

namespace QV.EventDoublesMatchResult;

/// <summary>Lists the point rewards that a match has reached, each with its threshold.</summary>
public sealed class EventDoublesMatchResultRewardDialog()
    : ListDialog<EventRewardRow>(nameof(EventDoublesMatchResultRewardDialog), static () => new EventDoublesMatchResultRewardElement())
{
    /// <summary>
    /// A step whose group holds three rewards gives three rows, each made with the same EventPoint.
    /// The rows keep the order in which the steps are passed.
    /// </summary>
    public Task ShowDialog(IEnumerable<EventPointRewardMaster> pointRewardList, CancellationToken token) =>
        Tell(
            Text("EVENT_DOUBLES_RESULT_REWARD_TITLE"),
            [.. pointRewardList.SelectMany(static step => EventRewardRow.OfGroup(step.RewardGroupId, step.EventPoint))],
            token
        );
}

sealed class EventDoublesMatchResultRewardElement : Cell<EventRewardRow>
{
    readonly RewardResIcon icon = new();
    readonly Label rewardPoint = Line("Point", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly Label itemName = Line("Name", "", Face.Lead);
    readonly Label itemNum = Line("Amount", "", Face.Number, align: TextAlign.Right);

    protected override SceneObject Build() =>
        Well(
            "Reward",
            rewardPoint.At(Left, 18, 0, 150, 48),
            Group("Icon", icon.At(Fill)).At(Left, 198, 0, 78, 96),
            itemName.At(Left, 303, 0, 480, 48),
            itemNum.At(Right, 30, 0, 135, 48)
        );

    protected override void Show(EventRewardRow row)
    {
        rewardPoint.Text = $"{row.TargetPoint:#,0}";
        itemName.Text = row.Name;
        itemNum.Text = $"{row.Amount:#,0}";
        // A row with the id 0 has no icon of its own, so the icon gets a pair of zeros instead.
        icon.SetData(row.Id == 0 ? new(0, 0) : row.IconWithAmount);
    }
}
