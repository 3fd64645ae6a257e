using QV.Social;
using QV.Temporary;
using static QV.FriendSceneInfo;

namespace QV.FriendList;

public sealed record FriendPlayerInfinityCellData(FriendInformation FriendInformation, FriendSceneState SceneState);

/// <summary>The players of one list mode, and the count of relations beside them.</summary>
public sealed class FriendListModel(FriendSceneState mode, UserRankMaster? rank)
{
    List<FriendInformation> players = [];

    public FriendSceneState Mode => mode;
    public IEnumerable<FriendPlayerInfinityCellData> Rows => players.Select(player => new FriendPlayerInfinityCellData(player, mode));
    public int FollowRelationNum { get; private set; }
    public int FollowRelationMaxNum => (mode == FriendSceneState.RemoveFollower ? rank?.FollowerLimit : rank?.FollowLimit) ?? 0;

    /// <summary>What the button of a row does.</summary>
    public FollowAction RowAction =>
        mode switch
        {
            FriendSceneState.FollowList => FollowAction.FollowRemove,
            FriendSceneState.RemoveFollower => FollowAction.FollowerRemove,
            _ => FollowAction.FollowAdd,
        };

    public sealed record Listing(FriendInformation[] Players, int Count);

    /// <summary>Asks the server for the rows. After a failure they stay as they were.</summary>
    public async Task<Answer<Listing>> CreateFriendList(string searchId, CancellationToken token)
    {
        const CallOptions own = CallOptions.OwnErrors;
        var proxy = FriendProxy.Instance;
        var answer = mode switch
        {
            FriendSceneState.FollowList => (await proxy.GetFollowList(token, own)).As(r => new Listing(r.follow_user_list, r.follow_num)),
            FriendSceneState.FollowerList or FriendSceneState.RemoveFollower => (await proxy.GetFollowerList(token, own)).As(
                r => new Listing(r.follower_user_list, mode == FriendSceneState.FollowerList ? r.follow_num : r.follower_num)
            ),
            FriendSceneState.FavoriteFriend => (await proxy.GetFriendRecommend(token, own)).As(r => new Listing(
                r.recommend_list,
                r.follow_num
            )),
            FriendSceneState.IdSearch => (await proxy.GetFriendSearch(searchId, token, own)).As(r => new Listing(
                string.IsNullOrEmpty(r.user_data.name) ? [] : [r.user_data],
                r.follow_num
            )),
            _ => new(new([], 0)),
        };
        if (answer.IsOk)
        {
            players = [.. answer.Value.Players];
            FollowRelationNum = answer.Value.Count;
        }
        return answer;
    }

    /// <summary>Keeps the rows for the return from a profile, except those of a search, which is made again.</summary>
    public void Keep(FriendVariables kept)
    {
        kept.FriendList = mode == FriendSceneState.IdSearch ? null : players;
        kept.Mode = mode;
        kept.FollowRelationNum = FollowRelationNum;
    }

    /// <summary>Takes the kept rows that still belong to the list. False when the rows of this mode were not kept.</summary>
    public bool Restore(FriendVariables kept)
    {
        if (kept.FriendList is not { } rows || kept.Mode != mode)
            return false;
        players = rows.FindAll(Belongs);
        FollowRelationNum = kept.FollowRelationNum;
        return true;
    }

    bool Belongs(FriendInformation player) =>
        mode switch
        {
            FriendSceneState.FollowList => IsFollowed(player),
            // Whoever was removed on his profile stays while the player follows him.
            FriendSceneState.FollowerList => (FriendStatusState)player.friend_type != FriendStatusState.Other,
            // Here he goes, since he cannot be removed again.
            FriendSceneState.RemoveFollower => ((FriendStatusState)player.friend_type).HasFlag(FriendStatusState.Follower),
            _ => true,
        };

    public static bool IsFollowed(FriendInformation player) => ((FriendStatusState)player.friend_type).HasFlag(FriendStatusState.Follow);

    /// <summary>Ties go by user id from low to high in both directions.</summary>
    public void SortFriendList((FriendListSortType Type, bool IsAscending) sort)
    {
        if (!FriendSortTypeDictionary.ContainsKey(sort.Type))
            return;
        long Key(FriendInformation player) =>
            sort.Type switch
            {
                FriendListSortType.Rank => player.rank,
                FriendListSortType.CaptainLevel => player.leader_card_level,
                _ => Period.Read(player.last_login_at)?.Ticks ?? 0,
            };
        players = [.. players.OrderBy(player => sort.IsAscending ? Key(player) : -Key(player)).ThenBy(static player => player.user_id)];
    }

    /// <summary>Takes over an action that the server has accepted.</summary>
    public void Apply(FollowAction action, FriendInformation player)
    {
        player.friend_type = action.After(player.friend_type);
        FollowRelationNum += action.Adds ? 1 : -1;
        if (!action.Adds)
            players.Remove(player);
    }

    /// <summary>Empty when the text holds no time.</summary>
    public static string GetBeforeTimeInLastLoginTime(string? lastLoginAt, DateTime now) =>
        TimeUtility.ReturnLoginTime(lastLoginAt, now, onlineMinutes: 1);
}
