/*
 * Loads the vote's top data and casts votes, turning the vote's response into one flat record. The
 * class stores no totals, so callers take the new ones from each answer.
 */
namespace QV.Proxy;

/// <summary>Votes for one of several candidates, paid with items.</summary>
public sealed class EventVoteProxy : ProxyBase<EventVoteProxy>
{
    public Task<Answer<EventVoteTopDataVO>> EventVoteTop(CancellationToken token, CallOptions options = 0) =>
        Post("event/vote/top", new EventVoteTopRequestVO(), static (EventVoteTopResponseVO vo) => vo.action, token, options);

    /// <summary>
    /// The points come from the action, but the rewards and titles from the user data in the common
    /// part. A list that is left out becomes empty: with no u_title, Titles has zero entries, so
    /// callers can loop without a null check.
    /// </summary>
    public Task<Answer<EventVoteExecDO>> EventVoteExec(
        int targetId,
        EventVoteExecRequestVO.ConsumeItem[] items,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        Post(
            "event/vote/exec",
            new EventVoteExecRequestVO { target_id = targetId, items = items },
            static (EventVoteExecResponseVO vo) =>
                new EventVoteExecDO(
                    vo.action.total_vote_point,
                    vo.action.add_point,
                    vo.common.user.u_present ?? [],
                    vo.common.user.u_title ?? []
                ),
            token,
            options
        );
}

/// <param name="RewardItems">The rewards in the present box.</param>
/// <param name="Titles">The titles that were granted at once.</param>
public sealed record EventVoteExecDO(
    int TotalVotePoint,
    int AddPoint,
    IReadOnlyList<UPresentVO> RewardItems,
    IReadOnlyList<UTitleVO> Titles
);
