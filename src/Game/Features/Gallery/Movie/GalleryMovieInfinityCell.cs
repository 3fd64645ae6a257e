/*
 * Draws one movie of the gallery's list as a tile whose whole area is the button. Build lays the
 * parts out and keeps the play mark and the shade, and Show then fills them from a row. Show sets
 * each changing part on both branches, so nothing of an earlier row stays behind.
 */
using System.Globalization;

namespace QV.Gallery.Movie;

sealed class GalleryMovieInfinityCell : Cell<GalleryMovieCellData>
{
    readonly QVButton button = Area("Watch", Parts.Panel(24, 1));
    readonly ImageLoader thumbnail = Picture("Thumbnail");
    readonly Label title = Line("Title", "", Face.Number, align: TextAlign.Center);
    readonly Label privateText = Line("Why", "", Face.Title, Tone.Paper, TextAlign.Center);
    readonly TextPlate newBadge = New();
    readonly TextPlate endTime = Tag("EndTime", "", Tone.Deep);
    SceneObject play = null!;
    SceneObject shade = null!;

    public override QVButton MainButton => button;

    protected override SceneObject Build()
    {
        play = Group("PlayMark", Image("Disc", Parts.Dot, Tone.Paper.Fade(0.9f)).At(Fill), Icon("Mark", "play").At(Fill, 24, 24));
        shade = Group("Private", Image("Shade", color: Tone.Ink.Fade(0.7f)).At(Fill), privateText.At(Fill, 24, 96));
        var screen = Group("Screen", thumbnail.At(Fill), play.At(Center, 0, 0, 102, 102), shade, endTime.At(BottomRight, 12, 12, h: 36));
        button.Object.AddChild(screen.At(Top, 0, 18, 534, 300));
        button.Object.AddChild(title.At(Bottom, 0, 18, 522, 54));
        button.Object.AddChild(newBadge.At(TopLeft, 6, 6, h: 39));
        return Group("Movie", button.At(Fill));
    }

    protected override void Show(GalleryMovieCellData row)
    {
        thumbnail.LoadImage(AssetDataLoad.GetGalleryMovieThumbnailImagePath(row.Master.Id)).Forget();
        title.Text = row.Master.Title;
        play.IsActive = row.IsPublish;
        shade.IsActive = !row.IsPublish;
        newBadge.Object.IsActive = row.IsNew;
        // A playable row has no OpensAt either, so it gets the closed text too, but that text lies
        // inside the shade, which is hidden then.
        privateText.Text = Format(row.OpensAt, "GALLERY_RELEASE_TIME") ?? Text("MOVIE_GALLERY_CLOSE");
        endTime.Object.IsActive = row.EndsAt != null;
        endTime.Label.Text = Format(row.EndsAt, "GALLERY_CLOSE_TIME") ?? "";
    }

    /// <summary>
    /// A null time gives null, which lets Show choose its fallback with ??. The invariant culture
    /// keeps the device's locale out of the date.
    /// </summary>
    static string? Format(DateTime? time, string patternKey) => time?.ToString(Text(patternKey), CultureInfo.InvariantCulture);
}
