/*
 * Shows one reward of the calendar in a small dialog with a single close button. Tell overwrites
 * the icon and the three labels on each call, so one instance serves all days, and then returns
 * the task of Ask for the caller to await.
 */
using QV.Common.ResIcon;
using QV.Home.LoginBonus;

namespace QV.ProfileLoginBonus;

/// <summary>What one day of the calendar brings.</summary>
public sealed class LoginBonusDialog() : FrameDialog(nameof(LoginBonusDialog), DialogSize.Small, buttons: 1)
{
    readonly RewardResIcon icon = new();
    readonly Label dayText = Line("Day", "", Face.Title, Tone.Deep);
    readonly Label itemNameText = Line("Name", "", Face.Lead);
    readonly Label itemNumText = Line("Amount", "", Face.Number);

    protected override IReadOnlyList<INode> Content() =>
        [
            Well(
                    "Reward",
                    icon.At(Left, 30, 0, 132, 132),
                    dayText.At(Left, 192, 54, 420, 54),
                    itemNameText.At(Left, 192, -3, 420, 45),
                    itemNumText.At(Left, 192, -51, 420, 45)
                )
                .At(Center, 0, 0, 648, 192),
        ];

    public Task Tell(string title, LoginBonusCellData reward, CancellationToken token)
    {
        // No amount is passed, unlike in LoginBonusCellData.Icon, because it has its own line
        // here.
        icon.SetData(new(reward.RewardType, reward.ItemId));
        dayText.Text = $"{reward.Day}{Text("PROFILE_LOGIN_BONUS_DIALOG_REWARD_DAY")}";
        // A reward without a name leaves this line empty.
        itemNameText.Text = QVConstants.App.Reward.GetName((RewardType)reward.RewardType, reward.ItemId) ?? "";
        itemNumText.Text = $"×{reward.Amount.ToStringThousandSeparator()}";
        return Ask(title, "", [Text("DIALOG_CLOSE")], token);
    }
}
