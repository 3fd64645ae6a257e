/*
 * Sends the requests of the doubles event, from its top page and deck through opponent, match
 * start, cheering and result to ranking and history. Each method fills a request object and hands
 * it with a path to the base class; where callers need only part of the response, a static lambda
 * picks it out. These classes declare no state of their own, so callers must carry the opponent,
 * scores and skip flags from one step to the next and make the calls in the order of the match.
 */
namespace QV.Proxy;

public sealed class EventDoublesTopProxy : ProxyBase<EventDoublesTopProxy>
{
    /// <param name="isDeleteCache">True if the player has returned from a match, which can then no longer be resumed.</param>
    public Task<Answer<EventDoublesTopDO>> EventDoublesTop(bool isDeleteCache, CancellationToken token, CallOptions options = 0) =>
        Post(
            "event/doubles/top",
            new EventDoublesTopRequestVO { is_delete_league_cache = isDeleteCache },
            static (EventDoublesTopResponseVO vo) => new EventDoublesTopDO(vo.action, vo.common.user.u_story_event ?? []),
            token,
            options
        );
}

/// <param name="StoryEventList">The event's stories that have changed.</param>
public sealed record EventDoublesTopDO(EventDoublesTopVO Top, IReadOnlyList<UStoryEventVO> StoryEventList);

public sealed class EventDoublesDeckProxy : ProxyBase<EventDoublesDeckProxy>
{
    public Task<Answer<UserGetDO>> EventDoublesDeckEdit(
        EventDoublesDeckEditRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => PostForData("event/doubles/deck/edit", request, token, options);
}

/// <summary>
/// The opponent comes only from the first call. The start answers with a plain ResponseBaseVO,
/// unlike the league's MatchBattleStart, so callers have to keep the target they were given.
/// </summary>
public sealed class EventDoublesBattleSelectProxy : ProxyBase<EventDoublesBattleSelectProxy>
{
    public Task<Answer<EventDoublesBattleTargetVO>> EventDoublesBattleSelect(CancellationToken token, CallOptions options = 0) =>
        Post("event/doubles/battle/target", new(), static (EventDoublesBattleTargetResponseVO vo) => vo.action, token, options);

    /// <summary>Registers a match whose result is already decided.</summary>
    public Task<Answer<ResponseBaseVO>> EventDoublesBattleStart(
        EventDoublesBattleStartRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("event/doubles/battle/start", request, token, options);
}

/// <inheritdoc cref="LeagueBattleCheerProxy"/>
public sealed class EventDoublesBattleCheerProxy : ProxyBase<EventDoublesBattleCheerProxy>
{
    /// <summary>
    /// NoLoading is only a default: a caller that passes its own options replaces it and has to
    /// include the flag again to keep the waiting sign away.
    /// </summary>
    public Task<Answer<ResponseBaseVO>> Start(int skipFlags, CancellationToken token, CallOptions options = CallOptions.NoLoading) =>
        Post("event/doubles/battle/cheer/start", new EventDoublesBattleCheerStartRequestVO { skip_flags = skipFlags }, token, options);

    /// <param name="cheer">Null when no song was played.</param>
    public Task<Answer<ResponseBaseVO>> Finish(
        EventDoublesCheerData? cheer,
        int skipFlags,
        CancellationToken token,
        CallOptions options = CallOptions.NoLoading
    ) =>
        Post(
            "event/doubles/battle/cheer/finish",
            new EventDoublesBattleCheerFinishRequestVO { cheer_info = cheer, skip_flags = skipFlags },
            token,
            options
        );
}

public sealed class EventDoublesMatchResultProxy : ProxyBase<EventDoublesMatchResultProxy>
{
    /// <summary>
    /// Both scores are plain ints, so swapping them would compile and report the reverse result.
    /// The common part of the response is passed on too, because the story rows that decide
    /// IsStoryEventOpen are there and not in the action.
    /// </summary>
    public Task<Answer<EventDoublesMatchResultDO>> EventDoublesMatchResult(
        int userScore,
        int targetScore,
        CancellationToken token,
        CallOptions options = CallOptions.NoLoading
    ) =>
        Post(
            "event/doubles/battle/finish",
            new EventDoublesMatchResultRequestVO { user_score = userScore, target_score = targetScore },
            static (EventDoublesMatchResultResponseVO vo) => new EventDoublesMatchResultDO(vo.action, vo.common),
            token,
            options
        );
}

/// <param name="IsStoryEventOpen">True if the match has unlocked an episode of the event's story.</param>
public sealed record EventDoublesMatchResultDO(EventDoublesMatchResultVO Result, bool IsStoryEventOpen)
{
    /// <summary>
    /// Derives the flag from the story rows in the answer: one row or more gives true, while an
    /// empty array or a null at any level gives false. LeagueResumeCheckDO uses this constructor
    /// too, for a result that was stored before the interruption.
    /// </summary>
    internal EventDoublesMatchResultDO(EventDoublesMatchResultVO result, ResponseCommonVO? common)
        : this(result, common?.user?.u_story_event is { Length: > 0 }) { }
}

public sealed class EventDoublesRankingProxy : ProxyBase<EventDoublesRankingProxy>
{
    /// <summary>
    /// Both ends of a page count, hence the minus one in its end: start 1 asks for ranks 1 to 100,
    /// and the next page starts at 101.
    /// </summary>
    const int PageSize = 100;

    /// <summary>One page of the ranking, starting at the given rank.</summary>
    public Task<Answer<EventDoublesRankingVO>> EventDoublesRanking(
        int eventId,
        int start,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        Ranking(
            new()
            {
                event_id = eventId,
                start = start,
                end = start + PageSize - 1,
            },
            token,
            options
        );

    /// <summary>The ranks around the player's own.</summary>
    public Task<Answer<EventDoublesRankingVO>> EventDoublesMyRanking(int eventId, CancellationToken token, CallOptions options = 0) =>
        Ranking(new() { event_id = eventId, is_display_around = true }, token, options);

    /// <summary>
    /// Shared by both kinds of request, which differ only in the fields they set: a page has start
    /// and end, while the player's surroundings leave these at their defaults and set
    /// is_display_around. The path does not name the doubles event, so event_id has to select it.
    /// </summary>
    Task<Answer<EventDoublesRankingVO>> Ranking(EventDoublesRankingRequestVO request, CancellationToken token, CallOptions options) =>
        Post("event/ranking/list", request, static (EventDoublesRankingResponseVO vo) => vo.action, token, options);
}

public sealed class EventHistoryProxy : ProxyBase<EventHistoryProxy>
{
    public Task<Answer<EventHistoryDataVO[]>> EventHistory(int eventId, CancellationToken token, CallOptions options = 0) =>
        Post(
            "event/doubles/battle/history",
            new EventHistoryRequestVO { event_id = eventId },
            static (EventHistoryResponseVO vo) => vo.action.battle_history,
            token,
            options
        );
}
