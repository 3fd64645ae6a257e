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
        (Player, this.answer) = (player, answer);
        (player.name, player.last_login_at) = (Profile.name, Profile.last_login_at);
        UpdateFriendType(Profile.friend_type);
    }

    public FriendInformation Player { get; }
    public FriendUserProfile Profile => answer.user_profile;
    public FriendStatusState FriendType => (FriendStatusState)Player.friend_type;
    public bool IsFollowed => FriendType.HasFlag(FriendStatusState.Follow);
    public FollowAction FollowButtonAction => IsFollowed ? FollowAction.FollowRemove : FollowAction.FollowAdd;

    public bool MayFollowMore(UserRankMaster? rank) => answer.follow_num < rank?.FollowLimit;

    /// <summary>The list that waits for the return shows the change too.</summary>
    public void UpdateFriendType(int friendType)
    {
        Player.friend_type = friendType;
        TemporaryVariable.Friend.FriendList?.Find(row => row.user_id == Player.user_id)?.friend_type = friendType;
    }
}
