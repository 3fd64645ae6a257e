using static QV.FriendSceneInfo;

namespace QV;

/// <param name="Player">Only his <c>user_id</c> is needed: the screen asks the server for the rest.</param>
/// <param name="Mode">The list in which he was chosen; none for a ranking.</param>
public sealed record FriendProfileArgs(FriendInformation? Player = null, FriendSceneState Mode = FriendSceneState.None) : SceneArgs;

/// <param name="SearchId">The manager id that <see cref="FriendSceneState.IdSearch"/> looks for.</param>
public sealed record FriendListArgs(
    FriendSceneState Mode = FriendSceneState.FollowList,
    FriendSearchResult? Found = null,
    string SearchId = ""
) : SceneArgs;

/// <param name="FavoriteCharacterId">The favourite that was chosen on another screen; the profile sends it to the server.</param>
public sealed record ManagerProfileArgs(int FavoriteCharacterId = 0) : SceneArgs;

/// <param name="Tab">1 opens the trophies, 2 the labels.</param>
public sealed record UserTitleArgs(int Tab = 1) : SceneArgs;
