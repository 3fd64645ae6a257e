namespace QV.Proxy;

public sealed class HomeTopRequestVO : RequestBaseVO
{
    /// <summary>True = back from a match: drop what is kept for resuming it.</summary>
    public bool is_delete_league_cache;
}

public sealed class HomeTopResponseVO : ResponseBaseVO
{
    [Always]
    public HomeTopVO action = null!;
}

public sealed class HomeTopVO
{
    /// <summary>Bonuses to play now: login_bonus_id, current_day.</summary>
    public ULoginBonusVO[]? login_bonus;

    /// <summary>Presents near their limit exist.</summary>
    public bool is_expiring_soon_presents;

    /// <summary>1 = remind the player to link the account.</summary>
    public int is_takeover_warning;

    /// <summary>Above 0 = badge.</summary>
    public int is_shop_badge;
}

public sealed class HomeCardEditRequestVO : RequestBaseVO
{
    /// <summary>Card in home slot 1; 0 = none.</summary>
    public int card_id_1;

    /// <summary>Card in home slot 2; 0 = none.</summary>
    public int card_id_2;

    /// <summary>Card in home slot 3; 0 = none.</summary>
    public int card_id_3;

    /// <summary>Card in home slot 4; 0 = none.</summary>
    public int card_id_4;

    /// <summary>Card in home slot 5; 0 = none.</summary>
    public int card_id_5;
}

public sealed class HomeCostumeEditRequestVO : RequestBaseVO
{
    /// <summary>2D costume in home slot 1.</summary>
    public int costume_anim2d_id_1;

    /// <summary>2D costume in home slot 2.</summary>
    public int costume_anim2d_id_2;

    /// <summary>2D costume in home slot 3.</summary>
    public int costume_anim2d_id_3;

    /// <summary>2D costume in home slot 4.</summary>
    public int costume_anim2d_id_4;

    /// <summary>2D costume in home slot 5.</summary>
    public int costume_anim2d_id_5;
}

public sealed class NewsResponseVO : ResponseBaseVO
{
    [Always]
    public NewsVO action = null!;
}

public sealed class NewsVO
{
    /// <summary>Notices.</summary>
    [Always]
    public NewsItemVO[] news = null!;

    /// <summary>Banners.</summary>
    [Always]
    public NewsBannerItemVO[] pickup = null!;
}

public sealed class NewsItemVO
{
    /// <summary>Notice.</summary>
    public int id;

    /// <summary>1 to 9: all but 8 under "new", 2, 3 and 5 also under "campaign", 8 under "defects".</summary>
    public int news_type;

    /// <summary>Highlighted.</summary>
    public bool is_attention;

    /// <summary>Title shown.</summary>
    public string? title;

    /// <summary>Page in the web view.</summary>
    public string? page_url;

    /// <summary>Higher first.</summary>
    public int sort_id;

    /// <summary>Also marks the notice as unread when changed.</summary>
    public string start_at = "";

    public string? end_at;
}

public sealed class NewsBannerItemVO
{
    /// <summary>Id of the notice it opens.</summary>
    public int id;

    /// <summary>Web page.</summary>
    public string? page_url;

    /// <summary>Web address of the picture.</summary>
    public string? pickup_banner_resource;

    /// <summary>Higher first.</summary>
    public int pickup_sort_id;

    public string? start_at;

    public string? end_at;
}

public sealed class PresentListResponseVO : ResponseBaseVO
{
    [Always]
    public PresentListVO action = null!;
}

public sealed class PresentListVO
{
    /// <summary>Presents not received.</summary>
    [Always]
    public PresentVO[] present_list = null!;
}

public sealed class PresentVO
{
    /// <summary>Present.</summary>
    public int id;

    /// <summary>A value of <c>RewardType</c>.</summary>
    public int reward_type;

    /// <summary>Id within reward_type.</summary>
    public int reward_id;

    public int reward_num;

    /// <summary>Where it came from; a value of <c>RouteId</c>.</summary>
    public int route_id;

    /// <summary>Comma-separated parts of the route's text.</summary>
    public string? route_params;

    /// <summary>Shown in place of the route's text.</summary>
    public string? message;

    /// <summary>To be received by.</summary>
    public string? receive_limit_at;

    /// <summary>History only.</summary>
    public string? received_at;
}

public sealed class PresentReceiveRequestVO : RequestBaseVO
{
    /// <summary>Presents to receive.</summary>
    public int[] present_ids = [];
}

public sealed class PresentReceiveResponseVO : ResponseBaseVO
{
    [Always]
    public PresentReceiveFailListVO action = null!;
}

public sealed class PresentReceiveFailListVO
{
    /// <summary>Presents refused.</summary>
    public PresentReceiveFailVO[]? failed_presents;
}

public sealed class PresentReceiveFailVO
{
    /// <summary>Present.</summary>
    public int id;

    /// <summary>1204 or 3411 expired, 3403 over the item's limit, else only left out.</summary>
    public int error_code;

    /// <summary>Not shown.</summary>
    public string? error_message;
}

public sealed class PresentHistoryResponseVO : ResponseBaseVO
{
    public PresentHistoryListVO? action;
}

public sealed class PresentHistoryListVO
{
    /// <summary>Presents received.</summary>
    public PresentVO[]? present_history;
}

public sealed class MissionRequestVO : RequestBaseVO
{
    /// <summary>Missions claimed.</summary>
    public int[] mission_ids = [];
}

public sealed class MissionResponseVO : ResponseBaseVO
{
    [Always]
    public MissionReceiveActionVO action = null!;
}

public sealed class MissionReceiveActionVO
{
    /// <summary>Beginner sheets completed by this claim.</summary>
    public int[]? complete_sheet_ids;
}

public sealed class UserTitleRequestVO : RequestBaseVO
{
    /// <summary>1 trophy, 2 label.</summary>
    public int title_type;

    /// <summary>Title chosen.</summary>
    public int title_id;
}

public sealed class LogGalleryRequestVO : RequestBaseVO
{
    /// <summary>2 music, 3 album photo, 4 card in the album, 5 card in its details.</summary>
    public int gallery_type;

    /// <summary>Music, photo or card.</summary>
    public int gallery_id;
}

public sealed class GalleryMovieRequestVO : RequestBaseVO
{
    /// <summary>Movie played.</summary>
    public int movie_id;
}

public sealed class GalleryMovieResponseVO : ResponseBaseVO;
