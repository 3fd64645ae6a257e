/*
 * Keeps the choice in the look of two buttons: voices are wanted while voiceOn has Kind.On, as it
 * has at first. A tap only moves that mark through Choose and leaves the dialog's answer open. Ask
 * reads the mark after the first dialog button, and returns null for any other answer.
 */
namespace QV.ADV;

/// <summary>Asks before a card or cross story whether to read it with voices.</summary>
public sealed class AdvSmallConfirmVoiceDialog() : FrameDialog(nameof(AdvSmallConfirmVoiceDialog))
{
    readonly QVButton voiceOn = Button("VoiceOn", Text("DIALOG_CONFIRM_IN_VOICE_TEXT"), "sound", Kind.On);
    readonly QVButton voiceOff = Button("VoiceOff", Text("DIALOG_CONFIRM_NOT_VOICE_TEXT"), "mute");

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Question", Text("DIALOG_CONFIRM_WANT_PLAY_VOICE"), Face.Talk, align: TextAlign.Center).At(Top, 0, 6, 660, 60),
            Across(24, voiceOn.WithSize(300, 78), voiceOff.WithSize(300, 78)).At(Top, 0, 84, h: 84),
        ];

    /// <summary>Whether voices are wanted; null when cancelled.</summary>
    public async Task<bool?> Ask(CancellationToken token)
    {
        OnTap(voiceOn, () => Choose(voiceOn, voiceOff));
        OnTap(voiceOff, () => Choose(voiceOff, voiceOn));
        int answer = await Ask(Text("DIALOG_CONFIRM_VOICE_TITLE"), "", [Text("DIALOG_OK"), Text("DIALOG_CONFIRM_CANCEL_TEXT")], token);
        return answer == 0 ? voiceOn.Kind == Kind.On : null;
    }

    /// <summary>
    /// Sets both kinds together so that one button is marked; tapping the marked one again changes
    /// nothing.
    /// </summary>
    static void Choose(QVButton chosen, QVButton other)
    {
        chosen.Kind = Kind.On;
        other.Kind = Kind.Plain;
    }
}
