using QV.Temporary;

namespace QV.Proxy;

public sealed class HomeProxy : ProxyBase<HomeProxy>
{
    ULoginBonusVO[] loginBonus = [];
    CancellationToken askedFor;

    /// <summary>There are login bonuses to play, on the screen that asked for them.</summary>
    public bool HasLoginBonus => LoginBonus.Count > 0;
    public IReadOnlyList<ULoginBonusVO> LoginBonus => askedFor.IsCancellationRequested ? [] : loginBonus;

    /// <summary>The player has seen them.</summary>
    public void ClearLoginBonus() => loginBonus = [];

    /// <summary>What home shows first. In the tutorial nothing is asked: the answer has neither a value nor a failure.</summary>
    /// <param name="isDeleteLeagueCache">The player came back from a match, which can no longer be resumed.</param>
    /// <param name="dummyResponse">For developers: takes the place of the server's answer. The call is sent even in the tutorial.</param>
    public async Task<Answer<HomeTopVO>> HomeTop(
        bool isDeleteLeagueCache,
        CancellationToken token,
        CallOptions options = 0,
        string? dummyResponse = null
    )
    {
        if (UserProxy.IsTutorial && dummyResponse == null)
            return new(null);
        DummyResponse = dummyResponse;
        var request = new HomeTopRequestVO { is_delete_league_cache = isDeleteLeagueCache };
        var answer = await Post("home/top", request, static (HomeTopResponseVO vo) => vo.action, token, options);
        if (!answer.IsOk)
            return answer;
        (loginBonus, askedFor) = (answer.Value.login_bonus ?? [], token);
        if (isDeleteLeagueCache)
            TemporaryVariable.Match.LeagueMatchResumeDo = null;
        return answer;
    }

    public Task<Answer<ResponseBaseVO>> SaveHomeCardEdit(HomeCardEditRequestVO request, CancellationToken token, CallOptions options = 0) =>
        Post("home/card/edit", request, token, options);

    public Task<Answer<ResponseBaseVO>> SaveHomeCostumeEdit(
        HomeCostumeEditRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("home/costume/edit", request, token, options);
}
