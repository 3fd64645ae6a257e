/*
 * Looks up by the name of the next scene which hint the list shows and under which key it
 * remembers the last tab. Tabs are indexes into Schools, so the view has to build its tabs from
 * that same list and in its order. GetTeam turns one tab into banners, and RememberTab and
 * FirstTab carry the tab from one visit to the next.
 */
namespace QV.Chara;

/// <summary>The characters by school, and what differs between the purposes of the list.</summary>
public sealed class CharacterListModel(CharacterListArgs args)
{
    /// <summary>
    /// Characters with ids from here on are left out when portraits are preloaded. GetTeam does not
    /// look at it, but at IsShow.
    /// </summary>
    const int FirstNonPlayer = QVConstants.Anim2D.CHINAMI;

    static readonly (string Scene, string HintKey, string? TabKey)[] Purposes =
    [
        (SceneConstants.CHARACTER_PROFILE, "CHARACTER_LIST_TO_CHARACTER_PROFILE", "TABSELECT_CHARACTERPROFILE"),
        (SceneConstants.CHARACTER_BOARD, "CHARACTER_LIST_TO_CHARACTER_BOARD", "TABSELECT_CHARACTERBOARD"),
        (SceneConstants.UNIFORM_CHANGE, "CHARACTER_LIST_TO_UNIIFORM_CHANGE", "TABSELECT_UNIFORMCHANGE"),
        ("StoryCard", "CHARACTER_LIST_TO_CHARACTER_STORY", null),
        (SceneConstants.MANAGER_PROFILE, "CHARACTER_LIST_TO_FAVORITE_SETTING", null),
    ];

    /// <summary>
    /// A scene that is not in the table gives a tuple of nulls, so the hint is empty, the first tab
    /// opens and no tab is remembered.
    /// </summary>
    readonly (string? Scene, string? HintKey, string? TabKey) purpose = Array.Find(Purposes, row => row.Scene == args.NextSceneName);

    static IEnumerable<CharacterMaster> Characters => DatabaseManager.Instance.CharacterMasterTable.Rows;

    public List<SchoolMaster> Schools { get; } = [.. DatabaseManager.Instance.SchoolMasterTable.Rows];

    /// <summary>
    /// When it is false the banners get null points, which hides their plate; a character without
    /// board data gets 0 and keeps it.
    /// </summary>
    public bool IsViewPracticePt { get; } = SceneTransitioner.Instance.PrevSceneName != SceneConstants.MANAGER_PROFILE;

    /// <summary>The school that was shown last for this purpose, else the first.</summary>
    public int FirstTab =>
        purpose.TabKey is { } key ? Math.Max(Schools.FindIndex(school => school.Id == LocalPrefs.Instance.Get<int>(key)), 0) : 0;

    public string GetMessageText() => purpose.HintKey is { } key ? Text(key) : "";

    /// <summary>
    /// Stores the school's id and not the index. FirstTab searches for that id, and raises the -1
    /// of a failed search to 0.
    /// </summary>
    public void RememberTab(int tab)
    {
        if (purpose.TabKey is { } key)
            LocalPrefs.Instance.Set(key, Schools[tab].Id);
    }

    public IEnumerable<CharacterBanner> GetTeam(int tab) =>
        from character in Characters
        where character.SchoolId == Schools[tab].Id && character.IsShow == 1
        orderby character.SortId
        select new CharacterBanner(
            character,
            IsViewPracticePt ? CharacterBoardProxy.CharacterFindById(character.Id)?.PracticePt ?? 0 : null,
            args.NewBadgeCharacterIds?.Contains(character.Id) == true,
            character.Id == args.SelectedCharacterId
        );

    public IReadOnlyList<string> PreLoadAssetPaths() =>
        [
            .. Schools.Select(static school => AssetDataLoad.GetCommonTeamlogoMediumImagePath(school.Id)),
            .. Schools.Select(static school => AssetDataLoad.GetCommonTeamlogoMediumWhiteImagePath(school.Id)),
            .. Characters
                .Where(static row => row.Id < FirstNonPlayer)
                .Select(static row => AssetDataLoad.GetCharacterListImagePath(row.Id)),
        ];
}
