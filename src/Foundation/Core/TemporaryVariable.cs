namespace QV.Temporary;

/// <summary>What one screen leaves behind for another that comes later. It lasts as long as the run and is never saved.</summary>
public static class TemporaryVariable
{
    sealed class Shelf
    {
        public readonly MatchVariables Match = new();
        public readonly EventDoublesVariables EventDoubles = new();
        public readonly ShopVariables Shop = new();
        public readonly CardDetailVariables CardDetail = new();
        public readonly ScoutVariables Scout = new();
        public readonly RankingVariables Ranking = new();
        public readonly FriendVariables Friend = new();
    }

    static Shelf Held => App.Current.Single<Shelf>();
    public static MatchVariables Match => Held.Match;
    public static EventDoublesVariables EventDoubles => Held.EventDoubles;
    public static ShopVariables Shop => Held.Shop;

    public static CardDetailVariables EventDoublesPlayerCardDetail => Held.CardDetail;

    public static ScoutVariables Scout => Held.Scout;

    public static RankingVariables EventDoublesRanking => Held.Ranking;

    public static FriendVariables Friend => Held.Friend;

    /// <summary>Nothing of one player may reach the next.</summary>
    public static void Clear() => App.Current.SetSingle(new Shelf());
}

public sealed class MatchVariables
{
    /// <summary>The deck that the player chose for the next match, or -1.</summary>
    public int CurrentDeckNo { get; set; } = -1;

    /// <summary>The event has decks of its own, so the league forgets which one played there.</summary>
    public Api.MatchType MatchType
    {
        get;
        set
        {
            if (value == Api.MatchType.LEAGUE && field != value)
                CurrentDeckNo = -1;
            field = value;
        }
    } = Api.MatchType.LEAGUE;

    /// <summary>The player wants the result without watching the match.</summary>
    public bool IsMatchSkip { get; set; }

    /// <summary>A match that was broken off and is to go on.</summary>
    public LeagueResumeCheckDO? LeagueMatchResumeDo { get; set; }

    /// <summary>A match has ended since home or the league last asked the server.</summary>
    public bool IsMatchReturn { get; set; }

    /// <summary>The running match is the one of the tutorial.</summary>
    public bool IsTutorial { get; set; }

    /// <summary>The characters who sing the cheer song.</summary>
    public List<int>? SongCharacters { get; set; } = [];

    /// <summary>Episodes that the last match unlocked, until the league's top has shown them.</summary>
    public List<int>? CardStoryIds { get; set; }
    public List<int>? SchoolStoryIds { get; set; }
    public List<int>? EventStoryIds { get; set; }
    public QVConstants.TipsLoading.TipsMatchType tipsType { get; set; }
    public bool isAppearStarPlayer { get; set; }
}

public sealed class EventDoublesVariables
{
    /// <summary>The event that the player chose, or 0.</summary>
    public int EventId { get; set; }

    /// <summary>The player's place and score, while the reward screen shows them. Its arguments hold both.</summary>
    public int Ranking => (SceneTransitioner.Instance.Args as EventDoublesRewardArgs)?.Ranking ?? 0;
    public int Point => (SceneTransitioner.Instance.Args as EventDoublesRewardArgs)?.Point ?? 0;

    /// <summary>The deck of the next two-on-two match, or -1.</summary>
    public int CurrentDeckNo { get; set; } = -1;

    /// <summary>The server time at which the offered star opponents leave; none for normal opponents.</summary>
    public DateTime? StarUntil { get; set; }
}

/// <summary>The row at which a page of the ranking opens.</summary>
public enum ERefreshType
{
    Top,
    Bottom,
    BottomEx,
}

/// <summary>The place in the event ranking, kept while a profile is open.</summary>
public sealed class RankingVariables
{
    public bool IsKeepPosition { get; set; }
    public int StartRanking { get; set; }
    public ERefreshType RefreshType { get; set; }
    public bool IsUpperButton { get; set; }
    public bool IsLowerButton { get; set; }
    public float AnchoredPosY { get; set; }
}

/// <summary>The friend list, kept while a profile is open.</summary>
public sealed class FriendVariables
{
    public List<FriendInformation>? FriendList { get; set; }
    public FriendSceneInfo.FriendSceneState Mode { get; set; }
    public int FollowRelationNum { get; set; }
}

public sealed class ShopVariables
{
    /// <summary>The shop was opened: its mark stays off until the game is started anew.</summary>
    public bool IsViewShopBadgeOptionScene { get; set; }
    public bool IsShopBadge { get; set; }
}

public sealed class CardDetailVariables
{
    /// <summary>The card details were opened from the two-on-two event. Their arguments tell it.</summary>
    public bool isPrevSceneEventDoubles =>
        SceneTransitioner.Instance.CurrentScene?.Args
            is CardDetailsArgs { IsEventDoubles: true }
                or CardDetailsOtherArgs { IsEventDoubles: true };
}

public sealed class ScoutVariables
{
    /// <summary>The draw that the result screen shows. Its arguments hold it.</summary>
    public ScoutExecApiData? ScoutExecApiData => (SceneTransitioner.Instance.Args as ScoutDrawArgs)?.Draw;
}
