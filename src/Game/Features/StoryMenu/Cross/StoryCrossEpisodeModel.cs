using static QV.QVConstants.Story.Cross;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>Who can be put into the two slots of the cross stories, and the episodes of the pair in them.</summary>
public sealed class StoryCrossEpisodeModel(StoryCrossArgs selection)
{
    /// <summary>An episode whose time has come, with its pair.</summary>
    sealed record Episode(StoryCombinationMaster Row, int First, int Second)
    {
        public int Level => StoryMaster.GetCombinationPoint(Row.CombinationId);
        public bool IsAvailable => State.IsReadCrossStory(Row.Id);
        public bool HasLevel => Level >= Row.ReleaseCombinationLv;
        public bool IsRead => State.IsReadStory(Mode.Cross, Row.Id);
        public bool HasRecord => State.HasRecord(Mode.Cross, Row.Id);

        public int PartnerOf(int character) => First == character ? Second : First;
    }

    public int SchoolId { get; set; } = Math.Max(selection.SchoolId, 1);

    /// <summary>The characters in the slots; 0 is an empty slot.</summary>
    public int CharacterId_1 { get; set; } = selection.First;
    public int CharacterId_2 { get; set; } = selection.Second;

    /// <summary>The character in the slot that was not tapped. While there is one, "new" marks point at his partners.</summary>
    readonly int fixedCharacter =
        selection.Second > 0 && selection.Tapped == selection.First ? selection.Second
        : selection.Second == selection.Tapped ? selection.First
        : 0;

    static StoryDataController State => StoryDataController.Instance;

    static IEnumerable<Episode> EpisodesOf(int character) =>
        OpenEpisodes(pair => pair.CharacterId_1 == character || pair.CharacterId_2 == character);

    static IEnumerable<Episode> OpenEpisodes(Func<CharacterCombinationMaster, bool> isWanted) =>
        from row in DatabaseManager.Instance.StoryCombinationMasterTable.Rows
        let pair = DatabaseManager.Instance.CharacterCombinationMasterTable.FindById(row.CombinationId)
        where pair != null && isWanted(pair) && TimeUtility.IsOpen(row.OpenAt)
        select new Episode(row, pair.CharacterId_1, pair.CharacterId_2);

    static IEnumerable<Episode> Released(int character) =>
        EpisodesOf(character).Where(static episode => episode.HasLevel && episode.IsAvailable);

    /// <summary>The first available episode with each partner. Pairs that name the character second come first.</summary>
    static IEnumerable<Episode> Partners(int character) =>
        EpisodesOf(character)
            .Where(static episode => episode.IsAvailable)
            .OrderBy(episode => episode.First == character)
            .DistinctBy(episode => episode.PartnerOf(character));

    static bool IsNewBadge(int first, int second) =>
        EpisodesOf(first)
            .Any(episode => episode.PartnerOf(first) == second && episode is { IsAvailable: true, HasRecord: true, IsRead: false });

    // ---- the character selection

    IEnumerable<int> Candidates(int schoolId) =>
        StoryRoutes.CharactersOf(schoolId).Select(static who => who.Id).Where(id => id != CharacterId_1 && id != CharacterId_2);

    public List<StoryEpisodeCellData> GetStoryCrossEpisodeCellDataList() =>
        [.. Candidates(SchoolId).Select(id => new StoryEpisodeCellData(id, AssetDataLoad.GetCrossSelectImagePath(id), IsNew(id)))];

    bool IsNew(int id) =>
        fixedCharacter > 0 ? Released(id).Any() && IsNewBadge(fixedCharacter, id) : Released(id).Any(static episode => !episode.IsRead);

    /// <summary>A school's tab has a "new" mark when one of its characters has.</summary>
    public bool IsUnreadCrossStoryInSchoolCharaIds(int schoolId) => Candidates(schoolId).Any(IsNew);

    // ---- the partner selection

    public List<StoryEpisodeCellData> CreateCrossTargetCellDatas() =>
        [
            .. from episode in Partners(CharacterId_1)
            let partner = episode.PartnerOf(CharacterId_1)
            let isNew = episode.HasLevel && IsNewBadge(CharacterId_1, partner)
            select new StoryEpisodeCellData(partner, AssetDataLoad.GetCrossSelectImagePath(partner), isNew)
            {
                Caption = Text("STORY_CROSS_LEVEL", episode.Level),
            },
        ];

    /// <summary>The first available episode by character: the first members of a school's pairs, then all second members.</summary>
    public static IEnumerable<(int CharacterId, StoryCombinationMaster Episode)> CreateSelectCharaCombinationMasters(int schoolId)
    {
        var available = OpenEpisodes(static _ => true).Where(static episode => episode.IsAvailable).ToList();
        return available
            .Where(episode => IsBelongCharaSchool(episode.First, schoolId) || IsBelongCharaSchool(episode.Second, schoolId))
            .Select(static episode => (episode.First, episode.Row))
            .Concat(available.Select(static episode => (episode.Second, episode.Row)))
            .DistinctBy(static entry => entry.Item1);
    }

    static bool IsBelongCharaSchool(int characterId, int schoolId) => StoryMaster.GetCrossSchoolId(characterId) == schoolId;

    // ---- the pair

    public bool HasPair => CharacterId_1 > 0 && CharacterId_2 > 0;

    /// <summary>What the screen says without episodes. Few pairs have any, so it names the partners of each chosen character.</summary>
    public string EmptyNote =>
        string.Join(
            '\n',
            new[] { CharacterId_1, CharacterId_2 }
                .Where(static id => id > 0)
                .Select(static id =>
                    Text(
                        "STORY_CROSS_PARTNERS",
                        NameOf(id),
                        string.Join("、", EpisodesOf(id).Select(episode => episode.PartnerOf(id)).Distinct().Select(NameOf))
                    )
                )
                .Prepend(Text(HasPair ? "STORY_CROSS_NO_EPISODE" : "STORY_CROSS_CHOOSE_TWO"))
        );

    static string NameOf(int character) => DatabaseManager.Instance.CharacterMasterTable.FindById(character)?.FullName ?? "";

    /// <summary>0 for two characters without an episode.</summary>
    public int CombinationLv => PairEpisodes().LastOrDefault()?.Level ?? 0;

    IEnumerable<Episode> PairEpisodes() =>
        EpisodesOf(CharacterId_1)
            .Where(episode => episode.PartnerOf(CharacterId_1) == CharacterId_2)
            .OrderBy(episode => episode.First == CharacterId_1)
            .ThenBy(static episode => episode.Row.Section);

    /// <param name="onRefresh">Runs after a chat episode, which does not leave the screen.</param>
    public IEnumerable<StorySectionCellBaseData> GetCrossEpisodeSelectCellDataList(Action onRefresh) =>
        from episode in PairEpisodes()
        let row = episode.Row
        let title = StoryMaster.GetCombinationTitle(CharacterId_1, CharacterId_2, row.Section, row.Title)
        select new StorySectionCellBaseData(row.Id, row.Section, title, token => Start(row, onRefresh, token))
        {
            IsLock = episode is not { HasRecord: true, IsAvailable: true, HasLevel: true },
            IsNew = !episode.IsRead,
            ReleaseText = episode.HasLevel
                ? Text("PREV_STORY_SCENARIO_CAUTION")
                : Text("STORY_CROSS_COOPERATION_PT_TEXT", $"{row.ReleaseCombinationLv:N0}"),
            RewardGroupId = row.RewardGroupId,
            IsPassChat = row.IsPasschat,
        };

    public void KeepRoute() =>
        StoryRoutes.Keep(
            (ROUTE_STORY_CROSS_SCHOOL_ID, SchoolId),
            (ROUTE_STORY_CROSS_FIRST_CHARACTER_ID, CharacterId_1),
            (ROUTE_STORY_CROSS_SECOND_CHARACTER_ID, CharacterId_2)
        );

    async Task Start(StoryCombinationMaster row, Action onRefresh, CancellationToken token)
    {
        State.Select(Mode.Cross, row.Id, CharacterId_1, CharacterId_2);
        if (row.IsPasschat)
        {
            await ChatEpisode.Instance.Read(token);
            onRefresh();
            return;
        }
        KeepRoute();
        await StoryManager.Instance.DoADV(token);
    }
}
