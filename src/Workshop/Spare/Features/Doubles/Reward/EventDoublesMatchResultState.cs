namespace QV.EventDoublesMatchResult;

/// <summary>The result of a two-on-two match, and the visible page of its result screen.</summary>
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
