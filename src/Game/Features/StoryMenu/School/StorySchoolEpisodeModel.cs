using R3;
using static QV.QVConstants.Story.School;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>The chapters and sections of one school, with their locks.</summary>
public sealed class StorySchoolEpisodeModel(int schoolId)
{
    const int FirstPart = QVConstants.Story.FirstPartNumber;

    static StoryDataController State => StoryDataController.Instance;

    public int GetSchoolPoint() => State.GetSchoolPoint(schoolId);

    /// <summary>Fires when the points change while a screen shows them: the messenger, which opens above it, brings some.</summary>
    public Observable<int> PointChanges =>
        ProxyBase.OnStoryBadge.Select(_ => GetSchoolPoint()).Prepend(GetSchoolPoint()).DistinctUntilChanged().Skip(1);

    public string GetBannerPath(int part, int chapter) => AssetDataLoad.GetStorySchoolBannerImagePath(schoolId, part, chapter);

    IEnumerable<StorySchoolMaster> OpenRows(int part) =>
        DatabaseManager.Instance.StorySchoolMasterTable.Rows.Where(row =>
            row.SchoolId == schoolId && row.Part == part && TimeUtility.IsOpen(row.OpenAt)
        );

    /// <summary>One banner for each chapter of the first part. A chapter without an available section is masked.</summary>
    public List<StoryEpisodeCellData> CreateChapterEpisodeCellDataList()
    {
        var chapters = OpenRows(FirstPart).ToLookup(static row => row.Chapter);
        return [.. Enumerable.Range(1, chapters.Select(static rows => rows.Key).DefaultIfEmpty().Max()).Select(Banner)];

        StoryEpisodeCellData Banner(int chapter)
        {
            var available = chapters[chapter].Where(row => !IsLock(row) && GetSchoolPoint() >= row.ReleasePoint).ToList();
            return new(chapter, GetBannerPath(FirstPart, chapter), available.Exists(IsUnread))
            {
                IsMask = available.Count == 0,
                // A banner is narrow: what is counted stands in a line of its own.
                ReleaseText = chapters[chapter].Select(ReleaseText).FirstOrDefault("").Replace('：', '\n'),
            };
        }
    }

    public IEnumerable<StorySectionCellBaseData> CreateSectionCellDatas(int part, int chapter) =>
        OpenRows(part)
            .Where(row => row.Chapter == chapter)
            .Select(row => new StorySectionCellBaseData(row.Id, row.Section, row.Title, token => OnTransitionSection(row, token))
            {
                IsLock = IsLock(row),
                IsNew = IsUnread(row),
                ReleaseText = ReleaseText(row),
                RewardGroupId = row.RewardGroupId,
                HasReadStamp = true,
            });

    static bool IsUnread(StorySchoolMaster row) => !State.IsReadStory(Mode.School, row.Id);

    static bool IsLock(StorySchoolMaster row) => !State.IsReadSchoolStory(row.Id) || !State.HasRecord(Mode.School, row.Id);

    string ReleaseText(StorySchoolMaster row) =>
        GetSchoolPoint() < row.ReleasePoint ? Text("STORY_SCHOOL_RELEASE_PT_TEXT", row.ReleasePoint - GetSchoolPoint())
        : State.IsReadSchoolStory(row.Id) ? ""
        : Text("PREV_STORY_SCENARIO_CAUTION");

    /// <summary>The chapter that the section screen shows when the player comes back to it.</summary>
    public static StorySchoolArgs Route
    {
        get => new(Stored(ROUTE_STORY_SCHOOL_ID), Stored(ROUTE_STORY_SCHOOL_PART), Stored(ROUTE_STORY_SCHOOL_CHAPTER));
        set =>
            StoryRoutes.Keep(
                (ROUTE_STORY_SCHOOL_ID, value.SchoolId),
                (ROUTE_STORY_SCHOOL_PART, value.Part),
                (ROUTE_STORY_SCHOOL_CHAPTER, value.Chapter)
            );
    }

    static int Stored(string key) => LocalPrefs.Instance.Get<int>(key);

    static Task<bool> OnTransitionSection(StorySchoolMaster row, CancellationToken token)
    {
        State.Select(Mode.School, row.Id);
        State.VoiceCueSheet = row.CueSheet;
        return StoryManager.Instance.DoADV(token);
    }
}
