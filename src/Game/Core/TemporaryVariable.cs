namespace QV.Temporary;

/// <summary>What one screen leaves behind for another that comes later. It lasts as long as the run and is never saved.</summary>
public static class TemporaryVariable
{
    sealed class Shelf
    {
        public readonly MatchVariables Match = new();
        public readonly EventDoublesVariables EventDoubles = new();
        public readonly ShopVariables Shop = new();
    }

    static Shelf Held => App.Current.Single<Shelf>();
    public static MatchVariables Match => Held.Match;
    public static EventDoublesVariables EventDoubles => Held.EventDoubles;
    public static ShopVariables Shop => Held.Shop;

    /// <summary>Nothing of one player may reach the next.</summary>
    public static void Clear() => App.Current.SetSingle(new Shelf());
}

public sealed class MatchVariables
{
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
