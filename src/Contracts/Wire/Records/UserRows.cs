namespace QV.Proxy;

/// <summary>Ascending id = order of receipt.</summary>
public sealed class UCardVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Card; once for each player.</summary>
    public int card_id = -1;

    public int card_level = -1;

    /// <summary>Total experience; levels are ranges of it.</summary>
    public int card_exp = -1;

    /// <summary>Trust gained in matches; opens card stories.</summary>
    public int card_reliability = -1;

    /// <summary>Growth in percent, 0 to 100.</summary>
    public int card_grow_rate = -1;

    /// <summary>0 to 5.</summary>
    public int limit_break_count = -1;

    /// <summary>1 = awakened.</summary>
    public int is_awake = -1;

    public int status_physical = -1;

    public int status_mental = -1;

    public int status_offense = -1;

    public int status_defense = -1;

    /// <summary>Part added by the card board.</summary>
    public int status_physical_up = -1;

    public int status_mental_up = -1;

    public int status_offense_up = -1;

    public int status_defense_up = -1;

    public int captain_skill_id = -1;

    public int captain_skill_level = -1;

    public int normal_skill_id = -1;

    public int normal_skill_level = -1;

    /// <summary>1 = in the waiting room, left out of lists and decks.</summary>
    public int is_storage = -1;

    /// <summary>Picture: 0 normal, 1 awakened.</summary>
    public int image_type = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCharacterVO : UserBaseVO
{
    public long user_id = -1;

    public int character_id = -1;

    /// <summary>Uniform worn.</summary>
    public int costume_3d_id = -1;

    /// <summary>Costume of the small figure.</summary>
    public int sd_costume_id = -1;

    /// <summary>Costume of the 2D figure.</summary>
    public int anim2d_costume_id = -1;

    /// <summary>Special technique chosen.</summary>
    public int technique_special_id = -1;

    /// <summary>Percent added to all cards of the character.</summary>
    public int status_physical_up = -1;

    public int status_mental_up = -1;

    public int status_offense_up = -1;

    public int status_defense_up = -1;

    /// <summary>Bonus of event skills.</summary>
    public int event_skill_up = -1;

    /// <summary>Cheer bonus in matches.</summary>
    public int cheer_up = -1;

    /// <summary>Bonus of the cheer gauge.</summary>
    public int cheer_meter_up = -1;

    /// <summary>Practice points, spent on the growth board.</summary>
    public int practice_pt = -1;

    /// <summary>Bonus on practice points.</summary>
    public int practice_pt_up = -1;

    /// <summary>Bonus on pair points in practice.</summary>
    public int practice_combination_pt_up = -1;

    /// <summary>Bonus on motivation.</summary>
    public int practice_motivation_num_up = -1;

    /// <summary>Practice state, not read.</summary>
    public int practice_menu_number = -1;

    /// <summary>Motivation, 0 to 100.</summary>
    public int practice_motivation_num = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCharacterCombinationVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Pair of characters.</summary>
    public int combination_id = -1;

    /// <summary>Level; opens cross stories.</summary>
    public int combination_lv = -1;

    /// <summary>Total points; levels are ranges of it.</summary>
    public int combination_exp = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCostumeSdVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Owned, since the row exists.</summary>
    public int costume_id = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCostumeAnim2dVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Owned, since the row exists.</summary>
    public int costume_id = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>The client sets is_new to 1 itself when a uniform was tried on.</summary>
public sealed class UCostume3dVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Owned, since the row exists.</summary>
    public int costume_id = -1;

    /// <summary>Below 1 = shown as new, 1 = tried on.</summary>
    public int is_new = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>The card columns hold card_id values, not row ids; 0 = empty.</summary>
public sealed class UDeckVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Deck 1 to 5.</summary>
    public int number = -1;

    /// <summary>Deck name.</summary>
    public string? name;

    /// <summary>Slot of the captain, 1 to 5.</summary>
    public int captain_number = -1;

    /// <summary>Starter 1.</summary>
    public int starting_card_id_1 = -1;

    /// <summary>Starter 2.</summary>
    public int starting_card_id_2 = -1;

    /// <summary>Starter 3.</summary>
    public int starting_card_id_3 = -1;

    /// <summary>Starter 4.</summary>
    public int starting_card_id_4 = -1;

    /// <summary>Starter 5.</summary>
    public int starting_card_id_5 = -1;

    public int bench_card_id_1 = -1;

    public int bench_card_id_2 = -1;

    public int bench_card_id_3 = -1;

    public int bench_card_id_4 = -1;

    public int bench_card_id_5 = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UGashaCardHistoryVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Card drawn.</summary>
    public int card_id = -1;

    /// <summary>Shown for five days.</summary>
    public string? received_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UHomeCardVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Card in home slot 1; 0 = none.</summary>
    public int card_id_1 = -1;

    /// <summary>Card in home slot 2; 0 = none.</summary>
    public int card_id_2 = -1;

    /// <summary>Card in home slot 3; 0 = none.</summary>
    public int card_id_3 = -1;

    /// <summary>Card in home slot 4; 0 = none.</summary>
    public int card_id_4 = -1;

    /// <summary>Card in home slot 5; 0 = none.</summary>
    public int card_id_5 = -1;

    /// <summary>2D costume in home slot 1.</summary>
    public int costume_anim2d_id_1 = -1;

    /// <summary>2D costume in home slot 2.</summary>
    public int costume_anim2d_id_2 = -1;

    /// <summary>2D costume in home slot 3.</summary>
    public int costume_anim2d_id_3 = -1;

    /// <summary>2D costume in home slot 4.</summary>
    public int costume_anim2d_id_4 = -1;

    /// <summary>2D costume in home slot 5.</summary>
    public int costume_anim2d_id_5 = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UItemVO : UserBaseVO
{
    public long user_id = -1;

    public int item_id = -1;

    /// <summary>Held; 0 when used up.</summary>
    public int num = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPracticeDeckVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Name of the set.</summary>
    public string? name;

    /// <summary>Set 1 to 6; practice runs with set 1.</summary>
    public int number = -1;

    /// <summary>Slot (1 to 5) of joined character 1; 0 = none.</summary>
    public int join_character_number_1 = -1;

    /// <summary>Slot (1 to 5) of joined character 2; 0 = none.</summary>
    public int join_character_number_2 = -1;

    /// <summary>Slot (1 to 5) of joined character 3; 0 = none.</summary>
    public int join_character_number_3 = -1;

    /// <summary>Character in slot 1; 0 = empty.</summary>
    public int character_id_1 = -1;

    /// <summary>Character in slot 2; 0 = empty.</summary>
    public int character_id_2 = -1;

    /// <summary>Character in slot 3; 0 = empty.</summary>
    public int character_id_3 = -1;

    /// <summary>Character in slot 4; 0 = empty.</summary>
    public int character_id_4 = -1;

    /// <summary>Character in slot 5; 0 = empty.</summary>
    public int character_id_5 = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPracticeMenuVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Place in the course, 1 to 6.</summary>
    public int number = -1;

    public int practice_menu_id = -1;

    /// <summary>0 none yet, 1 fail, 2 success, 3 big success, 4 super success.</summary>
    public int result_status = -1;

    /// <summary>A value of <c>PracticeStatus</c>; 0 = no menu here.</summary>
    public int practice_menu_status = -1;

    /// <summary>2 = clean-up items appear in this menu.</summary>
    public int clean_status = -1;

    /// <summary>2 = wiping them is rewarded.</summary>
    public int clean_reward_status = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPracticeVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>A value of <c>PracticeStatus</c>; any but 0 = a course can be resumed.</summary>
    public int practice_status = -1;

    /// <summary>Menus in the course.</summary>
    public int menu_max_count = -1;

    /// <summary>Menus the player may choose.</summary>
    public int menu_max_setting_count = -1;

    /// <summary>Set of the course, not read.</summary>
    public int deck_number = -1;

    /// <summary>Not read.</summary>
    public int clean_count = -1;

    /// <summary>Above 0 = practice tutorial done.</summary>
    public int is_tutorial_finish = -1;

    /// <summary>Bonus in force.</summary>
    public int category_bonus_id = -1;

    /// <summary>Support item 1; 0 = none.</summary>
    public int support_item_id_1 = -1;

    /// <summary>Support item 2; 0 = none.</summary>
    public int support_item_id_2 = -1;

    /// <summary>Support item 3; 0 = none.</summary>
    public int support_item_id_3 = -1;

    /// <summary>Support item 4; 0 = none.</summary>
    public int support_item_id_4 = -1;

    /// <summary>Support item 5; 0 = none.</summary>
    public int support_item_id_5 = -1;

    /// <summary>Support item 6; 0 = none.</summary>
    public int support_item_id_6 = -1;

    /// <summary>Support item 7; 0 = none.</summary>
    public int support_item_id_7 = -1;

    /// <summary>Support item 8; 0 = none.</summary>
    public int support_item_id_8 = -1;

    /// <summary>Campaigns in force, comma-separated; "" = none.</summary>
    public string? campaign_group_ids;

    /// <summary>Not read.</summary>
    public int event_id = -1;

    /// <summary>Pass in force; 0 = none.</summary>
    public int subscription_id = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>An empty slot is stored as 0, 1, "0", "0", 80, 0, or an untouched card counts as changed.</summary>
public sealed class UProfileCardVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>0 right, 1 top, 2 bottom, 3 left.</summary>
    public int profile_layout_type = -1;

    /// <summary>Card background.</summary>
    public int background_id = -1;

    /// <summary>1 = the profile block is shown.</summary>
    public int is_show_profile = -1;

    /// <summary>Text on the profile card.</summary>
    public string? comment;

    /// <summary>Card in slot 1; 0 = empty.</summary>
    public int card_id_1 = -1;

    /// <summary>1 = with the card's own background.</summary>
    public int is_show_bg_1 = -1;

    /// <summary>Hundredths as integer text.</summary>
    public string? pos_x_1;

    public string? pos_y_1;

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale_1 = -1;

    /// <summary>1 = the picture before awakening.</summary>
    public int image_type_1 = -1;

    /// <summary>Card in slot 2; 0 = empty.</summary>
    public int card_id_2 = -1;

    /// <summary>1 = with the card's own background.</summary>
    public int is_show_bg_2 = -1;

    /// <summary>Hundredths as integer text.</summary>
    public string? pos_x_2;

    public string? pos_y_2;

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale_2 = -1;

    /// <summary>1 = the picture before awakening.</summary>
    public int image_type_2 = -1;

    /// <summary>Card in slot 3; 0 = empty.</summary>
    public int card_id_3 = -1;

    /// <summary>1 = with the card's own background.</summary>
    public int is_show_bg_3 = -1;

    /// <summary>Hundredths as integer text.</summary>
    public string? pos_x_3;

    public string? pos_y_3;

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale_3 = -1;

    /// <summary>1 = the picture before awakening.</summary>
    public int image_type_3 = -1;

    /// <summary>Card in slot 4; 0 = empty.</summary>
    public int card_id_4 = -1;

    /// <summary>1 = with the card's own background.</summary>
    public int is_show_bg_4 = -1;

    /// <summary>Hundredths as integer text.</summary>
    public string? pos_x_4;

    public string? pos_y_4;

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale_4 = -1;

    /// <summary>1 = the picture before awakening.</summary>
    public int image_type_4 = -1;

    /// <summary>Card in slot 5; 0 = empty.</summary>
    public int card_id_5 = -1;

    /// <summary>1 = with the card's own background.</summary>
    public int is_show_bg_5 = -1;

    /// <summary>Hundredths as integer text.</summary>
    public string? pos_x_5;

    public string? pos_y_5;

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale_5 = -1;

    /// <summary>1 = the picture before awakening.</summary>
    public int image_type_5 = -1;

    /// <summary>1 = shown on the card.</summary>
    public int is_show_rank = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_class_id = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_comment = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_manager_id = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_title = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_character = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UProfileSettingVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>1 = visible to others.</summary>
    public int is_show_rank = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_manager_id = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_birthday = -1;

    /// <summary>1 = shown.</summary>
    public int is_show_last_login_at = -1;

    /// <summary>1 = others may follow from the profile.</summary>
    public int is_show_friend_request = -1;

    /// <summary>1 = others may open the card.</summary>
    public int is_show_profile_card = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class USchoolVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>1 to 5.</summary>
    public int school_id = -1;

    /// <summary>Opens school stories and rewards.</summary>
    public int story_point = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>Id is the player's user id; there is no user_id. The first row of an answer is also merged into the current player and raises the user-update event. The object's property for is_promote_review is PromoteReview.</summary>
public sealed class UUserVO : UserBaseVO
{
    /// <summary>Manager name.</summary>
    public string? name;

    /// <summary>Birthday of the account.</summary>
    public string? birthday;

    /// <summary>Birthday on the profile.</summary>
    public string? prof_birthday;

    /// <summary>Profile message.</summary>
    public string? message;

    /// <summary>Public id, ten digits.</summary>
    public long manager_id = -1;

    /// <summary>Manager rank.</summary>
    public int rank = -1;

    /// <summary>Total experience; ranks are ranges of it.</summary>
    public int rank_exp = -1;

    /// <summary>Practice stamina at ap_last_update_at; the client adds the recovery since.</summary>
    public int ap = -1;

    /// <summary>"1970-01-01 09:00:00" = never: counted from last_login_at.</summary>
    public string? ap_last_update_at;

    /// <summary>Match stamina at mp_last_update_at; likewise.</summary>
    public int mp = -1;

    /// <summary>When mp was set.</summary>
    public string? mp_last_update_at;

    /// <summary>Friend points held.</summary>
    public int friend_point = -1;

    public int medal_free = -1;

    public int medal_paid = -1;

    /// <summary>Title shown as label.</summary>
    public int label_title_id = -1;

    public int label_title_number = -1;

    /// <summary>Title shown as trophy.</summary>
    public int trophy_title_id = -1;

    /// <summary>A value of <c>TutorialStep</c>.</summary>
    public int tutorial_step = -1;

    /// <summary>Above 0 = the store review prompt was shown and is not offered again.</summary>
    public int is_promote_review = -1;

    /// <summary>Favourite character.</summary>
    public int favorite_character_id = -1;

    /// <summary>League class now.</summary>
    public int league_class_id = -1;

    public int league_point = -1;

    public int league_win_count = -1;

    /// <summary>Highest class reached.</summary>
    public int league_highest_class_id = -1;

    public int main_deck_number = -1;

    /// <summary>Times the account changed devices.</summary>
    public int takeover_count = -1;

    /// <summary>Login days in a row.</summary>
    public int continuous_login_day_count = -1;

    /// <summary>Login days in all.</summary>
    public int total_login_day_count = -1;

    public string? first_login_at;

    public string? last_login_at;

    /// <summary>Version agreed to.</summary>
    public int terms_version = -1;

    public int policy_version = -1;

    public int global_consent_version = -1;

    /// <summary>Never set.</summary>
    public string? ios_idfv;

    /// <summary>Never set.</summary>
    public string? ios_idfa;

    /// <summary>Advertising id last reported.</summary>
    public string? android_aaid;

    public string? created_at;

    public string? updated_at;
}

public sealed class ULeagueBattleHistoryVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>When the match began.</summary>
    public string? battle_start_at;

    /// <summary>Value kept for the player's side.</summary>
    public int user_params = -1;

    /// <summary>Value kept for the opponent.</summary>
    public int target_params = -1;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class ULeagueSeasonVO : UserBaseVO
{
    public long user_id = -1;

    public int league_season_id = -1;

    /// <summary>Matches, not read.</summary>
    public int challenge_count = -1;

    /// <summary>Wins, not read.</summary>
    public int win_count = -1;

    /// <summary>Points gained, not read.</summary>
    public int obtain_league_point = -1;

    /// <summary>Class at the start, not read.</summary>
    public int start_league_class_id = -1;

    /// <summary>Rewards received, not read.</summary>
    public int receive_flag = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class ULoginBonusVO : UserBaseVO
{
    public long user_id = -1;

    public int login_bonus_id = -1;

    /// <summary>Day reached.</summary>
    public int current_day = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>One row for each chain of ranks; the four columns together name it.</summary>
public sealed class UMissionVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>1 beginner, 2 daily, 3 character, 4 manager, 5 event, 6 event daily.</summary>
    public int mission_type = -1;

    /// <summary>Period in which it counts.</summary>
    public int mission_period_id = -1;

    /// <summary>Action counted.</summary>
    public int mission_action_id = -1;

    /// <summary>What the action counts, such as a card.</summary>
    public int target_id = -1;

    /// <summary>Last rank claimed; 0 = none.</summary>
    public int mission_rank = -1;

    /// <summary>Progress; a rank is complete from its achieve count on.</summary>
    public int mission_count = -1;

    /// <summary>Not read.</summary>
    public string? mission_count_updated_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UMissionSheetVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Beginner sheet.</summary>
    public int sheet_id = -1;

    /// <summary>Missions cleared on it.</summary>
    public int clear_num = -1;

    /// <summary>Not read.</summary>
    public int receive_num = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPasschatVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>1 team, 2 one character, 3 group.</summary>
    public int passchat_type = -1;

    /// <summary>Conversation of that kind; for 2 the character.</summary>
    public int location_id = -1;

    /// <summary>Message ids, comma-separated, in order shown; "#" before an id = protected.</summary>
    public string? read_message_ids;

    public string? unread_message_ids;

    /// <summary>Not read.</summary>
    public int last_message_group_id = -1;

    /// <summary>Not read.</summary>
    public string? last_message_at;

    /// <summary>Not read.</summary>
    public string? today_character_ids;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPasschatStoryVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int passchat_story_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPasschatTimerVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Timed delivery that took place.</summary>
    public int passchat_timer_id = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UPracticeHoldRewardVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>A value of <c>RewardType</c>.</summary>
    public int reward_type = -1;

    /// <summary>Id within reward_type.</summary>
    public int reward_id = -1;

    public int reward_num = -1;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

/// <summary>Lists come from present/list; these rows show what an answer added or changed.</summary>
public sealed class UPresentVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>A value of <c>RewardType</c>.</summary>
    public int reward_type = -1;

    /// <summary>Id within reward_type.</summary>
    public int reward_id = -1;

    public int reward_num = -1;

    /// <summary>A value of <c>RouteId</c>.</summary>
    public int route_id = -1;

    /// <summary>Comma-separated parts of the route's text.</summary>
    public string? route_params;

    /// <summary>Shown in place of the route's text.</summary>
    public string? message;

    /// <summary>Not read.</summary>
    public int general_param = -1;

    /// <summary>To be received by.</summary>
    public string? receive_limit_at;

    /// <summary>Set once received.</summary>
    public string? received_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStoryCardVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int story_card_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStoryCombinationVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int story_combination_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStoryEventVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int story_event_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStoryOtherVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int story_other_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStorySchoolVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int story_school_id = -1;

    /// <summary>Above 0 = read.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UStorySchoolPhotoVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>In the album, since the row exists.</summary>
    public int story_school_photo_id = -1;

    /// <summary>Above 0 = looked at.</summary>
    public int is_read = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UTechniqueSignatureVO : UserBaseVO
{
    public long user_id = -1;

    public int character_id = -1;

    /// <summary>Not read.</summary>
    public int technique_signature_id = -1;

    /// <summary>1 = usable.</summary>
    public int is_active = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UTechniqueSpecialVO : UserBaseVO
{
    public long user_id = -1;

    public int technique_special_id = -1;

    /// <summary>1 = usable.</summary>
    public int is_active = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCharacterVoiceVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Unlocked, since the row exists.</summary>
    public int voice_id = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCharacterBoardVO : UserBaseVO
{
    public long user_id = -1;

    public int character_id = -1;

    /// <summary>Number of the board, not the id of its master row.</summary>
    public int board_number = -1;

    /// <summary>1 = reward received.</summary>
    public int is_received = -1;

    /// <summary>1 = every panel open.</summary>
    public int is_complete = -1;

    /// <summary>Practice points spent on it.</summary>
    public int total_practice_pt = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCharacterPanelVO : UserBaseVO
{
    public long user_id = -1;

    public int character_id = -1;

    public int board_number = -1;

    public int panel_id = -1;

    /// <summary>1 = opened.</summary>
    public int is_open = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>One row for each batch; an item's count is the sum over its rows.</summary>
public sealed class UGashaTicketVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Ticket item.</summary>
    public int item_id = -1;

    /// <summary>Tickets in the batch.</summary>
    public int num = -1;

    /// <summary>Null = for ever.</summary>
    public string? expire_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

/// <summary>Ascending id = order of receipt; the title screen asks for this table by itself.</summary>
public sealed class UTitleVO : UserBaseVO
{
    public long user_id = -1;

    public int title_id = -1;

    /// <summary>Number on the title, such as a place in a ranking.</summary>
    public int number = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UMovieVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>In the gallery, since the row exists.</summary>
    public int movie_id = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UEventVO : UserBaseVO
{
    public long user_id = -1;

    public int event_id = -1;

    /// <summary>Event points.</summary>
    public int total_event_pt = -1;

    /// <summary>Above 0 = the event's top opens with its prologue until that is read.</summary>
    public int is_show_prologue = -1;

    /// <summary>Not read.</summary>
    public int is_receive_reward = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UEventDoublesVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Two-on-two event.</summary>
    public int event_id = -1;

    /// <summary>Event points in all.</summary>
    public int point = -1;

    /// <summary>Rating in hundredths.</summary>
    public int rate = -1;

    /// <summary>Matches won.</summary>
    public int win_count = -1;

    /// <summary>Not read.</summary>
    public string? last_battle_at;

    /// <summary>Not read.</summary>
    public int star_condition_count = -1;

    /// <summary>Not read.</summary>
    public int today_star_appearance_count = -1;

    /// <summary>Not read.</summary>
    public int is_receive_ranking_reward = -1;

    public string? created_at;

    public string? updated_at;
}

/// <summary>The card columns hold card_id values; 0 = empty.</summary>
public sealed class UEventDoublesDeckVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Deck 1 or 2.</summary>
    public int number = -1;

    /// <summary>Deck name.</summary>
    public string? name;

    /// <summary>Starter 1.</summary>
    public int starting_card_id_1 = -1;

    /// <summary>Starter 2.</summary>
    public int starting_card_id_2 = -1;

    public int bench_card_id_1 = -1;

    public int bench_card_id_2 = -1;

    public int bench_card_id_3 = -1;

    public int bench_card_id_4 = -1;

    public int bench_card_id_5 = -1;

    public int bench_card_id_6 = -1;

    public int bench_card_id_7 = -1;

    public int bench_card_id_8 = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UEventDoublesBattleHistoryVO : UserBaseVO
{
    public long user_id = -1;

    public int event_id = -1;

    /// <summary>Opponent team.</summary>
    public int event_npc_id = -1;

    /// <summary>Player's goals.</summary>
    public int user_score = -1;

    /// <summary>Opponent's goals.</summary>
    public int target_score = -1;

    /// <summary>Event points of the match.</summary>
    public int point = -1;

    /// <summary>Rating with the match.</summary>
    public int rate = -1;

    /// <summary>When the match began.</summary>
    public string? battle_start_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UEventStoryKeyConvertVO : UserBaseVO
{
    public long user_id = -1;

    public int event_story_key_id = -1;

    public int count = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCardPanelVO : UserBaseVO
{
    public long user_id = -1;

    public int card_id = -1;

    public int panel_id = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UGashaBoxVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Draw button.</summary>
    public int gasha_condition_id = -1;

    public int reward_id = -1;

    /// <summary>Taken out.</summary>
    public int out_count = -1;

    public int reset_count = -1;

    /// <summary>Boxes drawn.</summary>
    public int box_count = -1;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UGashaRollVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Draw button.</summary>
    public int gasha_condition_id = -1;

    /// <summary>Draws today.</summary>
    public int day_roll_count = -1;

    /// <summary>Draws in all.</summary>
    public int total_roll_count = -1;

    /// <summary>Last draw.</summary>
    public string? last_rolled_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UGashaStepVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Scout.</summary>
    public int gasha_id = -1;

    /// <summary>Steps done.</summary>
    public int step_count = -1;

    /// <summary>Rounds.</summary>
    public int loop_count = -1;

    /// <summary>1 = finished.</summary>
    public int is_finished = -1;

    public string? created_at;

    public string? updated_at;
}

public sealed class UMedalHistoryVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>1 received, 2 spent.</summary>
    public int history_type = -1;

    /// <summary>1 = paid medals.</summary>
    public int is_paid = -1;

    public int num = -1;

    /// <summary>A value of <c>RouteId</c>.</summary>
    public int route_id = -1;

    /// <summary>When.</summary>
    public string? actioned_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UShopMedalVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Shop entry.</summary>
    public int shop_medal_id = -1;

    public int count = -1;

    /// <summary>Extra purchases.</summary>
    public int add_buy_count = -1;

    /// <summary>Added to the limit.</summary>
    public int inventory_addition_num = -1;

    /// <summary>When the count resets.</summary>
    public string? reset_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UExchangeVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Exchange line.</summary>
    public int exchange_item_id = -1;

    public int count = -1;

    /// <summary>When the count resets.</summary>
    public string? reset_at;

    /// <summary>Not read.</summary>
    public string? deleted_at;

    public string? created_at;

    public string? updated_at;
}

public sealed class UCompensationVO : UserBaseVO
{
    public long user_id = -1;

    /// <summary>Compensation granted.</summary>
    public int compensation_id = -1;

    public string? created_at;

    public string? updated_at;
}
