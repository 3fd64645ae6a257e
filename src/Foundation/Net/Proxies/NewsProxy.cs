namespace QV.Proxy;

public sealed class NewsProxy : ProxyBase<NewsProxy>
{
    /// <summary>The notices, and the banners that open them.</summary>
    public Task<Answer<NewsVO>> GetNewsData(CancellationToken token, CallOptions options = 0) =>
        Post("news/list", new(), static (NewsResponseVO vo) => vo.action, token, options);
}
