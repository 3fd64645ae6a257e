/*
 * Lists the rewards of a claim, one row for each reward, with a note about the present box below
 * the rows. Tell flattens the rewards of the claimed missions, decides whether the note is needed
 * and turns each reward into cell data, which the list dialog shows through MissionGetCell.
 * Content and ContentHeight must reserve the same NoteHeight, or the rows and the note would no
 * longer fit the dialog.
 */
using QV.Common.ResIcon;

namespace QV.Home.Mission;

/// <summary>One line of a list of rewards.</summary>
/// <param name="IsComplete">It was received earlier, and is dimmed.</param>
public sealed record MissionGetCellData(ResIconData Reward, string Name, bool IsComplete = false)
{
    public static MissionGetCellData Of(ResIconData reward) =>
        new(reward, QVConstants.Images.Reward.GetRewardName(reward.ResId, (RewardType)reward.RewardType) ?? "");
}

/// <summary>The rewards of the missions that were just claimed.</summary>
public sealed class MissionGetViewDialog() : ListDialog<MissionGetCellData>(nameof(MissionGetViewDialog), static () => new MissionGetCell())
{
    const float NoteHeight = 54;
    readonly Label description = Line("Note", Text("MISSION_REWARD_TO_PRESENT_BOX"), Face.Body, Tone.Muted, TextAlign.Center);

    protected override float? ContentHeight => base.ContentHeight + NoteHeight;

    protected override IReadOnlyList<INode> Content() => [Rows.At(Fill).Below(0, NoteHeight), description.At(Bottom, h: NoteHeight - 9)];

    public Task Tell(IEnumerable<MissionCellData> claimed, CancellationToken token)
    {
        ResIconData[] rewards = [.. claimed.SelectMany(static row => row.Rewards)];
        // The note shows as soon as one reward does not go straight to the player. With only
        // direct rewards, or none at all, it is hidden.
        description.Object.IsActive = !rewards.All(static reward =>
            QVConstants.App.Reward.IsDirectSendToUserType((RewardType)reward.RewardType)
        );
        return Tell(Text("MISSION_GET_TITLE"), [.. rewards.Select(MissionGetCellData.Of)], token);
    }
}

sealed class MissionGetCell : Cell<MissionGetCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label itemName = Line("Name", "", Face.Lead);
    readonly Label itemAmount = Line("Amount", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly SceneObject mask = Group(
        "Mask",
        Image("Veil", Parts.Panel(21, 0), Tone.Ink.Fade(0.25f)).At(Fill),
        new Stamp().At(Right, 201, 0, 102, 102)
    );

    protected override SceneObject Build() =>
        Well("Reward", icon.At(Left, 18, 0, 87, 87), itemName.At(Left, 129, 0, 540, 48), itemAmount.At(Right, 30, 0, 180, 48), mask);

    protected override void Show(MissionGetCellData row)
    {
        // The count has a label of its own, so the icon gets a copy with amount 0; the row's
        // reward keeps its amount.
        icon.SetData(row.Reward with { Amount = 0 });
        itemName.Text = row.Name;
        itemAmount.Text = Text("MISSION_GET_REWARD_COUNT", row.Reward.Amount);
        mask.IsActive = row.IsComplete;
    }
}
