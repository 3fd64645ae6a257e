namespace QV.Temporary;

/// <summary>
/// What several screens work on in turn: each holder below tells who writes it and who reads it. It lasts as long as the run and
/// is never saved. What a single screen is opened with, or shows again on the way back, is in its <see cref="SceneArgs"/>.
/// </summary>
public static class TemporaryVariable
{
    sealed class Shelf
    {
        public readonly MatchVariables Match = new();
        public readonly EventDoublesVariables EventDoubles = new();
        public readonly ShopVariables Shop = new();
        public readonly CardDetailVariables CardDetail = new();
        public readonly ScoutVariables Scout = new();
        public readonly FriendVariables Friend = new();
    }

    static Shelf Held => App.Current.Single<Shelf>();
    public static MatchVariables Match => Held.Match;
    public static EventDoublesVariables EventDoubles => Held.EventDoubles;
    public static ShopVariables Shop => Held.Shop;

    public static CardDetailVariables EventDoublesPlayerCardDetail => Held.CardDetail;

    public static ScoutVariables Scout => Held.Scout;

    /// <summary>The place in the event's ranking, while that is shown. Its arguments hold it.</summary>
    public static EventDoublesRankingArgs EventDoublesRanking => SceneTransitioner.Instance.Args as EventDoublesRankingArgs ?? new();

    public static FriendVariables Friend => Held.Friend;

    /// <summary>Nothing of one player may reach the next.</summary>
    public static void Clear() => App.Current.SetSingle(new Shelf());
}

/// <summary>
/// The next match or the one under way. The deck screens, the opponent selections and the title, which resumes a match, write it;
/// the match and its loading read it. The result leaves here what home and the league's top tell afterwards.
/// </summary>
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

    /// <summary>Which tips the next loading shows: those before a match, or those after a win, a draw or a defeat.</summary>
    public QVConstants.TipsLoading.TipsMatchType tipsType { get; set; }

    /// <summary>The last event match brought a star opponent. The event's top clears it.</summary>
    public bool isAppearStarPlayer { get; set; }
}

/// <summary>The two-on-two event that the player is in. Whatever leads into the event writes it, and all its screens read it.</summary>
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

/// <summary>
/// The friend list while a profile is open. The list leaves its rows here, the profile changes the one that the player follows or
/// no longer follows, and the list takes them back.
/// </summary>
public sealed class FriendVariables
{
    public List<FriendInformation>? FriendList { get; set; }
    public FriendSceneInfo.FriendSceneState Mode { get; set; }
    public int FollowRelationNum { get; set; }
}

/// <summary>The shop's mark on the options screen. The shop's top switches it off.</summary>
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
