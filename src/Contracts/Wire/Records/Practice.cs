namespace QV.Proxy;

public sealed class PracticeDeckEditRequestVO : RequestBaseVO
{
    /// <summary>Name of the set.</summary>
    public string name = "";

    /// <summary>Set 1 to 6; practice runs with set 1.</summary>
    public int number;

    /// <summary>Slot (1 to 5) of joined character 1; 0 = none.</summary>
    public int join_character_number_1;

    /// <summary>Slot (1 to 5) of joined character 2; 0 = none.</summary>
    public int join_character_number_2;

    /// <summary>Slot (1 to 5) of joined character 3; 0 = none.</summary>
    public int join_character_number_3;

    /// <summary>Character in slot 1; 0 = empty.</summary>
    public int character_id_1;

    /// <summary>Character in slot 2; 0 = empty.</summary>
    public int character_id_2;

    /// <summary>Character in slot 3; 0 = empty.</summary>
    public int character_id_3;

    /// <summary>Character in slot 4; 0 = empty.</summary>
    public int character_id_4;

    /// <summary>Character in slot 5; 0 = empty.</summary>
    public int character_id_5;
}

public sealed class PracticeDeckEditResponseVO : ResponseBaseVO;

public sealed class PracticeSDCharaCosRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>SD costume.</summary>
    public int costume_id;
}

public sealed class PracticeSDCharaCosResponseVO : ResponseBaseVO;

public sealed class PracticeStartRequestVO : RequestBaseVO
{
    /// <summary>Always 1.</summary>
    public int number;

    /// <summary>1 = a recommended course.</summary>
    public int is_recommend;

    /// <summary>Menu 1 of the course; 0 = none.</summary>
    public int practice_menu_id_1;

    /// <summary>Menu 2 of the course; 0 = none.</summary>
    public int practice_menu_id_2;

    /// <summary>Menu 3 of the course; 0 = none.</summary>
    public int practice_menu_id_3;

    /// <summary>Menu 4 of the course; 0 = none.</summary>
    public int practice_menu_id_4;

    /// <summary>Menu 5 of the course; 0 = none.</summary>
    public int practice_menu_id_5;

    /// <summary>Support item 1; 0 = none.</summary>
    public int support_item_id_1;

    /// <summary>Support item 2; 0 = none.</summary>
    public int support_item_id_2;

    /// <summary>Support item 3; 0 = none.</summary>
    public int support_item_id_3;

    /// <summary>Support item 4; 0 = none.</summary>
    public int support_item_id_4;

    /// <summary>Support item 5; 0 = none.</summary>
    public int support_item_id_5;

    /// <summary>Support item 6; 0 = none.</summary>
    public int support_item_id_6;

    /// <summary>Support item 7; 0 = none.</summary>
    public int support_item_id_7;

    /// <summary>Support item 8; 0 = none.</summary>
    public int support_item_id_8;
}

public sealed class PracticeStartResponseVO : ResponseBaseVO;

public sealed class PracticeMenuStartRequestVO : RequestBaseVO
{
    /// <summary>Joined character 1; 0 = none.</summary>
    public int character_id_1;

    /// <summary>Joined character 2; 0 = none.</summary>
    public int character_id_2;

    /// <summary>Joined character 3; 0 = none.</summary>
    public int character_id_3;
}

public sealed class PracticeMenuStartResponseVO : ResponseBaseVO;

public sealed class PracticeMenuEndRequestVO : RequestBaseVO
{
    /// <summary>The clean-up items of the menu were all wiped.</summary>
    public bool is_clean;

    /// <summary>Items used, by character.</summary>
    public PracticeMenuUseItemToChara[] item_data = [];

    /// <summary>Joined character 1; 0 = none.</summary>
    public int character_id_1;

    /// <summary>Joined character 2; 0 = none.</summary>
    public int character_id_2;

    /// <summary>Joined character 3; 0 = none.</summary>
    public int character_id_3;
}

public sealed class PracticeMenuUseItemToChara
{
    /// <summary>The protocol uses this abbreviation.</summary>
    public int chara_id;

    /// <summary>Items used on it.</summary>
    public PracticeMenuUseItem[] use_items = [];
}

public sealed class PracticeMenuUseItem
{
    public int item_id;

    public int amount;
}

public sealed class PracticeMenuEndResponseVO : ResponseBaseVO
{
    [Always]
    public PracticeMenuEndVO action = null!;
}

public sealed class PracticeMenuEndVO
{
    /// <summary>1 fail, 2 success, 3 big success, 4 super success.</summary>
    [Always]
    public int score_status;

    /// <summary>Items dropped.</summary>
    public PracticeMenuRewardData[] reward_data = [];
}

public sealed class PracticeMenuRewardData
{
    public int item_id;

    public int item_num;
}

public sealed class PracticeMenuResetRequestVO : RequestBaseVO;

public sealed class PracticeMenuResetResponseVO : ResponseBaseVO;

public sealed class PracticeEndRequestVO : RequestBaseVO;

public sealed class PracticeEndResponseVO : ResponseBaseVO
{
    public PracticeEndVO? action;
}

public sealed class PracticeEndVO
{
    /// <summary>Event points earned.</summary>
    public EventReward[] event_rewards = [];
}

public sealed class DebugPracticeMotivationRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>0 to 100.</summary>
    public int motivation_num;
}

public sealed class DebugPracticeMotivationResponseVO : ResponseBaseVO;
