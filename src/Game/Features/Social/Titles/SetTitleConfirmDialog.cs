/*
 * Asks the player to confirm a title, with its picture above the question. The base class holds
 * the content and the call; the two sealed classes only give a name and a picture size, square for
 * trophies and wide for labels.
 */
namespace QV.Social;

/// <summary>Shows a title and asks whether to set it.</summary>
public abstract class SetTitleConfirmDialog(string name, Vector2 pictureSize) : FrameDialog(name)
{
    /// <summary>
    /// The start of the text keys, which labels share with trophies.
    /// </summary>
    const string Key = "USER_TITLE_SET_TROPHY_CONFIRM_DIALOG_";

    readonly TitlePicture picture = new(pictureSize.X);

    protected override IReadOnlyList<INode> Content() =>
        [
            picture.At(Center, 0, 36, pictureSize.X, pictureSize.Y),
            Line("Question", Text(Key + "DESCRIPTION"), Face.Talk, align: TextAlign.Center).At(Bottom, 0, 6, 660, 51),
        ];

    public async Task<bool> Confirm(UserTitleCellData title, CancellationToken token)
    {
        // The title before must not show while the picture loads.
        picture.Show(null, "");
        picture.Show(title.ImagePath, title.NumberText);
        // Ask gives the position of the pressed button, so 0 is yes and any other answer counts as
        // no.
        return await Ask(Text(Key + "TITLE"), "", [Text(Key + "YES"), Text(Key + "NO")], token) == 0;
    }
}

public sealed class SetTitleTrophyConfirmDialog() : SetTitleConfirmDialog(nameof(SetTitleTrophyConfirmDialog), new(144));

public sealed class SetTitleLabelConfirmDialog() : SetTitleConfirmDialog(nameof(SetTitleLabelConfirmDialog), new(480, 96));
