/*
 * Lists the option and gallery screens, each row tying a scene name to a view type and to the
 * function that makes the presenter for that view. The last row is for developers and takes its
 * name from the class, so renaming the class renames the scene.
 */
using QV;
using QV.Gallery.Movie;
using QV.GalleryMusic;
using QV.GalleryTop;
using QV.Option;
using QV.Option.Settings;
using QV.Options.ItemList;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// Each read builds a new Feature, and a presenter comes into being only when its row's
    /// function is called.
    /// </summary>
    static Feature OptionScreens =>
        new(
            Row<OptionTopView>(SceneConstants.OPTION_TOP, static view => new OptionTopPresenter(view)),
            Row<SettingsView>(SceneConstants.SETTINGS, static view => new SettingsPresenter(view)),
            Row<ItemListView>(SceneConstants.ITEM_LIST, static view => new ItemListPresenter(view)),
            Row<GalleryTopView>(SceneConstants.GALLERY_TOP, static view => new GalleryTopPresenter(view)),
            Row<GalleryMovieView>(SceneConstants.GALLERY_MOVIE, static view => new GalleryMoviePresenter(view)),
            Row<GalleryMusicView>(SceneConstants.GALLERY_MUSIC, static view => new GalleryMusicPresenter(view)),
            Row<OptionPartsTestView>(nameof(OptionPartsTest), static view => new OptionPartsTest(view))
                .ForDevelopers("オプション画面の部品")
        );
}
