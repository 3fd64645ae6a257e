namespace QV.Temporary;

/// <summary>
/// State that several screens share. Each class below tells who writes it and who reads it. It is never saved and ends with the run. The
/// arguments of a single screen are in its <see cref="SceneArgs"/>.
/// </summary>
public static class TemporaryVariable
{
    sealed class Variables
    {
        public readonly MatchVariables Match = new();
        public readonly EventDoublesVariables EventDoubles = new();
        public readonly ShopVariables Shop = new();
        public readonly CardDetailVariables CardDetail = new();
        public readonly ScoutVariables Scout = new();
        public readonly FriendVariables Friend = new();
        public readonly HomeVariables Home = new();
    }

    static Variables Held => App.Current.Single<Variables>();
    public static MatchVariables Match => Held.Match;
    public static EventDoublesVariables EventDoubles => Held.EventDoubles;
    public static ShopVariables Shop => Held.Shop;

    public static CardDetailVariables EventDoublesPlayerCardDetail => Held.CardDetail;

    public static ScoutVariables Scout => Held.Scout;

    /// <summary>The place in the event's ranking while that is shown; taken from the scene's arguments.</summary>
    public static EventDoublesRankingArgs EventDoublesRanking => SceneTransitioner.Instance.Args as EventDoublesRankingArgs ?? new();

    public static FriendVariables Friend => Held.Friend;
    public static HomeVariables Home => Held.Home;

    /// <summary>Forgets everything, because another player may log in.</summary>
    public static void Clear() => App.Current.SetSingle(new Variables());
}

/// <summary>
/// The next match or the current one. Written by the deck screens, the opponent selections and the title, which resumes matches; read by
/// the match and its loading screen. The result also stores here what home and the league's top show afterwards.
/// </summary>
public sealed class MatchVariables
{
    /// <summary>The deck for the next match, or -1.</summary>
    public int CurrentDeckNo { get; set; } = -1;

    /// <summary>A change back to the league forgets the chosen deck, because the event has its own decks.</summary>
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

    /// <summary>True if the player wants the result without watching the match.</summary>
    public bool IsMatchSkip { get; set; }

    /// <summary>An interrupted match that has to be resumed.</summary>
    public LeagueResumeCheckDO? LeagueMatchResumeDo { get; set; }

    /// <summary>True if a match has ended since home or the league last sent a request.</summary>
    public bool IsMatchReturn { get; set; }

    /// <summary>True during the match of the tutorial.</summary>
    public bool IsTutorial { get; set; }

    /// <summary>The characters who sing the cheer song.</summary>
    public List<int>? SongCharacters { get; set; } = [];

    /// <summary>The episodes that the last match unlocked, until the league's top has shown them.</summary>
    public List<int>? CardStoryIds { get; set; }
    public List<int>? SchoolStoryIds { get; set; }
    public List<int>? EventStoryIds { get; set; }

    /// <summary>The kind of tips on the next loading screen: for the time before a match, or after a win, a draw or a defeat.</summary>
    public QVConstants.TipsLoading.TipsMatchType tipsType { get; set; }

    /// <summary>True if a star opponent has appeared after the last event match. The event's top resets it.</summary>
    public bool isAppearStarPlayer { get; set; }
}

/// <summary>The two-on-two event that the player has opened. Every way into the event writes it; all its screens read it.</summary>
public sealed class EventDoublesVariables
{
    /// <summary>The chosen event, or 0.</summary>
    public int EventId { get; set; }

    /// <summary>The player's place while the reward screen is shown; taken from the scene's arguments.</summary>
    public int Ranking => (SceneTransitioner.Instance.Args as EventDoublesRewardArgs)?.Ranking ?? 0;
    public int Point => (SceneTransitioner.Instance.Args as EventDoublesRewardArgs)?.Point ?? 0;

    /// <summary>The deck for the next two-on-two match, or -1.</summary>
    public int CurrentDeckNo { get; set; } = -1;

    /// <summary>The server time until which the offered star opponents stay; null for normal opponents.</summary>
    public DateTime? StarUntil { get; set; }
}

/// <summary>
/// The friend list while a profile is open. The list stores its rows here, the profile updates the player who was followed or unfollowed,
/// and the list reads them again.
/// </summary>
public sealed class FriendVariables
{
    public List<FriendInformation>? FriendList { get; set; }
    public FriendSceneInfo.FriendSceneState Mode { get; set; }
    public int FollowRelationNum { get; set; }
}

/// <summary>The badge for the shop on the options screen. The shop's top removes it.</summary>
public sealed class ShopVariables
{
    /// <summary>True after the player has opened the shop. The badge then stays hidden for the rest of the run.</summary>
    public bool IsViewShopBadgeOptionScene { get; set; }
    public bool IsShopBadge { get; set; }
}

public sealed class CardDetailVariables
{
    /// <summary>True if the card details were opened from the two-on-two event; taken from the scene's arguments.</summary>
    public bool isPrevSceneEventDoubles =>
        SceneTransitioner.Instance.CurrentScene?.Args
            is CardDetailsArgs { IsEventDoubles: true }
                or CardDetailsOtherArgs { IsEventDoubles: true };
}

public sealed class ScoutVariables
{
    /// <summary>The draw on the result screen; taken from the scene's arguments.</summary>
    public ScoutExecApiData? ScoutExecApiData => (SceneTransitioner.Instance.Args as ScoutDrawArgs)?.Draw;
}

/// <summary>Written and read by home, at each visit.</summary>
public sealed class HomeVariables
{
    /// <summary>The id of the last line that fitted the moment. The next visit does not begin with it.</summary>
    public int SpokenLineId { get; set; }
}
