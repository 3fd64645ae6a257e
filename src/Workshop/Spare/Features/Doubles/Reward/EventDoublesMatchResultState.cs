namespace QV.EventDoublesMatchResult;

/// <summary>How a two-on-two match has ended, and which page of its result shows.</summary>
public sealed class EventDoublesMatchResultState : Component
{
    public enum EventDoublesMatchResultTypeState
    {
        None = -1,
        Lose,
        Draw,
        Win,
    }

    public enum EventDoublesMatchResultViewState
    {
        None = -1,
        Card,
        Player,
    }

    public EventDoublesMatchResultTypeState MatchResultType { get; set; } = EventDoublesMatchResultTypeState.None;
    public EventDoublesMatchResultViewState MatchResultView { get; set; } = EventDoublesMatchResultViewState.None;
}
