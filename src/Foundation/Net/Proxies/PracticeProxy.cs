/*
 * Runs a practice course on the server: start the course, start and end its menus, then end it or
 * reset it. Most requests go through Quietly, or add NoLoading themselves when they need a typed
 * answer. Only the result of a menu's end is kept here, in PracticeMenuEndDo, so that later code
 * can read it without another request.
 */
namespace QV.Proxy;

/// <summary>The practice course. There is no waiting sign, because its screens are covered during requests.</summary>
public sealed class PracticeProxy : ProxyBase<PracticeProxy>
{
    /// <summary>The result of the last menu.</summary>
    public PracticeMenuEndVO? PracticeMenuEndDo { get; private set; }

    /// <summary>
    /// Calls PostForData directly, so NoLoading applies only if the caller passes it.
    /// </summary>
    public Task<Answer<UserGetDO>> SaveDeck(PracticeDeckEditRequestVO request, CancellationToken token, CallOptions options = 0) =>
        PostForData("practice/deck/edit", request, token, options);

    public Task<Answer<UserGetDO>> SaveCostumeSetting(int charaId, int costumeId, CancellationToken token, CallOptions options = 0) =>
        Quietly(
            "practice/costume/edit",
            new PracticeSDCharaCosRequestVO { character_id = charaId, costume_id = costumeId },
            token,
            options
        );

    public Task<Answer<UserGetDO>> PracticeStartAPI(PracticeStartRequestVO request, CancellationToken token, CallOptions options = 0) =>
        Quietly("practice/start", request, token, options);

    public Task<Answer<UserGetDO>> PracticeMenuStartAPI(
        PracticeMenuStartRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Quietly("practice/menu/start", request, token, options);

    /// <summary>
    /// Returns the result to the caller and also stores it in PracticeMenuEndDo.
    /// </summary>
    public async Task<Answer<PracticeMenuEndVO>> PracticeMenuEndGetResultAPI(
        PracticeMenuEndRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    )
    {
        // Quietly can't be used here, because it returns the player's data and not the action of
        // this answer; NoLoading is therefore added by hand.
        var answer = await Post(
            "practice/menu/end",
            request,
            static (PracticeMenuEndResponseVO vo) => vo.action,
            token,
            options | CallOptions.NoLoading
        );
        // An answer without a value leaves the previous result in place, so after a failure the
        // property may still describe an earlier menu. Check the returned answer first.
        PracticeMenuEndDo = answer.Value ?? PracticeMenuEndDo;
        return answer;
    }

    /// <summary>Cancels an interrupted course.</summary>
    public Task<Answer<UserGetDO>> PracticeMenuResetAPI(CancellationToken token, CallOptions options = 0) =>
        Quietly("practice/menu/reset", new PracticeMenuResetRequestVO(), token, options);

    /// <returns>The event points for the course.</returns>
    public Task<Answer<EventReward[]>> PracticeEndAPI(CancellationToken token, CallOptions options = 0) =>
        Post(
            "practice/end",
            new PracticeEndRequestVO(),
            static (PracticeEndResponseVO vo) => vo.action?.event_rewards ?? [],
            token,
            options | CallOptions.NoLoading
        );

    /// <summary>For developers. Sends nothing and returns the player's data as they are.</summary>
    public static Task<Answer<UserGetDO>> DebugPracticeMotivationAPI(DebugPracticeMotivationRequestVO _) =>
        Task.FromResult(new Answer<UserGetDO>(Data!));

    /// <summary>
    /// The flag is combined with the caller's options by OR, so those stay in force and NoLoading
    /// can't be switched off from outside.
    /// </summary>
    Task<Answer<UserGetDO>> Quietly(string path, RequestBaseVO request, CancellationToken token, CallOptions options) =>
        PostForData(path, request, token, options | CallOptions.NoLoading);
}
