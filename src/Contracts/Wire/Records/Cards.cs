namespace QV.Proxy;

/// <summary>A whole deck of league matches.</summary>
public abstract class DeckRequestVO : RequestBaseVO
{
    /// <summary>Deck 1 to 5.</summary>
    public int number;

    /// <summary>Deck name.</summary>
    public string name = "";

    /// <summary>Starting slot of the captain, 1 to 5.</summary>
    public int captain_number;

    /// <summary>Five card ids in slot order.</summary>
    public int[] starting_cards = [];

    /// <summary>Five card ids in slot order; empty = empty bench.</summary>
    public int[] bench_cards = [];
}

public sealed class DeckCreateRequestVO : DeckRequestVO;

public sealed class DeckCreateResponseVO : ResponseBaseVO
{
    public DeckCreateVO? action;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class DeckCreateVO;

public sealed class DeckEditRequestVO : DeckRequestVO;

public sealed class DeckEditResponseVO : ResponseBaseVO
{
    public DeckEditVO? action;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class DeckEditVO;

public sealed class DeckMainSetRequestVO : RequestBaseVO
{
    /// <summary>Deck that becomes the main one.</summary>
    public int number;
}

public sealed class DeckMainSetResponseVO : ResponseBaseVO
{
    public DeckMainSetVO? action;

    /// <summary>Not read.</summary>
    public UserGetVO? user;
}

public sealed class DeckMainSetVO;

public sealed class CardImageEditRequestVO : RequestBaseVO
{
    public int card_id;

    /// <summary>0 normal, 1 awakened.</summary>
    public int image_type;
}

public sealed class WaitRoomRequestVO : RequestBaseVO
{
    /// <summary>Cards to move; remove: up to 10.</summary>
    public int[] card_ids = [];
}

public sealed class WaitRoomResponseVO : ResponseBaseVO;

public sealed class CardEnhanceRequestVO : RequestBaseVO
{
    public int card_id;

    /// <summary>Items to spend.</summary>
    public EnhanceItemData[] item_data = [];
}

public sealed class EnhanceItemData
{
    /// <summary>Experience item.</summary>
    public int item_id;

    /// <summary>How many, 1 or more.</summary>
    public int item_num;
}

public sealed class CardEnhanceResponseVO : ResponseBaseVO
{
    [Always]
    public CardEnhanceActionVO action = null!;
}

public sealed class CardEnhanceActionVO
{
    /// <summary>1 success, 2 big success, 3 super success.</summary>
    [Always]
    public int result_status;
}

public sealed class CardBoardPanelListRequestVO : RequestBaseVO
{
    public int card_id;
}

public sealed class CardBoardPanelListResponseVO : ResponseBaseVO
{
    [Always]
    public CardBoardPanelListActionVO action = null!;
}

public sealed class CardBoardPanelListActionVO
{
    /// <summary>All panels of the card's board.</summary>
    [Always]
    public CardBoardPanelListVO[] panel_list = null!;
}

public sealed class CardBoardPanelListVO
{
    /// <summary>Panel.</summary>
    public int id;

    /// <summary>Board.</summary>
    public int panel_group_id;

    /// <summary>Panel to open first; 0 = none.</summary>
    public int before_panel_id;

    /// <summary>Panel name.</summary>
    public string? name;

    /// <summary>Text shown.</summary>
    public string? description;

    /// <summary>Column.</summary>
    public int panel_x;

    /// <summary>Row.</summary>
    public int panel_y;

    public int effect_group_id;

    /// <summary>What must be reached: 0 nothing, 1 card level, 2 limit breaks, 3 reliability.</summary>
    public int condition_type;

    /// <summary>The least value of it.</summary>
    public int condition_value;

    /// <summary>Not read: panels never cost medals.</summary>
    public int release_medal;

    /// <summary>Items to open it.</summary>
    public int consume_group_id;

    /// <summary>1 start, 2 skill, 3 skill up, 4 skill change, 5 awakening, 6 costume, 7 2D costume, 10 offense, 20 defense, 30 physical, 40 mental.</summary>
    public int icon_type;

    /// <summary>Open for this card.</summary>
    public bool is_open;

    [Always]
    public CardBoardPanelEffectDataVO[] effect_data = null!;
}

public sealed class CardBoardPanelEffectDataVO
{
    /// <summary>Effect.</summary>
    public int id;

    /// <summary>Effect group.</summary>
    public int group_id;

    /// <summary>1 physical, 2 mental, 3 offense, 4 defense, 5 awakening, 6 captain skill level, 7 normal skill level, 8 next captain skill, 9 next normal skill, 10 SD costume, 11 3D costume, 12 2D costume.</summary>
    public int effect_type;

    /// <summary>Amount, or costume.</summary>
    public int effect_value;
}

public sealed class CardBoardPanelOpenRequestVO : RequestBaseVO
{
    public int card_id;

    /// <summary>The farthest panel; those before it open with it.</summary>
    public int panel_id;
}

public sealed class CharacterBoardPanelOpenRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>Id of the board's master row, not the board number.</summary>
    public int board_id;

    public int panel_id;
}

public sealed class CharacterBoardResetRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>Item spent.</summary>
    public int item_id;
}

public sealed class Costume3dEditRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>Uniform worn; 0 = keep the present one.</summary>
    public int costume_3d_id;

    /// <summary>Uniforms tried on for the first time.</summary>
    public int[] new_tried_costume_ids = [];
}

public sealed class Anim2DCostumeRequestVO : RequestBaseVO
{
    public int character_id;

    /// <summary>2D costume worn.</summary>
    public int anim2d_costume_id;
}

public sealed class Anim2DCostumeResponseVO : ResponseBaseVO
{
    /// <summary>Not read.</summary>
    public UserGetVO? user;
}
