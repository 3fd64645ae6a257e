/*
 * Lists the manager's profile, rank reward, title, business card and friend screens, each as a
 * scene name with its view type and presenter. The friend profile has to be told whose profile to
 * show, so its sample arguments carry SampleFriend as user_id and leave the other fields at their
 * defaults. The last two rows are for developers: one shows the parts, the other opens the normal
 * profile with HasTimedLoading set.
 */
using QV;
using QV.FriendAdd;
using QV.FriendList;
using QV.FriendProfile;
using QV.FriendTop;
using QV.Options.ManagerBusinessCard;
using QV.Social;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>One of the sample players on the local server.</summary>
    const int SampleFriend = 1003;

    /// <summary>
    /// ManagerProfileView stands in two rows under different names, so a change to the view or its
    /// presenter shows in both scenes.
    /// </summary>
    static Feature Social =>
        new(
            Row<ManagerProfileView>(SceneConstants.MANAGER_PROFILE, static view => new ManagerProfilePresenter(view)),
            Row<ManagerRankRewardView>(SceneConstants.MANAGER_RANK_REWARD, static view => new ManagerRankRewardPresenter(view)),
            Row<FavoriteSettingView>(SceneConstants.FAVORITE_SETTING, static view => new FavoriteSettingPresenter(view)),
            Row<UserTitleView>(SceneConstants.USER_TITLE, static view => new UserTitlePresenter(view)),
            Row<ManagerBusinessCardView>(SceneConstants.MANAGER_BUSINESS_CARD, static view => new ManagerBusinessCardPresenter(view)),
            Row<FriendTopView>(SceneConstants.FRIEND_TOP, static view => new FriendTopPresenter(view)),
            Row<FriendAddView>(SceneConstants.FRIEND_ADD, static view => new FriendAddPresenter(view)),
            Row<FriendListView>(SceneConstants.FRIEND_LIST, static view => new FriendListPresenter(view)),
            Row<FriendProfileView>(SceneConstants.FRIEND_PROFILE, static view => new FriendProfilePresenter(view)) with
            {
                SampleArgs = static () => new FriendProfileArgs(new() { user_id = SampleFriend }),
            },
            Row<SocialTestView>(nameof(SocialTest), static view => new SocialTest(view)).ForDevelopers("プロフィールとフレンドの部品"),
            Row<ManagerProfileView>("ProfileLoadingTest", static view => new ManagerProfilePresenter(view) { HasTimedLoading = true })
                .ForDevelopers("プロフィールの読みこみ表示")
        );
}
