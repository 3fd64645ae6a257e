namespace QV.Proxy;

/// <summary>Requests the player's data, and restores stamina.</summary>
public sealed class UserProxy : ProxyBase<UserProxy>
{
    /// <summary>True until the player has finished the tutorial.</summary>
    public static bool IsTutorial => User is { } user && user.TutorialStep < (int)TutorialStep.Finished;

    /// <summary>False for a new player in the prologue, which needs no master tables.</summary>
    public static bool IsMasterLoad => !IsTutorial || User!.TutorialStep > (int)TutorialStep.Prologue;

    /// <param name="masters">The names of the requested tables.</param>
    /// <returns>The client's copy of the data, updated with the answer.</returns>
    public Task<Answer<UserGetDO>> UserGet(IEnumerable<string> masters, CancellationToken token, CallOptions options = 0) =>
        Post("user/get", new UserGetRequestVO { data = [.. masters] }, static (UserGetResponseVO vo) => Data!, token, options);

    /// <summary>Requests all tables that are needed at the start of a session.</summary>
    public Task<Answer<UserGetDO>> UserGet(CancellationToken token, CallOptions options = 0) =>
        UserGet(UserTable.All.Where(static table => table.IsLogin).Select(static table => table.Name), token, options);

    /// <param name="isMp">True for the stamina for matches, false for that for practice.</param>
    /// <param name="item">The item to use.</param>
    public Task<Answer<UserGetDO>> UserRecover(bool isMp, int item, int num, CancellationToken token, CallOptions options = 0) =>
        PostForData(isMp ? "user/mp/recover" : "user/ap/recover", new UserRecoverRequestVO { item_id = item, count = num }, token, options);
}
