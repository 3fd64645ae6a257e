namespace QV.ADV;

/// <summary>Asks before a story without a synopsis is skipped.</summary>
public sealed class AdvSkipConfirmDialog() : FrameDialog(nameof(AdvSkipConfirmDialog))
{
    /// <summary>True when the player skips.</summary>
    public async Task<bool> Ask(CancellationToken token) =>
        await Ask(
            Text("STORY_SKIP_CONFIRM"),
            Text("DIALOG_SYNOPSIS_NOT_SCHOOL_DESCRIPTION"),
            [Text("DIALOG_SYNOPSIS_YES_TEXT"), Text("DIALOG_SYNOPSIS_CANCEL_TEXT")],
            token
        ) == 0;
}
