/*
 * Lets the player type a name of up to 12 characters and sends it to the server. AskName prepares
 * the texts and opens the dialog, and OnProfileEditApi sends what the field holds at that moment.
 * While the player types, the validator filters single letters, and OnInputField then cleans the
 * whole text and derives the button, the notes and the counter from it. The field is thus the only
 * source of the name, and code that changes it silently must see to it that OnInputField runs
 * before the player sees the dialog again.
 */
namespace QV.Tutorial;

/// <summary>Asks a new player for a name and sends it to the server. The name is required, so the back key does nothing.</summary>
public sealed class TutorialUserNameDialog : AnimationDialogBase
{
    /// <summary>The preference that stores the accepted name. If it is set, the player is not asked again.</summary>
    public const string NameKey = QVConstants.App.Profile.PROFILE_NAME_EDIT_KEY;
    const int Longest = 12;

    readonly TextPlate title = Band("title");
    readonly Image mascot = Image("Mascot", Parts.Mascot());
    readonly InputField field = Input("Name", "", Longest);
    readonly Label caution = Label("Caution", "", Face.Body, Tone.Muted);
    readonly Label note = Label("Note", "", Face.Body, Tone.Muted);
    readonly Label count = Line("Count", "", Face.Small, Tone.Muted, TextAlign.Right);
    readonly QVButton ok = Button("Ok", "", "", Kind.Go);

    public TutorialUserNameDialog()
    {
        TitleText = title.Label;
        Buttons = [ok];
    }

    protected override SceneObject Build()
    {
        caution.Align = note.Align = TextAlign.Center;
        // The name is shown exactly as typed, so that signs in it are not read as markup.
        field.Label.HasMarkup = false;
        return Frame(
            nameof(TutorialUserNameDialog),
            DialogSize.Medium,
            title,
            null,
            field.At(Top, 0, 168, 720, 108),
            count.At(Top, 282, 201, 108, 42),
            note.At(Top, 0, 309, 900, 48),
            caution.At(Top, 0, 366, 900, 48),
            mascot.At(BottomRight, 60, 36, 210, 210),
            ok.At(Bottom, 0, 60, 390, 108)
        );
    }

    protected override void OnCreated()
    {
        // Whitespace is answered with '\0' before the shared check sees it, so a name can't
        // contain spaces.
        field.Validator = static (text, at, letter) => char.IsWhiteSpace(letter) ? '\0' : TextUtility.ValidateInputField(text, at, letter);
        field.CutsPaste = true;
        On(field.Changes, OnInputField);
        On(
            field.Refusals,
            letter =>
            {
                note.Text = RefusalOf(letter);
                note.Color = Tone.Coral;
            }
        );
        On(field.Submits, Submit);
        // The note can repeat a letter that the player typed, see RefusalOf.
        note.HasMarkup = false;
    }

    static string RefusalOf(char letter) =>
        char.IsLetter(letter) ? Text("NAME_INPUT_LETTER_REFUSED", letter) : Text("NAME_INPUT_SIGN_REFUSED");

    /// <summary>
    /// Goes through the button, so that submitting from the keyboard takes the same path as a
    /// click. With an empty name the button is disabled, and the field gets the focus back instead.
    /// </summary>
    void Submit()
    {
        if (ok.IsInteractable)
            ok.Click();
        else
            field.Focus();
    }

    void OnInputField()
    {
        // Cleans the whole text again, since the validator judges only one letter at a time. The
        // result is written back silently so that this handler does not set itself off.
        string clean = string.Concat(TextUtility.GetOnValueChange(field.Text).Where(static letter => !char.IsWhiteSpace(letter)));
        field.SetSilently(clean);
        ok.IsInteractable = clean != "";
        caution.Object.IsActive = clean != "";
        note.Text = Text(clean == "" ? "NAME_INPUT_IS_EMPTY" : "NAME_INPUT_DESCRIPTION_2");
        note.Color = Tone.Muted;
        count.Text = $"{clean.Length} / {Longest}";
        // Turns coral when the limit is reached: 11 / 12 is still muted, 12 / 12 is not.
        count.Color = clean.Length < Longest ? Tone.Muted : Tone.Coral;
    }

    /// <summary>Ends when the server has accepted a name.</summary>
    public Task AskName(CancellationToken token)
    {
        caution.Text = Text("NAME_INPUT_DESCRIPTION");
        // The field may have been emptied silently after the last attempt. This brings the rest in
        // line with it: for an empty field, a disabled button, no caution and "0 / 12".
        OnInputField();
        return Ask(Text("NAME_INPUT_TITLE"), "", [Text("TUTORIAL_NAME_INPUT_DIALOG_OK")], token);
    }

    /// <summary>Sends the name. Returns false when it was refused; the player has then been told why.</summary>
    public async Task<bool> OnProfileEditApi(CancellationToken token)
    {
        var profile = ProfileProxy.Current;
        profile.name = field.Text;
        profile.is_show_friend_request = 1;
        var answer = await ProfileProxy.Instance.ProfileEdit(profile, token, CallOptions.OwnErrors);
        // Stored only after the server's consent, because a stored name means that the player is
        // not asked again.
        if (answer.IsOk)
            LocalPrefs.Instance.Set(NameKey, profile.name);
        else if (answer.Refusal is { } refusal && DialogManager.Instance.GetDialog("ErrorDialog") is { } dialog)
        {
            // For a refused text the server's own message is shown, for any other refusal a
            // general one. A failure without a refusal opens no dialog here.
            bool isName = refusal.Code == ServerCode.TextRefused;
            string heading = Text(isName ? "NAME_EDIT_ERROR_TITLE" : "DIALOG_API_AUTH_GENERAL_ERROR_TITLE");
            string reason = isName ? refusal.Message : Text("DIALOG_API_AUTH_GENERAL_ERROR_DESCRIPTION");
            await dialog.Ask(heading, reason, [Text("DIALOG_CLOSE")], token);
        }
        // The dialog exists for the whole run, and may be shown again for another account.
        field.SetSilently("");
        return answer.IsOk;
    }

    public override void OnClickAndroidBackKey() { }
}
