/*
 * Builds the lists of asset paths that a match needs, from the catalog, the master tables and a
 * fixed list for the tutorial. GetDownloadLeagueMatchAssets joins the tutorial's or the general
 * list with the shared match resources, drops duplicates and lets the asset manager reduce the
 * result to what still has to be downloaded. The other public methods take characters from the
 * caller and return names without that last step, so their results can include assets that are
 * already here. Nothing is cached: each call reads the singletons again, so the tables have to be
 * loaded first.
 */
using QV.AssetBundle;
using QV.CutScene;
using static QV.QVConstants.App.AssetBundle;

namespace QV.Loading;

/// <summary>The assets that have to be downloaded before a match.</summary>
public static class MatchDownloads
{
    /// <summary>
    /// A folder, not a file: it has to go through InFolder, which turns it into the paths of single
    /// assets.
    /// </summary>
    const string MotionFolder = "Templates/Motion";
    /// <summary>
    /// Has no extension, because it joins the cheer sheets before ".acb" and ".awb" are added to
    /// each name.
    /// </summary>
    const string TutorialSong = "Bgm_Support_PlayForWin_Inst";
    const int TutorialShape = 50;
    /// <summary>
    /// Character selects the head, the body size and the part in the songs; Uniform is looked up in
    /// the costume table. If either row is missing, the member adds no body or uniform data, but
    /// his head and song parts are still requested.
    /// </summary>
    static readonly (int Character, int Uniform, bool IsGoleiro)[] TutorialTeams =
    [
        (1, 10102, false),
        (2, 10202, false),
        (3, 10302, false),
        (5, 10502, false),
        (6, 10602, true),
        (7, 20103, false),
        (8, 20203, true),
        (9, 20303, false),
        (10, 20403, false),
        (11, 20503, false),
    ];
    /// <summary>
    /// Body templates requested at TutorialShape whatever the tables say about the members. "3B"
    /// stands here twice because the goalkeeper flag is also passed on when the path is built.
    /// </summary>
    static readonly (string Size, bool IsGoleiro)[] TutorialSizes =
    [
        ("1A", false),
        ("2A", false),
        ("3A", false),
        ("3B", false),
        ("3B", true),
        ("4A", true),
    ];

    /// <summary>
    /// Fetched at each use rather than stored in a field, so that touching this class does not need
    /// the instance to exist yet.
    /// </summary>
    static AssetManager Assets => AssetManager.Instance;
    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The load paths of the assets that are not downloaded yet.</summary>
    public static string[] GetDownloadLeagueMatchAssets(bool isTutorial) =>
        [
            .. Assets
                .GetDownloadAssets((isTutorial ? OfTutorial() : OfAnyMatch()).Concat(QVConstants.MatchResource.GetAllAssets()).Distinct())
                .Select(static item => item.LoadPath),
        ];

    /// <summary>
    /// Asks for downloads of the folder, so the result holds the load paths of the items that the
    /// asset manager returns, not the folder's own name.
    /// </summary>
    static IEnumerable<string> InFolder(string folder) => Assets.GetDownloadFolderAssets([folder]).Select(static item => item.LoadPath);

    /// <summary>
    /// A row of the preload table names either one file, which is used as it stands, or a folder,
    /// which is expanded to its assets.
    /// </summary>
    static IEnumerable<string> OfAnyMatch() =>
        LoadingDownloadDialogController
            .GenerateCheckCPreloadAssetBundleMasters(EPreloadCategory.Match)
            .SelectMany(static row => row.IsFile ? [row.FileName] : InFolder(row.FileName));

    /// <summary>
    /// Range(10, 3) yields the pages 10, 11 and 12. The ten members give ten heads and at most
    /// twenty model paths; each cheer song gives twenty files, an .acb and an .awb per member.
    /// Bodies may repeat those of TutorialSizes, which the caller's Distinct removes.
    /// </summary>
    static IEnumerable<string> OfTutorial() =>
        [
            .. InFolder(MotionFolder),
            AssetDataLoad.GetBallTemplatesPath(TutorialShape),
            .. TutorialSizes.Select(static body => AssetDataLoad.GetCharacterCosTemplatesPath(TutorialShape, body.Size, body.IsGoleiro)),
            .. Enumerable.Range(10, 3).Select(static page => $"{AssetDataLoad.GetTutorialMainImagePath()}/tutorial_main_{page}_png"),
            .. TutorialTeams.Select(static member => AssetDataLoad.GetCharacterHeadTemplatesPath(member.Character)),
            .. TutorialTeams.SelectMany(static member => GetCharacterModelAssets(member.Character, member.Uniform, member.IsGoleiro)),
            .. GetDownloadLeagueMatchMusicAssets([.. TutorialTeams.Select(static member => member.Character)], isTutorial: true),
        ];

    /// <summary>The heads, bodies, uniforms and motions of these players.</summary>
    public static IEnumerable<string> CreateCharacterModels(IReadOnlyCollection<ICutSceneMember> players) =>
        players
            .SelectMany(static player =>
                (string[])
                    [
                        .. GetCharacterModelAssets(player.CharacterId, player.UniformId, player.IsGoleiro),
                        AssetDataLoad.GetCharacterHeadTemplatesPath(player.CharacterId),
                    ]
            )
            .Concat(CollectMotionAssetNames(players))
            .Distinct();

    /// <summary>Each player's own intro cut; some have none.</summary>
    static IEnumerable<string> CollectMotionAssetNames(IEnumerable<ICutSceneMember> players) =>
        players
            .Select(static player => new CutMotionInfo { TechniqueCutId = player.CharacterId }.GetMotionAssetName())
            .Where(static path => path != "");

    /// <summary>A character's body and the data of his uniform; empty when the tables lack one of them.</summary>
    public static string[] GetCharacterModelAssets(int characterId, int uniformId, bool isGoleiro) =>
        Tables.CharacterMasterTable.FindById(characterId) is { } character
        && Tables.Costume_3dMasterTable.FindById(uniformId) is { } uniform
            ?
            [
                AssetDataLoad.GetCharacterCosTemplatesPath(uniform.ShapeCode, character.SizeCode, isGoleiro),
                AssetDataLoad.GetCharacterMotionTemplatesPath(characterId, uniform.Id, isGoleiro),
            ]
            : [];

    /// <summary>Each character's part of the cheer songs that everybody sings.</summary>
    public static IEnumerable<string> GetDownloadLeagueMatchMusicAssets(IReadOnlyList<int> characterIds, bool isTutorial) =>
        QVConstants
            .App.Music.GetMusic(QVConstants.App.Music.Type.CommonCheering)
            .Where(static song => song is { TargetId: 0, Weight: > 0 })
            .SelectMany(song => characterIds.Select(id => $"{song.CueFile}_Chara{id:D4}"))
            .Concat(isTutorial ? [TutorialSong] : [])
            .SelectMany(static sheet => (string[])[sheet + ".acb", sheet + ".awb"]);
}
