/*
 * Runs the profile scene of another player. Initialize asks the server for his profile, builds the
 * model from it, fills the view and binds the buttons. A change of relation goes through
 * ChangeRelation, which runs the action, applies it to the model and redraws only the relation.
 */
using QV.Social;

namespace QV.FriendProfile;

public sealed class FriendProfilePresenter(FriendProfileView view) : MenuSceneBase
{
    FriendProfileModel model = null!;

    protected override async Task Initialize()
    {
        var player = ArgsAs<FriendProfileArgs>().Player ?? new();
        model = new(player, (await FriendProxy.Instance.GetFriendProfile(player.user_id, Lifetime, CallOptions.OwnErrors)).Demand());
        var profile = model.Profile;
        await this.PreloadPictures([LeagueClassInfo.GetPath(profile.league_class_id)]);
        view.SetUpFriendProfile(model);
        // The action is read at the tap, because it turns from add to remove and back with each
        // change.
        OnTap(view.Follow, () => ChangeRelation(model.FollowButtonAction));
        OnTap(view.RemoveFollower, () => ChangeRelation(FollowAction.FollowerRemove));
        OnTap(view.NameCard, () => view.NameCardDialog.Tell(profile, Lifetime));
        OnTap(view.CopyId, () => CopyIdDialog.Copy(profile.manager_id, Lifetime));
        // A favorite id of 0 becomes 1.
        await view.Figure.ShowOrFirst(Math.Max(profile.favorite_character_id, 1), SocialKit.CostumeType(profile.anim2d_costume_id));
    }

    async Task ChangeRelation(FollowAction action)
    {
        // False as well when the rank has no record, since a comparison with a missing limit is
        // false.
        bool mayFollowMore = model.MayFollowMore(DatabaseManager.Instance.UserRankMasterTable.FindById(ProxyBase.User!.Rank));
        if (!await action.Run(model.Player, mayFollowMore, "RESULT_FOLLOW_CONFIRM_DIALOG_FAILED_TITLE", Lifetime))
            return;
        model.Apply(action);
        view.ShowRelation(model);
    }
}
