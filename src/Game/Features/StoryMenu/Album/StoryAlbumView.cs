/*
 * Lays out the album: school tabs, a grid of photos, two buttons and the full-screen viewer. Show
 * redraws all but the viewer from the model, so it must be called after the school or the
 * selection changes.
 */
namespace QV.Story;

public sealed class StoryAlbumView : SceneView
{
    public readonly StorySchoolTabs Schools = new();
    public readonly ListView<StoryAlbumPhotoCellData> Photos = List(
        "Photos",
        static () => new StoryAlbumPhotoCell(),
        new(570, 402),
        columns: 3,
        whenEmpty: Text("STORY_ALBUM_EMPTY")
    );
    public readonly QVButton ShowPhoto = Button("ShowPhoto", Text("STORY_ALBUM_SHOW_PHOTO"), "eye", Kind.Go);
    public readonly QVButton ReadStory = Button("ReadStory", Text("STORY_ALBUM_READ_STORY"), "story");
    public readonly FullScreenPhotoViewer Viewer = new();

    readonly ImageLoader place = Picture("Place");

    /// <summary>
    /// The viewer stands beside the page and not inside it, so that it can cover the whole album.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "Album",
            Page(
                    "PhotoAlbum",
                    Schools.At(Top, 0, 24, 1500, 78),
                    Photos.At(Fill).Below(168),
                    Foot(ReadStory.At(Right, 390, 0, 450, 96), ShowPhoto.At(Right, 0, 0, 372, 96))
                )
                .InPlace(place),
            Viewer.At(Fill)
        );

    public Task Show(StoryAlbumModel model)
    {
        Schools.SetSchoolTabNewBadges(model.IsTabNewBadge);
        Photos.Show(model.GetSchoolPhotoDataList(model.SchoolId), keepsPlace: true);
        // Selected is null without a selection in this school, and the presenter's button handlers
        // need one.
        ShowPhoto.IsInteractable = ReadStory.IsInteractable = model.Selected != null;
        // The returned task covers only the background; the tabs, list and buttons are already up
        // to date.
        return place.LoadImage(StoryFrames.PlaceOf(model.SchoolId));
    }
}
