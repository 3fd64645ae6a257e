/*
 * Tells the player that the AP or MP has been recovered and shows the resulting value. Tell fills
 * in the number from the player's record and then opens the dialog with its single close button.
 */
using static QV.UI.CommonPlayerInfoView;

namespace QV.UI;

/// <summary>Shows a stamina after its recovery.</summary>
public sealed class ShopApMpRecoveryResultDialog(bool isMp) : FrameDialog(nameof(ShopApMpRecoveryResultDialog), buttons: 1)
{
    readonly Label point = Line("Point", "", Face.Hero, Tone.Deep, TextAlign.Right);

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Message", Text("SHOP_AP_MP_RECOVERY_RESULT_FORMAT", NameOf(isMp)), Face.Talk, align: TextAlign.Center)
                .At(Top, 0, 6, h: 54),
            Well(
                    "Points",
                    Icon("Icon", MedalRecovery.IconOf(isMp)).At(Left, 33, 0, 54, 54),
                    Line("Target", NameOf(isMp), Face.Title).At(Left, 102, 0, 120, 60),
                    point.At(Right, 36, 0, 210, 84)
                )
                .At(Bottom, 0, 18, 480, 102),
        ];

    public Task Tell(CancellationToken token)
    {
        // Reads the stored value once, so the record must already contain the recovery when Tell
        // is called. Without a user the text is empty.
        point.Text = $"{(isMp ? ProxyBase.User?.Mp : ProxyBase.User?.Ap)}";
        return Ask(Text("SHOP_AP_MP_RECOVERY_COMPLETE_FORMAT", NameOf(isMp)), "", [Text("DIALOG_CLOSE")], token);
    }
}
