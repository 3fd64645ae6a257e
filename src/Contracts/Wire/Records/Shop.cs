namespace QV.Proxy;

public sealed class ScoutListResponseVO : ResponseBaseVO
{
    [Always]
    public ScoutListActionResponseVO action = null!;
}

public sealed class ScoutListActionResponseVO
{
    /// <summary>Scouts on offer.</summary>
    [Always]
    public ScoutListResultResponseVO[] result = null!;
}

public sealed class ScoutListResultResponseVO
{
    /// <summary>Scout.</summary>
    public int gasha_id;

    /// <summary>One entry for each draw button.</summary>
    [Always]
    public ScoutConditionResultResponseVO[] condition = null!;
}

public sealed class ScoutConditionResultResponseVO
{
    /// <summary>Draw button.</summary>
    public int gasha_condition_id;

    /// <summary>Draws made today.</summary>
    public int day_roll_count;

    /// <summary>Draws made in all.</summary>
    public int total_roll_count;

    /// <summary>A redraw scout was paid for and not yet decided: drawing again is free.</summary>
    public bool is_paid;
}

public sealed class ScoutDetailRequestVO : RequestBaseVO
{
    /// <summary>Scout.</summary>
    public int gasha_id;

    /// <summary>Step of a step-up scout.</summary>
    public int step_count;

    /// <summary>1 = rates of the guaranteed draw.</summary>
    public int is_guaranteed;
}

public sealed class ScoutDetailResponseVO : ResponseBaseVO
{
    [Always]
    public ScoutDetailActionResponseVO action = null!;
}

public sealed class ScoutDetailActionResponseVO
{
    [Always]
    public ScoutDetailResultResponseVO result = null!;
}

public sealed class ScoutDetailResultResponseVO
{
    /// <summary>Rate of each rarity.</summary>
    public ScoutDetailRaritiesResponseVO[] rarities = [];

    /// <summary>Rate of each card or item.</summary>
    public ScoutDetailItemsResponseVO[] items = [];
}

public sealed class ScoutDetailRaritiesResponseVO
{
    /// <summary>1 to 4.</summary>
    public int rarity;

    /// <summary>Rate as shown.</summary>
    public string ratio = "";
}

public sealed class ScoutDetailItemsResponseVO
{
    /// <summary>1 to 4.</summary>
    public int rarity;

    /// <summary>Card or item.</summary>
    public int item_id;

    /// <summary>Rate as shown.</summary>
    public string weight = "";

    /// <summary>1 = featured.</summary>
    public int is_pickup;
}

public sealed class ScoutExecRequestVO : RequestBaseVO
{
    /// <summary>Scout.</summary>
    public int gasha_id;

    /// <summary>Draw button.</summary>
    public int gasha_condition_id;

    /// <summary>Cards drawn.</summary>
    public int gasha_exec_count;
}

public sealed class ScoutRetryRequestVO : RequestBaseVO
{
    /// <summary>Scout.</summary>
    public int gasha_id;

    /// <summary>Draw button with redraws.</summary>
    public int gasha_condition_id;
}

public sealed class ScoutExecResponseVO : ResponseBaseVO
{
    [Always]
    public ScoutExecActionResponseVO action = null!;
}

public sealed class ScoutExecActionResponseVO
{
    /// <summary>One entry for each thing drawn; gasha/retry/decide too.</summary>
    [Always]
    public ScoutExecResultResponseVO[] result = null!;

    /// <summary>Bonuses of the whole draw.</summary>
    public ScoutExecBonusDataResponseVO[] bonus_data = [];

    /// <summary>1 = another draw is possible (the draw-again button; further redraws).</summary>
    public int is_again;
}

public sealed class ScoutExecResultResponseVO
{
    /// <summary>1 item, 2 card.</summary>
    public int reward_type;

    /// <summary>Id within reward_type.</summary>
    public int reward_id;

    public int reward_num;

    /// <summary>Place in the draw.</summary>
    public int exec_order;

    /// <summary>Of the card after the draw.</summary>
    public int limit_break_count;

    /// <summary>Item given in place of the card; 0 = none.</summary>
    public int convert_item_id;

    public int convert_item_num;

    /// <summary>1 = first copy.</summary>
    public int is_new;

    /// <summary>Extras of this entry.</summary>
    public ScoutExecBonusResponseVO[] bonus = [];
}

public sealed class ScoutExecBonusResponseVO
{
    /// <summary>Reward type.</summary>
    public int bonus_item_type;

    /// <summary>Id within that type.</summary>
    public int bonus_item_id;

    public int bonus_item_num;
}

public sealed class ScoutExecBonusDataResponseVO
{
    /// <summary>A value of <c>RewardType</c>.</summary>
    public int reward_type;

    /// <summary>Id within reward_type.</summary>
    public int reward_id;

    public int reward_num;

    /// <summary>Given at once, not through the present box.</summary>
    public bool is_direct;
}

public sealed class ShopListResponseVO : ResponseBaseVO
{
    [Always]
    public ShopListActionVO action = null!;
}

public sealed class ShopListActionVO
{
    /// <summary>The shop list.</summary>
    public ShopListInfoVO item_info = new();
}

public sealed class ShopListInfoVO
{
    /// <summary>Shop entries.</summary>
    public ShopDataVO[] list = [];

    /// <summary>1 = badge on the tab.</summary>
    public int is_badge;
}

public sealed class ShopDataVO
{
    /// <summary>Shop entry.</summary>
    public int id;

    /// <summary>1 = shown as sold out.</summary>
    public int is_hidden;

    /// <summary>Bought in this period.</summary>
    public int user_buy_count;

    /// <summary>Details page.</summary>
    public string? page_url;

    /// <summary>When the count resets.</summary>
    public string? reset_at;

    /// <summary>1 = badge on the entry.</summary>
    public int is_badge;

    /// <summary>Added to the entry's limit.</summary>
    public int inventory_addition_num;
}

public sealed class ShopMedalExchangeRequestVO : RequestBaseVO
{
    /// <summary>Shop entry.</summary>
    public int shop_medal_id;

    /// <summary>Always 1.</summary>
    public int num;
}

public sealed class ShopMedalExchangeResponseVO : ResponseBaseVO
{
    [Always]
    public ShopMedalExchangeActionVO action = null!;
}

public sealed class ShopMedalExchangeActionVO
{
    [Always]
    public ShopMedalExchangeResultVO result = null!;
}

public sealed class ShopMedalExchangeResultVO
{
    /// <summary>The whole list after the purchase.</summary>
    public ShopListInfoVO item_info = new();
}

public sealed class ShopMedalHistoryListResponseVO : ResponseBaseVO
{
    [Always]
    public ShopMedalHistoryListActionVO action = null!;
}

public sealed class ShopMedalHistoryListActionVO
{
    /// <summary>The two lists.</summary>
    [Always]
    public ShopMedalHistoryListListVO list = null!;
}

public sealed class ShopMedalHistoryListListVO
{
    /// <summary>Medals received.</summary>
    public MedalHistoryVO[] receive = [];

    /// <summary>Medals spent.</summary>
    public MedalHistoryVO[] consume = [];
}

public sealed class MedalHistoryVO
{
    /// <summary>History row.</summary>
    public int id;

    /// <summary>1 paid, 0 free medals.</summary>
    public int is_paid;

    public int num;

    /// <summary>A value of <c>RouteId</c>.</summary>
    public int route_id;

    /// <summary>When.</summary>
    public string? actioned_at;
}

public sealed class ExchangeListRequestVO : RequestBaseVO;

public sealed class ExchangeListResponseVO : ResponseBaseVO
{
    [Always]
    public ExchangeListActionVO action = null!;
}

public sealed class ExchangeListActionVO
{
    /// <summary>A line that is missing here is not shown.</summary>
    public ExchangeListItemData[] items = [];
}

public sealed class ExchangeListItemData
{
    /// <summary>Exchange line.</summary>
    public int id;

    /// <summary>Exchanged in this period.</summary>
    public int user_buy_count;

    /// <summary>1 = not shown.</summary>
    public int is_hidden;

    /// <summary>1 = badge.</summary>
    public int is_badge;

    /// <summary>Never read; keep it a text, so that no date format can fail the list.</summary>
    public string? reset_at;
}

public sealed class ExchangeItemRequestVO : RequestBaseVO
{
    /// <summary>Exchange line.</summary>
    public int exchange_item_id;

    /// <summary>How many times.</summary>
    public int num;
}

public sealed class ExchangeItemResponseVO : ResponseBaseVO
{
    [Always]
    public ExchangeItemActionVO action = null!;
}

public sealed class ExchangeItemActionVO
{
    /// <summary>Not read.</summary>
    public int result;
}
