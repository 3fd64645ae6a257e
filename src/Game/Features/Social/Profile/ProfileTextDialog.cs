/*
 * Asks the player for a name or a message and keeps the dialog open while the input is empty.
 * AskText prepares the input and waits, Confirm either answers or calls the subclass's
 * RefuseEmpty, and the caller reports the server's verdict through End. The preference under
 * editedKey links these calls: End sets it on success, and the next AskText checks it to decide
 * whether to fill in the current text.
 */
using static QV.QVConstants.App.Profile;

namespace QV.Social;

/// <summary>Asks for one text of the profile. The input begins with the current text only once the player has edited it before.</summary>
/// <param name="editedKey">The preference that holds the last accepted text.</param>
public abstract class ProfileTextDialog(string name, string editedKey, WritingField input, float inputHeight)
    : FrameDialog(name, DialogSize.Medium)
{
    protected Label Caution { get; } = Line("Caution", "", Face.Talk, align: TextAlign.Center);
    protected WritingField Writing => input;
    protected abstract (string Title, string Description, string Yes, string No) Keys { get; }
    /// <summary>
    /// The input begins at 102, so adding 120 leaves 18 below it: a height of 132 gives 252.
    /// </summary>
    protected override float? ContentHeight => inputHeight + 120;

    protected override IReadOnlyList<INode> Content() => [Caution.At(Top, 0, 18, 990, 54), input.At(Top, 0, 102, 900, inputHeight)];

    /// <summary>
    /// Submitting from the field takes the same path as the yes button. Any change of the text
    /// brings the description back after a refusal.
    /// </summary>
    protected override void OnCreated()
    {
        On(input.Field.Submits, Confirm);
        On(input.Field.Changes, ShowDescription);
    }

    void ShowDescription()
    {
        Caution.Text = Text(Keys.Description);
        Caution.Color = Tone.Ink;
    }

    /// <summary>
    /// Called by Confirm in place of an answer, so the waiting AskText stays pending and the player
    /// can try again.
    /// </summary>
    protected abstract void RefuseEmpty();

    /// <summary>A text that is not empty, or none when the player cancels.</summary>
    public Task<string?> AskText(string current, CancellationToken token) =>
        AskFor<string?>(
            null,
            () =>
            {
                // Without the preference the input is not touched and keeps what it held.
                if (LocalPrefs.Instance.IsExist(editedKey))
                    input.Value = current;
                ShowDescription();
                Show(Text(Keys.Title), "", [Text(Keys.Yes), Text(Keys.No)], Confirm, Hide);
            },
            token
        );

    /// <summary>Remembers the text that the server took, or drops the one that it refused.</summary>
    public void End(bool isAccepted)
    {
        // Reads the input itself, not the text that was sent, so call it after AskText has
        // answered and before the dialog is opened again.
        if (isAccepted)
            LocalPrefs.Instance.Set(editedKey, input.Value);
        else
            input.Value = "";
    }

    void Confirm()
    {
        if (input.Value == "")
            RefuseEmpty();
        else
            Answer(input.Value);
    }
}

public sealed class NameEditDialog()
    : ProfileTextDialog(nameof(NameEditDialog), PROFILE_NAME_EDIT_KEY, new("NameInput", WritingField.LongestName), 132)
{
    /// <summary>The texts that tell what is asked.</summary>
    public (string Title, string Description) Question { get; init; } = ("NAME_EDIT_DIALOG_TITLE", "NAME_EDIT_DIALOG_DESCRIPTION");

    /// <summary>
    /// Question can be replaced at creation to ask for another name; the two button texts stay the
    /// same.
    /// </summary>
    protected override (string Title, string Description, string Yes, string No) Keys =>
        (Question.Title, Question.Description, "BIRTHDAY_DIALOG_YES_BUTTON", "BIRTHDAY_DIALOG_NO_BUTTON");

    /// <summary>
    /// Refuses within the dialog by recolouring the caution line, which the next change of the
    /// input resets.
    /// </summary>
    protected override void RefuseEmpty()
    {
        Caution.Text = Text("NAME_EDIT_IS_EMPTY");
        Caution.Color = Tone.Coral;
        Writing.Field.Focus();
    }
}

public sealed class MessageEditDialog()
    : ProfileTextDialog(
        nameof(MessageEditDialog),
        PROFILE_MESSAGE_EDIT_KEY,
        new("MessageInput", WritingField.LongestMessage, Text("MESSAGE_EDIT_DIALOG_MAX_MESSAGE_LENGTH"), wraps: true),
        162
    )
{
    protected override (string Title, string Description, string Yes, string No) Keys =>
        (
            "MESSAGE_EDIT_DIALOG_TITLE",
            "MESSAGE_EDIT_DIALOG_DESCTIPTION",
            "MESSAGE_EDIT_DIALOG_COMPLETE_BUTTON",
            "MESSAGE_EDIT_DIALOG_CANCEL_BUTTON"
        );

    /// <summary>
    /// Refuses through a second dialog, which must be awaited, hence the Run around it. Only after
    /// it closes is the input refilled, with the stored message if one was accepted before, and
    /// focused.
    /// </summary>
    protected override void RefuseEmpty() =>
        Run(async token =>
        {
            string close = Text("PROFILE_EDIT_COMMENT_DIALOG_CLOSE");
            await Dialogs.Tell(Text("PROFILE_EDIT_COMMENT_ERROR_DIALOG_TITLE"), Text("NAME_EDIT_IS_EMPTY"), token, close);
            Writing.Value = LocalPrefs.Instance.IsExist(PROFILE_MESSAGE_EDIT_KEY) ? ProfileProxy.Current.message ?? "" : "";
            Writing.Field.Focus();
        });
}
