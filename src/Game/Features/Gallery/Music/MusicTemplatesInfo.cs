/*
 * Draws one song of the list, with its jacket as the main button and a separate button for the
 * credits. Build places both plates in the same corner, and Show lights at most one of them,
 * according to the row's state.
 */
namespace QV.GalleryMusic;

/// <summary>A song of the list: its jacket plays and pauses it.</summary>
sealed class MusicTemplatesInfo : Cell<MusicData>
{
    readonly QVButton iconButton = Area("Jacket", Parts.Panel(21, 0));
    readonly ImageLoader thumbnail = Picture("Thumbnail");
    readonly Label name = Line("Name", "", Face.Lead);
    readonly MarkImage action = Icon("Action", "play");
    readonly TextPlate nowPlaying = Tag("NowPlaying", Text("GALLERY_MUSIC_PLAYING"), Tone.Coral);
    readonly TextPlate stopped = Tag("Stopped", Text("GALLERY_MUSIC_STOPPED"), Tone.Muted);

    /// <summary>
    /// Kept apart from MainButton, so the presenter can collect these taps on their own and open
    /// the credits without touching the music.
    /// </summary>
    public QVButton Info { get; } = Round("Info", "info");
    public override QVButton MainButton => iconButton;

    protected override SceneObject Build()
    {
        iconButton.Object.AddChild(thumbnail.At(Center, 0, 0, 252, 252));
        iconButton.Object.AddChild(
            Group("Mark", Image("Disc", Parts.Dot, Tone.Lemon).At(Fill), action.At(Fill, 15, 15)).At(BottomRight, 9, 6, 72, 72)
        );
        return Panel(
            "Song",
            iconButton.At(Top, 0, 18, 336, 252),
            name.At(BottomLeft, 27, 21, 258, 54),
            Info.At(BottomRight, 18, 18, 60, 60),
            nowPlaying.At(TopLeft, 12, 15, h: 39),
            stopped.At(TopLeft, 12, 15, h: 39)
        );
    }

    protected override void Show(MusicData row)
    {
        thumbnail.LoadImage(row.ThumbnailPath).Forget();
        name.Text = row.Master.Name;
        nowPlaying.Object.IsActive = row.State == MusicState.Play;
        stopped.Object.IsActive = row.State == MusicState.Stop;
        // The icon tells what a tap will do, not what is going on: a playing song shows "pause".
        // None and Stop both fall to "play", and only the plate tells them apart.
        action.Mark = Parts.Icon(
            row.State switch
            {
                MusicState.Play => "pause",
                MusicState.NotData => "download",
                _ => "play",
            }
        );
    }
}
