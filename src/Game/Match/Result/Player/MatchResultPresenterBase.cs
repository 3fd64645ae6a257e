/*
 * Runs the player's phase of the result for both kinds of match. Initialized must come first: it
 * fills the view with the state before the match, finds the leader and starts loading pictures.
 * StartUiAnimation then goes through the page step by step, awaiting each, and calls the abstract
 * and virtual members where the kinds differ. RunResultPlayerEndAnimation slides the page out.
 * Tutorial steps are advanced along the way, so their order depends on that of the calls.
 */
using Performances;
using QV.Loading;
using QV.Sound;
using static QV.QVConstants.MatchResult;

namespace QV.MatchResult;

/// <summary>The second phase of the result: what the match brought the player. The kinds of match fill in their own steps.</summary>
public abstract class MatchResultPresenterBase(MatchResultViewBase view, MatchResultManager manager) : Component
{
    /// <summary>The number of speakers. There are voice lines for one, for a pair and for the whole team.</summary>
    const int OneSpeaker = 1;

    /// <summary>
    /// Character id of the deck's leader, set by Initialized and read by StartUiAnimation for the
    /// voice lines; 0 when the card has no master row.
    /// </summary>
    int leader;

    protected MatchResultManager Manager => manager;
    protected ISoundPlayer Sound => manager.SoundPlayer;
    protected RankExpInfo RankExp { get; } = RankExpInfo.Between(DatabaseManager.Instance, manager.Before, manager.After);

    protected abstract IReadOnlyList<GaugeStep> ExpSteps { get; }
    protected abstract IReadOnlyList<MatchResultItemVO> RewardItems { get; }
    protected abstract MatchResultAssistVO? Assist { get; }

    /// <summary>Fills the view with the points of this kind of match.</summary>
    protected abstract void ShowPoints();

    /// <summary>Whether a gauge besides that of the experience has to run.</summary>
    protected virtual bool HasRunningBars => false;

    /// <summary>
    /// Runs alongside the experience gauge; the sound fades out only when both have ended.
    /// </summary>
    protected virtual Task RunBars() => Task.CompletedTask;

    protected virtual Task AfterRankUp() => Task.CompletedTask;

    protected abstract Task AfterFollowOffer(bool wasOffered);

    public Task Initialized()
    {
        view.RankPanel.SetRank(manager.Before.Rank);
        view.RankPanel.SetExpPoint(ResultTexts.Gain(RankExp.GainPoint));
        view.RankPanel.ExpBar.Prepare(ExpSteps);
        ShowPoints();
        // Can be subscribed before any reward icon exists, because the icons created later report
        // through the same subject of the view.
        OnTap(view.ItemTaps, ShowItemDetail);
        leader = DatabaseManager.Instance.CardMasterTable.FindById(manager.Match.Deck.LeaderCardId)?.CharacterId ?? 0;
        // The pictures load during the first phase.
        var icons = new ItemIconPreloader(manager.SceneAssetManager!);
        // An item that is listed twice is loaded once.
        foreach (int item in RewardItems.Select(static item => item.item_id).Distinct())
            icons.AppendIconImage(item, false);
        // Neither load is awaited, so the returned task is complete at once and the pictures may
        // still be on their way.
        icons.Preload(Lifetime).Forget();
        view.Speaker.Load(leader).Forget();
        return Task.CompletedTask;
    }

    /// <summary>Ends at the player's last tap.</summary>
    public async Task StartUiAnimation()
    {
        Sound.PlaySe(MATCH_RESULT_SE_CUE_SHEET, CUT_IN_CUE_NAME);
        await view.Show();
        var outcome = manager.State.Outcome;
        // A draw shares the reader of a win and differs only in the last argument, which is false.
        VoiceDataReader lines =
            outcome == MatchResultTypeState.Lose
                ? new MatchLostVoiceDataReader(leader)
                : new MatchResultVoiceDataReader(leader, 0, 0, OneSpeaker, outcome == MatchResultTypeState.Win);
        view.Speaker.Say(lines.GetValue(), Sound, FaceFor(outcome));
        await Wait.Seconds(0.3, Lifetime);
        if (manager.IsTutorial)
            await QVSystemScene.GetInstance()!.TellTutorial(Lifetime);
        await UpdateBarAnimation();
        // Needed before the rewards appear too: the next event reward of a two-on-two match can be
        // tapped from the start.
        await ItemDetailsClosed();
        await ShowManagerRankUp();
        await AfterRankUp();
        await view.CreateItemIcon(RewardItems);
        await ItemDetailsClosed();
        // The offer is finished first, as its result is the argument: the dialog has closed before
        // AfterFollowOffer begins.
        await AfterFollowOffer(await OfferFollow());
        await view.ShowTapToNext();
    }

    /// <summary>The player may read about a reward as soon as he sees it. What comes next would play below it, or cover it.</summary>
    Task ItemDetailsClosed() => Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);

    static string FaceFor(MatchResultTypeState outcome) =>
        outcome switch
        {
            MatchResultTypeState.Win => "grin",
            MatchResultTypeState.Lose => "sad",
            _ => "determined",
        };

    public Task RunResultPlayerEndAnimation() => view.Hide();

    void AdvanceTutorial()
    {
        if (manager.IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
    }

    async Task UpdateBarAnimation()
    {
        // Without any step there is nothing to move, and the sound stays out.
        if (ExpSteps.Count > 0 || HasRunningBars)
            Sound.PlaySe(MATCH_RESULT_SE_CUE_SHEET, INCREASE_GAUGE_CUE_NAME);
        await Task.WhenAll(view.RankPanel.ExpBar.RunSteps(ExpSteps, Lifetime), RunBars());
        Sound.FadeOutSe();
        // The new rank and the points still missing appear only now, so the old rank stands while
        // the gauge fills.
        view.RankPanel.SetRank(manager.After.Rank);
        view.RankPanel.SetRemainPoint(RankExp.RemainPoint);
    }

    async Task ShowManagerRankUp()
    {
        // Both ranks need a master row, since the display shows their limits side by side.
        // Otherwise the display is left out, and the tutorial jumps past its step.
        if (RankExp is not { IsRankChanged: true, Before: { } old, After: { } now })
        {
            if (manager.IsTutorial)
                QVSystemScene.GetInstance()!.JumpTutorial("follow_offered");
            return;
        }
        view.Speaker.StopLips();
        var display = view.ManagerRankUp;
        await display.Initialize(old.Id, now.Id, old.ApLimit, now.ApLimit, old.FollowerLimit, now.FollowerLimit, Sound, isAutoPlay: true);
        // Advanced while the display is open, before its tap is awaited.
        AdvanceTutorial();
        await display.WaitForTap();
        await display.End();
    }

    async Task<bool> OfferFollow()
    {
        if (FollowOffer.For(Assist, DatabaseManager.Instance) is not { } offer)
            return false;
        AdvanceTutorial();
        // The tutorial moves on twice here: once before the dialog opens, and again when the
        // player has answered.
        await Dialogs.Open(
            new FollowDialog(),
            dialog => dialog.Offer(offer.Player, () => offer.RequestFriendAdd(Lifetime), Lifetime, answered: AdvanceTutorial)
        );
        return true;
    }

    protected Task ShowItemDetail(ItemMaster item) =>
        Dialogs.Open(
            new PracticeItemDetailDialog(),
            dialog =>
            {
                dialog.ShowDialog(item, item.GetUserItemNum());
                // Keeps the dialog's task running until the dialog is no longer shown.
                return Wait.While(() => dialog.IsShow, Lifetime);
            }
        );
}
