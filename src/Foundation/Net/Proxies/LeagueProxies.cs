using QV.Temporary;

namespace QV.Proxy;

public sealed class LeagueTopProxy : ProxyBase<LeagueTopProxy>
{
    /// <param name="isDeleteLeagueCache">True if the player has returned from a match, which can then no longer be resumed.</param>
    public async Task<Answer<LeagueTopVO>> LeagueTop(bool isDeleteLeagueCache, CancellationToken token, CallOptions options = 0)
    {
        var request = new LeagueTopRequestVO { is_delete_league_cache = isDeleteLeagueCache };
        var answer = await Post("league/top", request, static (LeagueTopResponseVO vo) => vo.action, token, options);
        if (answer.IsOk && isDeleteLeagueCache)
            TemporaryVariable.Match.LeagueMatchResumeDo = null;
        return answer;
    }
}

/// <summary>The opponents that are offered, and the match against one of them.</summary>
public sealed class MatchBattleSelectProxy : ProxyBase<MatchBattleSelectProxy>
{
    LeagueTargetVO[] offered = [];

    /// <summary>False when others have taken his place. The server would start the match against them, since it is told only the grade.</summary>
    public bool IsOffered(LeagueTargetVO opponent) =>
        offered.Any(other => (other.user_id, other.target_grade, other.power) == (opponent.user_id, opponent.target_grade, opponent.power));

    public Task<Answer<LeagueTargetVO[]>> MatchBattleSelect(CancellationToken token, CallOptions options = 0) =>
        Targets(UserProxy.IsTutorial ? "tutorial/league/targets" : "league/targets", token, options);

    /// <summary>
    /// Replaces the offered opponents. If the answer cannot be read, they are requested again, because the server may have replaced them.
    /// </summary>
    public async Task<Answer<LeagueTargetVO[]>> MatchBattleSelectRefresh(CancellationToken token, CallOptions options = 0) =>
        await Targets("league/targets/refresh", token, options) is { Failure: not Failure.Unreadable } answer
            ? answer
            : await MatchBattleSelect(token, options);

    async Task<Answer<LeagueTargetVO[]>> Targets(string path, CancellationToken token, CallOptions options)
    {
        var answer = await Post(path, new(), static (MatchBattleSelectResponseVO vo) => vo.action.battle_targets, token, options);
        offered = answer.Value ?? offered;
        return answer;
    }

    /// <summary>Registers a match whose result is already decided. The following screens only show it.</summary>
    /// <returns>The opponent.</returns>
    public Task<Answer<LeagueTargetVO>> MatchBattleStart(
        MatchBattleStartRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        Post(
            UserProxy.IsTutorial ? "tutorial/league/start" : "league/battle/start",
            request,
            static (MatchBattleStartResponseVO vo) => vo.action,
            token,
            options
        );
}

/// <summary>Other players whose captain's card can be borrowed for a match.</summary>
public sealed class MatchAssistSelectProxy : ProxyBase<MatchAssistSelectProxy>
{
    public Task<Answer<AssistResponseVO[]>> MatchAssistSelectRequest(CancellationToken token, CallOptions options = 0) =>
        Assists("league/assists", token, options);

    /// <inheritdoc cref="MatchBattleSelectProxy.MatchBattleSelectRefresh"/>
    public async Task<Answer<AssistResponseVO[]>> MatchAssistSelectRefreshRequest(CancellationToken token, CallOptions options = 0) =>
        await Assists("league/assists/refresh", token, options) is { Failure: not Failure.Unreadable } answer
            ? answer
            : await MatchAssistSelectRequest(token, options);

    Task<Answer<AssistResponseVO[]>> Assists(string path, CancellationToken token, CallOptions options) =>
        Post(path, new MatchAssistSelectVO(), static (MatchAssistSelectResponseVO vo) => vo.action.assists, token, options);
}

public sealed class MatchHistoryProxy : ProxyBase<MatchHistoryProxy>
{
    /// <param name="start">The first match to return; 1 is the newest.</param>
    public Task<Answer<MatchHistoryVO>> MatchHistory(int start, int length, CancellationToken token, CallOptions options = 0) =>
        Post(
            "league/battle/history",
            new MatchHistoryRequestVO { start = start, length = length },
            static (MatchHistoryResponseVO vo) => vo.action,
            token,
            options
        );
}

/// <summary>The cheering in the middle of a league match. Both requests are sent without the waiting sign.</summary>
public sealed class LeagueBattleCheerProxy : ProxyBase<LeagueBattleCheerProxy>
{
    public Task<Answer<ResponseBaseVO>> Start(int skipFlags, CancellationToken token, CallOptions options = CallOptions.NoLoading) =>
        Post("league/battle/cheer/start", new LeagueBattleCheerStartRequestVO { skip_flags = skipFlags }, token, options);

    /// <param name="cheer">Null when no song was played.</param>
    public Task<Answer<ResponseBaseVO>> Finish(
        CheerData? cheer,
        int skipFlags,
        CancellationToken token,
        CallOptions options = CallOptions.NoLoading
    ) =>
        Post(
            "league/battle/cheer/finish",
            new LeagueBattleCheerFinishRequestVO { cheer_info = cheer, skip_flags = skipFlags },
            token,
            options
        );
}

public sealed class MatchResultProxy : ProxyBase<MatchResultProxy>
{
    public Task<Answer<MatchResultVO>> MatchResult(
        MatchResultRequestVO request,
        CancellationToken token,
        CallOptions options = CallOptions.NoLoading
    ) => Post("league/battle/finish", request, static (MatchResultResponseVO vo) => vo.action, token, options);

    /// <summary>Ends the tutorial's match by completing a tutorial step. It gives no event points.</summary>
    public async Task<Answer<MatchResultVO>> MatchResultTutorial(CancellationToken token, CallOptions options = CallOptions.NoLoading) =>
        (await TutorialProxy.Instance.TutorialStep<TutorialMatchResultResponseVO>((int)TutorialStep.MatchEnded, token, options)).As(
            static vo =>
            {
                vo.action.result.event_rewards = [];
                return vo.action.result;
            }
        );
}
