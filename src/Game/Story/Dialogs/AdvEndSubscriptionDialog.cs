/*
 * Lists an episode's rewards in a strip below a short text. Fill the strip first with
 * SetResultItems, or with SetItems, which filters the rewards and passes them on; Tell then asks
 * with the single button and does not touch the strip.
 */
using QV.Common.ResIcon;

namespace QV.ADV;

/// <summary>The rewards for reading an episode.</summary>
public sealed class AdvEndSubscriptionDialog() : FrameDialog(nameof(AdvEndSubscriptionDialog), DialogSize.Medium, buttons: 1)
{
    readonly RewardStrip strip = new(hasNames: true, amountFormat: QVConstants.Story.School.ItemCountFormat);

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Description", Text("DIALOG_RESULT_DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Top, 0, 12, 990, 60),
            Line("RewardTitle", Text("DIALOG_RESULT_REWARD_TITLE"), Face.Lead, Tone.Deep).At(TopLeft, 12, 96, 600, 48),
            Well("Rewards", strip.At(Fill, 18, 12)).At(Top, 0, 150, h: 312),
        ];

    /// <summary>
    /// Rows keep their order, and two rows of the same reward are not added up here.
    /// </summary>
    public void SetResultItems(IEnumerable<StoryRewardMaster> rewards) =>
        strip.Show(rewards.Select(static row => new ResIconData(row.RewardType, row.RewardId, row.RewardNum)));

    /// <summary>Shows only the rewards that the item table has under the same type.</summary>
    public void SetItems(IEnumerable<StoryRewardMaster> rewards) =>
        SetResultItems(
            rewards.Where(static row => DatabaseManager.Instance.ItemMasterTable.FindById(row.RewardId)?.Type == row.RewardType)
        );

    /// <summary>
    /// With one button the answer tells nothing, so callers get a plain task to wait for.
    /// </summary>
    public Task Tell(CancellationToken token) => Ask(Text("DIALOG_RESULT_TITLE"), "", [Text("DIALOG_RESULT_CLOSE_BTN")], token);
}
