/*
 * Builds the paths of character models, costumes, school logos, match and practice pictures, and
 * the small skeleton figures. The helpers Role, SchoolKey, StorySchoolKey and Small produce
 * fragments that several paths share, so a change in one of them moves all the paths built on it.
 * Some pictures name a school by its padded number and others by its key from SCHOOL_NAMES, and
 * the two cannot be exchanged. The number of digits also differs from one set of pictures to the
 * next and is part of the asset's name. An unknown school or enum number leads to a path with a
 * gap or to a fallback, not to an exception.
 */
namespace QV;

/// <summary>Paths for characters, costumes and schools, and for matches and practice.</summary>
public static partial class AssetDataLoad
{
    /// <summary>
    /// Face, LF and RF textures are built on this folder. The paths of sd_item and sd_prop spell it
    /// out themselves, so moving the folder means changing those too.
    /// </summary>
    public const string SKELETON_TEXTURE_DIR = "Skeleton/Textures";
    public const string SKELETON_TEXTURE_ITEM_DIR = "Skeleton/Textures/Items";
    /// <summary>
    /// A file, not a folder, despite the ending of the constant's name. GetSkeletonMaterialPath
    /// adds _mat to it when the asset comes from a bundle.
    /// </summary>
    public const string SKELETON_COMMON_MATERIAL_DIR = "Skeleton/SkeletonDatas/skeleton_sd_material";
    /// <summary>
    /// Holds both the json and the atlas of a small figure, which differ only in what follows the
    /// shared name.
    /// </summary>
    public const string SKELETON_EXPORT_TEXT_ASSET_DIR = "Skeleton/SkeletonDatas/DivideDatas";

    // ---- characters, costumes and 3D templates

    public static string GetCharacterHeadTemplatesPath(int charaId) => $"Templates/Character/Head/qv_head_{charaId:D4}_template";

    /// <summary>
    /// The shape code appears in the folder and again in the file name: shape 5, size "M" and code
    /// "f" give cos005/qv_cos_M_005_f_template. The other two overloads fill the last part with a
    /// role, or with school and role.
    /// </summary>
    public static string GetCharacterCosTemplatesPath(int shapeCode, string sizeCode, string costumeColorCode) =>
        $"Templates/Character/Cos/cos{shapeCode:D3}/qv_cos_{sizeCode}_{shapeCode:D3}_{costumeColorCode}_template";

    /// <summary>
    /// Puts g or f where the colour code would stand, for costumes that do not depend on a school.
    /// </summary>
    public static string GetCharacterCosTemplatesPath(int shapeCode, string sizeCode, bool isGoleiro) =>
        GetCharacterCosTemplatesPath(shapeCode, sizeCode, Role(isGoleiro));

    /// <summary>
    /// The school goes before the role: a goalkeeper of school 3 gets 03_g as the last part.
    /// </summary>
    public static string GetCharacterCosTemplatesPath(int shapeCode, string sizeCode, bool isGoleiro, int schoolId) =>
        GetCharacterCosTemplatesPath(shapeCode, sizeCode, $"{schoolId:D2}_{Role(isGoleiro)}");

    /// <summary>
    /// Only Left gives L; any other direction gives R.
    /// </summary>
    public static string GetCharacterMotionTemplatesPath(int charaId, QVConstants.Match.DirectionType direction) =>
        $"Templates/Motion/qv_motion_{charaId:D4}_{(direction == QVConstants.Match.DirectionType.Left ? 'L' : 'R')}_template";

    /// <summary>
    /// Leads to a costume data asset under CosData, not to a motion template like the overload with
    /// a direction. Character 12 with costume 3 as a field player gives CostumeData_0012_3_f_asset;
    /// the costume id is not padded.
    /// </summary>
    public static string GetCharacterMotionTemplatesPath(int charaId, int cosId, bool isGoleiro) =>
        $"CosData/CostumeData_{charaId:D4}_{cosId}_{Role(isGoleiro)}_asset";

    /// <summary>The part of a path that tells goalkeepers from field players.</summary>
    static string Role(bool isGoleiro) => isGoleiro ? "g" : "f";

    /// <summary>
    /// Expects the full file name, while the overload by id adds qv_ball_ and two digits itself.
    /// </summary>
    public static string GetBallTemplatesPath(string fileName) => $"Templates/Ball/{fileName}_template";

    public static string GetBallTemplatesPath(int ballId) => $"Templates/Ball/qv_ball_{ballId:D2}_template";

    public static string FormatAnim2dPath(int anim2dCharaId, int anim2dCostumeId)
    {
        // Built once because the folder and the file must have the same name: character 1 with
        // costume 2 gives anim2d_0001_002 in both places.
        string name = $"anim2d_{anim2dCharaId:D4}_{anim2dCostumeId:D3}";
        return $"Templates/Anim2D/{name}/figure/{name}_template";
    }

    public static string GetCharacterListImagePath(int characterId) => $"Image/Character/CharacterList/player_{characterId:D3}_png";

    public static string GetCharacterBoardImagePath(int effectType) =>
        $"Image/Character/CharacterBoard/player_training_panel_{effectType:D4}_png";

    public static string GetCharacterBoardStartImagePath() => "Image/Character/CharacterBoard/player_training_panel_start_png";

    public static string GetCharacterBoardCompleteTemplatePath() => "Parts/CharacterBoardComplete/CharacterBoardComplete_template";

    /// <summary>
    /// Fills the text with zeros on the left up to six characters, so "1001" becomes 001001, the
    /// form the overload by ids gives for character 1 and costume 1. Longer text is left as it is.
    /// </summary>
    public static string GetCommonCostumeIconImagePath(string thumbnailPath) =>
        $"Image/Common/costume/wear_{thumbnailPath.PadLeft(6, '0')}_png";

    /// <summary>
    /// Three digits each, without a separator, make up the same six-digit key that the overload by
    /// thumbnail path pads to.
    /// </summary>
    public static string GetCommonCostumeIconImagePath(int charaId, int costumeSerialNumId) =>
        $"Image/Common/costume/wear_{charaId:D3}{costumeSerialNumId:D3}_png";

    /// <summary>
    /// Shows a school's costume by the school's key, in the same folder as the numbered costumes.
    /// An unknown school leaves the key empty and gives wear__png.
    /// </summary>
    public static string GetCommonCostumeImagePath(int schoolId) => $"Image/Common/costume/wear_{SchoolKey(schoolId)}_png";

    public static string GetCommonPcIconPath(int charaId) => $"Image/Common/icon/pcIcon/pcicon_{charaId:D3}_png";

    /// <summary>
    /// Two digits here, though the pcicon pictures of the same characters use three.
    /// </summary>
    public static string GetCommoncharacterSdHeadIconPath(int charaId) =>
        $"Image/Common/icon/characterSdHeadIcon/character_sd_icon_head_{charaId:D2}_png";

    public static string GetMissionCharacterTaskImagePath(int characterId) => $"Image/Home/Task_Characters/task_{characterId:D3}_png";

    // ---- schools and team logos

    public static string GetCommonTeamlogoLargeImagePath(int schoolId) => $"Image/Common/teamlogo/common_teamlogo_large_{schoolId:D2}_png";

    public static string GetCommonTeamlogoMediumImagePath(int schoolId) =>
        $"Image/Common/teamlogo/common_teamlogo_medium_{schoolId:D2}_png";

    public static string GetCommonTeamlogoMediumWhiteImagePath(int schoolId) =>
        $"Image/Common/teamlogo/common_teamlogo_medium_white_{schoolId:D2}_png";

    public static string GetCommonTabSchoolImagePath(int schoolId) => $"Image/Common/tab/common_tab_middle_{SchoolKey(schoolId)}_png";

    /// <summary>
    /// Gives null for an unknown id where an indexer would throw. In an interpolated path null adds
    /// no text; StorySchoolKey uses it to fall back to school 1.
    /// </summary>
    static string? SchoolKey(int schoolId) => QVConstants.App.Chara.SCHOOL_NAMES.GetValueOrDefault(schoolId);

    /// <summary>The key of the school whose signs a story shows. Stories without a school show those of the first.</summary>
    static string? StorySchoolKey(int schoolType) => SchoolKey(schoolType) ?? SchoolKey(1);

    public static string GetStoryTeamLogoImagePath(int index) => $"Image/Common/logo/common_team_logo_{index:D4}_png";

    /// <summary>
    /// Lies in the logo folder and goes by key, unlike the medium team logos in the teamlogo
    /// folder, which go by number. An unknown school type shows school 1.
    /// </summary>
    public static string GetAdvSchoolIconPath(int schoolType) =>
        $"Image/Common/logo/common_teamlogo_medium_{StorySchoolKey(schoolType)}_png";

    /// <summary>
    /// The 6 is fixed text directly before the key, not part of the school type.
    /// </summary>
    public static string GetAdvSchoolBackgroundImagePath(int schoolType) =>
        $"Image/ADV/ScoreBoard/storymaterial_6{StorySchoolKey(schoolType)}_png";

    public static string GetGachaSchoolFlagImagePath(int schoolId) => $"Image/Scout/school_flag_{schoolId:D2}_png";

    /// <summary>
    /// Takes four digits, while the common team logos take two, so the formatted numbers cannot be
    /// shared between them.
    /// </summary>
    public static string GetPracticeLogoImagePath(int schoolMasterId) => $"Image/Practice/logo/team/practice_logo_{schoolMasterId:D4}_png";

    // ---- match and practice

    public static string GetMatchTemplatePath(string templateName) => $"Templates/Match/{templateName}_template";

    public static string GetMatchStadiumScenePath(int leagueType) => $"Scenes/Stadium/bg_stadium_{leagueType:D2}_scene";

    public static string GetBonusIconPath(int bonusType) => $"Image/Match/battle_label_bonus_{bonusType:D2}_png";

    public static string GetCommonIconGradeIconImagePath(int gradeId)
    {
        // The cast accepts any number, even one without a name in the enum, so this step does not
        // check the id.
        var grade = (QVConstants.Match.TargetGradeState)gradeId;
        // None stands for no icon and gives an empty path. A number without a name still gives a
        // path, but with nothing between battle_icon_ and _png.
        return grade == QVConstants.Match.TargetGradeState.None
            ? ""
            : $"Image/Common/icon/gradeIcon/battle_icon_{Enum.GetName(grade)?.ToLowerInvariant()}_png";
    }

    /// <summary>
    /// Returns the bare picture name without a folder, unlike the other icon paths here.
    /// </summary>
    public static string GetCommonBenchIconPath(bool flag) => flag ? "common_icon_bench_on_png" : "common_icon_bench_off_png";

    /// <summary>
    /// Zero, the default, means a template that does not depend on the number of characters. Any
    /// other count is added with two digits: 3 gives _03 before the ending.
    /// </summary>
    public static string GetPracticeTemplatePath(string templateName, int joinCharaCnt = 0) =>
        joinCharaCnt == 0 ? $"Templates/Practice/{templateName}_template" : $"Templates/Practice/{templateName}_{joinCharaCnt:D2}_template";

    /// <summary>
    /// Takes the enum value as text, so a value without a name would appear as its number, where
    /// Enum.GetName would give null. No underscore stands between the position and the word label.
    /// </summary>
    public static string GetPracticeChangeLabelImagePath(QVConstants.App.Chara.PositionType positionType) =>
        $"Image/Practice/Ingame/practice_change_{$"{positionType}".ToLowerInvariant()}label_png";

    public static string GetPracticeChangeButtonImagePath(QVConstants.App.Chara.PositionType positionType) =>
        $"Image/Practice/Ingame/practice_change_{$"{positionType}".ToLowerInvariant()}button_png";

    public static string GetPracticeMenuIconImagePath(string iconName) => $"Image/Practice/menuicon/{iconName}_png";

    /// <summary>
    /// The word follows practiceicon without a separator; a type without a name leaves it out and
    /// gives practice_practiceicon_png.
    /// </summary>
    public static string GetPracticeMenuIconBaseImagePath(QVConstants.Practice.PracticeType menuType)
    {
        // Technique is the one type whose picture is not called after the enum member, so it has
        // to be handled before the general rule.
        string? word = menuType == QVConstants.Practice.PracticeType.Technique ? "technic" : Enum.GetName(menuType)?.ToLowerInvariant();
        return $"Image/Practice/Outgame/practice_practiceicon{word}_png";
    }

    public static string GetPracticeSdiconImagePath(int charaId) => $"Image/Practice/CharaIcon/sdicon_{charaId:D3}_png";

    // ---- small characters

    static string Small(int schoolId, int charaId, int costumeId) => $"sd_{schoolId:D2}_{charaId:D4}_{costumeId:D2}";

    /// <param name="isUseAssetBundle">If false, the path of the file that is built into the program.</param>
    public static string GetSkeletonSkeletonJsonTextAssetById(int schoolId, int charaId, int costumeId, bool isUseAssetBundle = true) =>
        $"{SKELETON_EXPORT_TEXT_ASSET_DIR}/{Small(schoolId, charaId, costumeId)}{(isUseAssetBundle ? "_json" : "")}";

    /// <summary>
    /// The .atlas belongs to the asset's name and stays in both cases; only _txt depends on the
    /// flag. School 1, character 2 and costume 3 give sd_01_0002_03.atlas_txt from a bundle.
    /// </summary>
    public static string GetSkeletonSkeletonAtlasTextAssetById(int schoolId, int charaId, int costumeId, bool isUseAssetBundle = true) =>
        $"{SKELETON_EXPORT_TEXT_ASSET_DIR}/{Small(schoolId, charaId, costumeId)}.atlas{(isUseAssetBundle ? "_txt" : "")}";

    /// <summary>
    /// Uses the same school, character and costume key as the json and atlas, so the three numbers
    /// must match those of the loaded skeleton.
    /// </summary>
    public static string GetSkeletonFaceTexture(int schoolId, int charaId, int costumeId) =>
        $"{SKELETON_TEXTURE_DIR}/{Small(schoolId, charaId, costumeId)}_face_png";

    public static string GetSkeletonLfTexture(int schoolId, int charaId, int costumeId) =>
        $"{SKELETON_TEXTURE_DIR}/{Small(schoolId, charaId, costumeId)}_LF_png";

    public static string GetSkeletonRfTexture(int schoolId, int charaId, int costumeId) =>
        $"{SKELETON_TEXTURE_DIR}/{Small(schoolId, charaId, costumeId)}_RF_png";

    /// <summary>
    /// An empty name stands for no particular item and gives the default picture. The test is for
    /// the empty string only, not for null.
    /// </summary>
    public static string GetSkeletonItemSprite(string itemFileName) =>
        $"{SKELETON_TEXTURE_ITEM_DIR}/{(itemFileName == "" ? "item_default" : itemFileName)}_png";

    public static string GetSkeletonItemImagePath() => "Skeleton/Textures/sd_item_png";

    /// <summary>The cones, goals and benches in the places for small figures.</summary>
    public static string GetSkeletonPropImagePath() => "Skeleton/Textures/sd_prop_png";

    /// <param name="name">ground, gym, beach, weights, pool, night, locker or stand.</param>
    public static string GetTrainingPlacePath(string name) => $"Skeleton/Places/{name}_place";

    /// <summary>
    /// With false the constant is returned unchanged, without an ending, as for the json and atlas
    /// that are built into the program.
    /// </summary>
    public static string GetSkeletonMaterialPath(bool isUseAssetBundle = true) =>
        SKELETON_COMMON_MATERIAL_DIR + (isUseAssetBundle ? "_mat" : "");
}
