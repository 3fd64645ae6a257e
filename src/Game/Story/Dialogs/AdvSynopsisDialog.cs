namespace QV.ADV;

/// <summary>Shows the synopsis of a school episode to a player who wants to skip it.</summary>
public sealed class AdvSynopsisDialog() : FrameDialog(nameof(AdvSynopsisDialog), DialogSize.Medium)
{
    readonly Label heading = Line("Heading", "", Face.Title, Tone.Deep, TextAlign.Center);
    readonly Label summary = Label("Summary", "", Face.Talk, fit: TextFit.Shrink);

    protected override IReadOnlyList<INode> Content()
    {
        summary.LineSpacing = 18;
        return [heading.At(Top, 0, 30, 990, 66), Well("Synopsis", summary.At(Fill, 48, 24)).At(Top, 0, 126, h: 312)];
    }

    /// <summary>True when the player skips.</summary>
    public async Task<bool> Ask(string title, string description, CancellationToken token)
    {
        heading.Text = title;
        summary.Text = description;
        return await Ask(Text("DIALOG_SYNOPSIS_TITLE"), "", [Text("DIALOG_SYNOPSIS_YES_TEXT"), Text("DIALOG_SYNOPSIS_CANCEL_TEXT")], token)
            == 0;
    }
}
