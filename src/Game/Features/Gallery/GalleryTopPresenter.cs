/*
 * Opens the gallery menu: it sets the badges, waits for the guide, and only then connects the four
 * buttons to their scenes.
 */
using QV.Gallery;

namespace QV.GalleryTop;

public sealed class GalleryTopPresenter(GalleryTopView view) : MenuSceneBase
{
    /// <summary>The school that the photo album showed last.</summary>
    static int AlbumSchool => Math.Max(LocalPrefs.Instance.Get<int>("TABSELECT_STORYALBUM"), 1);

    protected override async Task Initialize()
    {
        view.ShowBadges();
        await view.Guide.ShowAnim2D(new GalleryTopVoiceDataReader(GalleryGuide.CharacterId), SoundPlayer);
        // AlbumSchool is read at the tap, so it follows the latest stored choice; a stored 0
        // becomes school 1.
        OnTap(view.StoryGallery, static () => Go(SceneConstants.PHOTO_ALBUM, new PhotoAlbumArgs(AlbumSchool, SceneConstants.GALLERY_TOP)));
        OnTap(view.CardGallery, static () => Go(SceneConstants.CARD_ALBUM_LIST, new CardAlbumArgs()));
        OnTap(view.MovieGallery, static () => Go(SceneConstants.GALLERY_MOVIE));
        OnTap(view.MusicGallery, static () => Go(SceneConstants.GALLERY_MUSIC));
    }
}
