namespace QV.MatchResult;

public enum MatchResultTypeState
{
    None = -1,
    Lose,
    Draw,
    Win,
}

public enum ResultTypeState
{
    None = -1,
    HighTouch,
    Player,
    Card,
}

/// <summary>The outcome of the match, and the phase that the result scene is in.</summary>
public sealed class MatchResultState
{
    public MatchResultTypeState Outcome { get; set; } = MatchResultTypeState.None;
    public ResultTypeState Phase { get; set; } = ResultTypeState.None;

    public static MatchResultTypeState OutcomeOf((int User, int Rival) score) =>
        (MatchResultTypeState)(Math.Sign(score.User - score.Rival) + 1);
}
