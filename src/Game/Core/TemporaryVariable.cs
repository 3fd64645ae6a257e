namespace QV.Temporary;

/// <summary>What one screen leaves behind for another that comes later. It lasts as long as the run and is never saved.</summary>
public static class TemporaryVariable
{
    sealed class Shelf
    {
        public readonly MatchVariables Match = new();
        public readonly EventDoublesVariables EventDoubles = new();
        public readonly ShopVariables Shop = new();
        public readonly CardDetailVariables CardDetail = new();
        public readonly ScoutVariables Scout = new();
    }

    static Shelf Held => App.Current.Single<Shelf>();
    public static MatchVariables Match => Held.Match;
    public static EventDoublesVariables EventDoubles => Held.EventDoubles;
    public static ShopVariables Shop => Held.Shop;

    public static CardDetailVariables EventDoublesPlayerCardDetail => Held.CardDetail;

    public static ScoutVariables Scout => Held.Scout;

    /// <summary>Nothing of one player may reach the next.</summary>
    public static void Clear() => App.Current.SetSingle(new Shelf());
}

public sealed class MatchVariables
{
    /// <summary>The deck that the player chose for the next league match, or -1.</summary>
    public int CurrentDeckNo { get; set; } = -1;

    public Api.MatchType MatchType { get; set; } = Api.MatchType.LEAGUE;

    /// <summary>The player wants the result without watching the match.</summary>
    public bool IsMatchSkip { get; set; }

    /// <summary>A match that was broken off and is to go on.</summary>
    public LeagueResumeCheckDO? LeagueMatchResumeDo { get; set; }

    /// <summary>A match has ended since home or the league last asked the server.</summary>
    public bool IsMatchReturn { get; set; }
}

public sealed class EventDoublesVariables
{
    /// <summary>The event that the player chose, or 0.</summary>
    public int EventId { get; set; }
}

public sealed class ShopVariables
{
    /// <summary>The shop was opened: its mark stays off until the game is started anew.</summary>
    public bool IsViewShopBadgeOptionScene { get; set; }
    public bool IsShopBadge { get; set; }
}

public sealed class CardDetailVariables
{
    /// <summary>Set before the card details open: they show statuses with the two-on-two bonus, and clear it when they close.</summary>
    public bool isPrevSceneEventDoubles { get; set; }
}

public sealed class ScoutVariables
{
    /// <summary>The draw that the result screen shows.</summary>
    public ScoutExecActionResponseVO? ScoutExecApiData { get; set; }
}
