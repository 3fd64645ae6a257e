namespace QV.Temporary;

/// <summary>
/// What one screen leaves for another that comes some scenes later. Nothing of it is saved; another player starts with
/// fresh values.
/// </summary>
public sealed class TemporaryVariable
{
    static TemporaryVariable Current => App.Current.Single<TemporaryVariable>();

    readonly MatchMemory match = new();
    readonly EventDoublesMemory eventDoubles = new();

    public static MatchMemory Match => Current.match;
    public static EventDoublesMemory EventDoubles => Current.eventDoubles;

    /// <summary>The account has changed: nothing of the old one may be left.</summary>
    public static void Reset() => App.Current.SetSingle(new TemporaryVariable());

    public sealed class MatchMemory
    {
        /// <summary>The interrupted match that goes on.</summary>
        public LeagueResumeCheckDO? LeagueMatchResumeDo { get; set; }

        /// <summary>The deck of the next match; -1 when none was chosen.</summary>
        public int CurrentDeckNo { get; set; } = -1;

        /// <summary>A match has ended since the last visit of a top screen.</summary>
        public bool IsMatchReturn { get; set; }

        /// <summary>The match is played without being staged.</summary>
        public bool IsMatchSkip { get; set; }

        /// <summary>1 league, 2 two-on-two.</summary>
        public int MatchType { get; set; } = 1;
    }

    public sealed class EventDoublesMemory
    {
        public int EventId { get; set; }
        public int CurrentDeckNo { get; set; } = -1;

        /// <summary>A card's details were opened from the event.</summary>
        public bool IsPrevSceneEventDoubles { get; set; }
    }
}
