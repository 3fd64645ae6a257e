/*
 * Groups changed player rows by user table, one nullable array each, so a single object can update
 * several tables together. No array has an initialiser, so a table that nobody fills stays null.
 * Row types such as UCardPanelVO, UGashaBoxVO and UShopMedalVO have no array here, so their rows
 * cannot travel this way.
 */
namespace QV.Proxy;

/// <summary>Rows of the user tables, by table. A table that is missing changes nothing.</summary>
public sealed class UserGetVO
{
    public UCardVO[]? u_card;
    public UCharacterVO[]? u_character;
    public UCharacterCombinationVO[]? u_character_combination;
    public UCostumeSdVO[]? u_costume_sd;
    public UCostumeAnim2dVO[]? u_costume_anim2d;
    public UCostume3dVO[]? u_costume_3d;
    public UDeckVO[]? u_deck;
    public UGashaCardHistoryVO[]? u_gasha_card_history;
    public UHomeCardVO[]? u_home_card;
    public UItemVO[]? u_item;
    public UPracticeDeckVO[]? u_practice_deck;
    public UPracticeMenuVO[]? u_practice_menu;
    /// <summary>
    /// State of the course as a whole, such as its support items; the menu at each place is a row
    /// of u_practice_menu.
    /// </summary>
    public UPracticeVO[]? u_practice;
    public UProfileCardVO[]? u_profile_card;
    public UProfileSettingVO[]? u_profile_setting;
    public USchoolVO[]? u_school;
    public UUserVO[]? u_user;
    public ULeagueBattleHistoryVO[]? u_league_battle_history;
    public ULeagueSeasonVO[]? u_league_season;
    public ULoginBonusVO[]? u_login_bonus;
    public UMissionVO[]? u_mission;
    public UMissionSheetVO[]? u_mission_sheet;
    public UPasschatVO[]? u_passchat;
    public UPasschatStoryVO[]? u_passchat_story;
    public UPasschatTimerVO[]? u_passchat_timer;
    public UPracticeHoldRewardVO[]? u_practice_hold_reward;
    public UPresentVO[]? u_present;
    public UStoryCardVO[]? u_story_card;
    public UStoryCombinationVO[]? u_story_combination;
    public UStoryEventVO[]? u_story_event;
    public UStoryOtherVO[]? u_story_other;
    public UStorySchoolVO[]? u_story_school;
    public UStorySchoolPhotoVO[]? u_story_school_photo;
    public UTechniqueSignatureVO[]? u_technique_signature;
    public UTechniqueSpecialVO[]? u_technique_special;
    public UCharacterVoiceVO[]? u_character_voice;
    public UCharacterBoardVO[]? u_character_board;
    public UCharacterPanelVO[]? u_character_panel;
    /// <summary>
    /// Apart from u_item because each batch has its own expire_at, so one item_id can recur.
    /// </summary>
    public UGashaTicketVO[]? u_gasha_ticket;
    public UTitleVO[]? u_title;
    public UMovieVO[]? u_movie;
    public UEventVO[]? u_event;
    public UEventDoublesVO[]? u_event_doubles;
    /// <summary>
    /// Not interchangeable with u_deck: two starters and eight bench cards here, five and five
    /// there.
    /// </summary>
    public UEventDoublesDeckVO[]? u_event_doubles_deck;
    public UEventDoublesBattleHistoryVO[]? u_event_doubles_battle_history;
    public UEventStoryKeyConvertVO[]? u_event_story_key_convert;

    /// <summary>Relations that changed. No user table, but it travels with them.</summary>
    public FriendStatus[]? c_friend;
}
