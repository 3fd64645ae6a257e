/*
 * Runs the friend list scene in each of its modes, from the first request to sorting, following
 * and refreshing. Initialize takes the rows that were kept for a return from a profile, or asks
 * the server, and then shows them and binds the buttons. Each handler changes the model or the
 * sort order first and then has the view draw from them. The sort order lives in the view's dialog
 * and has to be loaded before the first SortAndShow.
 */
using QV.Social;
using QV.Temporary;
using static QV.FriendSceneInfo;
using static QV.Utility.RefreshInterval;

namespace QV.FriendList;

public sealed class FriendListPresenter(FriendListView view) : MenuSceneBase
{
    const string RefreshKey = QVConstants.Friend.RECOMMEND_FRIEND_REFRESH_KEY;
    const string UpdateDialog = "RECOMMEND_FRIEND_UPDATE_DIALOG_";

    FriendListModel model = null!;
    /// <summary>
    /// Held back by Initialize and told in Welcome, so a failed request still leaves a built scene
    /// behind the message.
    /// </summary>
    Refusal? firstRefusal;

    /// <summary>The first request has failed, and no list has come since.</summary>
    bool hasFailed;

    static int RefreshSeconds => DatabaseManager.Instance.Setting("REFRESH_RECOMMEND_INTERVAL", 60);

    protected override async Task Initialize()
    {
        var args = ArgsAs<FriendListArgs>();
        model = new(args.Mode, DatabaseManager.Instance.UserRankMasterTable.FindById(ProxyBase.User!.Rank));
        // Rows are restored only on the way back to this scene; a first visit, or a failed
        // restore, leads to a request.
        bool isRestored = SceneTransitioner.Instance.IsPrevScene && model.Restore(TemporaryVariable.Friend);
        // Dropped whether or not it was used. OpenProfile keeps a new one when it is needed.
        TemporaryVariable.Friend.FriendList = null;
        if (!isRestored && await model.CreateFriendList(args.SearchId, Lifetime) is { IsOk: false } failed)
        {
            hasFailed = true;
            firstRefusal = failed.Refusal;
        }
        SystemScene.SetLabel(Text(TextsOf(args.Mode).BackButtonLabel));
        await this.PreloadPictures(
            from row in model.Rows
            let card = DatabaseManager.Instance.CardMasterTable.FindById(row.FriendInformation.leader_card_id)
            where card != null
            select AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(row.FriendInformation.leader_card_image_type))
        );
        view.SortDialog.LoadFriendSortType();
        SortAndShow();
        SetButtonCallBack();
        Run(CountDown);
    }

    protected override Task Welcome() => SocialKit.Explain(firstRefusal, "FRIEND_ERROR_TITLE", Lifetime);

    void SetButtonCallBack()
    {
        OnTap(view.Sort.SortButton, ChooseSort);
        OnTap(view.Sort.OrderButton, FlipOrder);
        OnTap(view.UpdateButton, Refresh);
        OnTap(view.Players.Tapped, row => OpenProfile(row.FriendInformation));
        OnTap(view.Players.Each<FriendListPlayerInfo>(static cell => cell.FollowButton.Taps), row => ChangeRelation(row.FriendInformation));
    }

    /// <summary>
    /// For a changed order or new rows. ChangeRelation calls view.Show alone and does not sort
    /// again.
    /// </summary>
    void SortAndShow()
    {
        model.SortFriendList(view.SortDialog.Sort);
        view.Show(model, hasFailed);
    }

    async Task ChooseSort()
    {
        if (await view.SortDialog.Choose(Lifetime))
            SortAndShow();
    }

    void FlipOrder()
    {
        view.SortDialog.SwitchIsAscending();
        SortAndShow();
    }

    Task OpenProfile(FriendInformation player)
    {
        // Has to come before the scene changes: the profile scene updates the relation in the kept
        // rows, and the way back restores them.
        model.Keep(TemporaryVariable.Friend);
        return Go(SceneConstants.FRIEND_PROFILE, new FriendProfileArgs(player, model.Mode));
    }

    async Task ChangeRelation(FriendInformation player)
    {
        // Read once before the wait, so the action that is applied is the one that was run. With
        // as many relations as the maximum, the room check below is false.
        var action = model.RowAction;
        if (!await action.Run(player, model.FollowRelationNum < model.FollowRelationMaxNum, FOLLOW_WARNING_DIALOG_TITLE, Lifetime))
            return;
        model.Apply(action, player);
        view.Show(model, hasFailed);
    }

    /// <summary>
    /// Within the interval it only tells the seconds left. The interval starts after a new list has
    /// come, so a cancelled or failed refresh costs no waiting time.
    /// </summary>
    async Task Refresh()
    {
        string title = Text(UpdateDialog + "TITLE");
        string ok = Text(UpdateDialog + "OK");
        if (RefreshRemainCount(RefreshSeconds, RefreshKey) is > 0 and var left)
        {
            await Dialogs.Tell(title, Text(UpdateDialog + "DESCRIPTION_DISABLE", left), Lifetime, ok);
            return;
        }
        string question = Text(UpdateDialog + "DESCRIPTION_ENABLE", RefreshSeconds);
        if (
            !await Dialogs.Confirm(title, question, Lifetime, ok, Text(UpdateDialog + "CANCEL"))
            || !await model.CreateFriendList("", Lifetime).Succeeds("FRIEND_ERROR_TITLE", Lifetime)
        )
            return;
        RefreshInterval.Start(RefreshKey);
        hasFailed = false;
        // Goes back to the stored order, which undoes a direction that was flipped but never
        // stored.
        view.SortDialog.LoadFriendSortType();
        SortAndShow();
        Run(CountDown);
    }

    /// <summary>
    /// Looks once a second whether the interval is over. If it is over at the start, the button
    /// gets its colour back without a wait.
    /// </summary>
    async Task CountDown(CancellationToken token)
    {
        view.SetUpdateButtonActive(false);
        while (!IsCompleteRefreshInterval(RefreshSeconds, RefreshKey))
            await Wait.RealSeconds(1, token);
        view.SetUpdateButtonActive(true);
    }
}
