/*
 * Joins the photo table with the episodes and the player's own photos into rows for the album.
 * Nothing is cached: GetSchoolPhotoDataList works out locks, new marks and the selection again on
 * each run, and Selected and the tab badge are drawn from the same query.
 */
namespace QV.Story;

/// <param name="IsView">The player owns the photo, and the school's points have reached its episode.</param>
public sealed record StoryAlbumPhotoCellData(
    StorySchoolPhotoMaster Photo,
    StorySchoolMaster Episode,
    bool IsView,
    bool IsNew,
    bool IsSelect
)
{
    public string FullPath => AssetDataLoad.GetAdvStillImagePath(Photo.PhotoResource);

    /// <summary>Null for a photo whose name has no number.</summary>
    public string? ThumbnailPath =>
        Photo.PhotoResource.Split('_') is [_, var number, ..] ? AssetDataLoad.GetGalleryAlbumPhotoThumbnailImagePath(number) : null;
}

/// <summary>The photos of the school stories, and which of them is selected.</summary>
public sealed class StoryAlbumModel
{
    public const int NoPhoto = -1;

    public int SchoolId { get; set; }
    public int SelectPhotoId { get; set; } = NoPhoto;
    /// <summary>
    /// Searches only the rows of SchoolId, so the id of another school's photo gives null.
    /// </summary>
    public StoryAlbumPhotoCellData? Selected => GetSchoolPhotoDataList(SchoolId).FirstOrDefault(static row => row.IsSelect);

    static StoryDataController State => StoryDataController.Instance;

    /// <summary>
    /// A photo without an episode drops out, because a null school id equals no number. One that
    /// the player does not own stays in as a locked row and is not new, since the IsRead pattern
    /// fails on null.
    /// </summary>
    public IEnumerable<StoryAlbumPhotoCellData> GetSchoolPhotoDataList(int schoolId) =>
        from photo in DatabaseManager.Instance.StorySchoolPhotoMasterTable.Rows
        let episode = State.GetStorySchoolMaster(photo.StorySchoolId)
        where episode?.SchoolId == schoolId && TimeUtility.IsOpen(photo.OpenAt) && TimeUtility.IsOpen(episode.OpenAt)
        let owned = ProxyBase.Data?.StorySchoolPhoto.Values.FirstOrDefault(row => row.StorySchoolPhotoId == photo.Id)
        let isView = owned != null && State.GetSchoolPoint(schoolId) >= episode.ReleasePoint
        select new StoryAlbumPhotoCellData(photo, episode, isView, owned is { IsRead: < 1 }, photo.Id == SelectPhotoId);

    /// <summary>
    /// Asks for more than a new photo that can be viewed: its episode must have been read too.
    /// </summary>
    public bool IsTabNewBadge(int schoolId) =>
        GetSchoolPhotoDataList(schoolId)
            .Any(static row => row.IsView && row.IsNew && State.IsReadStory(StoryManager.Mode.School, row.Episode.Id));
}
