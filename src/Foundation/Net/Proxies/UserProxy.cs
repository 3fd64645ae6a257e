namespace QV.Proxy;

/// <summary>Brings the player's data in and restores stamina.</summary>
public sealed class UserProxy : ProxyBase<UserProxy>
{
    /// <summary>Below this step the player is still being taught.</summary>
    public static bool IsTutorial => User is { } user && user.TutorialStep < (int)TutorialStep.Finished;

    /// <summary>False while a new player is in the prologue, which needs no master tables.</summary>
    public static bool IsMasterLoad => !IsTutorial || User!.TutorialStep > (int)TutorialStep.Prologue;

    /// <param name="masters">Wire names of the tables wanted.</param>
    /// <returns>The store, with the answer merged in.</returns>
    public Task<Answer<UserGetDO>> UserGet(IEnumerable<string> masters, CancellationToken token, CallOptions options = 0) =>
        Post("user/get", new UserGetRequestVO { data = [.. masters] }, static (UserGetResponseVO vo) => Data!, token, options);

    /// <summary>All tables that a session starts with.</summary>
    public Task<Answer<UserGetDO>> UserGet(CancellationToken token, CallOptions options = 0) =>
        UserGet(UserTable.All.Where(static table => table.IsLogin).Select(static table => table.Name), token, options);

    /// <param name="isMp">Match stamina, not practice stamina.</param>
    /// <param name="item">The item to use up.</param>
    public Task<Answer<UserGetDO>> UserRecover(bool isMp, int item, int num, CancellationToken token, CallOptions options = 0) =>
        PostForData(isMp ? "user/mp/recover" : "user/ap/recover", new UserRecoverRequestVO { item_id = item, count = num }, token, options);
}
