namespace QV.Story;

/// <summary>Offers the story that a photo of the album belongs to.</summary>
public sealed class StoryReadAnnounceDialog() : FrameDialog(nameof(StoryReadAnnounceDialog))
{
    /// <summary>True when the player reads it.</summary>
    public async Task<bool> Ask(string storyTitle, CancellationToken token) =>
        await Ask(
            Text("STORY_READ_ANNOUNCE_DIALOG_TITLE"),
            Text("STORY_READ_ANNOUNCE_DIALOG_DESCRIPTION", storyTitle),
            [Text("DIALOG_NEXT_STORY_YES"), Text("DIALOG_CANCEL")],
            token
        ) == 0;
}
