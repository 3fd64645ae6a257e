namespace QV.Api;

/// <summary>The kinds of plays. The simulation makes the first six; the others are kinds of cuts.</summary>
public enum TechniqueCutType
{
    None,
    KICKOFF,
    KICKIN,
    GOAL_CLEARANCE,
    PASS,
    DRIBBLE,
    SHOOT,
    SAVE,
    TRAP,
    DEFENSE,
    BALL,
}

/// <summary>How a play ends.</summary>
public enum CutSceneResultType
{
    None,
    SUCCESS,
    FAILED,
    BALL_LOST,
}

public enum MatchType
{
    LEAGUE = 1,
    EVENT_DOUBLES,
}
