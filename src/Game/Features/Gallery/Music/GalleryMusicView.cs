/*
 * Lays out the music page: the guide behind, the song list at the left, the filter button in the
 * foot, and the two dialogs that the presenter opens.
 */
using QV.Gallery;

namespace QV.GalleryMusic;

public sealed class GalleryMusicView : SceneView
{
    /// <summary>
    /// Three columns of 372 with two gaps of 15 take 1146, which fits the width of 1200 given in
    /// Build.
    /// </summary>
    public readonly ListView<MusicData> Songs = List(
        "Songs",
        static () => new MusicTemplatesInfo(),
        new(372, 360),
        columns: 3,
        spacing: 15,
        whenEmpty: Text("GALLERY_MUSIC_NONE")
    );
    public readonly QVButton Filter = Button("Filter", Text("COMMON_FILTER"), "filter");
    public readonly GalleryGuide Guide = new();
    public readonly GalleryMusicFilterDialog FilterDialog = new();
    public readonly MusicInfoDialog InfoDialog = new();

    protected override SceneObject Build() =>
        Page(
            "GalleryMusic",
            new MenuHeader(),
            Guide.At(Fill),
            Songs.At(Left, w: 1200),
            Foot(Filter.At(Left, 6, 0, 330, 96)),
            FilterDialog,
            InfoDialog
        );
}
