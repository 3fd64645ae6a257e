using QV.Social;
using QV.Temporary;
using static QV.FriendSceneInfo;

namespace QV.FriendProfile;

/// <summary>Another player as the server shows him, and the relation to him.</summary>
public sealed class FriendProfileModel
{
    readonly FriendProfileResult answer;

    /// <summary>The relation that the friend list has counted. Some managers follow back at once, which changes both sides.</summary>
    FriendStatusState counted;

    /// <param name="player">The record of the list row, which is brought up to date.</param>
    public FriendProfileModel(FriendInformation player, FriendProfileResult answer)
    {
        Player = player;
        this.answer = answer;
        counted = FriendType;
        player.name = Profile.name;
        player.last_login_at = Profile.last_login_at;
        UpdateFriendType(Profile.friend_type);
    }

    public FriendInformation Player { get; }
    public FriendUserProfile Profile => answer.user_profile;
    public FriendStatusState FriendType => (FriendStatusState)Player.friend_type;
    public bool IsFollowed => FriendType.HasFlag(FriendStatusState.Follow);
    public FollowAction FollowButtonAction => IsFollowed ? FollowAction.FollowRemove : FollowAction.FollowAdd;

    public bool MayFollowMore(UserRankMaster? rank) => answer.follow_num < rank?.FollowLimit;

    /// <summary>Takes over an action that the server has accepted.</summary>
    public void Apply(FollowAction action)
    {
        if (action.Side == FriendStatusState.Follow)
            answer.follow_num += action.Adds ? 1 : -1;
        UpdateFriendType(action.After(Player.friend_type));
    }

    /// <summary>Changes the relation here, and in the rows and the count that are kept for the friend list.</summary>
    void UpdateFriendType(int friendType)
    {
        Player.friend_type = friendType;
        var list = TemporaryVariable.Friend;
        if (list.FriendList?.Find(row => row.user_id == Player.user_id) is { } kept)
        {
            kept.friend_type = friendType;
            var side = list.Mode == FriendSceneState.RemoveFollower ? FriendStatusState.Follower : FriendStatusState.Follow;
            list.FollowRelationNum += (FriendType.HasFlag(side) ? 1 : 0) - (counted.HasFlag(side) ? 1 : 0);
        }
        counted = FriendType;
    }
}
