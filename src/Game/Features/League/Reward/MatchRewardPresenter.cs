/*
 * Collects the icons of all drops and rewards, preloads them and then fills the view for the
 * player's class and points. Afterwards it only reacts: a change of tab sets the view's UiView,
 * and holding an icon opens the item's details.
 */
using QV.Loading;
using QV.Match.Lobby;

namespace QV.MatchReward;

/// <summary>Lists the drops of a match, and the rewards for a class-up and for a season.</summary>
public sealed class MatchRewardPresenter(MatchRewardView view) : LobbySceneBase
{
    protected override async Task Initialize()
    {
        var model = new MatchRewardModel(Tables);
        var preloader = new ItemIconPreloader(SceneAssetManager!);
        preloader.AppendImage(model.ClassUpRewards.Select(static row => LeagueClassInfo.GetPath(row.Class.Id)));
        var rewards = model.ClassUpRewards.Concat(model.SeasonRewards).SelectMany(static row => row.Rewards);
        // Union drops repeated ids, so an item that is both drop and reward is queued once.
        foreach (int itemId in model.Drops.Select(static drop => drop.RewardId).Union(rewards.Select(static reward => reward.RewardId)))
            preloader.AppendIconImage(itemId, isImageThumb: false);
        // Must be finished before view.Show, which creates the icons.
        await PreloadAsset(preloader.PreloadPaths);

        view.Show(model, ProxyBase.User!.LeagueClassId, ProxyBase.User.LeaguePoint);
        On(view.FocusFrontTab.OnChangeTabAsObservable, ChangeTab);
        OnTap(view.Icons.Held, ShowItem);
    }

    void ChangeTab(int index)
    {
        UiHooks.Click();
        // Tab 0 is MatchReward, as the enum's first value belongs to no tab; index 2 thus gives
        // Season.
        view.UiView = MatchRewardView.UiViewEnum.MatchReward + index;
    }

    static void ShowItem(int itemId)
    {
        // An id without a master row opens nothing.
        if (Tables.ItemMasterTable.FindById(itemId) is { } item)
            DialogManager.Instance.GetDialog<PracticeItemDetailDialog>()?.ShowDialog(item, item.GetUserItemNum());
    }
}
