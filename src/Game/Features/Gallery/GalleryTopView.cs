/*
 * Lays out the gallery menu with the guide and a grid of four picture buttons. Build passes each
 * public button through Entry, which fills it with its picture, icon, title and badge. The
 * presenter wires those same buttons and calls ShowBadges to set the marks.
 */
using QV.Gallery;

namespace QV.GalleryTop;

public sealed class GalleryTopView : SceneView
{
    public readonly QVButton StoryGallery = Area("Photos", Parts.Panel());
    public readonly QVButton CardGallery = Area("Cards", Parts.Panel());
    public readonly QVButton MovieGallery = Area("Movies", Parts.Panel());
    public readonly QVButton MusicGallery = Area("Music", Parts.Panel());
    public readonly GalleryGuide Guide = new();
    readonly BadgeView photoBadge = Badge("PhotoBadge");
    readonly BadgeView cardBadge = Badge("CardBadge");
    readonly BadgeView movieBadge = Badge("MovieBadge");
    readonly BadgeView musicBadge = Badge("MusicBadge");

    static string Place(string name) => AssetDataLoad.GetCardAnim2DBackgroundImagePath(name);

    /// <summary>
    /// The grid's size follows from its cells: 2 x 570 + 30 = 1170 wide and 2 x 357 + 30 = 744
    /// high. Change them together.
    /// </summary>
    protected override SceneObject Build() =>
        Page(
            "GalleryTop",
            new MenuHeader(),
            Guide.At(Fill),
            Grid(
                    2,
                    new(570, 357),
                    30,
                    Entry(StoryGallery, "camera", "PHOTO", "beach_dusk", photoBadge),
                    Entry(CardGallery, "cards", "CARD", "stadium", cardBadge),
                    Entry(MovieGallery, "film", "MOVIE", "pier_night", movieBadge),
                    Entry(MusicGallery, "music", "MUSIC", "festival", musicBadge)
                )
                .At(Left, 12, 0, 1170, 744)
        );

    /// <summary>
    /// Adds the parts to the button it is given and returns that same button, so the public field
    /// and the grid share one object. The key "PHOTO" reads the text GALLERY_TOP_PHOTO.
    /// </summary>
    static QVButton Entry(QVButton button, string icon, string key, string place, BadgeView badge)
    {
        // The picture is 300 high in a window of 240, and the mask cuts 30 off at the top and at
        // the bottom.
        INode[] parts =
        [
            Group("Window", Image("Place", Place(place)).At(Center, 0, 0, 534, 300)).At(Top, 0, 18, 534, 240).With(new RectMask()),
            Image("Disc", Parts.Dot, Tone.Paper).At(BottomLeft, 30, 24, 126, 126),
            Icon("Mark", icon, Tone.Deep).At(BottomLeft, 54, 48, 78, 78),
            Line("Text", Text($"GALLERY_TOP_{key}"), Face.Title).At(BottomLeft, 168, 21, 330, 66),
            Icon("Arrow", "right", Tone.Main).At(BottomRight, 27, 33, 42, 42),
            badge.At(TopRight, -9, -12, 51, 51),
        ];
        foreach (var part in parts)
            button.Object.AddChild(part);
        return button;
    }

    public void ShowBadges()
    {
        // Each badge asks its own gallery. The state is read only at this call, so a change shows
        // after the next one.
        photoBadge.SetActive(QVConstants.Gallery.Photo.GetGalleryIsNew(), 0);
        cardBadge.SetActive(QVConstants.Gallery.Card.GetGalleryIsNew(), 0);
        movieBadge.SetActive(QVConstants.Gallery.Movie.GetGalleryIsNew(), 0);
        musicBadge.SetActive(QVConstants.Gallery.Music.GetGalleryIsNew(), 0);
    }
}
