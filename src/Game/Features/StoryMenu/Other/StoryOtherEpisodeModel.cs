/*
 * Turns the table of other stories into banners for the categories and cells for the episodes of
 * one category. Both lists read the same rows, and a category's banner takes its badge from the
 * episode cells. Starting an episode stores the selection as the route, marks the story as
 * selected under the Prologue mode and then hands over to the story manager.
 */
using static QV.QVConstants.Story.Other;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>The categories of the other stories, such as the prologue, and their episodes. None of them is locked.</summary>
public static class StoryOtherEpisodeModel
{
    static StoryDataController State => StoryDataController.Instance;
    static IEnumerable<StoryOtherMaster> Rows => DatabaseManager.Instance.StoryOtherMasterTable.Rows;

    /// <summary>The first episode of each category stands for it.</summary>
    static IEnumerable<StoryOtherMaster> Categories =>
        Rows.Where(static row => row.StoryOtherType > 0)
            .DistinctBy(static row => row.StoryOtherType)
            .OrderBy(static row => row.StoryOtherType);

    /// <summary>
    /// A story without a record is not new; it needs a record and must still be unread.
    /// </summary>
    static bool IsNew(int storyId) => State.HasRecord(Mode.Prologue, storyId) && !State.IsReadStory(Mode.Prologue, storyId);

    /// <summary>
    /// The selection built here names only the category, which is enough because its cells are
    /// merely asked for IsNew and then dropped.
    /// </summary>
    public static List<StoryEpisodeCellData> GetEpisodeViewCellDataList() =>
        [
            .. Categories.Select(static row => new StoryEpisodeCellData(
                row.StoryOtherType,
                AssetDataLoad.GetOtherBannerImagePath(row.StoryOtherType),
                CreateSelectViewCellDataList(new(Category: row.StoryOtherType)).Any(static episode => episode.IsNew)
            )),
        ];

    /// <summary>
    /// Part and chapter are those of the category's first row. An id that no row has makes First
    /// throw, so pass one from the category list.
    /// </summary>
    public static StoryOtherArgs SelectionOf(int category)
    {
        var first = Categories.First(row => row.StoryOtherType == category);
        return new(first.Part, first.Chapter, category);
    }

    /// <summary>
    /// The sequence is lazy, so opening times and read states are checked when it is enumerated,
    /// and again on each further pass.
    /// </summary>
    public static IEnumerable<StorySectionCellBaseData> CreateSelectViewCellDataList(StoryOtherArgs selection) =>
        Rows.Where(row => row.StoryOtherType == selection.Category && TimeUtility.IsOpen(row.OpenAt))
            .Select(row => new StorySectionCellBaseData(row.Id, row.Section, row.Title, token => Start(row.Id, selection, token))
            {
                IsNew = IsNew(row.Id),
            });

    /// <summary>A row as it looks while it waits for story points.</summary>
    public static StorySectionCellBaseData Locked(StorySectionCellBaseData row, int point) =>
        row with
        {
            IsLock = true,
            ReleaseText = Text("STORY_OTHER_RELEASE_PT_TEXT", point),
        };

    public static void KeepRoute(StoryOtherArgs selection) =>
        StoryRoutes.Keep(
            (ROUTE_STORY_OTHER_PART, selection.Part),
            (ROUTE_STORY_OTHER_CHAPTER, selection.Chapter),
            (ROUTE_STORY_OTHER_ID, selection.Category)
        );

    static Task<bool> Start(int storyId, StoryOtherArgs selection, CancellationToken token)
    {
        KeepRoute(selection);
        // DoADV receives only the token, so the story has to be selected before the call.
        State.Select(Mode.Prologue, storyId);
        return StoryManager.Instance.DoADV(token);
    }
}
