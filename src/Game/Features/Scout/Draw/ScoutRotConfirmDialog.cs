/*
 * Asks the player to confirm a draw and shows the balance before and after it. Content places the
 * parts once; Confirm fills them for the given cost, opens the dialog and turns the answer into a
 * bool. The price always comes from PriceOf, so the question, the new balance and the arrow agree,
 * also in the tutorial, where it is 0.
 */
namespace QV.Scout;

/// <summary>Asks before a draw, and shows what will be left.</summary>
public sealed class ScoutRotConfirmDialog() : FrameDialog(nameof(ScoutRotConfirmDialog), DialogSize.Medium)
{
    readonly Label question = Label("Question", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly Label itemName = Line("ItemName", "", Face.Lead);
    readonly Label heldNote = Line("HeldNote", "", Face.Small, Tone.Muted);
    readonly Label owned = Line("Owned", "", Face.Title, align: TextAlign.Right);
    readonly Label after = Line("After", "", Face.Title, Tone.Deep);
    readonly MarkImage arrow = Icon("Arrow", "right", Tone.Muted);
    readonly ImageLoader icon = Picture("Icon");
    readonly QVButton legal = Button("Legal", Text("COMMON_SCTL"));

    protected override float? ContentHeight => 360;

    protected override IReadOnlyList<INode> Content()
    {
        question.LineSpacing = 12;
        // The notice runs on the dialog's Lifetime and not on the token given to Confirm.
        OnTap(legal, () => ScoutUtility.ShowLegalNotice(Lifetime));
        return
        [
            question.At(Top, 0, 6, 960, 120),
            Well(
                    "Balance",
                    icon.At(Left, 24, 0, 84, 84),
                    itemName.At(Left, 126, 18, 312, 51),
                    heldNote.At(Left, 126, -24, 312, 36),
                    owned.At(Right, 282, 0, 180, 60),
                    arrow.At(Right, 222, 0, 42, 42),
                    after.At(Right, 24, 0, 180, 60)
                )
                .At(Top, 0, 144, 900, 114),
            legal.At(Top, 0, 279, 270, 60),
        ];
    }

    /// <summary>
    /// True only for answer 0, the first text given to Ask, which is OK. The parts are filled
    /// before Ask so that the dialog opens with the right figures.
    /// </summary>
    public async Task<bool> Confirm(GashaConditionMaster rotInfo, ScoutConsumeItemInfo cost, CancellationToken token)
    {
        icon.LoadImage(cost.IconPath).Forget();
        itemName.Text = cost.ItemMaster.Name;
        question.Text = CreateDetailText(rotInfo, cost);
        heldNote.Text = Text(
            cost.ItemMaster.Id == ItemIds.Medals ? "SCOUT_ROT_CONFIRM_DIALOG_HAVE_ALL" : "SCOUT_SHORTAGE_DIALOG_BASE_HAVE"
        );
        owned.Text = cost.Held.ToStringThousandSeparator();
        // With 500 held and a price of 300 this shows 200.
        after.Text = (cost.Held - PriceOf(cost)).ToStringThousandSeparator();
        // A free draw costs nothing, so there is no new balance to show.
        arrow.Object.IsActive = PriceOf(cost) > 0;
        after.Object.IsActive = PriceOf(cost) > 0;
        // Shown for Paid, Free and Ticket costs, and hidden for the others.
        legal.Object.IsActive = ScoutUtility.IsPurchasable(cost.ConsumeType);
        // Index 1 is the cancel button, the second text given to Ask below. The tutorial turns it
        // off, so keep the index and the order of the texts in step.
        Buttons[1].IsInteractable = !UserProxy.IsTutorial;
        return await Ask(Text("SCOUT_DIALOG_CHECK_TITLE"), "", [Text("DIALOG_OK"), Text("DIALOG_CANCEL")], token) == 0;
    }

    /// <summary>The tutorial's scout costs nothing.</summary>
    static int PriceOf(ScoutConsumeItemInfo cost) => UserProxy.IsTutorial ? 0 : cost.ConsumeItemNum;

    static string CreateDetailText(GashaConditionMaster rotInfo, ScoutConsumeItemInfo cost)
    {
        // The pattern binds number only when the price is above zero. A price of 300 names the
        // item and the amount; 0 gives the free text. The number of draws follows on a second line
        // in both cases.
        string price = PriceOf(cost) is > 0 and var number
            ? cost.ItemMaster.Name
                + Text("SCOUT_ROT_CONFIRM_DIALOG_TO")
                + number.ToStringThousandSeparator()
                + Text("SCOUT_ROT_CONFIRM_DIALOG_USE")
            : Text("SCOUT_ROT_CONFIRM_DIALOG_FREE");
        return $"{price}\n{rotInfo.ExecCount}{Text("SCOUT_ROT_CONFIRM_DIALOG_ROT")}";
    }
}
