/*
 * Shows whether the game is linked and offers one button to change that. Choose sets the tags and
 * the button for the given state, then waits: the login button answers true, and closing with the
 * cancel button leaves the default, false. The dialog itself changes no link; its caller acts on
 * the answer.
 */
namespace QV.Option;

/// <summary>The kinds of account to which the game can be linked, and whether it is. There is one: the publisher's id.</summary>
public sealed class LinkedSelectDialog() : FrameDialog("AccountLinkDialog", DialogSize.Medium, buttons: 1)
{
    readonly QVButton login = Button("FerrowynLogin", "", "share");
    readonly TextPlate linked = Tag("Linked", Text("ACOUNT_LINK_STATE_LINKED"), Tone.Main);
    readonly TextPlate notLinked = Tag("NotLinked", Text("ACOUNT_LINK_STATE_NOT_LINKED"), Tone.Muted);

    protected override float? ContentHeight => 300;

    protected override IReadOnlyList<INode> Content()
    {
        OnTap(login, () => Answer(true));
        return
        [
            Line("Why", Text("ACOUNT_LINK_SELECT_DIALOG_DESCTIPTION"), Face.Talk, align: TextAlign.Center).At(Top, 0, 24, 960, 60),
            linked.At(Top, 0, 108, h: 45),
            notLinked.At(Top, 0, 108, h: 45),
            login.At(Bottom, 0, 18, 750, 108),
        ];
    }

    /// <summary>False when the player cancels.</summary>
    public Task<bool> Choose(bool isLinked, CancellationToken token)
    {
        // Both tags lie at the same position, so exactly one may be active.
        linked.Object.IsActive = isLinked;
        notLinked.Object.IsActive = !isLinked;
        (login.Text, login.Kind) = isLinked ? (Text("ACOUNT_UNLINK_BUTTON"), Kind.Plain) : (Text("ACOUNT_LINK_BUTTON"), Kind.Go);
        // False is the answer when the dialog is hidden without a tap on the login button.
        return AskFor(false, () => Show(Text("ACOUNT_LINK_SELECT_DIALOG_TITLE"), "", [Text("DIALOG_CANCEL")], Hide), token);
    }
}
