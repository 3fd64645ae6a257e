namespace QV.ADV;

/// <summary>Offers the next episode at the end of one.</summary>
public sealed class AdvNextStorySectionDialog() : FrameDialog(nameof(AdvNextStorySectionDialog))
{
    /// <summary>True when the player reads on.</summary>
    public async Task<bool> Ask(CancellationToken token) =>
        await Ask(
            Text("DIALOG_NEXT_STORY_TITLE"),
            Text("DIALOG_NEXT_STORY_DESCRIPTION"),
            [Text("DIALOG_NEXT_STORY_YES"), Text("DIALOG_NEXT_STORY_NO")],
            token
        ) == 0;
}
