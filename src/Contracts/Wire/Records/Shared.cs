namespace QV.Proxy;

public sealed class ResponseCommonVO
{
    /// <summary>Result; 0 = success, else the code of the refusal.</summary>
    public int code;

    /// <summary>Message shown to the player.</summary>
    public string? error_message;

    /// <summary>The server's clock now; missing = the device's own.</summary>
    public string? server_time;

    /// <summary>On errors: non-zero picks the "stay" wording of the story error text.</summary>
    public int is_stay;

    /// <summary>New chat messages; only the first value counts: a character, 0 plain notice, -1 birthday; empty = no notice.</summary>
    public int[]? passchat_character_ids;

    /// <summary>Missions that became complete; empty = no notice.</summary>
    public int[]? mission_ids;

    /// <summary>Friend badge; read from every success, so always send the true state.</summary>
    public bool is_friend_badge;

    /// <summary>Presents waiting; likewise.</summary>
    public int present_count;

    /// <summary>Story badge; likewise.</summary>
    public bool is_story_badge;

    /// <summary>Changed rows of the user tables.</summary>
    public UserGetVO user = new();

    /// <summary>On 9007 and 9008: 0 maintenance scene, 1 or 2 back to the title, else nothing.</summary>
    public int service_status;

    /// <summary>Summary of the player; read from error answers too.</summary>
    public UserInfoVO user_info = new();
}

public sealed class UserInfoVO
{
    public int medal_paid;

    /// <summary>Number for support.</summary>
    public long support_id;

    /// <summary>Manager name.</summary>
    public string? user_name;

    /// <summary>Public id, ten digits.</summary>
    public long manager_id;

    /// <summary>Player's id.</summary>
    public long user_id;
}

public sealed class LeagueCardInfoVO
{
    public int card_id;

    public int card_level;

    /// <summary>1 = awakened.</summary>
    public int is_awake;

    public int captain_skill_level;

    public int normal_skill_level;

    /// <summary>Two-on-two event only.</summary>
    public int event_skill_level;

    public int status_offense;

    public int status_defense;

    public int status_physical;

    public int status_mental;

    /// <summary>Limit breaks done.</summary>
    public int limit_break_count;

    /// <summary>Progress to the next level in percent.</summary>
    public int card_grow_rate;

    /// <summary>Card's trust value.</summary>
    public int card_reliability;

    /// <summary>Picture: 0 normal, 1 awakened.</summary>
    public int image_type;

    public int captain_skill_id;

    public int normal_skill_id;

    /// <summary>Member kind in its team; a missing card counts as 2.</summary>
    public int member_type;
}

public sealed class LeagueTargetVO
{
    /// <summary>Opponent.</summary>
    public int user_id;

    /// <summary>Player's name.</summary>
    public string user_name = "";

    /// <summary>Manager rank.</summary>
    public int user_rank;

    public string deck_name = "";

    /// <summary>Must occur once in starting_cards.</summary>
    public int captain_card_id;

    /// <summary>Picture of the captain.</summary>
    public int captain_card_image_type;

    /// <summary>Team power; above 0.</summary>
    public int power;

    /// <summary>Offense part.</summary>
    public int power_offense;

    /// <summary>Defense part.</summary>
    public int power_defense;

    /// <summary>Physical part.</summary>
    public int power_physical;

    /// <summary>Mental part.</summary>
    public int power_mental;

    /// <summary>0 low, 1 middle, 2 high; one opponent a grade, since the start names only the grade.</summary>
    public int target_grade;

    /// <summary>Opponent kind, passed through.</summary>
    public int target_type;

    /// <summary>Picture of the shown card.</summary>
    public int image_type;

    /// <summary>League: five, goalkeeper last; two-on-two: two.</summary>
    public LeagueCardInfoVO[] starting_cards = [];

    /// <summary>League: five; two-on-two: up to eight.</summary>
    public LeagueCardInfoVO[] bench_cards = [];
}

public sealed class AssistResponseVO
{
    /// <summary>"user_N" or "npc_N"; comes back as assist_id.</summary>
    public string? id;

    /// <summary>Manager rank.</summary>
    public int user_rank;

    /// <summary>Player's name.</summary>
    public string user_name = "";

    /// <summary>Title shown as trophy.</summary>
    public int title_trophy_id;

    /// <summary>Title shown as label.</summary>
    public int title_label_id;

    /// <summary>Number on the label title.</summary>
    public int title_label_number;

    /// <summary>A value of <c>Relation</c>.</summary>
    public int friend_status;

    public string last_login_at = "";

    /// <summary>The card lent.</summary>
    [Always]
    public LeagueCardInfoVO captain_card_info = null!;
}

public sealed class EventReward
{
    /// <summary>Label of the point line.</summary>
    public string? name;

    /// <summary>Points of the line.</summary>
    public int num;

    /// <summary>Points before multipliers.</summary>
    public int base_num;

    /// <summary>What the points are counted from.</summary>
    public int count;

    /// <summary>Multipliers applied.</summary>
    public float[]? magnification;
}

public sealed record DesignCardInfo
{
    /// <summary>0 = empty slot.</summary>
    public int card_id;

    /// <summary>With the card's own background.</summary>
    public bool is_show_bg;

    /// <summary>True = the picture before awakening; false = the one that the owner has chosen for the card.</summary>
    public bool image_type;

    /// <summary>Hundredths as integer text, "-125" = -1.25.</summary>
    public string pos_x = "0";

    public string pos_y = "0";

    /// <summary>Hundredths, 100 = natural size.</summary>
    public int scale;
}
