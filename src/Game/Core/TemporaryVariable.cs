using QV.Proxy;

namespace QV.Temporary;

/// <summary>What one screen leaves behind for another that comes later. It lasts as long as the run and is never saved.</summary>
public static class TemporaryVariable
{
    public static MatchVariables Match => App.Current.Single<MatchVariables>();
}

public sealed class MatchVariables
{
    /// <summary>A match that was broken off and is to go on.</summary>
    public LeagueResumeCheckDO? LeagueMatchResumeDo { get; set; }

    /// <summary>A match has ended since home or the league last asked the server.</summary>
    public bool IsMatchReturn { get; set; }
}
