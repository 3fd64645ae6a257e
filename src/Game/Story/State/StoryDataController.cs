using static QV.QVConstants.Story;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>The selected episode and how it is read. It lasts the whole run: the story screens write it, the story scene reads it.</summary>
public sealed partial class StoryDataController : Singleton<StoryDataController>
{
    /// <param name="AdvResourcesPath">The script's name in the master row, before it becomes a load path.</param>
    /// <param name="UserPoint">The player's points, trust or pair level when the record was made.</param>
    public sealed record ReadStoryInfo(
        int StoryId,
        int NextStoryId,
        string AdvResourcesPath,
        int ReleasePoint,
        int UserPoint,
        string Title,
        string Summary,
        int CharacterId1 = 0,
        int CharacterId2 = 0
    )
    {
        /// <summary>The screen to return to after the episode; empty for the usual way back.</summary>
        public string PrevStoryScene { get; set; } = "";
    }

    /// <param name="EpisodeID">Below 1, no episode is selected.</param>
    public sealed record StoryAdvModel(int EpisodeID);

    public int EpisodeID { get; set; }
    public Mode ReadStoryMode { get; set; }

    /// <summary>The load path of the selected episode's script.</summary>
    public string SelectEpisodePath { get; private set; } = "";
    public ReadStoryInfo? StoryInfo { get; private set; }
    public bool IsAdvVoicePlay { get; set; }
    public string VoiceCueSheet { get; set; } = "";

    /// <summary>The page that is selected on the story top.</summary>
    public int SelectCharaId { get; set; }

    /// <summary>The story top's guard against a second tap while it changes screens.</summary>
    public bool IsTapTransition { get; set; }

    /// <summary>The script was opened from a developer scene: its end leads nowhere.</summary>
    public bool IsDebugScene { get; set; }
    public bool IsTutorialFinishSkip { get; set; }

    /// <summary>The backlog is open.</summary>
    public bool IsAdvLog { get; set; }

    /// <summary>From 1 on, lip sync keeps the mouth closed below the voice level of the common settings.</summary>
    public float LocalVoiceJudgeValue { get; set; } = 1;

    static DatabaseManager Tables => DatabaseManager.Instance;

    static IEpisode? Episode(Mode mode, int storyId) => Enum.IsDefined((StoryType)mode) ? Tables.Episode((StoryType)mode, storyId) : null;

    // ---- selection

    public StoryAdvModel GetStoryAdvModel() => new(EpisodeID);

    /// <param name="name">The script's name in the master row; empty to let the story scene take that of the story record.</param>
    /// <param name="mode">Left out, the read mode stays.</param>
    public void SetEpisode(int episodeID, string name = "", Mode? mode = null)
    {
        EpisodeID = episodeID;
        ReadStoryMode = mode ?? ReadStoryMode;
        SelectEpisodePath = name == "" ? "" : AssetDataLoad.GetAdvManuscriptPath((int)ReadStoryMode, name);
    }

    /// <summary>Selects a script by its load path, for developer scenes.</summary>
    public void SetEditorEpisode(int episodeID, string loadPath)
    {
        EpisodeID = episodeID;
        SelectEpisodePath = loadPath;
        ReadStoryMode = Mode.None;
        StoryInfo = null;
    }

    public void TransitionDebugScene() => IsDebugScene = true;

    public void SetReadStoryInfo(
        int storyId,
        int nextStoryId,
        string advResourcesPath,
        int releasePoint,
        int userPoint,
        string title,
        string summary,
        int characterId1 = 0,
        int characterId2 = 0
    ) => StoryInfo = new(storyId, nextStoryId, advResourcesPath, releasePoint, userPoint, title, summary, characterId1, characterId2);

    public void SetReadStoryInfoPrevSceneName(string sceneName) => StoryInfo?.PrevStoryScene = sceneName;

    /// <summary>Makes the story record of an episode and selects it. False, and no change, when its table has no such row.</summary>
    /// <param name="characterId1">For a cross story the two characters, in the order in which the title names them; 0 for that of the pair.</param>
    public bool Select(Mode mode, int storyId, int characterId1 = 0, int characterId2 = 0)
    {
        if (Describe(mode, storyId, characterId1, characterId2) is not { } info)
            return false;
        StoryInfo = info;
        SetEpisode(storyId, info.AdvResourcesPath, mode);
        return true;
    }

    ReadStoryInfo? Describe(Mode mode, int storyId, int first, int second)
    {
        if (Episode(mode, storyId) is not { } row)
            return null;
        string title = row.Title;
        if (row is StoryCombinationMaster cross)
        {
            if (Tables.CharacterCombinationMasterTable.FindById(cross.CombinationId) is not { } pair)
                return null;
            if (first == 0)
            {
                first = pair.CharacterId_1;
                second = pair.CharacterId_2;
            }
            title = GetCombinationTitle(first, second, row.Section, title);
        }
        int points = row switch
        {
            StorySchoolMaster school => GetSchoolPoint(school.SchoolId),
            StoryCardMaster card => GetCardReliabilityPoint(card.CardId),
            StoryCombinationMaster pair => StoryMaster.GetCombinationPoint(pair.CombinationId),
            _ => 0,
        };
        return new(row.Id, row.NextStoryId, row.AdvResource, ReleasePointOf(row), points, title, row.Summary, first, second);
    }

    internal static int ReleasePointOf(IEpisode row) =>
        row switch
        {
            StorySchoolMaster school => school.ReleasePoint,
            StoryCardMaster card => card.ReleaseCardReliability,
            StoryCombinationMaster cross => cross.ReleaseCombinationLv,
            StoryEventMaster story => story.ReleasePoint,
            StoryOtherMaster other => other.ReleasePoint,
            _ => 0,
        };

    // ---- lookups

    public StorySchoolMaster? GetStorySchoolMaster(int storyId) => Tables.StorySchoolMasterTable.FindById(storyId);

    public StoryCardMaster? GetStoryCardMaster(int storyId) => Tables.StoryCardMasterTable.FindById(storyId);

    public StoryCombinationMaster? GetStoryCombinationMaster(int storyId) => Tables.StoryCombinationMasterTable.FindById(storyId);

    public StoryEventMaster? GetStoryEventMaster(int storyId) => Tables.StoryEventMasterTable.FindById(storyId);

    public StoryOtherMaster? GetStoryOtherMaster(int storyId) => Tables.StoryOtherMasterTable.FindById(storyId);

    public string GetSchoolCueSheet(int storyId) => GetStorySchoolMaster(storyId)?.CueSheet ?? "";

    public string GetCombinationTitle(int characterId1, int characterId2, int section, string title) =>
        Tables.PairTitle(characterId1, characterId2, section, title);

    /// <summary>The cue sheet of a school episode that has voices; otherwise null.</summary>
    public string? VoicesOf(int storyId) =>
        GetSchoolCueSheet(storyId) is { Length: > 0 } sheet
        && !sheet.Equals("null", StringComparison.OrdinalIgnoreCase)
        && Tables.Setting(STORY_SCHOOL_NOT_VOICE) is { } silence
        && sheet != silence
            ? sheet
            : null;

    // ---- the story being read

    /// <summary>Null when there is no such episode, and for a card or cross story without a reward group.</summary>
    public IReadOnlyList<StoryRewardMaster>? GetStoryRewardParameters() =>
        StoryInfo is { } info
        && Episode(ReadStoryMode, info.StoryId) is { } row
        && (row.RewardGroupId >= 1 || ReadStoryMode is not (Mode.Player or Mode.Cross))
            ? Tables.StoryRewards(row.RewardGroupId)
            : null;

    public StorySummaryInfo? GetSummaryStoryData() =>
        StoryInfo is not { } info
            ? null
            : Episode(ReadStoryMode, info.StoryId) switch
            {
                StorySchoolMaster row => new(row.Part, row.Chapter, row.Section, row.Title),
                StoryEventMaster row => new(row.Part, row.Chapter, row.Section, row.Title),
                StoryOtherMaster row => new(row.Part, row.Chapter, row.Section, row.Title),
                StoryCardMaster row => new(0, 0, row.Section, row.Title),
                StoryCombinationMaster row when TitleInPairOrder(row, info.CharacterId1, info.CharacterId2) is { } title => new(
                    0,
                    0,
                    row.Section,
                    title
                ),
                _ => null,
            };

    string? TitleInPairOrder(StoryCombinationMaster row, int first, int second) =>
        Tables.CharacterCombinationMasterTable.FindById(row.CombinationId) is not { } pair ? null
        : (second, first) == (pair.CharacterId_1, pair.CharacterId_2) ? GetCombinationTitle(second, first, row.Section, row.Title)
        : GetCombinationTitle(first, second, row.Section, row.Title);

    /// <summary>Makes the following episode the story being read. The selected episode stays.</summary>
    public void SetNextStoryInfo(Mode mode, int characterId1, int characterId2)
    {
        if (StoryInfo == null || Describe(mode, StoryInfo.NextStoryId, characterId1, characterId2) is not { } next)
            return;
        StoryInfo = Episode(mode, next.StoryId) is StoryCombinationMaster cross
            ? next with
            {
                Title = TitleInPairOrder(cross, next.CharacterId1, next.CharacterId2)!,
            }
            : next;
    }

    /// <summary>Saves the story so that the story top can offer it again.</summary>
    public void SetLocalPresStoryInfo(ReadStoryInfo? info)
    {
        if (info == null)
            return;
        var prefs = LocalPrefs.Instance;
        Put(PREV_STORY_ID, info.StoryId);
        Put(PREV_STORY_NEXT_ID, info.NextStoryId);
        Put(PREV_STORY_TITLE, info.Title);
        Put(PREV_STORY_SUMMARY, info.Summary);
        Put(PREV_STORY_ADV_RESOURCES, info.AdvResourcesPath);
        Put(PREV_STORY_RELEASE_POINT, info.ReleasePoint);
        Put(PREV_STORY_USER_POINT, info.UserPoint);
        Put(PREV_STORY_CHARA_ID_1, info.CharacterId1);
        Put(PREV_STORY_CHARA_ID_2, info.CharacterId2);
        Put(PREV_STORY_MODE, (int)ReadStoryMode);
        prefs.Set(IS_ADV_VOICE_PLAY, IsAdvVoicePlay);

        void Put<T>(string key, T value)
            where T : notnull => prefs.Set(key, value, autoSave: false);
    }
}
