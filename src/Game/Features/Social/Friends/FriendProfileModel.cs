using QV.Social;
using QV.Temporary;
using static QV.FriendSceneInfo;

namespace QV.FriendProfile;

/// <summary>Another player as the server shows him, and the relation to him.</summary>
public sealed class FriendProfileModel
{
    readonly FriendProfileResult answer;

    /// <param name="player">The record of the list row, which is brought up to date.</param>
    public FriendProfileModel(FriendInformation player, FriendProfileResult answer)
    {
        Player = player;
        this.answer = answer;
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

    /// <summary>Takes over an action that the server has accepted, also into the count that is kept for the friend list.</summary>
    public void Apply(FollowAction action)
    {
        int step = action.Adds ? 1 : -1;
        var list = TemporaryVariable.Friend;
        bool isFollow = action.Side == FriendStatusState.Follow;
        if (isFollow)
            answer.follow_num += step;
        if (isFollow == (list.Mode != FriendSceneState.RemoveFollower))
            list.FollowRelationNum += step;
        UpdateFriendType(action.After(Player.friend_type));
    }

    /// <summary>Changes the relation here and in the rows that are kept for the friend list.</summary>
    void UpdateFriendType(int friendType)
    {
        Player.friend_type = friendType;
        TemporaryVariable.Friend.FriendList?.Find(row => row.user_id == Player.user_id)?.friend_type = friendType;
    }
}
