/*
 * Lays out the movie page: two tabs, a list of three columns below them, and the theatre that
 * covers the page while a movie plays.
 */
namespace QV.Gallery.Movie;

public sealed class GalleryMovieView : SceneView
{
    /// <summary>
    /// The order must match TabTypes in the presenter, which uses the tab's index to find the movie
    /// type.
    /// </summary>
    public readonly TabBase Tabs = Kit.Tabs(
        "Tabs",
        new TabBase { SoundsAlways = true },
        Text("MOVIE_GALLERY_TAB_NORMAL"),
        Text("MOVIE_GALLERY_TAB_SPECIAL")
    );
    public readonly ListView<GalleryMovieCellData> Movies = List(
        "Movies",
        static () => new GalleryMovieInfinityCell(),
        new(570, 402),
        columns: 3,
        spacing: 18,
        whenEmpty: Text("MOVIE_GALLERY_NONE")
    );
    public readonly GalleryMovieScreen Theatre = new();

    protected override SceneObject Build()
    {
        var page = Page("GalleryMovie", new MenuHeader(), Tabs.At(TopLeft, 6, 6, 660, 66), Movies.At(Fill).Below(96));
        page.AddChild(Theatre.At(Fill));
        // IsShown reads this flag, and the presenter's GoBack relies on it.
        Theatre.Object.IsActive = false;
        Movies.EmptyText!.Color = Tone.Paper;
        return page.OnPicture(Image("Theatre", AssetDataLoad.GetCardAnim2DBackgroundImagePath("stage")));
    }
}
