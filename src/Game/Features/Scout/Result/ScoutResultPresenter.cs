/*
 * Runs the result screen: it shows a draw, locks input while the rewards are presented, and
 * carries out the player's choice. Initialize reads the draw, calls Show and wires the taps;
 * Welcome then scrolls the list, shows the items and sets IsAnswering, which the tap handlers
 * check. From there the player leaves, opens a card, draws again or redraws. A new draw goes
 * through the effect scene if it is staged, or else through ReInitialize, which repeats Show and
 * Welcome in this same scene.
 */
using QV.Loading;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

public sealed class ScoutResultPresenter(ScoutResultView view) : MenuSceneBase
{
    const string Sheet = QVConstants.Se.Gasha.SE_UI_GASHA_SHEET;

    /// <summary>
    /// Set by Show, and replaced there for each draw shown, so nothing may read Draw before the
    /// first Show.
    /// </summary>
    ScoutResultModel model = null!;
    TabType tab;
    /// <summary>
    /// False when the player comes back from a previous scene; the transition sound then stays
    /// silent.
    /// </summary>
    bool isCueSheetLoaded;

    /// <summary>False until the items of the draw have been shown: the screen takes no taps before.</summary>
    bool IsAnswering
    {
        get;
        // The slide menu gets the same value, so menu and buttons are locked and freed together.
        set => SystemScene.IsSlideMenuClick = field = value;
    }

    ScoutExecApiData Draw => model.ApiData;

    protected override async Task Initialize()
    {
        UiHooks.Current.IsMissionNoticeHeld = false;
        (var draw, tab) = ArgsAs<ScoutDrawArgs>();
        if (draw == null)
            throw new InvalidOperationException("There is no draw to show");
        // Must be added before Show, which fetches it from the object to preload the pictures.
        Object.Add(new LoadedAssetBundleChecker());
        await Wait.While(UiHooks.Current.IsRequesting, Lifetime);
        isCueSheetLoaded = !SceneTransitioner.Instance.IsPrevScene;
        if (isCueSheetLoaded)
            await SoundPlayer.LoadSe(Sheet);
        await Show(draw);
        if (draw.IsRedraw)
            SystemScene.SetVisible(false, false);

        // GoBack checks IsAnswering itself, so this tap needs no wrapper.
        OnTap(view.Decide, GoBack);
        OnTap(view.Retry, () => WhenAnswering(DrawAgain));
        OnTap(view.Redraw, () => WhenAnswering(OnClickRedraw));
        OnTap(view.Balances.Shop, () => WhenAnswering(static () => Go(SceneConstants.SHOP_TOP)));
        OnTap(view.Results.CardTaps, cardId => WhenAnswering(() => OpenDetails(cardId)));
        OnTap(view.Results.ItemTaps, ShowItem);
    }

    protected override void OnDestroyed()
    {
        // The menu outlives this scene, so a lock still in force has to be lifted here.
        QVSystemScene.GetInstance()?.IsSlideMenuClick = true;
        base.OnDestroyed();
    }

    /// <summary>
    /// A tap that comes too early is dropped, not kept for later.
    /// </summary>
    Task WhenAnswering(Func<Task> flow) => IsAnswering ? flow() : Task.CompletedTask;

    void ShowItem(ItemMaster item)
    {
        if (IsAnswering)
            ScoutUtility.ShowItemDetail(item);
    }

    async Task Show(ScoutExecApiData draw)
    {
        model = new(draw);
        // In the tutorial Welcome returns before it would unlock the screen, so taps must be open
        // from the start. Otherwise this locks the screen again for each new draw.
        IsAnswering = UserProxy.IsTutorial;
        // After ReInitialize the draw on screen is no longer the one in the arguments that
        // Initialize read, so the current one is stored with the tab.
        KeepArgs(this, new ScoutDrawArgs(draw, tab));
        UiHooks.Current.NotifyIfHasMessage();
        // Several copies of a card share one picture, so each is loaded once and keyed by card id.
        var cards = model.Cards.Distinct().ToList();
        string[] pictures =
        [
            model.Cost.IconPath,
            AssetDataLoad.GetGachaBgImagePath(draw.ScoutInfo.MasterInfo.Id),
            .. cards.Select(static card => card.GetNotAwakeCardNameLargeSmall()),
        ];
        var sprites = new Dictionary<int, Sprite>();
        try
        {
            await Object.Get<LoadedAssetBundleChecker>()!.PreloadAsset(SceneAssetManager, pictures, isShortLoading: false);
            foreach (var card in cards)
                if (await SceneAssetManager!.LoadImmediatelyAsync<Sprite>(card.GetNotAwakeCardNameLargeSmall(), Lifetime) is { } sprite)
                    sprites[card.Id] = sprite;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // The cards are the player's by now, so they are shown even without pictures.
            App.Current.Log.WarnOnce($"The pictures of a draw cannot be loaded: {fault.Message}");
        }
        view.InitializeView(model, sprites);
    }

    protected override void ShowFirstHelp()
    {
        PlayTransition();
        base.ShowFirstHelp();
    }

    void PlayTransition()
    {
        if (isCueSheetLoaded)
            SoundPlayer.PlaySe(Sheet, QVConstants.Se.Gasha.SE_GASHA_RESULTTRANSITION);
    }

    /// <summary>
    /// The order counts: the list has to finish scrolling and the item dialog has to close before
    /// taps are accepted. The review prompt comes last, when the screen is already free.
    /// </summary>
    protected override async Task Welcome()
    {
        if (UserProxy.IsTutorial)
            return;
        await view.Results.AutoSmooth();
        await ShowGetItemDialog();
        IsAnswering = true;
        if (!model.IsCheckShowStoreReviewDialog)
            return;
        Shell.MyStoreReview.Instance.TransitionToStore();
        await UserPromotionReviewOnProxy.Instance.UserPromotionReview(Lifetime);
    }

    async Task ShowGetItemDialog()
    {
        // The flag works once. It is cleared before anything is shown, also when there are no
        // items, so opening this screen again does not repeat the dialog until the flag is set
        // anew.
        if (!LocalPrefs.Instance.Get<bool>(SCOUT_RESULT_ITEM_DIALOG_ACTIVE_KEY))
            return;
        LocalPrefs.Instance.Set(SCOUT_RESULT_ITEM_DIALOG_ACTIVE_KEY, false);
        if (model.Items() is not { Count: > 0 } items)
            return;
        await Wait.Seconds(
            DatabaseManager.Instance.Setting("SCOUT_RESULT_WAIT_ITEM_DIALOG_TIME", DEFAULT_RESULT_WAIT_ITEM_DIALOG_TIME),
            Lifetime
        );
        // The details of a card's gift may be open. They lie above this dialog, which would take their Escape.
        await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        await view.ItemDialog.Tell(items, Draw.IsRedraw, Lifetime);
        SystemScene.NextTutorial();
    }

    protected override Task GoBack() => WhenAnswering(TransiteScoutTopScene);

    async Task TransiteScoutTopScene()
    {
        // A redraw can only be left by settling on its cards: the player must confirm and the
        // server must accept, or the screen stays. An ordinary draw leaves at once.
        if (Draw.IsRedraw && !await Decide())
            ResumeTutorial();
        else
            await ScoutDraw.Replace(SceneConstants.SCOUT_TOP, new ScoutTopArgs(tab));
    }

    async Task<bool> Decide()
    {
        if (!await Confirm("SCOUT_REDRAW_CONFIRM_DIALOG", "DESCRIPTION"))
            return false;
        // The call is made with OwnErrors, and its answer goes to Accept, which tells the player
        // of a refusal.
        var answer = await ScoutProxy.Instance.ScoutRetryDecide(
            Draw.ScoutInfo.MasterInfo.Id,
            Draw.RotInfo.Id,
            Lifetime,
            CallOptions.OwnErrors
        );
        return await Accept(answer);
    }

    /// <summary>After a question that led nowhere, the tutorial offers the two buttons again.</summary>
    void ResumeTutorial()
    {
        if (UserProxy.IsTutorial && !IsDestroyed)
            SystemScene.JumpTutorial(GetSceneName);
    }

    async Task OnClickRedraw()
    {
        if (!await Redraw())
            ResumeTutorial();
    }

    async Task<bool> Redraw()
    {
        if (!await Confirm("SCOUT_REDRAW_DIALOG", "MESSAGE"))
            return false;
        var answer = await ScoutProxy.Instance.ScoutRetryExec(
            Draw.ScoutInfo.MasterInfo.Id,
            Draw.RotInfo.Id,
            Lifetime,
            CallOptions.OwnErrors
        );
        if (!await Accept(answer))
            return false;
        // Only the response is exchanged; HeldBefore and the rest are carried over, so limit
        // breaks are still counted from what the player held before the first draw.
        await ScoutDraw.Replace(SceneConstants.SCOUT_EFFECT, new ScoutDrawArgs(Draw with { ResponseDo = answer.Value! }, tab));
        return true;
    }

    Task<bool> Confirm(string key, string text)
    {
        // The tutorial is closed before the question opens, which is why the callers resume it
        // when the flow ends without success.
        SystemScene.CloseTutorial();
        return Dialogs.Confirm(Text($"{key}_TITLE"), Text($"{key}_{text}"), Lifetime, Text($"{key}_BUTTON_YES"), Text($"{key}_BUTTON_NO"));
    }

    async Task<bool> Accept(Answer<ScoutExecActionResponseVO> answer)
    {
        // Shows a refusal, goes back to the title when the answer was unreadable, and returns true
        // for a good answer alone, so callers may use its value only then.
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, Lifetime);
        // The server may hold other cards than those on the screen now.
        if (answer.Failure == Failure.Unreadable)
            await ScoutDraw.ReturnToTitle(Lifetime);
        return answer.IsOk;
    }

    async Task DrawAgain()
    {
        // No draw came of the request, so the screen stays as it is.
        if (await view.Draw.Request(Draw.ScoutInfo, Draw.RotInfo, Lifetime) is not { } draw)
            return;
        if (ScoutDraw.IsStaged(draw))
            await ScoutDraw.Replace(SceneConstants.SCOUT_EFFECT, new ScoutDrawArgs(draw, tab));
        else
            await ReInitialize(draw);
    }

    async Task ReInitialize(ScoutExecApiData draw)
    {
        // The fade hides the exchange of cards. Show has locked the screen again, so Welcome must
        // run at the end to unlock it; the taps wired in Initialize stay in force.
        await PracticeSceneFadeManager.Instance.FadeOut();
        await Show(draw);
        UiHooks.Current.IsMissionNoticeHeld = false;
        await PracticeSceneFadeManager.Instance.FadeIn();
        PlayTransition();
        await Welcome();
    }

    Task OpenDetails(int cardId)
    {
        // The tutorial goes on when this screen opens again.
        SystemScene.CloseTutorial();
        return Go(
            SceneConstants.PLAYER_CARD_DETAILS_OTHER,
            new CardDetailsOtherArgs(cardId, Type: QVConstants.App.CardDetail.CardDetailOtherType.Exchange, LeadsOnlyBack: Draw.IsRedraw)
        );
    }
}
