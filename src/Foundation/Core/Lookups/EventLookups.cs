namespace QV;

public static partial class QVConstants
{
    static DateTime Now => ServerClock.Instance.Now;

    static bool IsWithin(EventMaster row, string end) => Period.Holds(row.StartAt, end, Now);

    /// <summary>The events that are running, and the bonus that cards give in them.</summary>
    public static class Event
    {
        /// <summary>The scene of each kind of event. The event's logo opens it, and is hidden in it.</summary>
        public static readonly IReadOnlyDictionary<EventKind, string> CheckInvisibleSceneDictionary = new Dictionary<EventKind, string>
        {
            [EventKind.Story] = SceneConstants.STORY_EVENT_TOP,
            [EventKind.Doubles] = SceneConstants.EVENT_DOUBLES_TOP,
            [EventKind.SchoolVote] = SceneConstants.EVENT_VOTE,
            [EventKind.CharacterVote] = SceneConstants.EVENT_VOTE,
        };

        /// <summary>In the order of the table.</summary>
        public static IReadOnlyList<EventMaster> GetInSessionEvents() => Master.RunningEvents(Now);

        public static IReadOnlyList<EventMaster> GetOpenEventMasterListSortById() =>
            [.. GetInSessionEvents().OrderBy(static row => row.Id)];

        public static bool IsOpenEvent(int eventType) => GetInSessionEvents().Any(row => row.EventType == eventType);

        /// <summary>The lowest id of a running event, or 0.</summary>
        public static int GetOpenEventID() => GetInSessionEvents().Select(static row => row.Id).DefaultIfEmpty().Min();

        /// <summary>The first running event that has a skill for this card, or 0.</summary>
        public static int GetOpenEventID(int cardId) =>
            GetOpenEventMasterListSortById().FirstOrDefault(row => Master.EventSkill(row.Id, cardId) != null)?.Id ?? 0;

        /// <summary>The event that belongs to this card, even if it is not running, or 0.</summary>
        public static int GetCardEventId(int cardId) =>
            Master.EventEffectiveCardMasterTable.Rows.FirstOrDefault(row => row.CardId == cardId)?.EventId ?? 0;

        /// <summary>The bonus of a card's event skill, or 0. The limit breaks decide the skill's level.</summary>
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

        /// <summary>The running events and those whose results are still shown.</summary>
        public static IReadOnlyList<EventMaster> GetCheckOpenAndCloseDyaMasterList() =>
            [.. Master.EventMasterTable.Rows.Where(static row => IsWithin(row, row.CloseAt)).OrderBy(static row => row.Id)];

        /// <summary>The number of the event's point items that the player has.</summary>
        public static string FormatTextUserEventPt(int itemId) => (ProxyBase.Data?.ItemCount(itemId) ?? 0).ToStringThousandSeparator();

        /// <summary>The position of the event's mark on a card, for each kind of card view.</summary>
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
        /// <summary>The preference key for a vote target whose stamp has been shown; the placeholders are event and target.</summary>
        public const string PLAYER_PREFS_KEY_VOTE_COMPLETE_STAMP_FORMAT = "event_vote_complete_stamp_{0}_{1}";
        public const string SETTING_KEY_OFFICIAL_URL = "EVENT_VOTE_OFFICIAL_URL";
        public const string PASSCHAT_ID_FORMAT = "{0}{1:00}";
        public const float DURATION_STAMP_ANIMATION = 0.6f;
        public const int TOTAL_VOTE_REWARD_ITEM_ID = 3000002;

        public static bool IsVoteEvent(int eventType) => (EventKind)eventType is EventKind.SchoolVote or EventKind.CharacterVote;
    }
}
