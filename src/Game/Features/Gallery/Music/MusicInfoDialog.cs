/*
 * Shows a song's jacket, name and credits in a dialog with one closing button; Tell fills the
 * parts and opens it, and its task ends when the dialog is answered.
 */
namespace QV.GalleryMusic;

/// <summary>The credits of a song.</summary>
public sealed class MusicInfoDialog() : FrameDialog(nameof(MusicInfoDialog), DialogSize.Medium, buttons: 1)
{
    readonly ImageLoader thumbnail = Picture("Thumbnail");
    readonly Label name = Line("Name", "", Face.Head, Tone.Deep);
    readonly Label credits = Label("Credits", "", Face.Talk, align: TextAlign.Left, fit: TextFit.Shrink);

    protected override float? ContentHeight => 330;

    protected override IReadOnlyList<INode> Content()
    {
        credits.LineSpacing = 12;
        return [thumbnail.At(Left, 36, 0, 288, 288), name.At(TopLeft, 372, 30, 630, 75), credits.At(TopLeft, 372, 117, 630, 186)];
    }

    public Task Tell(MusicData song, CancellationToken token)
    {
        var row = song.Master;
        // The label holds a single line, so breaks in the name become spaces.
        name.Text = row.Name.ReplaceLineEndings(" ");
        credits.Text = Text("GALLERY_MUSIC_INFORMATION_DIALOG_DESCRIPTION", row.Singer, row.Composer, row.Lyricist);
        var closed = Ask(Text("GALLERY_MUSIC_INFORMATION_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
        // Not awaited, so a slow picture delays neither the dialog nor its closing.
        thumbnail.LoadImage(song.ThumbnailPath).Forget();
        return closed;
    }
}
