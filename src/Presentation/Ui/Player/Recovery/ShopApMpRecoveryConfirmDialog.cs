/*
 * Asks the player to pay medals for refilling one stamina, AP or MP as the constructor flag
 * selects. Confirm prepares the medal icon, starts a loop that redraws the numbers once a second,
 * and then waits for the answer. SetPoint does each redraw and also decides whether the loop goes
 * on, so the texts, the Yes button and the loop follow the same test for a full stamina.
 */
using QV.Common.ItemIcon;
using static QV.UI.CommonPlayerInfoView;

namespace QV.UI;

/// <summary>
/// Shows the price and the effect of a recovery. The values are updated, because the stamina also recovers while the dialog is open.
/// </summary>
public sealed class ShopApMpRecoveryConfirmDialog(bool isMp) : FrameDialog(nameof(ShopApMpRecoveryConfirmDialog), DialogSize.Medium)
{
    readonly ItemIconView itemIconView = new();
    readonly Label message = Label("Message", "", Face.Talk, align: TextAlign.Left, fit: TextFit.Shrink);
    readonly Label shortage = Line("Shortage", Text("SHOP_SHORTAGE_MEDAL"), Face.Lead, Tone.Coral);
    readonly AmountChangeRow points = new("Points", MedalRecovery.IconOf(isMp), NameOf(isMp));
    readonly AmountChangeRow medals = new("Medals", "medal", Text("SHOP_HAVE_MEDAL_TITLE"));
    readonly QVButton legalNotice = Button("LegalNotice", Text("COMMON_SCTL"), textSize: 21);

    /// <summary>
    /// Computed on each use, so it follows changes to the medals and the cost while the dialog is
    /// open.
    /// </summary>
    bool IsShortageMedal => !CheckMedalNum(MedalCost(isMp));

    protected override IReadOnlyList<INode> Content()
    {
        OnTap(legalNotice, ShowLegalNotice);
        return
        [
            itemIconView.At(TopLeft, 72, 12, 120, 120),
            message.At(TopLeft, 222, 12, 720, 120),
            points.At(Top, 0, 156, 870, 102),
            medals.At(Top, 0, 270, 870, 102),
            shortage.At(BottomLeft, 78, 24, 480, 54),
            legalNotice.At(BottomRight, 72, 24, 240, 57),
        ];
    }

    /// <summary>True when the player agrees and has enough medals.</summary>
    public async Task<bool> Confirm(string title, CancellationToken token)
    {
        itemIconView.InitializeView(ItemIds.Medals);
        itemIconView.ShowTextView(false);
        itemIconView.SetIconButtonActive(false);
        // Not awaited, because the loop can last as long as the dialog. Its first SetPoint still
        // runs before Ask, as an async method runs synchronously up to its first wait.
        FollowStamina().Forget();
        // Answer 0 is the Yes button. It stays enabled during a shortage, so the medals are
        // checked again here and Yes then gives false.
        return await Ask(title, "", [Text("DIALOG_YES"), Text("DIALOG_CANCEL")], token) == 0 && !IsShortageMedal;
    }

    async Task FollowStamina()
    {
        while (SetPoint())
            await Wait.RealSeconds(1, Lifetime);
    }

    /// <returns>False when the stamina is full.</returns>
    bool SetPoint()
    {
        int now = Current(isMp);
        int max = GetMax(!isMp);
        int cost = MedalCost(isMp);
        bool hasRoom = now < max;
        message.Text = hasRoom
            ? Text("SHOP_AP_MP_RECOVERY_CONFIRM_MESSAGE_FORMAT", cost, NameOf(isMp))
            : Text("RECOVERY_IS_FULL", NameOf(isMp));
        points.Show(now, hasRoom ? now + max : now);
        // With 30 medals and a cost of 50, the row shows 0 instead of -20.
        medals.Show(Medals, hasRoom ? Math.Max(Medals - cost, 0) : Medals);
        shortage.Object.IsActive = hasRoom && IsShortageMedal;
        // A full stamina disables Yes and, through the same value, ends the loop in FollowStamina.
        return Buttons[0].IsInteractable = hasRoom;
    }

    async Task ShowLegalNotice()
    {
        // A missing or empty address leaves the dialog as it is.
        if (QVConstants.Option.Support.GetUrl(ConnectUrlType.SpecifiedCommercialTransactions) is not { Length: > 0 } address)
            return;
        Conceal(true);
        await WebViewUtility.ShowWebView(address, "COMMON_SCTL", Lifetime);
        Conceal(false);
    }
}
