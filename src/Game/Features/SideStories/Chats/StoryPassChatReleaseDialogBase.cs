/*
 * Fills one dialog layout, in two sizes, with a grid of heads above two lines of text. The
 * subclasses only choose the size and the column count. Tell sets the texts and icons anew on each
 * call and then opens the dialog, so one instance serves every story.
 */
using System.Globalization;

namespace QV.Story;

/// <summary>Tells the average pair level that the members of a chat story need, and where they stand.</summary>
public abstract class StoryPassChatReleaseDialogBase(string name, DialogSize size, int columns) : FrameDialog(name, size, buttons: 1)
{
    const float HeadSize = 126;
    const float TextRoom = 156;

    readonly SceneObject heads = Grid(columns, new(HeadSize), 0);
    readonly Label required = Line("Required", "", new Face(36, FontWeight.ExtraBold), align: TextAlign.Center);
    readonly Label current = Line("Current", "", Face.Number, Tone.Coral, TextAlign.Center);
    int count;

    /// <summary>
    /// Integer division rounds the rows up: 11 heads in 10 columns give (11 + 9) / 10 = 2 rows, so
    /// 2 * 126 + 24 + 156 = 432. The 24 is the margin of 12 above and below the grid.
    /// </summary>
    protected override float? ContentHeight => (count + columns - 1) / columns * HeadSize + 24 + TextRoom;

    protected override IReadOnlyList<INode> Content() =>
        [
            Well("Heads", heads.At(Fill, 12, 12)).At(Fill).Below(0, TextRoom),
            required.At(Bottom, 0, 78, h: 54),
            current.At(Bottom, 0, 21, h: 48),
        ];

    public Task Tell(int currentAverageLv, float allMemberAveragePoint, IReadOnlyList<Sprite> icons, CancellationToken token)
    {
        current.Text = Text("STORY_PASSCHAT_RELEASE_CURRENT_AVERAGE", currentAverageLv);
        required.Text = Text(
            "STORY_PASSCHAT_RELEASE_ALL_MENBER_AVERAGE",
            allMemberAveragePoint.ToString("G7", CultureInfo.InvariantCulture)
        );
        // ContentHeight is computed from this count, so it has to be set before Ask opens the
        // dialog.
        count = icons.Count;
        heads.InstantiateSDIconList(icons, HeadSize);
        return Ask(Text("STORY_PASSCHAT_FILTER_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }
}

/// <summary>
/// Its column count is also the member limit above which the section presenter takes the large
/// dialog, so there the heads fill at most one row.
/// </summary>
public sealed class StoryPassChatReleaseDialog()
    : StoryPassChatReleaseDialogBase(
        nameof(StoryPassChatReleaseDialog),
        DialogSize.Medium,
        QVConstants.Story.PassChat.RELEASE_DIALOG_ICON_NUM
    );

public sealed class StoryPassChatReleaseLargeDialog()
    : StoryPassChatReleaseDialogBase(nameof(StoryPassChatReleaseLargeDialog), DialogSize.Large, columns: 10);
