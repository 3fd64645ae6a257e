/*
 * Builds the paths of story scripts, story pictures and event pictures, and of everything the
 * opening of a two-on-two event shows. Many story methods receive a path that already contains its
 * folder and only add the ending for the kind of file; others add the folder too, so the two sorts
 * of input must not be mixed. Event pictures mostly lie in a folder named after the event id,
 * while shared ones lie in Common or EventDoubles. The opening's sprites all pass through
 * StartPerformerImage, both for the single getters and for the list, which keeps the two in
 * agreement.
 */
namespace QV;

/// <summary>Paths for stories and events.</summary>
public static partial class AssetDataLoad
{
    // ---- story

    /// <summary>The script of a story. Only the names of school and event stories lack the folder.</summary>
    /// <param name="mode">1 school, 2 player, 3 cross, 4 event, 5 prologue.</param>
    public static string GetAdvManuscriptPath(int mode, string text) =>
        mode switch
        {
            1 => $"ADV/Manuscripts/School/{text}_txt",
            2 or 3 => $"{text}_txt",
            4 => $"ADV/Manuscripts/Event/{text}_txt",
            5 => $"{text.Replace("ADV/Manuscripts/prologue", "ADV/Manuscripts/Prologue")}_txt",
            _ => "",
        };

    /// <summary>
    /// Expects a path with its folder, since only the ending is added. The same holds for the
    /// sprite, still, particle system and pass chat paths below.
    /// </summary>
    public static string GetAdvStoryInfoScriptPath(string text) => $"{text}_txt";

    public static string GetAdvTemplatePath(string assetFileName) => $"Templates/Adv/{assetFileName}_template";

    public static string GetAdvSpritePath(string path) => $"{path}_png";

    public static string GetAdvStillImagePath(string fileName) => $"{fileName}_png";

    /// <summary>
    /// Particle systems are loaded as templates, hence this ending; GetAdvParticlePath leads to a
    /// data asset instead.
    /// </summary>
    public static string GetAdvParticleSystemPath(string path) => $"{path}_template";

    public static string GetAdvMinimapDataNameAssetPath(string minimapDataName) => $"ADV/Minimap/DataAsset/{minimapDataName}_asset";

    /// <summary>
    /// Gives exactly the same path as GetAdvMinimapDataNameAssetPath, so a change to the minimap
    /// folder has to be made in both.
    /// </summary>
    public static string GetAdvParticlePath(string minimapDataName) => $"ADV/Minimap/DataAsset/{minimapDataName}_asset";

    public static string GetAdvMessageWindowNameImagePath(int characterId) => $"Image/ADV/UI/Name/adv_name_{characterId:D2}_png";

    public static string GetAdvStoryTopImagePath(int index) => $"Image/Story/Top/story_top_{index:D4}_png";

    /// <summary>
    /// Takes the name without padding it: "0007" leads to the same picture as the number 7 in the
    /// other overload.
    /// </summary>
    public static string GetAdvStoryTopImagePath(string path) => $"Image/Story/Top/{path}_png";

    /// <summary>
    /// Only part and chapter are padded, and nothing separates the three numbers: school 1, part 2,
    /// chapter 3 give school_10203.
    /// </summary>
    public static string GetStorySchoolBannerImagePath(int schoolId, int part, int chapter) =>
        $"Image/Story/Banner/School/school_{schoolId}{part:D2}{chapter:D2}_png";

    public static string GetCrossSelectImagePath(int charaId) => $"Image/Story/Banner/Cross/cross_{charaId:D3}_png";

    public static string GetOtherBannerImagePath(int otherId) => $"Image/Story/Banner/Other/story_etc_{otherId:D4}_png";

    /// <summary>
    /// The argument is text and goes into the name unchanged, so it must be written just as the
    /// font picture is named.
    /// </summary>
    public static string GetConvertDigitScoreImagePath(string num) => $"Image/Common/font/common_font_red_{num}_png";

    public static string GetStoryPassChatImagePath(string imageName) => $"{imageName}_png";

    public static string GetStoryPassChatTextAssetPath(string path) => $"{path}_txt";

    // ---- events and the two-on-two event

    public static string GetEventLogoImagePath(int eventId) => $"Image/Event/{eventId}/event_logo_{eventId}_png";

    public static string GetEventBackgroundImagePath(int eventId) => $"Image/Event/{eventId}/event_bg_{eventId}_png";

    public static string GetEventLongBannerImagePath(int eventId) => $"Image/Event/{eventId}/event_longbanner_{eventId}_png";

    public static string GetEventStoryBannerImagePath(int eventId) => $"Image/Event/{eventId}/story_event_{eventId}_png";

    /// <summary>
    /// Only the folder depends on the event; the file has the same name for each of them.
    /// </summary>
    public static string GetEventItemLabelImagePath(int eventId) => $"Image/Event/{eventId}/event_label_event_png";

    /// <summary>
    /// The event3 in the name is fixed text and does not follow the id, which selects only the
    /// folder.
    /// </summary>
    public static string GetEventBadgeTrainingImagePath(int eventId) => $"Image/Event/{eventId}/event3_badge_training_png";

    public static string GetEventBadgeGameImagePath(int eventId) => $"Image/Event/{eventId}/event3_badge_game_png";

    /// <summary>
    /// Gives the event's folder alone, without a file name or an ending.
    /// </summary>
    public static string GetEventTipsImagePath(int eventId) => $"Image/Event/{eventId}";

    /// <summary>
    /// Event 12 with target 3 gives event_12_button_3_png, and with sns set
    /// event_12_button_3_sns_png, a separate picture for the same target.
    /// </summary>
    public static string GetEventButtonImagePath(int eventId, int targetId, bool sns = false) =>
        $"Image/Event/{eventId}/event_{eventId}_button_{targetId}{(sns ? "_sns" : "")}_png";

    /// <summary>
    /// One picture serves all events, so the result is the same for any id; the closing label works
    /// alike.
    /// </summary>
    public static string GetEventOpenImagePath(int eventId) => "Image/Event/Common/event_label_event_open_png";

    public static string GetEventCloseImagePath(int eventId) => "Image/Event/Common/event_label_event_close_png";

    public static string GetEventDoublesLogoEventBattleImagePath() => "Image/Event/EventDoubles/event2_logo_event_battle_png";

    public static string GetEventDoublesStarPlayerBackgroundImagePath() => "Image/Event/EventDoubles/event2_base_starplayer_png";

    public static string GetEventDoublesBalloonStarplayerImagePath() => "Image/Event/EventDoubles/event2_balloon_starplayer_png";

    public static string GetEventDoublesBossLevelImagePath() => "Image/Event/EventDoubles/event_icon_boss_level_png";

    /// <summary>
    /// The grade is followed directly by the fixed 40, so a grade "a" would give
    /// event2_base_a40_png.
    /// </summary>
    public static string GetEventDoublesBaseNpcTypeImagePath(string npcGrade) => $"Image/Event/EventDoubles/event2_base_{npcGrade}40_png";

    public static string GetEventDoublesPlayerLabelImagePath(int index) => $"Image/Event/EventDoubles/event2_label_{index}p_png";

    public static string GetEventDoublesBaseBenchImagePath() => "Image/Event/EventDoubles/event2_base_sub_team_png";

    /// <summary>
    /// The part names used here and in the getters below appear again in GetStartPerformerPathList.
    /// When a part is added or renamed, both places must change, or the list will name other
    /// sprites than the getters ask for.
    /// </summary>
    public static string GetEventDoublesPerformerBackgroundImagePath(int eventId) => StartPerformerImage(eventId, "bg");

    public static string GetEventDoublesPerformerTitleImagePath(int eventId) => StartPerformerImage(eventId, "title");

    public static string GetEventDoublesPerformerLogoImagePath(int eventId) => StartPerformerImage(eventId, "logo");

    /// <summary>
    /// The 01 is part of the name and not a formatted number; there is one getter for each of the
    /// three cards and three lines.
    /// </summary>
    public static string GetEventDoublesPerformerCard01ImagePath(int eventId) => StartPerformerImage(eventId, "card_01");

    public static string GetEventDoublesPerformerCard02ImagePath(int eventId) => StartPerformerImage(eventId, "card_02");

    public static string GetEventDoublesPerformerCard03ImagePath(int eventId) => StartPerformerImage(eventId, "card_03");

    public static string GetEventDoublesPerformerLines01ImagePath(int eventId) => StartPerformerImage(eventId, "lines_01");

    public static string GetEventDoublesPerformerLines02ImagePath(int eventId) => StartPerformerImage(eventId, "lines_02");

    public static string GetEventDoublesPerformerLines03ImagePath(int eventId) => StartPerformerImage(eventId, "lines_03");

    /// <summary>
    /// The effects lie under Common and do not depend on the event, unlike the sprites. They still
    /// belong in the list of the opening's assets.
    /// </summary>
    public static string GetEventDoublesPerformerEffectBokehPath() => "Templates/Match/Start2on2Performer/Common/effect_bokeh_template";

    public static string GetEventDoublesPerformerEffectBubblePath() => "Templates/Match/Start2on2Performer/Common/effect_bubble_template";

    public static string GetEventDoublesPerformerEffectStarPath() => "Templates/Match/Start2on2Performer/Common/effect_star_template";

    /// <summary>
    /// Left out of GetStartPerformerPathList, so code that uses the list has to ask for this
    /// template separately.
    /// </summary>
    public static string GetEventDoublesStart2on2PerformerPath() => "Templates/Match/Start2on2Performer/Common/Start2on2Performer_template";

    /// <summary>The pictures for the opening of a two-on-two event, without the template itself.</summary>
    public static List<string> GetStartPerformerPathList(int eventId) =>
        [
            .. new[] { "bg", "title", "logo", "card_01", "card_02", "card_03", "lines_01", "lines_02", "lines_03" }.Select(part =>
                StartPerformerImage(eventId, part)
            ),
            GetEventDoublesPerformerEffectBokehPath(),
            GetEventDoublesPerformerEffectBubblePath(),
            GetEventDoublesPerformerEffectStarPath(),
        ];

    /// <summary>
    /// The event id names the folder and also starts the file name: event 12 with part "bg" gives
    /// Image/Match/Start2on2Performer/12/Sprites/12_start_bg_png.
    /// </summary>
    static string StartPerformerImage(int eventId, string part) =>
        $"Image/Match/Start2on2Performer/{eventId}/Sprites/{eventId}_start_{part}_png";
}
