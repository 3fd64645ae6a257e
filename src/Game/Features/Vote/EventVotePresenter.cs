/*
 * Runs the vote screen from loading to leaving. Initialize loads the open vote and connects the
 * taps, and Welcome then tells a refusal or stays in FollowEvent until the event is over, after
 * which it leads back. Meanwhile a tap on a target runs Select, which starts a vote or opens a
 * chat according to the phase. The two flows meet in three fields: status holds the phase on show,
 * choosing lets FollowEvent close the dialogs of choice, and isVoting makes it wait for Select to
 * finish.
 */
using QV.Common.ResIcon;
using QV.Story;
using R3;
using ConsumeItem = QV.Proxy.EventVoteExecRequestVO.ConsumeItem;

namespace QV.EventVote;

/// <summary>The vote screen. It follows its event from voting through counting to the results, and leads home when it closes.</summary>
public sealed class EventVotePresenter(EventVoteView view) : MenuSceneBase
{
    const float WatchSeconds = 0.25f;
    /// <summary>
    /// Stays null when no vote is open, the server refuses, or its answer belongs to another vote.
    /// Welcome and ShowFirstHelp rely on this.
    /// </summary>
    EventVoteModel? model;
    EventPhase status;
    /// <summary>
    /// Kept by Initialize and told to the player only in Welcome.
    /// </summary>
    Refusal? entryRefusal;

    /// <summary>Closes the choice and the confirmation when the voting ends under them.</summary>
    CancellationTokenSource? choosing;
    /// <summary>
    /// True from the tap on a target until its vote or chat has ended, however it ends.
    /// </summary>
    bool isVoting;

    protected override async Task Initialize()
    {
        // The player may come from the music gallery, which has stopped the music.
        StartBgm();
        if (EventVoteModel.FindOpenEvent() is not { } vote)
            return;
        var answer = await EventVoteProxy.Instance.EventVoteTop(Lifetime, CallOptions.OwnErrors);
        if ((entryRefusal = answer.Refusal) != null)
            return;
        var top = answer.Demand();
        // One vote can give way to the next while the request is under way. This screen then closes as for a vote that has ended.
        if (!EventVoteModel.IsOf(vote, top))
            return;
        // The handlers below hold the same object as the field, so they see the totals and targets
        // that are updated later.
        var shown = model = new(vote, top);
        await PreloadAsset(model.GetAssetBundleImages());
        await view.Initialize(model);
        // The phase is read after all the waiting above, as it may have changed meanwhile. The
        // value on show is also the one stored, so FollowEvent compares against what the player
        // sees.
        view.UpdateStatus(model, status = model.GetEventStatus());
        OnTap(view.VoteOnClickAsObservable, targetId => Select(shown, targetId));
        OnTap(
            view.PersonalAchivementButton,
            () => view.RewardListDialog.Tell(shown.TotalVotePoint, shown.GetPersonalRewardItems(), Lifetime)
        );
        OnTap(view.AchivementButton, static () => Go(SceneConstants.MISSION));
        OnTap(view.OfficialButton, OpenOfficialPageDialog);
        OnTap(
            Observable.Merge(view.SelectDialog.IconTaps, view.ConfirmDialog.IconTaps, view.RewardListDialog.IconTaps),
            OpenRewardDetailDialog
        );
    }

    protected override Task GoBack() => Go(SceneConstants.HOME);

    protected override void ShowFirstHelp()
    {
        if (model == null)
            return;
        view.PlayEnterAnimation();
        var args = new Tutorial.TutorialArgs { PictureStoryLoadTipsPath = AssetDataLoad.GetEventTipsImagePath(model.EventId) };
        SystemScene.SetHelpArgs(args);
        // The first help asks the player to collect items for the voting.
        if (status == EventPhase.Open)
            SystemScene.RunEventFirstHelp(model.EventId, args);
    }

    /// <summary>
    /// A closed feature has its own notice and way back, and other refusals go to the maintenance
    /// dialog. Without a refusal, the closed notice follows either at once, when there is no model,
    /// or when FollowEvent returns.
    /// </summary>
    protected override async Task Welcome()
    {
        if (entryRefusal is { Code: ServerCode.FeatureClosed })
        {
            await Dialogs.Tell(Text("EVENT_VOTE_MAINTENANCE_DIALOG_TITLE"), Text("EVENT_VOTE_MAINTENANCE_DIALOG_DESCRIPTION"), Lifetime);
            await Navigation.GoBack();
            return;
        }
        if (entryRefusal != null)
            await MaintenanceDialog.Tell(entryRefusal, Lifetime);
        else
        {
            if (model != null)
                await FollowEvent(model);
            await Dialogs.Tell(Text("EVENT_VOTE_CLOSED_TITLE"), Text("EVENT_VOTE_CLOSED_MESSAGE"), Lifetime);
        }
        // When the proxy is already leaving, a second change of scene must not be started.
        if (!ProxyBase.IsLeaving)
            await GoBack();
    }

    /// <summary>Ends when the event has closed, and no vote, chat or card is open over this screen.</summary>
    async Task FollowEvent(EventVoteModel vote)
    {
        while (status != EventPhase.None)
        {
            await Wait.RealSeconds(WatchSeconds, Lifetime);
            // While another scene covers this one, a change of phase is left alone. As status
            // keeps its old value, the change is noticed in a later round, once the screen is
            // active again.
            if (!Object.IsActiveInTree || vote.GetEventStatus() is var now && now == status)
                continue;
            // The order matters: without the cancellation, the wait below would last until the
            // player answered the open dialog. A vote that has already been sent is not cancelled,
            // because choosing is null by then.
            choosing?.Cancel();
            await Wait.While(() => isVoting, Lifetime);
            // The trophies go by the final rates, which the server knows only now.
            if (
                now == EventPhase.Results
                && (await EventVoteProxy.Instance.EventVoteTop(Lifetime)).Value is { } top
                && EventVoteModel.IsOf(vote.EventData, top)
            )
                vote.TargetList = top.vote_targets ?? [];
            // Stored before the return, so that Select also sees that the event is over. If the
            // phase moved on again during the waits, the next round finds the difference.
            if ((status = now) == EventPhase.None)
                return;
            view.UpdateStatus(vote, status);
            view.PlayEnterAnimation();
        }
    }

    async Task Select(EventVoteModel vote, int targetId)
    {
        // Cleared in the finally block, since a cancelled or failed vote would otherwise leave
        // FollowEvent waiting. In phases other than open and results a tap does nothing.
        isVoting = true;
        try
        {
            if (status == EventPhase.Open)
                await StartVote(vote, targetId);
            else if (status == EventPhase.Results && vote.GetPasschatStory(targetId) is { } story)
                await OpenPasschat(story);
        }
        finally
        {
            isVoting = false;
        }
    }

    async Task StartVote(EventVoteModel vote, int targetId)
    {
        var items = await ChooseItems(vote, targetId);
        if (items.Length == 0)
            return;
        // Uses Lifetime and not the token of the choice, so the end of the voting phase does not
        // abort a request under way.
        var answer = await EventVoteProxy.Instance.EventVoteExec(targetId, items, Lifetime, CallOptions.OwnErrors);
        if (answer.Refusal is { } refusal)
            await (
                refusal.Code == ServerCode.FeatureClosed
                    ? ProxyBase.ErrorDialog(refusal.Code, refusal.Message)
                    : MaintenanceDialog.Tell(refusal, Lifetime)
            );
        // The server may have taken the items; then the total has grown too.
        if (answer.Failure == Failure.Unreadable && (await EventVoteProxy.Instance.EventVoteTop(Lifetime)).Value is { } top)
            view.SetPersonalPoint(vote.TotalVotePoint = top.total_vote_point);
        // Refusals and unreadable answers end here too, after their handling above. Only an
        // accepted vote goes on to the rewards.
        if (!answer.IsOk)
            return;
        // The total comes from the server's answer and is not added up here.
        vote.Vote(answer.Value);
        view.SetPersonalPoint(vote.TotalVotePoint);
        GetPresentCellData[] rewards =
        [
            .. answer.Value.RewardItems.Select(static present =>
                RowOf((RewardType)present.reward_type, present.reward_id, present.reward_num)
            ),
            .. answer.Value.Titles.Select(static title => RowOf(RewardType.UserTitle, title.title_id, 1)),
        ];
        await view.PresentDialog.Tell(rewards, Lifetime);
        // Only reward items go to the present box. A vote that earned nothing but titles gets no
        // such line.
        string place = answer.Value.RewardItems.Count > 0 ? "\n" + Text("MISSION_REWARD_TO_PRESENT_BOX") : "";
        await Dialogs.Tell(
            Text("EVENT_VOTE_VOTE_COMPLETE_DIALOG_TITLE"),
            Text("EVENT_VOTE_VOTE_COMPLETE_DIALOG_MESSAGE", vote.TotalVotePoint) + place,
            Lifetime,
            Text("EVENT_VOTE_VOTE_COMPLETE_DIALOG_NO")
        );
    }

    /// <summary>Asks the player which items to spend; none when he cancels.</summary>
    async Task<ConsumeItem[]> ChooseItems(EventVoteModel vote, int targetId)
    {
        // Cancelled by leaving the screen as well as by FollowEvent when the phase changes.
        using var source = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        choosing = source;
        try
        {
            var items = await view.SelectDialog.Choose(vote, targetId, source.Token);
            // An empty choice skips the confirmation. Declining the confirmation gives an empty
            // array as well, so the caller has one case to check.
            bool isConfirmed = items.Length > 0 && await view.ConfirmDialog.Confirm(vote.TotalVotePoint, items, source.Token);
            return isConfirmed ? items : [];
        }
        finally
        {
            // Runs before the source is disposed at the end of the method, so FollowEvent can
            // never cancel a disposed source.
            choosing = null;
        }
    }

    static GetPresentCellData RowOf(RewardType type, int id, int amount) =>
        new(type, id, QVConstants.App.Reward.GetName(type, id) ?? "", amount);

    Task OpenPasschat(StoryEventMaster story) => ChatEpisode.Instance.Play(story.Title, story.AdvResource, Lifetime);

    async Task OpenOfficialPageDialog()
    {
        if (await Dialogs.Confirm(Text("EVENT_VOTE_OFFICIAL_DIALOG_TITLE"), Text("EVENT_VOTE_OFFICIAL_DIALOG_MESSAGE"), Lifetime))
            ProxyHooks.Instance.OpenBrowser(EventVoteModel.OfficialURL);
    }

    /// <summary>
    /// Item details open as a dialog over the vote. A card opens as a scene above this one after a
    /// fade, which makes FollowEvent pause. Other rewards have no details.
    /// </summary>
    static async Task OpenRewardDetailDialog(ResIconData reward)
    {
        if ((RewardType)reward.RewardType == RewardType.Item)
            DialogManager.Instance.GetDialog<PracticeItemDetailDialog>()?.ShowDialog(reward);
        if ((RewardType)reward.RewardType != RewardType.Card)
            return;
        var args = new CardDetailsOtherArgs(reward.ResId, IsSubScene: true, Type: QVConstants.App.CardDetail.CardDetailOtherType.Exchange);
        await PracticeSceneFadeManager.Instance.FadeOut();
        await GoAbove(SceneConstants.PLAYER_CARD_DETAILS_OTHER, args);
    }
}
