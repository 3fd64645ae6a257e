/*
 * Builds the load paths of card art, item and skill icons, title pictures and league icons from
 * ids and names. Most methods only format a string: they load nothing and do not check that the
 * asset exists, so a wrong id shows up only when the path is used. Overloads that take ids build
 * the name part and pass it to the overload that takes a string. User titles and league classes
 * are different, since they read a master row first and give null or an empty path when it is
 * missing. GetPositionString turns a position number into the word used in several paths.
 */
namespace QV;

/// <summary>The load paths of all assets, as in the catalogue. The ending names the kind of file.</summary>
public static partial class AssetDataLoad
{
    // ---- cards

    public static string GetCardSmallImagePath(string fileName) => $"Image/Card/card_s/card_s_{fileName}_png";

    /// <summary>
    /// Joins the two numbers without padding, so card 12 with image type 1 becomes card_s_12_1_png.
    /// </summary>
    public static string GetCardSmallImagePath(int cardId, int imageType) => GetCardSmallImagePath($"{cardId}_{imageType}");

    /// <summary>
    /// The flag changes the folder and the prefix of the name together, because card_l_s is a
    /// separate set of pictures and not a suffix within card_l.
    /// </summary>
    public static string GetCardLargeImagePath(string fileName, bool isLargeSmall = false) =>
        isLargeSmall ? $"Image/Card/card_l_s/card_l_s_{fileName}_png" : $"Image/Card/card_l/card_l_{fileName}_png";

    public static string GetCardLargeImagePath(int cardId, int imageType, bool isLargeSmall = false) =>
        GetCardLargeImagePath($"{cardId}_{imageType}", isLargeSmall);

    public static string GetCardStillAImagePath(string imageName) => $"Image/Card/still_a/still_a_{imageName}_png";

    public static string GetCardStillAImagePath(int cardId, int imageType) => GetCardStillAImagePath($"{cardId}_{imageType}");

    public static string GetCardStillBImagePath(string imageName) => $"Image/Card/still_b/still_b_{imageName}_png";

    /// <summary>
    /// Adds no prefix, unlike the card pictures above, so the caller has to pass the whole name
    /// without its ending.
    /// </summary>
    public static string GetCardCommonImagePath(string fileName) => $"Image/Card/common/{fileName}_png";

    /// <summary>
    /// Both numbers are padded to two digits and run together: attribute 1 with rarity 3 gives
    /// 0103. The fixed width keeps the two halves apart as long as both stay below 100.
    /// </summary>
    public static string GetCardSmallFrameImagePath(int attributeId, int rarityId) =>
        $"Image/Card/frame/card_small_frame_{attributeId:D2}{rarityId:D2}_png";

    /// <summary>
    /// Here the numbers are neither padded nor separated, and rarity comes first: rarity 4 and
    /// school 2 give 42.
    /// </summary>
    public static string GetCardFrameImagePath(int rarity, int schoolId) => $"Image/Card/frame/card_flame_{rarity}{schoolId}_png";

    /// <summary>
    /// Only the character is padded: character 3 with rarity 4 gives card_name_034.
    /// </summary>
    public static string GetCardNameImagePath(int characterId, int rarity) =>
        $"Image/Card/card_name/card_name_{characterId:D2}{rarity}_png";

    public static string GetCardNameTagImagePath(int characterId) => $"Image/Card/card_nametag/card_nametag_{characterId:D2}_png";

    /// <summary>
    /// The attribute is read as a position number and written as its lower-case name. A number
    /// without a name gives null, which adds no text, so the path then ends in card_attribute__png.
    /// </summary>
    public static string GetCardAttributeImagePath(int cardAttribute) =>
        $"Image/Card/attribute/card_attribute_{GetPositionString(cardAttribute)}_png";

    public static string GetCardWindImagePath(int cardAttribute) => $"Image/Card/attribute/card_wind_{cardAttribute}_png";

    /// <summary>
    /// The cast to int is needed: an enum accepts no width in its format, so D4 on the enum value
    /// itself would throw.
    /// </summary>
    public static string GetCardBoardPanelImagePath(QVConstants.App.CardBoard.IconType iconType) =>
        $"Image/Card/card_board/player_sp_training_panel_{(int)iconType:D4}_png";

    public static string GetCardBusinessImagePath(int managerCardBgId) => $"Image/BusinessCard/bc/bc_{managerCardBgId}_png";

    public static string GetCardBusinessSmallImagePath(int managerCardBgId) => $"Image/BusinessCard/bc_s/bc_s_{managerCardBgId}_png";

    public static string GetCardAnim2DBackgroundImagePath(string fileName) => $"Image/ADV/Background/{fileName}_png";

    public static string GetSpecialTrainingEvolutionCanvasTemplatesPath() =>
        "Templates/SpecialTraining/SpecialTrainingEvolution/SpecialTrainingEvolutionCanvas_template";

    public static string GetPlayerDetailLevelUpIconImagePath(string teamPath) =>
        $"Image/Common/button/common_button_levelup_{teamPath}_png";

    public static string GetPlayerDetailGaugeIconImagePath(string teamPath) => $"Image/Common/gauge/common_gauge_bar_card_{teamPath}_png";

    /// <summary>
    /// GetPositionString gives null for an unknown position, while the overload by team path takes
    /// a non-null string; the empty text then stands for the missing word.
    /// </summary>
    public static string GetPlayerDetailGaugeIconImagePath(int position) =>
        GetPlayerDetailGaugeIconImagePath(GetPositionString(position) ?? "");

    /// <summary>The name of a position in asset paths.</summary>
    public static string? GetPositionString(int position) => Enum.GetName((QVConstants.App.Chara.PositionType)position)?.ToLowerInvariant();

    // ---- items, skills and titles

    public static string GetItemIconPath(int itemId, bool isImageThumb = false) =>
        isImageThumb ? $"Image/Common/ItemIconThumb/itemnf_{itemId:D8}_png" : $"Image/Common/ItemIcon/item_{itemId:D8}_png";

    /// <summary>
    /// The name is used as it stands, so it must already contain item_ or itemnf_, which the
    /// overload by id adds itself. Null or empty gives an empty path.
    /// </summary>
    public static string GetItemIconPath(string? fileName, bool isImageThumb = false) =>
        InFolder(isImageThumb ? "Image/Common/ItemIconThumb" : "Image/Common/ItemIcon", fileName);

    /// <summary>
    /// Shares the thumbnail set of GetItemIconPath, where ids have eight digits: 3000002 becomes
    /// itemnf_03000002_png.
    /// </summary>
    public static string GetExchangeItemIconThumbPath(int itemId) => GetItemIconPath(itemId, isImageThumb: true);

    public static string GetItemMedalSmallIconPath() => "Image/Common/ItemIcon/icon_item_medal_small_png";

    /// <summary>
    /// These three kinds have pictures with names of their own; any other value gives an empty
    /// path, not an exception.
    /// </summary>
    public static string GetSkillIconPath(QVConstants.App.Skill.SkillType skillType) =>
        skillType switch
        {
            QVConstants.App.Skill.SkillType.CAPTAIN => "Image/Common/icon/skill/common_icon_skill_captain_png",
            QVConstants.App.Skill.SkillType.NORMAL => "Image/Common/icon/skill/common_icon_skill_png",
            QVConstants.App.Skill.SkillType.SPECIAL => "Image/Common/icon/skill/common_icon_skill_event_bonus_png",
            _ => "",
        };

    /// <summary>
    /// A skill type cast to int would select this overload and give a numbered picture, such as
    /// 001, in place of the named one.
    /// </summary>
    public static string GetSkillIconPath(int iconType) => $"Image/Common/icon/skill/common_icon_skill_{iconType:D3}_png";

    /// <summary>
    /// The disabled state is a picture of its own: cut type 3 gives battle_icon_03 or
    /// battle_icon_off_03.
    /// </summary>
    public static string GetSpecialSkillIconPath(int cutType, bool enable = true) =>
        enable ? $"Image/Match/battle_icon_{cutType:D2}_png" : $"Image/Match/battle_icon_off_{cutType:D2}_png";

    public static string GetSkillTemplatePath(string fileName) => $"Templates/Skill/{fileName}_template";

    /// <summary>
    /// Gives the same path as GetSkillTemplatePath for the same name, so skills and motions share
    /// one set of names.
    /// </summary>
    public static string GetMotionTemplatePath(string assetFileName) => $"Templates/Skill/{assetFileName}_template";

    public static string GetTrophyIconPath(int trophyId) => $"Image/UserTitle/trophy/trophy_{trophyId:D4}_png";

    public static string GetLabelIconPath(int labelId) => $"Image/UserTitle/label/label_{labelId:D9}_png";

    public static string GetLabelRewardIconPath(int labelId) => $"Image/UserTitle/LabelIcon/label_icon_{labelId:D9}_png";

    /// <summary>The picture of a title; for a ranked title, that of the rank. Null when there is none.</summary>
    public static string? GetUserTitleImagePath(int titleId, bool isRewardIcon = false, int rankingNumber = 0)
    {
        // The row has to be read first, since both the kind of title and the source of its picture
        // number depend on it.
        if (DatabaseManager.Instance.TitleMasterTable.FindById(titleId) is not { } title)
            return null;
        // An unranked title uses its own id as the picture number. A ranked one takes the number
        // from the grade that fits the rank, and stays null when no grade is found.
        int? image = title.IsNumber == 0 ? titleId : DatabaseManager.Instance.TitleGrade(title, rankingNumber)?.ImageId;
        // The pattern { } id matches only a number that is present, so a missing grade falls
        // through to null just as an unknown title type does. The reward flag matters only for
        // type 2.
        return (image, title.TitleType) switch
        {
            ({ } id, 1) => GetTrophyIconPath(id),
            ({ } id, 2) => isRewardIcon ? GetLabelRewardIconPath(id) : GetLabelIconPath(id),
            _ => null,
        };
    }

    /// <summary>
    /// Uses the row's type and display number, not the id passed in: type 1 with display number 5
    /// gives league_01005. Without a row the path is empty.
    /// </summary>
    public static string GetLeagueClassIconPath(int id) =>
        LeagueClassInfo.GetLeagueClassMaster(id) is { } row ? $"Image/Common/icon/class/league_{row.Type:D2}{row.DisplayId:D3}_png" : "";
}
