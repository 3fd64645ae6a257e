namespace QV.Api;

/// <summary>The kinds of plays. The simulation uses the first six; the others are only for cuts.</summary>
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

/// <summary>The outcome of a play.</summary>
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
