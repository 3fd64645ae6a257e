/*
 * Connects the three ways to find friends: sharing one's own id, searching for an id and browsing
 * recommended players.
 */
using QV.Shell;
using static QV.FriendSceneInfo;

namespace QV.FriendAdd;

public sealed class FriendAddPresenter(FriendAddView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        OnTap(view.LinkSns, OnLinkSnsButton);
        OnTap(view.IdSearch, OnIdSearchButton);
        OnTap(view.Favorite, static () => Go(SceneConstants.FRIEND_LIST, new FriendListArgs(FriendSceneState.FavoriteFriend)));
        return Task.CompletedTask;
    }

    static void OnLinkSnsButton()
    {
        var user = ProxyBase.User!;
        // A player without a favourite has id 0, which becomes 1 so that the hashtag key exists.
        string tag = Text($"HASHTAG_CHARA_{Math.Max(user.FavoriteCharacterId, 1)}");
        SocialManager.Instance.Share(null, "", Text("LINK_SNS_POST_2", $"{user.ManagerId}", tag), "");
    }

    async Task OnIdSearchButton()
    {
        // A search that yields null leaves the player on this screen.
        if (await view.SearchDialog.Search(Lifetime) is { } found)
            await Go(SceneConstants.FRIEND_LIST, found);
    }
}
