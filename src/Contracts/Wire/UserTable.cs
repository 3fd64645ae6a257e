namespace QV.Proxy;

/// <summary>A table of the player's data: its name in the protocol and the type of its rows.</summary>
/// <param name="IsLogin">Whether it is requested at every login.</param>
/// <param name="IsSingle">Whether a player has only one row.</param>
/// <param name="FindBy">The column by which rows are searched, if it is not the id.</param>
public sealed record UserTable(string Name, Type Row, bool IsLogin, bool IsSingle, string? FindBy)
{
    /// <summary>In the order in which they are requested.</summary>
    public static readonly IReadOnlyList<UserTable> All =
    [
        new("u_user", typeof(UUserVO), true, true, null),
        new("u_item", typeof(UItemVO), true, false, "item_id"),
        new("u_deck", typeof(UDeckVO), true, false, "number"),
        new("u_card", typeof(UCardVO), true, false, "card_id"),
        new("u_home_card", typeof(UHomeCardVO), true, true, null),
        new("u_school", typeof(USchoolVO), true, false, "school_id"),
        new("u_profile_setting", typeof(UProfileSettingVO), true, true, null),
        new("u_profile_card", typeof(UProfileCardVO), true, true, null),
        new("u_login_bonus", typeof(ULoginBonusVO), true, false, "login_bonus_id"),
        new("u_character", typeof(UCharacterVO), true, false, "character_id"),
        new("u_character_voice", typeof(UCharacterVoiceVO), true, false, "voice_id"),
        new("u_character_combination", typeof(UCharacterCombinationVO), true, false, "combination_id"),
        new("u_costume_sd", typeof(UCostumeSdVO), true, false, "costume_id"),
        new("u_costume_3d", typeof(UCostume3dVO), true, false, "costume_id"),
        new("u_costume_anim2d", typeof(UCostumeAnim2dVO), true, false, "costume_id"),
        new("u_practice", typeof(UPracticeVO), true, true, null),
        new("u_practice_deck", typeof(UPracticeDeckVO), true, false, "number"),
        new("u_practice_menu", typeof(UPracticeMenuVO), true, false, "number"),
        new("u_league_season", typeof(ULeagueSeasonVO), true, false, "league_season_id"),
        new("u_story_school", typeof(UStorySchoolVO), true, false, "story_school_id"),
        new("u_story_card", typeof(UStoryCardVO), true, false, "story_card_id"),
        new("u_story_combination", typeof(UStoryCombinationVO), true, false, "story_combination_id"),
        new("u_story_event", typeof(UStoryEventVO), true, false, "story_event_id"),
        new("u_story_other", typeof(UStoryOtherVO), true, false, "story_other_id"),
        new("u_story_school_photo", typeof(UStorySchoolPhotoVO), true, false, "story_school_photo_id"),
        new("u_technique_signature", typeof(UTechniqueSignatureVO), true, false, "character_id"),
        new("u_technique_special", typeof(UTechniqueSpecialVO), true, false, "technique_special_id"),
        new("u_passchat", typeof(UPasschatVO), true, false, "passchat_type"),
        new("u_passchat_story", typeof(UPasschatStoryVO), true, false, "passchat_story_id"),
        new("u_passchat_timer", typeof(UPasschatTimerVO), true, false, null),
        new("u_mission", typeof(UMissionVO), true, false, "mission_type"),
        new("u_gasha_card_history", typeof(UGashaCardHistoryVO), true, false, null),
        new("u_gasha_ticket", typeof(UGashaTicketVO), true, false, "item_id"),
        new("u_movie", typeof(UMovieVO), true, false, "movie_id"),
        new("u_event_doubles", typeof(UEventDoublesVO), true, false, "event_id"),
        new("u_event_doubles_deck", typeof(UEventDoublesDeckVO), true, false, "number"),
        new("u_mission_sheet", typeof(UMissionSheetVO), true, false, "sheet_id"),
        new("u_event", typeof(UEventVO), true, false, "event_id"),
        new("u_league_battle_history", typeof(ULeagueBattleHistoryVO), false, false, null),
        new("u_practice_hold_reward", typeof(UPracticeHoldRewardVO), false, false, null),
        new("u_present", typeof(UPresentVO), false, false, null),
        new("u_character_board", typeof(UCharacterBoardVO), false, false, "character_id"),
        new("u_character_panel", typeof(UCharacterPanelVO), false, false, "character_id"),
        new("u_title", typeof(UTitleVO), false, false, "title_id"),
        new("u_event_doubles_battle_history", typeof(UEventDoublesBattleHistoryVO), false, false, null),
        new("u_event_story_key_convert", typeof(UEventStoryKeyConvertVO), false, false, null),
    ];
}
