using QV.Proxy;

namespace QV.Temporary;

/// <summary>What one screen leaves behind for another that comes later. It lasts as long as the run and is never saved.</summary>
public static class TemporaryVariable
{
    public static MatchVariables Match => App.Current.Single<MatchVariables>();
    public static EventDoublesVariables EventDoubles => App.Current.Single<EventDoublesVariables>();
    public static ShopVariables Shop => App.Current.Single<ShopVariables>();
}

public sealed class MatchVariables
{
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
