/*
 * Shows another player's profile card in a dialog with one close button: Tell fills the card from
 * his profile and then opens the dialog.
 */
using QV.Options.ManagerBusinessCard;

namespace QV.FriendProfile;

public sealed class FriendNameCardDialog() : FrameDialog(nameof(FriendNameCardDialog), DialogSize.Large, buttons: 1)
{
    public readonly ProfileCardController Card = new(isOwn: false);

    protected override IReadOnlyList<INode> Content() => [ProfileCardController.Root("CardRoot", 1.18f, Card).At(Center)];

    /// <summary>
    /// Fills the card on each call, so one dialog serves repeated openings. The task ends with the
    /// dialog.
    /// </summary>
    public Task Tell(FriendUserProfile player, CancellationToken token)
    {
        Card.InitializeView(
            ProfileUserInfo.Of(player),
            ProfileCardInfo.Of(player.profile_card),
            player.profile_card.GetDesignCardInfoList()
        );
        // The pictures arrive while the dialog drops in.
        return Ask(Text("PLAYER_PROFILE_CARD"), "", [Text("DIALOG_CLOSE")], token);
    }
}
