namespace QV.Proxy;

public sealed class UserTitleProxy : ProxyBase<UserTitleProxy>
{
    /// <param name="titleType">1 for the trophy, 2 for the label.</param>
    public Task<Answer<ResponseBaseVO>> TitleEdit(int titleType, int titleId, CancellationToken token, CallOptions options = 0) =>
        Post("user/title/edit", new UserTitleRequestVO { title_type = titleType, title_id = titleId }, token, options);
}
