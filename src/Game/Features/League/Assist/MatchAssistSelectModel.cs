namespace QV.MatchAssisitSelect;

/// <summary>The assists on offer, and their order.</summary>
public sealed class MatchAssistSelectModel(bool isEventDoubles) : CountdownModel
{
    readonly IReadOnlyList<EventMaster> events = QVConstants.Event.GetInSessionEvents();

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<AssistResponseVO> Assists { get; set; } = [];

    /// <summary>An event runs whose bonus counts in this kind of match.</summary>
    public bool HasBonus => events.Any(row => IsDoubles(row) == isEventDoubles);

    static bool IsDoubles(EventMaster row) => (EventKind)row.EventType == EventKind.Doubles;

    public IEnumerable<AssistResponseVO> SortAssistList(AssistSort sort)
    {
        EventMaster[] counted = [.. events.Where(row => !isEventDoubles || IsDoubles(row))];
        return sort.Apply(Assists, card => QVConstants.Event.GetCardSkillBonusEffectValue(card.card_id, card.limit_break_count, counted));
    }
}
