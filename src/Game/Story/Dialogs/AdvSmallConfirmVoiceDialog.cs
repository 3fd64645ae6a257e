namespace QV.ADV;

/// <summary>Tells before a card or cross story that it has no voices, and asks whether to read it.</summary>
public sealed class AdvSmallConfirmVoiceDialog() : FrameDialog(nameof(AdvSmallConfirmVoiceDialog))
{
    readonly QVButton voiceOn = Button("VoiceOn", Text("DIALOG_CONFIRM_IN_VOICE_TEXT"), "sound");
    readonly QVButton voiceOff = Button("VoiceOff", Text("DIALOG_CONFIRM_NOT_VOICE_TEXT"), "mute", Kind.On);

    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Caution", Text("NO_VOICE_CAUTION_DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Top, 0, 6, 660, 60),
            Across(24, voiceOn.WithSize(300, 78), voiceOff.WithSize(300, 78)).At(Top, 0, 84, h: 84),
        ];

    /// <summary>False, as there are no voices; null when cancelled.</summary>
    public async Task<bool?> Ask(CancellationToken token)
    {
        voiceOn.IsInteractable = false;
        int answer = await Ask(Text("DIALOG_CONFIRM_VOICE_TITLE"), "", [Text("DIALOG_OK"), Text("DIALOG_CONFIRM_CANCEL_TEXT")], token);
        return answer == 0 ? false : null;
    }
}
