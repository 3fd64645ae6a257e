using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.Card;

/// <summary>The cards that show an event mark now. Events begin and end on whole minutes, so the result is cached for a minute.</summary>
public sealed class EventCards
{
    (long Minute, object? Events) validFor;

    public bool IsStoryEventOpen { get; private set; }

    public HashSet<int> Story { get; } = [];

    /// <summary>The cards with a two-on-two skill. The value is true if the skill raises event points, false if it raises a status.</summary>
    public Dictionary<int, bool> Doubles { get; } = [];

    public static EventCards Now
    {
        get
        {
            var cards = App.Current.Single<EventCards>();
            (long, object?) key = (ServerClock.Instance.Now.Ticks / TimeSpan.TicksPerMinute, DatabaseManager.Instance.EventMasterTable);
            if (cards.validFor != key)
                cards.Read();
            cards.validFor = key;
            return cards;
        }
    }

    void Read()
    {
        var tables = DatabaseManager.Instance;
        Story.Clear();
        Doubles.Clear();
        IsStoryEventOpen = QVConstants.StoryEvent.IsStoryEventOpen();
        if (IsStoryEventOpen)
            Story.UnionWith(
                tables.EventEffectiveCardMasterTable.FindByEventId(QVConstants.Event.GetOpenEventID()).Select(static row => row.CardId)
            );
        foreach (var row in tables.EventEffectiveCardMasterTable.FindByEventId(QVConstants.EventDoubles.GetOpenAndEndAtEventID()))
            if (tables.CardSkillMasterTable.FindById(row.EventSkillId) is { } skill)
                Doubles.TryAdd(row.CardId, skill.IconType == (int)EventSkillIconType.POINT);
    }
}
