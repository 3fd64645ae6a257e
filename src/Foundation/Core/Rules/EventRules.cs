namespace QV;

public static partial class QVConstants
{
    static DateTime Now => ServerClock.Instance.Now;

    static bool IsWithin(EventMaster row, string end) => Period.Holds(row.StartAt, end, Now);

    /// <summary>The events that run now, and what cards earn in them.</summary>
    public static class Event
    {
        /// <summary>The screen of each kind of event. Its logo leads there, and is not shown on it.</summary>
        public static readonly IReadOnlyDictionary<EventKind, string> CheckInvisibleSceneDictionary = new Dictionary<EventKind, string>
        {
            [EventKind.Story] = SceneConstants.STORY_EVENT_TOP,
            [EventKind.Doubles] = SceneConstants.EVENT_DOUBLES_TOP,
            [EventKind.SchoolVote] = SceneConstants.EVENT_VOTE,
            [EventKind.CharacterVote] = SceneConstants.EVENT_VOTE,
        };

        /// <summary>In the table's order.</summary>
        public static IReadOnlyList<EventMaster> GetInSessionEvents() => Master.RunningEvents(Now);

        public static IReadOnlyList<EventMaster> GetOpenEventMasterListSortById() =>
            [.. GetInSessionEvents().OrderBy(static row => row.Id)];

        public static bool IsOpenEvent(int eventType) => GetInSessionEvents().Any(row => row.EventType == eventType);

        /// <summary>The lowest id of those that run, or 0.</summary>
        public static int GetOpenEventID() => GetInSessionEvents().Select(static row => row.Id).DefaultIfEmpty().Min();

        /// <summary>The first of them that has a skill for this card, or 0.</summary>
        public static int GetOpenEventID(int cardId) =>
            GetOpenEventMasterListSortById().FirstOrDefault(row => Master.EventSkill(row.Id, cardId) != null)?.Id ?? 0;

        /// <summary>The event that names this card, whether it runs or not, or 0.</summary>
        public static int GetCardEventId(int cardId) =>
            Master.EventEffectiveCardMasterTable.Rows.FirstOrDefault(row => row.CardId == cardId)?.EventId ?? 0;

        /// <summary>What a card's event skill gives, or 0. The skill's level follows the limit breaks.</summary>
        public static int GetCardSkillBonusEffectValue(int cardId, int limitBreakCount, IReadOnlyList<EventMaster> openEventMasterList) =>
            Master.EventEffectiveCardMasterTable.Rows.FirstOrDefault(row =>
                row.CardId == cardId && openEventMasterList.Any(e => e.Id == row.EventId)
            )
                is { } named
            && Master.CardSkillMasterTable.FindById(named.EventSkillId) is { } skill
                ? Master.EventSkillEffect(skill, limitBreakCount)?.EffectValue ?? 0
                : 0;
    }

    public static class StoryEvent
    {
        public static bool IsStoryEventOpen() =>
            GetCheckOpenAndEndDayMasterList().Any(static row => (EventKind)row.EventType == EventKind.Story);

        public static IReadOnlyList<EventMaster> GetCheckOpenAndEndDayMasterList() =>
            [.. Master.EventMasterTable.Rows.Where(static row => IsWithin(row, row.EndAt)).OrderBy(static row => row.Id)];

        /// <summary>Also those whose results are still shown.</summary>
        public static IReadOnlyList<EventMaster> GetCheckOpenAndCloseDyaMasterList() =>
            [.. Master.EventMasterTable.Rows.Where(static row => IsWithin(row, row.CloseAt)).OrderBy(static row => row.Id)];

        /// <summary>How many of an event's point items the player has.</summary>
        public static string FormatTextUserEventPt(int itemId) => (ProxyBase.Data?.ItemCount(itemId) ?? 0).ToStringThousandSeparator();

        /// <summary>Where the event's mark sits on a card, by the kind of card view.</summary>
        public static class Common
        {
            public static readonly Vector2 CARD_LIST_ICON_POS = new(108, -35);
            public static readonly Vector2 CARD_SMALL_ICON_POS = new(40, -26.5f);
            public static readonly Vector2 CARD_ASSIST_ICON_POS = new(48, -32);
            public static readonly Vector2 CARD_SUB_ASSIST_ICON_POS = new(43, -27);
            public static readonly Vector2 CARD_OTHER_PLAYER_ICON_POS = new(43, -30);
            public const float STORY_EVENT_ICON_SIZE = 25;
            public const float STORY_EVENT_ICON_SMALL_SIZE = 20;
        }
    }

    public static class EventVote
    {
        /// <summary>Remembers that the stamp of a vote target was shown: event, then target.</summary>
        public const string PLAYER_PREFS_KEY_VOTE_COMPLETE_STAMP_FORMAT = "event_vote_complete_stamp_{0}_{1}";
        public const string SETTING_KEY_OFFICIAL_URL = "EVENT_VOTE_OFFICIAL_URL";
        public const string PASSCHAT_ID_FORMAT = "{0}{1:00}";
        public const float DURATION_STAMP_ANIMATION = 0.6f;
        public const int TOTAL_VOTE_REWARD_ITEM_ID = 3000002;

        public static bool IsVoteEvent(int eventType) => (EventKind)eventType is EventKind.SchoolVote or EventKind.CharacterVote;
    }
}
