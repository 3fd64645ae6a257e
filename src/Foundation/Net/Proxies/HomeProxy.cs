using QV.Temporary;

namespace QV.Proxy;

public sealed class HomeProxy : ProxyBase<HomeProxy>
{
    const int Positions = 5;
    ULoginBonusVO[] loginBonus = [];
    CancellationToken askedFor;

    /// <summary>True if login bonuses have to be shown.</summary>
    public bool HasLoginBonus => LoginBonus.Count > 0;
    public IReadOnlyList<ULoginBonusVO> LoginBonus => askedFor.IsCancellationRequested ? [] : loginBonus;

    /// <summary>Call this when the player has seen the bonuses.</summary>
    public void ClearLoginBonus() => loginBonus = [];

    /// <summary>Requests what home shows first. In the tutorial nothing is sent, and the answer has neither a value nor a failure.</summary>
    /// <param name="isDeleteLeagueCache">True if the player has returned from a match, which can then no longer be resumed.</param>
    /// <param name="dummyResponse">For developers: replaces the server's answer. The request is then sent even in the tutorial.</param>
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
        loginBonus = answer.Value.login_bonus ?? [];
        askedFor = token;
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

    /// <summary>Changes the costume at one of the five home positions. The others keep theirs.</summary>
    /// <param name="position">From 1.</param>
    public Task<Answer<ResponseBaseVO>> SaveHomeCostumeEdit(int position, int costumeId, CancellationToken token)
    {
        int[] ids = CostumeIds is { Length: > 0 } worn ? worn : new int[Positions];
        ids[position - 1] = costumeId;
        var request = new HomeCostumeEditRequestVO
        {
            costume_anim2d_id_1 = ids[0],
            costume_anim2d_id_2 = ids[1],
            costume_anim2d_id_3 = ids[2],
            costume_anim2d_id_4 = ids[3],
            costume_anim2d_id_5 = ids[4],
        };
        return SaveHomeCostumeEdit(request, token);
    }

    /// <summary>The costumes at the home positions; empty for a player without any.</summary>
    public static int[] CostumeIds =>
        Data?.HomeCard.Values.FirstOrDefault()?.VO is { } row
            ? [row.costume_anim2d_id_1, row.costume_anim2d_id_2, row.costume_anim2d_id_3, row.costume_anim2d_id_4, row.costume_anim2d_id_5]
            : [];
}
