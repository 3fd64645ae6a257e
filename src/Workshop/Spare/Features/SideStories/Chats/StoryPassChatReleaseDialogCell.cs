/*
 * Pairs a record that holds only a text with a list cell, whose label starts empty in Build and
 * takes the text when Show receives a row.
 */
namespace QV.Story;

public sealed record StoryPassChatReleaseDialogCellData(string ReleaseText);

/// <summary>One release condition as a row of a list.</summary>
public sealed class StoryPassChatReleaseDialogCell : Cell<StoryPassChatReleaseDialogCellData>
{
    readonly Label releaseText = Line("ReleaseText", "", Face.Lead);

    protected override SceneObject Build() => Panel("Condition", releaseText.At(Fill, 36, 12));

    protected override void Show(StoryPassChatReleaseDialogCellData row) => releaseText.Text = row.ReleaseText;
}
