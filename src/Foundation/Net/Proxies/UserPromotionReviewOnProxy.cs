namespace QV.Proxy;

public sealed class UserPromotionReviewOnProxy : ProxyBase<UserPromotionReviewOnProxy>
{
    public const string API_URL = "user/promotion/review/on";

    /// <summary>Reports that the player was asked for a review, so that he is not asked again.</summary>
    public Task<Answer<ResponseBaseVO>> UserPromotionReview(CancellationToken token, CallOptions options = 0) =>
        Post(API_URL, new UserPromotionReviewOnRequestVO(), token, options);
}
