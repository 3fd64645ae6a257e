/*
 * Lists the scouts, shows their details and draws cards. A draw that may be repeated goes from
 * ScoutExec to ScoutRetryExec, can be repeated there, and ends with ScoutRetryDecide. All three
 * share Draw, which posts and keeps the last result in ScoutExecResponse; ScoutList does the same
 * for the list.
 */
namespace QV.Proxy;

/// <summary>Draws new cards. The last answers are kept for the next screens.</summary>
public sealed class ScoutProxy : ProxyBase<ScoutProxy>
{
    /// <summary>
    /// Empty until a list has arrived, then replaced as a whole by each new one.
    /// </summary>
    public IReadOnlyList<ScoutListResultResponseVO> ScoutListResponse { get; private set; } = [];
    /// <summary>
    /// Null until the first successful draw. A decision overwrites it too, because it also runs
    /// through Draw.
    /// </summary>
    public ScoutExecActionResponseVO? ScoutExecResponse { get; private set; }

    /// <summary>
    /// NoLoading is only the default here: a caller that passes other options replaces it and must
    /// add the flag again to keep it.
    /// </summary>
    public async Task<Answer<ScoutListResultResponseVO[]>> ScoutList(CancellationToken token, CallOptions options = CallOptions.NoLoading)
    {
        var answer = await Post("gasha/list", new(), static (ScoutListResponseVO vo) => vo.action.result, token, options);
        // A failed request has no value, so screens keep the last good list while the caller sees
        // the failure in the returned answer.
        ScoutListResponse = answer.Value ?? ScoutListResponse;
        return answer;
    }

    /// <summary>The cards of a scout and their probabilities.</summary>
    public Task<Answer<ScoutDetailResultResponseVO>> ScoutDetail(
        ScoutDetailRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("gasha/detail", request, static (ScoutDetailResponseVO vo) => vo.action.result, token, options);

    /// <param name="isRetry">True if the player may draw again before the result is final.</param>
    public Task<Answer<ScoutExecActionResponseVO>> ScoutExec(
        int gasha,
        int condition,
        int count,
        bool isRetry,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        isRetry
            ? ScoutRetryExec(gasha, condition, token, options)
            : Draw(
                "gasha/exec",
                new ScoutExecRequestVO
                {
                    gasha_id = gasha,
                    gasha_condition_id = condition,
                    gasha_exec_count = count,
                },
                token,
                options
            );

    /// <summary>Draws again.</summary>
    public Task<Answer<ScoutExecActionResponseVO>> ScoutRetryExec(
        int gasha,
        int condition,
        CancellationToken token,
        CallOptions options = 0
    ) => Draw("gasha/retry/exec", new ScoutRetryRequestVO { gasha_id = gasha, gasha_condition_id = condition }, token, options);

    /// <summary>Makes the last result final.</summary>
    public Task<Answer<ScoutExecActionResponseVO>> ScoutRetryDecide(
        int gasha,
        int condition,
        CancellationToken token,
        CallOptions options = 0
    ) => Draw("gasha/retry/decide", new ScoutRetryRequestVO { gasha_id = gasha, gasha_condition_id = condition }, token, options);

    /// <summary>
    /// The one place that sets ScoutExecResponse. A new kind of draw should go through it, or the
    /// next screens would show the result before.
    /// </summary>
    async Task<Answer<ScoutExecActionResponseVO>> Draw(string path, RequestBaseVO request, CancellationToken token, CallOptions options)
    {
        var answer = await Post(path, request, static (ScoutExecResponseVO vo) => vo.action, token, options);
        // Without a value the earlier result stays, so the property alone doesn't prove that the
        // latest draw succeeded.
        ScoutExecResponse = answer.Value ?? ScoutExecResponse;
        return answer;
    }
}
