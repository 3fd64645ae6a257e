/*
 * The dialog makes its cells through the factory, and each cell shows its string unchanged.
 */
namespace QV.Story;

/// <summary>Lists the conditions that unlock a story.</summary>
public sealed class CharaStoryReleaseDialog()
    : ListDialog<string>(nameof(CharaStoryReleaseDialog), static () => new CharaStoryReleaseCell());

sealed class CharaStoryReleaseCell : Cell<string>
{
    readonly Label descriptionText = Line("Description", "", Face.Lead);

    /// <summary>
    /// The label starts empty and gets its text in Show.
    /// </summary>
    protected override SceneObject Build() => Well("Condition", descriptionText.At(Fill, 36, 12));

    protected override void Show(string row) => descriptionText.Text = row;
}
