namespace QV.Proxy;

public sealed class LeagueTopRequestVO : RequestBaseVO
{
    /// <summary>True = back from a match: drop what is kept for resuming it.</summary>
    public bool is_delete_league_cache;
}

public sealed class LeagueTopResponseVO : ResponseBaseVO
{
    [Always]
    public LeagueTopVO action = null!;
}

public sealed class LeagueTopVO
{
    /// <summary>Not read.</summary>
    public int present_count;

    /// <summary>Season running now; u_league_season needs its row.</summary>
    public int current_league_season_id;

    /// <summary>The opponents may be refreshed now.</summary>
    public bool is_enabled_target_refresh;
}

public sealed class MatchBattleSelectResponseVO : ResponseBaseVO
{
    [Always]
    public MatchBattleSelectVO action = null!;
}

public sealed class MatchBattleSelectVO
{
    /// <summary>Opponents offered.</summary>
    public LeagueTargetVO[] battle_targets = [];
}

public sealed class MatchAssistSelectVO : RequestBaseVO;

public sealed class MatchAssistSelectResponseVO : ResponseBaseVO
{
    [Always]
    public ActionResponseVO action = null!;
}

public sealed class ActionResponseVO
{
    /// <summary>Players who lend a card. The protocol also has the common fields of answers here, which are not read.</summary>
    [Always]
    public AssistResponseVO[] assists = null!;
}

public sealed class MatchBattleStartRequestVO : RequestBaseVO
{
    /// <summary>Grade of the opponent chosen.</summary>
    public int target_grade;

    /// <summary>AssistResponseVO.id.</summary>
    public string assist_id = "";

    /// <summary>Deck that plays.</summary>
    public int deck_number;

    /// <summary>Always 1.</summary>
    public int consume_mp_mode;

    /// <summary>Simulated goals, ours.</summary>
    public int user_score;

    /// <summary>Simulated goals, theirs.</summary>
    public int target_score;

    /// <summary>Seed of the match.</summary>
    public int lottery_seed;

    /// <summary>Seed of the second half after a won cheer.</summary>
    public int second_half_lottery_seed;

    /// <summary>8 or 0.</summary>
    public int skip_flags;
}

public sealed class MatchBattleStartResponseVO : ResponseBaseVO
{
    /// <summary>The opponent itself, not a list.</summary>
    [Always]
    public LeagueTargetVO action = null!;

    /// <summary>Not read.</summary>
    public UUserVO? user;
}

public sealed class LeagueBattleCheerStartRequestVO : RequestBaseVO
{
    /// <summary>A value of <c>SkipFlags</c>.</summary>
    public int skip_flags;
}

public sealed class LeagueBattleCheerStartResponseVO : ResponseBaseVO
{
    public LeagueBattleCheerStartVO? action;
}

public sealed class LeagueBattleCheerStartVO;

public sealed class LeagueBattleCheerFinishRequestVO : RequestBaseVO
{
    /// <summary>No cheer: the key may be missing, null or a record with card_id 0.</summary>
    public CheerData? cheer_info;

    /// <summary>A value of <c>SkipFlags</c>.</summary>
    public int skip_flags;
}

public class CheerData
{
    /// <summary>Goals after the second half was drawn again, ours.</summary>
    public int user_score;

    /// <summary>Likewise, theirs.</summary>
    public int target_score;

    /// <summary>Card cheered.</summary>
    public int card_id;

    /// <summary>The gauge got full.</summary>
    public bool is_cheering_max;

    /// <summary>Song.</summary>
    public int music_id;

    /// <summary>Score of the rhythm game.</summary>
    public int music_score;

    /// <summary>Longest run of hits.</summary>
    public int combo;

    /// <summary>Played automatically at least once.</summary>
    public bool is_auto;

    /// <summary>One value a note: 1 perfect, 2 good, 3 bad, 0 miss.</summary>
    public int[] notes_info = [];
}

public sealed class LeagueBattleCheerFinishResponseVO : ResponseBaseVO
{
    public LeagueBattleCheerFinishVO? action;
}

public sealed class LeagueBattleCheerFinishVO;

public sealed class MatchResultRequestVO : RequestBaseVO
{
    /// <summary>Final goals, ours.</summary>
    public int user_score;

    /// <summary>Final goals, theirs.</summary>
    public int target_score;

    /// <summary>The cheered character when the high-touch scene follows.</summary>
    public int[] high_touch_character_ids = [];

    /// <summary>A value of <c>SkipFlags</c>.</summary>
    public int skip_flags;
}

public sealed class MatchResultResponseVO : ResponseBaseVO
{
    [Always]
    public MatchResultVO action = null!;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class MatchResultVO
{
    /// <summary>A campaign applied.</summary>
    public bool is_campaign;

    /// <summary>Items received; may be empty.</summary>
    [Always]
    public MatchResultItemVO[] reward_items = null!;

    /// <summary>The league class went up.</summary>
    public bool is_class_up_status;

    /// <summary>Who lent the card; needed in a stored result (league/resume/check).</summary>
    public MatchResultAssistVO? assist;

    /// <summary>Event points earned.</summary>
    public EventReward[] event_rewards = [];

    /// <summary>Not read, as the next four.</summary>
    public USchoolVO[]? u_school;

    public UStorySchoolVO[]? u_story_school;

    public UItemVO[]? u_item;

    public UCardVO[]? u_card;

    public ULeagueBattleHistoryVO[]? u_league_battle_history;
}

public sealed class MatchResultItemVO
{
    public int item_id;

    public int num;

    /// <summary>1 normal, 2 win, 3 cheer, 4 event.</summary>
    public int bonus_type;
}

public sealed class MatchResultAssistVO
{
    /// <summary>As AssistResponseVO.id; a follow is offered to "user_" with friend_status 0 or 2.</summary>
    public string id = "";

    /// <summary>Manager rank.</summary>
    public int user_rank;

    /// <summary>Player's name.</summary>
    public string user_name = "";

    /// <summary>Profile message.</summary>
    public string message = "";

    /// <summary>Title shown as trophy.</summary>
    public int title_trophy_id;

    /// <summary>Title shown as label.</summary>
    public int title_label_id;

    /// <summary>Not read.</summary>
    public int title_label_number;

    public string last_login_at = "";

    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_status;

    /// <summary>Friend points earned by the assist.</summary>
    public int obtain_friend_point;

    /// <summary>The card lent.</summary>
    public LeagueCardInfoVO captain_card_info = new();
}

public sealed class MatchHistoryRequestVO : RequestBaseVO
{
    /// <summary>First entry, from 1.</summary>
    public int start;

    /// <summary>How many; the screen asks for 100.</summary>
    public int length;
}

public sealed class MatchHistoryResponseVO : ResponseBaseVO
{
    [Always]
    public MatchHistoryVO action = null!;
}

public sealed class MatchHistoryVO
{
    /// <summary>League wins in all.</summary>
    public int total_win_count;

    /// <summary>Shown in this order.</summary>
    public BattleHistoryListVO[] battle_history_list = [];
}

/// <summary>The protocol also has the common fields of answers here, which are not read.</summary>
public sealed class BattleHistoryListVO
{
    /// <summary>Opponent.</summary>
    public string user_name = "";

    /// <summary>Opponent's manager rank.</summary>
    public int user_rank;

    public int captain_card_id;

    /// <summary>Team power.</summary>
    public int power;

    /// <summary>Offense part.</summary>
    public int power_offense;

    /// <summary>Defense part.</summary>
    public int power_defense;

    /// <summary>Physical part.</summary>
    public int power_physical;

    /// <summary>Mental part.</summary>
    public int power_mental;

    /// <summary>Our goals.</summary>
    public int user_score;

    /// <summary>Their goals.</summary>
    public int target_score;

    /// <summary>As in LeagueTargetVO.</summary>
    public int target_grade;

    /// <summary>When played.</summary>
    public string battle_date = "";

    /// <summary>Opponent's starters.</summary>
    [Always]
    public LeagueCardInfoVO[] starting_cards = null!;

    /// <summary>Opponent's bench, card ids.</summary>
    [Always]
    public int[] bench_card_ids = null!;
}

public sealed class LeagueResumeCheckRequestVO : RequestBaseVO;

public sealed class LeagueResumeCheckResponseVO : ResponseBaseVO
{
    [Always]
    public LeagueResumeCheckVO action = null!;
}

public sealed class LeagueResumeCheckVO
{
    /// <summary>League match.</summary>
    [Always]
    public LeagueResumeMatchInfoVO match_info = null!;

    /// <summary>Two-on-two match; wins when both are open.</summary>
    [Always]
    public LeagueResumeEventDoublesMatchInfoVO event_doubles_match_info = null!;
}

/// <summary>While process_mode is 0, the fields without an initial value may be missing.</summary>
public sealed class LeagueResumeMatchInfoVO
{
    // The records below are only sent while a match is open.
    /// <summary>A value of <c>ProcessMode</c>.</summary>
    public int process_mode;

    /// <summary>Consume_mp_mode of the start.</summary>
    public int mp_mode;

    /// <summary>As sent at the start.</summary>
    public int lottery_seed;

    /// <summary>As sent at the start.</summary>
    public int second_half_lottery_seed;

    /// <summary>Card cheered; 0 = none.</summary>
    public int cheer_card_id;

    /// <summary>Deck that played; without a name the next six keys are ignored.</summary>
    public UDeckVO deck = new();

    /// <summary>Who lent the card.</summary>
    public AssistResponseVO assist = null!;

    /// <summary>The opponent.</summary>
    public LeagueTargetVO target = null!;

    /// <summary>Card_id 0 = no cheer.</summary>
    public LeagueResumeCheerInfoVO cheer_info = null!;

    /// <summary>The stored answer of the finish call; counts only with action.assist.</summary>
    public MatchResultResponseVO result_response = new();

    /// <summary>User tables before the match.</summary>
    public LeagueResumeBeforeUserDataVO before_user_data = null!;

    /// <summary>Campaigns in force.</summary>
    public int[] campaign_group_ids = null!;

    /// <summary>Also read for a two-on-two match.</summary>
    public int skip_flags;

    /// <summary>The protocol writes this name without underscores. Only read for a two-on-two match.</summary>
    public bool isStarAppearance;
}

/// <summary>While process_mode is 0, the fields without an initial value may be missing.</summary>
public sealed class LeagueResumeEventDoublesMatchInfoVO
{
    // The records below are only sent while a match is open.
    /// <summary>A value of <c>ProcessMode</c>.</summary>
    public int process_mode;

    /// <summary>As sent at the start.</summary>
    public int mp_mode;

    /// <summary>As sent at the start.</summary>
    public int lottery_seed;

    /// <summary>0: the match has one half.</summary>
    public int second_half_lottery_seed;

    /// <summary>Card_id 0 = no cheer.</summary>
    public LeagueResumeCheerInfoVO cheer_info = null!;

    /// <summary>Deck that played.</summary>
    public UEventDoublesDeckVO deck = null!;

    /// <summary>Who lent the card.</summary>
    public AssistResponseVO assist = null!;

    /// <summary>The opponent.</summary>
    public LeagueTargetVO target = null!;

    /// <summary>The stored answer of the finish call.</summary>
    public EventDoublesMatchResultResponseVO? result_response;

    /// <summary>User tables before the match.</summary>
    public LeagueResumeBeforeUserDataVO before_user_data = null!;

    /// <summary>Campaigns in force.</summary>
    public int[] campaign_group_ids = null!;

    /// <summary>Pass in force.</summary>
    public int subscription_id;

    /// <summary>The player follows the assist.</summary>
    public bool is_assist_follow;

    public int event_id;

    /// <summary>Not read: send the same value in match_info.</summary>
    public int skip_flags;
}

public sealed class LeagueResumeCheerInfoVO
{
    /// <summary>As in CheerData.</summary>
    public int user_score;

    /// <summary>As in CheerData.</summary>
    public int target_score;

    /// <summary>0 = no cheer.</summary>
    public int card_id;

    /// <summary>As in CheerData.</summary>
    public bool is_cheering_max;

    /// <summary>As in CheerData.</summary>
    public int music_id;

    /// <summary>As in CheerData.</summary>
    public int music_score;

    /// <summary>Notes_info counted by value.</summary>
    public LeagueResumeCheerNoteInfoVO? notes;

    /// <summary>As in CheerData.</summary>
    public int combo;

    /// <summary>As in CheerData.</summary>
    public bool is_auto;
}

public sealed class LeagueResumeCheerNoteInfoVO
{
    /// <summary>Notes judged perfect.</summary>
    public int perfect;

    /// <summary>Notes judged good.</summary>
    public int good;

    /// <summary>Notes judged bad.</summary>
    public int bad;

    /// <summary>Notes missed.</summary>
    public int miss;
}

public sealed class LeagueResumeBeforeUserDataVO
{
    /// <summary>Exactly one row.</summary>
    public UUserVO[]? u_user;

    public UCardVO[]? u_card;

    public UStoryCardVO[]? u_story_card;

    public UStorySchoolVO[]? u_story_school;

    public UStoryEventVO[]? u_story_event;

    public USchoolVO[]? u_school;

    public ULeagueSeasonVO[]? u_league_season;

    public UItemVO[]? u_item;

    public UPasschatVO[]? u_passchat;

    public UMissionVO[]? u_mission;

    public UEventDoublesVO[]? u_event_doubles;
}
