/*
 * Works out which assets a scene or a character model still lacks, and puts their size to the
 * player in a dialog. For a scene, the name gives categories, the categories give table rows, and
 * the rows give file and folder names that the asset manager reduces to missing catalog items. The
 * summed size then decides whether a question appears at all. The character check builds its paths
 * from the costume table instead, but ends in the same dialog. The class holds no state of its own
 * and reads the table, asset and dialog singletons on each call.
 */
using QV.AssetBundle;
using Tarnwick;
using static QV.QVConstants.App.AssetBundle;

namespace QV.Loading;

/// <summary>Knows what each screen needs to have downloaded, and asks before a large download.</summary>
public static class LoadingDownloadDialogController
{
    /// <summary>
    /// Upper bound for the people in OfPeople, itself excluded: character ids from 30 on get no
    /// rows there.
    /// </summary>
    const int GuideCharacter = 30;
    const int Costumes = 4;
    /// <summary>
    /// 1 &lt;&lt; 20 is 1,048,576, in the same unit as CatalogItem.Size. A question appears only
    /// above this size, while TellSize already speaks up at exactly this size.
    /// </summary>
    const long AsksFrom = 1 << 20;

    static AssetManager Assets => AssetManager.Instance;
    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>
    /// Null means that the scene has no list. It then counts as having nothing to download, so the
    /// check lets the player through without a question.
    /// </summary>
    public static IReadOnlyList<EPreloadCategory>? GetScenePreloadCategory(string sceneName) =>
        sceneName switch
        {
            SceneConstants.TITLE =>
            [
                EPreloadCategory.Prologue,
                EPreloadCategory.Title,
                EPreloadCategory.LoginBonus,
                EPreloadCategory.StillA,
                EPreloadCategory.Icon,
                EPreloadCategory.ItemIconThumb,
                EPreloadCategory.CardS,
                EPreloadCategory.CardFrame,
                EPreloadCategory.Banner,
                EPreloadCategory.Common,
            ],
            SceneConstants.MANAGER_PROFILE =>
            [
                EPreloadCategory.BusinessCard,
                EPreloadCategory.Anim2D,
                EPreloadCategory.CharacterList,
                EPreloadCategory.Character,
                EPreloadCategory.Icon,
                EPreloadCategory.Common,
            ],
            SceneConstants.MISSION or SceneConstants.PRESENT_BOX =>
            [
                EPreloadCategory.ItemIconThumb,
                EPreloadCategory.Icon,
                EPreloadCategory.CardS,
                EPreloadCategory.CardFrame,
                EPreloadCategory.Common,
            ],
            SceneConstants.SCOUT_TOP =>
            [
                EPreloadCategory.Scout,
                EPreloadCategory.Card,
                EPreloadCategory.CardL,
                EPreloadCategory.Icon,
                EPreloadCategory.Common,
            ],
            SceneConstants.STORY =>
            [
                EPreloadCategory.Story,
                EPreloadCategory.CardS,
                EPreloadCategory.Icon,
                EPreloadCategory.GalleryPhoto,
                EPreloadCategory.Common,
            ],
            SceneConstants.OPTION_TOP =>
            [
                EPreloadCategory.Option,
                EPreloadCategory.ItemIconThumb,
                EPreloadCategory.Anim2D,
                EPreloadCategory.Common,
            ],
            SceneConstants.CHARACTER_TOP =>
            [
                EPreloadCategory.CharacterList,
                EPreloadCategory.Character,
                EPreloadCategory.CharacterBoard,
                EPreloadCategory.CardBoard,
                EPreloadCategory.Card,
                EPreloadCategory.CardL,
                EPreloadCategory.Anim2D,
                EPreloadCategory.Common,
            ],
            SceneConstants.MATCH_TOP =>
            [
                EPreloadCategory.CardS,
                EPreloadCategory.CardFrame,
                EPreloadCategory.Icon,
                EPreloadCategory.Common,
            ],
            SceneConstants.PRACTICE =>
            [
                EPreloadCategory.Practice,
                EPreloadCategory.Character,
                EPreloadCategory.Icon,
                EPreloadCategory.Skeleton,
            ],
            SceneConstants.GALLERY_TOP => [EPreloadCategory.GalleryPhoto],
            SceneConstants.GALLERY_MOVIE => [EPreloadCategory.GalleryMovie],
            SceneConstants.MATCH_ASSIST_SELECT => [EPreloadCategory.CardL],
            _ => null,
        };

    // ---- rows

    static CPreloadAssetbundleMaster[] RowsOf(EPreloadCategory category) =>
        [.. Tables.CPreloadAssetbundleMasterTable.FindByPreloadCategory(category.ToString())];

    /// <summary>
    /// Fills the placeholders of FileName and returns a new row, so the row held by the table keeps
    /// its pattern for the next call. The copies share the Id of their pattern, so Id does not tell
    /// them apart.
    /// </summary>
    static CPreloadAssetbundleMaster With(CPreloadAssetbundleMaster row, params object[] values) =>
        new()
        {
            Id = row.Id,
            PreloadCategory = row.PreloadCategory,
            FileName = string.Format(row.FileName, values),
            IsFile = row.IsFile,
        };

    /// <summary>The rows of a category. Those of people and events are patterns, which give one row for each person or event.</summary>
    public static CPreloadAssetbundleMaster[] GenerateCheckCPreloadAssetBundleMasters(EPreloadCategory category)
    {
        // Anim2D expands only its first row, and gives nothing if there is none. The event
        // categories combine each event with each row: 3 events and 2 patterns give 6 rows. Other
        // categories return their rows as they stand, so placeholders in their file names would
        // not be filled.
        var rows = RowsOf(category);
        return category switch
        {
            EPreloadCategory.Anim2D => [.. rows.Take(1).SelectMany(OfPeople)],
            EPreloadCategory.Event or EPreloadCategory.EventLogo or EPreloadCategory.EventBackground =>
            [
                .. from held in Tables.EventMasterTable.Rows.ToArray() from row in rows select With(row, held.Id),
            ],
            _ => rows,
        };
    }

    /// <summary>
    /// Placeholder 0 is the person and placeholder 1 the costume. The Id of the last character row
    /// sets the number of people, limited to 29: an Id of 24 gives 24 * 4 = 96 rows, an Id of 40
    /// gives 116. An empty table gives 0 and so no rows. Ids are counted up from 1 without checking
    /// that each exists.
    /// </summary>
    static IEnumerable<CPreloadAssetbundleMaster> OfPeople(CPreloadAssetbundleMaster row) =>
        from person in Enumerable.Range(1, Math.Clamp(Tables.CharacterMasterTable.Rows.LastOrDefault()?.Id ?? 0, 0, GuideCharacter - 1))
        from costume in Enumerable.Range(1, Costumes)
        select With(row, person, costume);

    public static CPreloadAssetbundleMaster[] GetNotLoadPreloadAssetBundleFolderList(IReadOnlyList<EPreloadCategory> categories) =>
        [.. categories.SelectMany(GenerateCheckCPreloadAssetBundleMasters)];

    public static CPreloadAssetbundleMaster[]? GetLoadAssetBundleList(string nextSceneName) =>
        GetScenePreloadCategory(nextSceneName) is { } categories ? GetNotLoadPreloadAssetBundleFolderList(categories) : null;

    // ---- what is still missing

    public static CatalogItem[] GetMissing(string nextSceneName)
    {
        // IsFile decides how a name is looked up: as a single file or as a folder. A lookup
        // returns an empty sequence for an absent key, so a scene with only one kind needs no
        // special case. Union keeps equal items once, so that an item found both ways does not add
        // its size twice.
        var rows = (GetLoadAssetBundleList(nextSceneName) ?? []).ToLookup(static row => row.IsFile, static row => row.FileName);
        return [.. Assets.GetDownloadAssets(rows[true]).Union(Assets.GetDownloadFolderAssets([.. rows[false]]))];
    }

    public static long GetLoadAssetBundleSize(string nextSceneName) => GetMissing(nextSceneName).Sum(static item => item.Size);

    // ---- questions before a way on

    /// <summary>True when the scene may open: no large download is missing, or the player agrees to it.</summary>
    public static async Task<bool> CheckLoadingAssetBundle(string nextSceneName, CancellationToken token) =>
        UserProxy.IsTutorial || await ShowDownloadDialog(GetLoadAssetBundleSize(nextSceneName), token);

    /// <summary>The same check for a character's 3D model.</summary>
    public static async Task<bool> CheckLoadingUniformModel(int characterId, CancellationToken token)
    {
        // An unknown character has no paths to check, so it passes like the tutorial does.
        if (UserProxy.IsTutorial || Tables.CharacterMasterTable.FindById(characterId) is not { } character)
            return true;
        // Only the costume path depends on this; head and motion paths are built from ids.
        bool isGoleiro = character.Position == (int)QVConstants.App.Chara.PositionType.Goleiro;
        var paths = Tables
            .Costume_3dMasterTable.FindByCharacterId(characterId)
            .ToArray()
            .SelectMany(uniform =>
                new[]
                {
                    AssetDataLoad.GetCharacterCosTemplatesPath(uniform.ShapeCode, character.SizeCode, isGoleiro),
                    AssetDataLoad.GetCharacterHeadTemplatesPath(characterId),
                    AssetDataLoad.GetCharacterMotionTemplatesPath(characterId, uniform.Id, false),
                    AssetDataLoad.GetCharacterMotionTemplatesPath(characterId, uniform.Id, true),
                }
            );
        return await ShowDownloadDialog(Assets.GetDownloadSize(paths), token);
    }

    /// <summary>
    /// Ask returns the index of the chosen answer, so DIALOG_YES must stay first: 0 opens the way,
    /// and DIALOG_NO, at 1, holds the player back.
    /// </summary>
    static async Task<bool> ShowDownloadDialog(long size, CancellationToken token) =>
        size <= AsksFrom || await Ask(size, ["DIALOG_YES", "DIALOG_NO"], token) == 0;

    /// <summary>Announces the size of a large download. The player can only accept it.</summary>
    public static Task TellSize(long size, CancellationToken token) =>
        size < AsksFrom ? Task.CompletedTask : Ask(size, ["DIALOG_YES"], token);

    /// <summary>Returns the first answer without asking when the assets are on this machine, or when no dialog exists yet.</summary>
    static async Task<int> Ask(long size, string[] answers, CancellationToken token)
    {
        // Callers read 0 as agreement, so in both cases the download goes ahead unasked.
        if (AssetHooks.Instance.IsWorldHere || DialogManager.Instance.GetDialog("CommonDialogIncluded_S") is not { } dialog)
            return 0;
        // The answers are text keys until here. Translating them in order keeps each index, on
        // which ShowDownloadDialog relies.
        string information = string.Format(Text("ADDITIONAL_DL_SIZE_INFO"), QVConstants.App.Common.GetDownloadSizeMB(size));
        return await dialog.Ask(Text("ADDITIONAL_DL_TITLE"), information, [.. answers.Select(Text)], token);
    }
}
