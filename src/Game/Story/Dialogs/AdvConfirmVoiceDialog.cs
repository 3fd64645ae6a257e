using QV.AssetBundle;

namespace QV.ADV;

/// <summary>
/// Asks before a school, event or prologue story whether to read it with voices, and tells what each choice has to download.
/// </summary>
public sealed class AdvConfirmVoiceDialog() : FrameDialog(nameof(AdvConfirmVoiceDialog), DialogSize.Medium, buttons: 3)
{
    const int Step = 1024;
    static readonly string[] Units = ["B", "KB", "MB", "GB"];

    readonly Label caution = Label("Caution", "", Face.Small, Tone.Coral, TextAlign.Center, TextFit.Shrink);
    readonly Label story = Line("Story", "", Face.Talk, align: TextAlign.Center);
    readonly Label voiceSize = Line("VoiceSize", "", Face.Small, Tone.Muted, TextAlign.Center);

    /// <summary>Whether the size of the download is told. It does not matter when the files come from this machine.</summary>
    static bool TellsDownload => !AssetHooks.Instance.IsWorldHere;

    protected override float? ContentHeight => TellsDownload ? null : 240;

    protected override IReadOnlyList<INode> Content()
    {
        var question = Line("Question", Text("DIALOG_CONFIRM_WANT_PLAY_VOICE"), Face.Talk, align: TextAlign.Center);
        if (!TellsDownload)
            return [story.At(Top, 0, 18, 990, 54), question.At(Top, 0, 72, 990, 66), caution.At(Top, 0, 144, 990, 90)];
        string notes = $"{Text("DIALOG_CONFIRM_DL_VOICE_DATA")}\n{Text("DIALOG_CONFIRM_DL_VOICE_OVER_MEMORY")}";
        var explanation = Label("Notes", notes, Face.Body, align: TextAlign.Center, fit: TextFit.Shrink);
        explanation.LineSpacing = 12;
        return
        [
            story.At(Top, 0, 0, 990, 48),
            question.At(Top, 0, 48, 990, 60),
            Well("Download", explanation.At(Fill, 24, 12)).At(Top, 0, 114, h: 150),
            caution.At(Top, 0, 282, 990, 126),
            // The sizes stand above the buttons that they belong to.
            Line("SilentSize", Text("DIALOG_CONFIRM_NOT_VOICE_DL_NUMBER", "0.00"), Face.Small, Tone.Muted, TextAlign.Center)
                .At(Bottom, 0, -24, 300, 36),
            voiceSize.At(Bottom, 338, -24, 300, 36),
        ];
    }

    /// <summary>Whether voices are wanted; null when cancelled.</summary>
    /// <param name="title">The episode's title: a first visit to an event offers its prologue, which the player has not chosen.</param>
    /// <param name="isMask">The episode has no voices, so they cannot be chosen.</param>
    public async Task<bool?> Ask(string title, string cueSheet, bool isMask, CancellationToken token)
    {
        story.Text = title == "" ? "" : Text("STORY_READ_ANNOUNCE_DIALOG_DESCRIPTION", title);
        var (number, unit) = ToReadableSize(cueSheet == "" ? 0 : AssetManager.Instance.GetDownloadSize(cueSheet));
        voiceSize.Text = Text("DIALOG_CONFIRM_IN_VOICE_DL_NUMBER", number, unit);
        string[] notes =
        [
            .. TellsDownload ? [Text("DIALOG_CONFIRM_STORY_VOICE_DELETE")] : Array.Empty<string>(),
            .. isMask ? [Text("NO_VOICE_CAUTION_DESCRIPTION")] : Array.Empty<string>(),
        ];
        caution.Text = string.Join("\n\n", notes);
        Buttons[0].IsInteractable = !isMask;
        string[] answers =
        [
            Text("DIALOG_CONFIRM_IN_VOICE_TEXT"),
            Text("DIALOG_CONFIRM_NOT_VOICE_TEXT"),
            Text("DIALOG_CONFIRM_CANCEL_TEXT"),
        ];
        int answer = await Ask(Text("DIALOG_CONFIRM_VOICE_TITLE"), "", answers, token);
        return answer is 0 or 1 ? answer == 0 : null;
    }

    /// <summary>Makes the second button the main one when the episode has no voices.</summary>
    protected override void SetupButtons(Action?[] actions)
    {
        base.SetupButtons(actions);
        ((QVButton)Buttons[1]).Kind = Buttons[0].IsInteractable ? Kind.Plain : Kind.Go;
    }

    public static (string Number, string Unit) ToReadableSize(double size, int scale = 0) =>
        size == 0 ? ("0.00", "MB")
        : scale == Units.Length - 1 || size <= Step ? ($"{size:#.##}", Units[scale])
        : ToReadableSize(size / Step, scale + 1);
}
