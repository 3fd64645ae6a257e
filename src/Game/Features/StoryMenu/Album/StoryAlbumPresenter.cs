/*
 * Runs the photo album, where the player picks a school, selects a photo, and views it or reads
 * its episode. Initialize takes the school from the arguments, connects the inputs and draws the
 * view. Handlers change the model and call view.Show, which enables the two buttons only while a
 * photo is selected; their handlers rely on this when they use model.Selected!.
 */
using R3;
using static QV.QVConstants.Story;

namespace QV.Story;

/// <summary>The photo album: the pictures that school episodes bring.</summary>
public sealed class StoryAlbumPresenter(StoryAlbumView view) : MenuSceneBase
{
    const string TABSELECT_STORYALBUM = "TABSELECT_STORYALBUM";

    readonly StoryAlbumModel model = new();
    string prevScene = "";

    protected override Task Initialize()
    {
        (int school, prevScene) = ArgsAs<PhotoAlbumArgs>();
        // A school id that is not in the table falls back to school 1.
        SetSchool(DatabaseManager.Instance.SchoolMasterTable.FindById(school)?.Id ?? 1);
        view.Schools.SetToggle(model.SchoolId);
        On(view.Schools.OnSelectSchool, ChangeSchool);
        // Taps on locked photos are dropped here, so they cannot become the selection.
        OnTap(view.Photos.Tapped.Where(static row => row.IsView), OnSelectedScrollView);
        // The task lasts at least TouchAvailableTime, even when the picture fails to load and the
        // viewer returns at once.
        OnTap(view.ShowPhoto, () => Task.WhenAll(ShowPhoto(model.Selected!), Wait.RealSeconds(TouchAvailableTime, Lifetime)));
        OnTap(view.ReadStory, OnStoryReadDialog);
        return view.Show(model);
    }

    void SetSchool(int school)
    {
        model.SchoolId = school;
        // The selected photo belongs to the school that is being left.
        model.SelectPhotoId = StoryAlbumModel.NoPhoto;
        StoryRoutes.Keep((ROUTE_STORY_ALBUM_SCHOOL_ID, school));
        // Writes prevScene into the arguments too, so Initialize has to set that field before it
        // calls SetSchool.
        KeepArgs(this, new PhotoAlbumArgs(school, prevScene));
    }

    Task ChangeSchool(int school)
    {
        SetSchool(school);
        LocalPrefs.Instance.Set(TABSELECT_STORYALBUM, school);
        return view.Show(model);
    }

    void OnSelectedScrollView(StoryAlbumPhotoCellData row)
    {
        // A second tap on the selected photo clears the selection.
        model.SelectPhotoId = row.IsSelect ? StoryAlbumModel.NoPhoto : row.Photo.Id;
        view.Show(model).Forget();
    }

    async Task ShowPhoto(StoryAlbumPhotoCellData row)
    {
        // Reported before the photo opens, so that the redraw after closing can show the new
        // state.
        if (row.IsNew)
            await OnSendStoryPhotoReadApi(row.Photo.Id);
        LogGalleryProxy.Instance.LogGallerySent((int)QVConstants.App.LogGallery.GalleryType.StoryPhoto, row.Photo.Id, Lifetime).Forget();
        await view.Viewer.OnViewFullScreenPhoto(row.FullPath);
        await view.Show(model);
    }

    async Task OnSendStoryPhotoReadApi(int photoId)
    {
        var answer = await StoryProxy.Instance.StoryPhotoReadRequest(photoId, Lifetime, CallOptions.OwnErrors);
        // Other refusals give null and pass without a message. In either case ShowPhoto goes on to
        // open the photo.
        string? reason = answer.Refusal?.Code switch
        {
            ServerCode.PhotoNotOwned => "ユーザーのストーリーフォトデータが存在しない\t",
            ServerCode.NoPhotoStory => "ストーリーマスタが存在しない",
            _ => null,
        };
        if (reason != null)
            await Dialogs.Tell("通信エラー", reason, Lifetime);
    }

    Task OnStoryReadDialog() =>
        StoryDialogExecutor.OnViewStoryReadAnnounceDialog(
            model.Selected!.Episode,
            StoryDataController.Instance.GetSchoolPoint(model.SchoolId),
            Lifetime
        );

    protected override Task GoBack()
    {
        if (view.Viewer.IsShown)
        {
            view.Viewer.Hide();
            return Task.CompletedTask;
        }
        // The story top opens on the page of the school.
        var page = prevScene == SceneConstants.STORY ? new StoryTopArgs(model.SchoolId) : null;
        // After an episode a single step back would lead into the story scene again.
        return SceneTransitioner.Instance.HasPrev(prevScene) ? Navigation.GoBack(prevScene, page) : Go(prevScene, page);
    }
}
