/*
 * Keeps one pair of teams for league matches and one for two-on-two matches, and hands out the
 * pair that fits the current match type. The type is read again on each call, so it must be set
 * before the teams are asked for.
 */
using QV.Match.Team;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>Holds the two sides of the current match, whichever kind it is. Releasing it forgets them.</summary>
public sealed class MatchTeamManager : QVSingletonComponent<MatchTeamManager>
{
    /// <summary>
    /// The teams exist from the start but have no starters until they are initialized or replaced
    /// through SetTeam.
    /// </summary>
    public MatchUserTeam UserTeam { get; private set; } = new();
    public MatchEnemyTeam RivalTeam { get; private set; } = new();
    public EventDoublesMatchUserTeam EventDoublesUserTeam { get; private set; } = new();
    public EventDoublesMatchEnemyTeam EventDoublesRivalTeam { get; private set; } = new();

    /// <summary>
    /// Every type other than LEAGUE is treated as a two-on-two match.
    /// </summary>
    static bool IsLeague => TemporaryVariable.Match.MatchType == MatchType.LEAGUE;

    public UserTeamBase GetUserTeam() => IsLeague ? UserTeam : EventDoublesUserTeam;

    public EnemyTeamBase GetRivalTeam() => IsLeague ? RivalTeam : EventDoublesRivalTeam;

    public IReadOnlyList<BasePlayerData> GetUserMemberList() => GetUserTeam().StartingMembers;

    public IReadOnlyList<BasePlayerData> GetRivalMemberList() => GetRivalTeam().StartingMembers;

    /// <summary>
    /// Gives the limit for the kind of match, not the number of starters now in the team.
    /// </summary>
    public int GetStartingMemberMax() =>
        IsLeague ? QVConstants.Match.InGame.TEAM_MEMBER_MAX : QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX;

    /// <summary>For tools that build their own teams.</summary>
    public void SetTeam(MatchUserTeam user, MatchEnemyTeam rival)
    {
        UserTeam = user;
        RivalTeam = rival;
    }

    /// <summary>
    /// Replaces only the two-on-two pair and leaves the match type alone, so GetUserTeam returns
    /// this team only while the type is not LEAGUE.
    /// </summary>
    public void SetTeam(EventDoublesMatchUserTeam user, EventDoublesMatchEnemyTeam rival)
    {
        EventDoublesUserTeam = user;
        EventDoublesRivalTeam = rival;
    }
}
