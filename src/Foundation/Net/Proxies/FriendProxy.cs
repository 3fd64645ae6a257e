/*
 * Changes the relations between the player and others, and requests lists, profiles,
 * recommendations and search results. The four changes run through Change, which reads the changed
 * rows from the common user data, whereas the queries with a typed result take it from the action.
 * No list is stored here, so callers have to merge the changed relations into what they show, or
 * request the list again.
 */
namespace QV.Proxy;

/// <summary>Follows other players, and requests their profiles.</summary>
public sealed class FriendProxy : ProxyBase<FriendProxy>
{
    /// <summary>
    /// The answer holds only changed rows, not the whole follow list, and is empty when the server
    /// reports none.
    /// </summary>
    public Task<Answer<FriendStatus[]>> FollowAdd(int user, CancellationToken token, CallOptions options = 0) =>
        Change("friend/follow/add", new FollowRequestVO { follow_user_id = user }, token, options);

    /// <summary>
    /// Adding and removing send the same request type, so the path alone tells them apart.
    /// </summary>
    public Task<Answer<FriendStatus[]>> FollowRemove(int user, CancellationToken token, CallOptions options = 0) =>
        Change("friend/follow/remove", new FollowRequestVO { follow_user_id = user }, token, options);

    /// <summary>
    /// The follower calls need their own request type because the id travels in follower_user_id
    /// instead of follow_user_id. The response type is the same in both directions, which is why
    /// Change can serve all four.
    /// </summary>
    public Task<Answer<FriendStatus[]>> FollowerAdd(int user, CancellationToken token, CallOptions options = 0) =>
        Change("friend/follower/add", new FollowerRequestVO { follower_user_id = user }, token, options);

    public Task<Answer<FriendStatus[]>> FollowerRemove(int user, CancellationToken token, CallOptions options = 0) =>
        Change("friend/follower/remove", new FollowerRequestVO { follower_user_id = user }, token, options);

    /// <returns>The relations that changed.</returns>
    Task<Answer<FriendStatus[]>> Change(string path, RequestBaseVO request, CancellationToken token, CallOptions options) =>
        Post(path, request, static (FollowResponseVO vo) => vo.common.user.c_friend ?? [], token, options);

    /// <summary>
    /// Answers with the full result object of the action, not with the FriendStatus rows that the
    /// changes return, so the two cannot be exchanged.
    /// </summary>
    public Task<Answer<FollowListResponseResult>> GetFollowList(CancellationToken token, CallOptions options = 0) =>
        Post(
            "friend/follow/list",
            new FriendFollowListRequestVO(),
            static (FriendFollowListResponseVO vo) => vo.action.result,
            token,
            options
        );

    public Task<Answer<FollowerListResponseResult>> GetFollowerList(CancellationToken token, CallOptions options = 0) =>
        Post(
            "friend/follower/list",
            new FriendFollowerListRequestVO(),
            static (FriendFollowerListResponseVO vo) => vo.action.result,
            token,
            options
        );

    /// <summary>
    /// Takes the numeric user id, as the follow calls do. What a player types into the search is a
    /// string and goes to GetFriendSearch instead.
    /// </summary>
    public Task<Answer<FriendProfileResult>> GetFriendProfile(int user, CancellationToken token, CallOptions options = 0) =>
        Post(
            "friend/profile",
            new FriendProfileRequestVO { friend_user_id = user },
            static (FriendProfileResponseVO vo) => vo.action.result,
            token,
            options
        );

    public Task<Answer<FriendRecommendResult>> GetFriendRecommend(CancellationToken token, CallOptions options = 0) =>
        Post("friend/recommend", new FriendRecommendRequestVO(), static (FriendRecommendResponseVO vo) => vo.action.result, token, options);

    /// <param name="managerId">The id as the player has typed it.</param>
    public Task<Answer<FriendSearchResult>> GetFriendSearch(string managerId, CancellationToken token, CallOptions options = 0) =>
        Post(
            "friend/search",
            new FriendSearchRequestVO { manager_id = managerId },
            static (FriendSearchResponseVO vo) => vo.action.result,
            token,
            options
        );

    /// <summary>Returns only what every answer contains.</summary>
    public Task<Answer<ResponseBaseVO>> GetFriendTop(CancellationToken token, CallOptions options = 0) =>
        Post("friend/top", new FriendTopRequestVO(), token, options);
}
