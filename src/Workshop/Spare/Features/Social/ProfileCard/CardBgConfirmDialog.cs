/*
 * Shows a question with a switch in a dialog that has one button; the answer is read from
 * IsBgShow.
 */
namespace QV.Options.ManagerBusinessCard;

/// <summary>Asks whether a card is placed with its own background.</summary>
public sealed class CardBgConfirmDialog() : FrameDialog(nameof(CardBgConfirmDialog), buttons: 1, firstKind: Kind.Go)
{
    readonly Toggle toggle = Switch("ShowBackground");

    public bool IsBgShow => toggle.IsOn;

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Question", Text("PROFILE_EDIT_DESIGN_TOGGLE_TITLE"), Face.Talk, align: TextAlign.Center).At(Top, 0, 18, 660, 54),
            toggle.At(Bottom, 0, 36),
        ];

    public override void Show(params Action?[] actions)
    {
        // Set before the dialog opens, so that an earlier choice does not remain: each call starts
        // with the switch on.
        toggle.IsOn = true;
        base.Show(actions);
    }
}
