namespace QV.Proxy;

public sealed class EventDoublesTopRequestVO : RequestBaseVO
{
    /// <summary>True = back from a match.</summary>
    public bool is_delete_league_cache;
}

public sealed class EventDoublesTopResponseVO : ResponseBaseVO
{
    [Always]
    public EventDoublesTopVO action = null!;
}

public sealed class EventDoublesTopVO
{
    /// <summary>Place in the ranking.</summary>
    public int event_rank;

    /// <summary>Seconds left to play a star opponent; 0 = none.</summary>
    public int star_target_remain_time;
}

public sealed class EventDoublesDeckEditRequestVO : RequestBaseVO
{
    /// <summary>Number of the deck.</summary>
    public int number;

    /// <summary>Deck name.</summary>
    public string name = "";

    /// <summary>Two card ids.</summary>
    public int[] starting_card_ids = [];

    /// <summary>Up to eight card ids.</summary>
    public int[] bench_card_ids = [];
}

public sealed class EventDoublesDeckEditResponseVO : ResponseBaseVO
{
    public EventDoublesDeckEditVO? action;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class EventDoublesDeckEditVO;

public sealed class EventDoublesBattleTargetResponseVO : ResponseBaseVO
{
    [Always]
    public EventDoublesBattleTargetVO action = null!;
}

public sealed class EventDoublesBattleTargetVO
{
    /// <summary>Seconds left to play a star opponent; 0 = none.</summary>
    public int star_target_remain_time;

    /// <summary>Grades 0 to 2.</summary>
    public LeagueTargetVO[] battle_targets = [];
}

public sealed class EventDoublesBattleStartRequestVO : RequestBaseVO
{
    /// <summary>Seed of the match.</summary>
    public int lottery_seed;

    /// <summary>Simulated goals, ours.</summary>
    public int user_score;

    /// <summary>Simulated goals, theirs.</summary>
    public int target_score;

    /// <summary>Target_grade + 1, or + 11 while a star opponent can be played.</summary>
    public int npc_type;

    /// <summary>AssistResponseVO.id.</summary>
    public string assist_id = "";

    /// <summary>Deck that plays.</summary>
    public int deck_number;

    /// <summary>1, 2 or 3: the MP spent.</summary>
    public int mp_mode;

    /// <summary>8 or 0.</summary>
    public int skip_flags;
}

public sealed class EventDoublesBattleStartResponseVO : ResponseBaseVO;

public sealed class EventDoublesBattleCheerStartRequestVO : RequestBaseVO
{
    /// <summary>A value of <c>SkipFlags</c>.</summary>
    public int skip_flags;
}

public sealed class EventDoublesBattleCheerStartResponseVO : ResponseBaseVO
{
    public EventDoublesBattleCheerStartVO? action;
}

public sealed class EventDoublesBattleCheerStartVO;

public sealed class EventDoublesBattleCheerFinishRequestVO : RequestBaseVO
{
    /// <summary>As in LeagueBattleCheerFinishRequestVO.</summary>
    public EventDoublesCheerData? cheer_info;

    /// <summary>A value of <c>SkipFlags</c>.</summary>
    public int skip_flags;
}

public sealed class EventDoublesCheerData : CheerData;

public sealed class EventDoublesBattleCheerFinishResponseVO : ResponseBaseVO
{
    public EventDoublesBattleCheerFinishVO? action;
}

public sealed class EventDoublesBattleCheerFinishVO;

public sealed class EventDoublesMatchResultRequestVO : RequestBaseVO
{
    /// <summary>Final goals, ours.</summary>
    public int user_score;

    /// <summary>Final goals, theirs.</summary>
    public int target_score;
}

public sealed class EventDoublesMatchResultResponseVO : ResponseBaseVO
{
    [Always]
    public EventDoublesMatchResultVO action = null!;
}

public sealed class EventDoublesMatchResultVO
{
    /// <summary>A star opponent has appeared.</summary>
    public bool is_star_appearance;

    /// <summary>Items received.</summary>
    public EventDoublesMatchResultItemVO[] reward_items = [];

    /// <summary>Campaigns that applied.</summary>
    public int[] campaign_group_ids = [];

    /// <summary>Who lent the card.</summary>
    public EventDoublesMatchResultAssistVO assist = new();

    /// <summary>Bonus rate of the pass.</summary>
    public float subscription_effect_rate;

    /// <summary>Friend points added by skills.</summary>
    public int friend_point_up_skill_effect;

    /// <summary>Rate added to event points by skills.</summary>
    public float event_point_up_skill_effect_rate;
}

public sealed class EventDoublesMatchResultItemVO
{
    public int item_id;

    public int num;

    /// <summary>As MatchResultItemVO.bonus_type.</summary>
    public int bonus_type;

    /// <summary>Part of num that skills added.</summary>
    public int skill_effect_num;
}

public sealed class EventDoublesMatchResultAssistVO
{
    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_status;

    /// <summary>As AssistResponseVO.id.</summary>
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

    public string last_login_at = "";

    /// <summary>True = not a real player.</summary>
    public bool is_npc;

    /// <summary>The card lent.</summary>
    public LeagueCardInfoVO captain_card_info = new();
}

public sealed class EventHistoryRequestVO : RequestBaseVO
{
    public int event_id;
}

public sealed class EventHistoryResponseVO : ResponseBaseVO
{
    [Always]
    public EventHistoryVO action = null!;
}

public sealed class EventHistoryVO
{
    /// <summary>Past matches, in the order shown.</summary>
    public EventHistoryDataVO[] battle_history = [];
}

public sealed class EventHistoryDataVO
{
    /// <summary>Player.</summary>
    public int user_id;

    public int event_id;

    /// <summary>0 = the opponent was a player.</summary>
    public int event_npc_id;

    /// <summary>Event points earned.</summary>
    public int point;

    /// <summary>Change of the rating.</summary>
    public float rate;

    /// <summary>When the match began.</summary>
    public string battle_start_at = "";

    /// <summary>Player's goals.</summary>
    public int user_score;

    /// <summary>Opponent's goals.</summary>
    public int target_score;

    /// <summary>The opponent.</summary>
    [Always]
    public LeagueTargetVO battle_target = null!;
}

public sealed class EventDoublesRankingRequestVO : RequestBaseVO
{
    public int event_id;

    /// <summary>True = the places around the player.</summary>
    public bool is_display_around;

    /// <summary>First place of the page.</summary>
    public int start;

    /// <summary>Last place: start + 99.</summary>
    public int end;
}

public sealed class EventDoublesRankingResponseVO : ResponseBaseVO
{
    [Always]
    public EventDoublesRankingVO action = null!;
}

public sealed class EventDoublesRankingVO
{
    /// <summary>The places asked for.</summary>
    public EventDoublesRankingActionRankingData[] ranking_data = [];

    /// <summary>The player.</summary>
    public EventDoublesRankingActionSelfDataVO self_data = new();

    /// <summary>Players ranked.</summary>
    public int ranking_record_num;
}

public sealed class EventDoublesRankingActionRankingData
{
    /// <summary>Place.</summary>
    public int rank;

    /// <summary>Player.</summary>
    public int user_id;

    /// <summary>Event points.</summary>
    public int point;

    /// <summary>Rating in hundredths.</summary>
    public int rate;

    /// <summary>How the player is shown.</summary>
    public EventDoublesRankingActionUserData user = new();
}

public sealed class EventDoublesRankingActionUserData
{
    /// <summary>Name shown.</summary>
    public string? name;

    /// <summary>Manager rank.</summary>
    public int rank;

    public int captain_card_id;

    public int card_level;

    /// <summary>Its picture: 0 normal, 1 awakened.</summary>
    public int captain_card_image_type;

    /// <summary>Title shown as label.</summary>
    public int label_title_id;

    /// <summary>Number on the label.</summary>
    public int label_title_number;

    /// <summary>Title shown as trophy.</summary>
    public int trophy_title_id;
}

public sealed class EventDoublesRankingActionSelfDataVO
{
    /// <summary>Place.</summary>
    public int rank;

    /// <summary>Event points.</summary>
    public int point;
}
