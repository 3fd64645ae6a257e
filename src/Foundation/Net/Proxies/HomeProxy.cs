using QV.Temporary;

namespace QV.Proxy;

public sealed class HomeProxy : ProxyBase<HomeProxy>
{
    const int Positions = 5;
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

    /// <summary>Dresses the character in one of the five home positions; the others keep what they wear.</summary>
    /// <param name="position">Counts from 1.</param>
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

    /// <summary>The costumes of the home positions; empty for a player without any.</summary>
    public static int[] CostumeIds =>
        Data?.HomeCard.Values.FirstOrDefault()?.VO is { } row
            ? [row.costume_anim2d_id_1, row.costume_anim2d_id_2, row.costume_anim2d_id_3, row.costume_anim2d_id_4, row.costume_anim2d_id_5]
            : [];
}
