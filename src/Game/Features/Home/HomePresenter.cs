using QV.Common;
using QV.Shell;
using QV.Temporary;

namespace QV.Home;

/// <summary>
/// The home screen, to which the player returns from everywhere. One of his characters greets him, and dialogs tell what is new.
/// </summary>
public sealed class HomePresenter(HomeView view) : MenuSceneBase
{
    const float FullScreenSeconds = 0.25f;
    const float CARD_CHANGE_DELAY_VALUE = 0.5f;
    const int MemoryCheckSeconds = 3;
    readonly HomeModel model = new();
    HomeLines lines = null!;
    HomeTopVO? top;
    bool isFull;

    protected override async Task Initialize()
    {
        ScreenController.ApplyScreenSizeSetting(GameConfig.EScreenSizeSetting.Native, updatePlayerPrefs: false);
        SceneTransitioner.GetHandler().RemoveSubSceneAll();
        QVConstants.App.CardAlbum.SetCardAlbumNewBadge();
        SystemScene.SetVoiceDataReader(model.VoiceDataReader);
        // The speech balloon is hidden until the first line.
        view.Speech.AnimationInitialize();
        Wire();
        if (SystemScene.GetTutorialStep == (int)TutorialStep.PresentsReceived)
            SystemScene.NextTutorial();
        view.Banners.Initialize();
        await OnHomeTopApi();
        view.Sheet.Object.IsActive = HomeProxy.Instance.HasLoginBonus && !WarnsOfTakeovers;
        SystemScene.SetOptionBadge();
        ShowPlayer();
        await SetUpCard();
        FirstHomeCard.Instance.Release().Forget();
        if (UserProxy.IsTutorial)
            SystemScene.RunTutorial(ProxyBase.User!.TutorialStep);
        else
            view.EventLogos.ReplaceChildren(ShellHooks.Instance.MakeEventLogos(true));
        view.Entrance.Initialize();
        view.ShowControls(false, 0);
        App.Current.Single<SpareMemory>().Release();
        Object.Add(new LoopTimer(ReleaseSpareMemory)).SetTimer(MemoryCheckSeconds);
    }

    /// <summary>
    /// Frees the memory that late work has left behind, such as making the music. That stops the game for a moment, so it is done
    /// only while nothing else happens.
    /// </summary>
    void ReleaseSpareMemory()
    {
        if (App.Current.Jobs.Count == 0 && !IsCarouselBusy && !HomeProxy.Instance.HasLoginBonus && !SoundPlayer.IsVoicePlaying)
            App.Current.Single<SpareMemory>().Release();
    }

    void Wire()
    {
        Object.Add(lines = new(view, model, SoundPlayer));
        On(SystemScene.OnCloseNews, view.Banners.Initialize);
        On(view.Carousel.Swipes, OnSwipe);
        OnTap(view.Prev, () => ChangeCard(toNext: false));
        OnTap(view.Next, () => ChangeCard(toNext: true));
        OnTap(view.Speech.VoiceButton, lines.PlayCurrentVoiceMaster);
        OnTap(view.Change, ChangeCardType);
        OnTap(view.CardSetting.Button, OpenCardSetting);
        OnTap(view.Costume, OpenAnim2dCostume);
        OnTap(view.FullScreen, () => SetFullScreen(true));
        OnTap(view.NormalScreen, () => SetFullScreen(false));
        OnTap(view.Profile, () => Go(SceneConstants.MANAGER_PROFILE));
        OnTap(view.Titles.TrophyButtonOnClickAsObservable(), static _ => Navigation.Go(SceneConstants.USER_TITLE, new UserTitleArgs(1)));
        OnTap(view.Titles.LabelButtonOnClickAsObservable(), static _ => Navigation.Go(SceneConstants.USER_TITLE, new UserTitleArgs(2)));
        OnTap(view.Movie, () => Go(SceneConstants.GALLERY_MOVIE));
        OnTap(view.Header.BuyMedals, () => Go(SceneConstants.SHOP_TOP));
    }

    /// <summary>
    /// Asks the server what is new. Home opens also after a refusal, which the player has been shown. The system scene sets the
    /// other badges.
    /// </summary>
    async Task OnHomeTopApi()
    {
        var answer = await HomeProxy.Instance.HomeTop(TemporaryVariable.Match.IsMatchReturn, Lifetime, CallOptions.NoLoading);
        // In the tutorial nothing is sent, and the answer has no value.
        if (answer.Failure == Failure.None)
            TemporaryVariable.Match.IsMatchReturn = false;
        if ((top = answer.Value) != null)
            QVConstants.Option.Shop.SetShopBadge(top.is_shop_badge);
    }

    void ShowPlayer()
    {
        view.Header.UpdateView();
        view.Movie.Object.IsActive = HomeModel.HasMovie;
        if (ProxyBase.User?.VO is { } user)
            view.Titles.Init(user.trophy_title_id, user.label_title_id, user.label_title_number);
    }

    // ---- after the curtain

    protected override void ShowFirstHelp()
    {
        view.Entrance.Begin().Forget();
        view.ShowControls(true, FullScreenSeconds);
        // The help points at home, so it waits until the login bonuses no longer cover that.
        if (!HomeProxy.Instance.HasLoginBonus)
            base.ShowFirstHelp();
    }

    /// <summary>Shows warnings, login bonuses, the first help and news before the character greets the player.</summary>
    protected override async Task Welcome()
    {
        if (!UserProxy.IsTutorial)
        {
            await WarnOfTakeovers();
            await PlayLoginBonus();
            base.ShowFirstHelp();
            // The help leads to the missions. The news must not open on home while the curtain closes.
            await Wait.While(() => SystemScene.IsTutorialRunning || SystemScene.IsTransition, Lifetime);
            if (IsLeft)
                return;
            await HomeTimeExecutor.Instance.CheckTimeAndExcute(Lifetime);
        }
        UiHooks.Current.NotifyIfHasMessage();
        HomeModel.CheckExchangeIds();
        lines.Begin();
        if (!HomeModel.IsCheckShowStoreReviewDialog)
            return;
        MyStoreReview.Instance.TransitionToStore();
        await UserPromotionReviewOnProxy.Instance.UserPromotionReview(Lifetime);
    }

    bool WarnsOfTakeovers => top?.is_takeover_warning == 1 && !HomeModel.HasSeenTakeoverWarning;

    async Task WarnOfTakeovers()
    {
        if (!WarnsOfTakeovers)
            return;
        await Dialogs.Tell(
            Text("TRANSFER_BAN_WARNING_TITLE"),
            Text("TRANSFER_BAN_WARNING_BODY"),
            Lifetime,
            Text("TRANSFER_BAN_WARNING_BUTTON")
        );
        HomeModel.NoteTakeoverWarning();
    }

    async Task PlayLoginBonus()
    {
        var playing = ShellHooks.Instance.PlayLoginBonus(this, HomeProxy.Instance.LoginBonus);
        view.Sheet.Object.IsActive = false;
        await playing;
        HomeProxy.Instance.ClearLoginBonus();
    }

    // ---- the cards

    bool IsCarouselBusy => view.Carousel.IsLoading || lines.runningUpdateCharacterVoice;

    async Task SetUpCard()
    {
        await view.Carousel.CardSetup(HomeModel.IsAnim2D);
        int cards = view.Carousel.CardAmount;
        view.Prev.IsInteractable = view.Next.IsInteractable = cards > 1;
        view.Change.IsInteractable = cards > 0;
        view.Costume.Object.IsActive = cards > 0 && HomeModel.IsAnim2D;
        await lines.UpdateCharacterVoice();
    }

    Task OnSwipe(Swipe swipe)
    {
        if (swipe == Swipe.Tap && !IsCarouselBusy && !view.CostumePanel.IsShown)
            lines.UpdateSerif(touchAnim2d: view.Carousel.GetCurrentCard?.HasFigureAt(App.Current.Input.Position) == true);
        return swipe is Swipe.Left or Swipe.Right && !view.CostumePanel.IsShown ? ChangeCard(swipe == Swipe.Left) : Task.CompletedTask;
    }

    async Task ChangeCard(bool toNext)
    {
        if (!IsCarouselBusy && await view.Carousel.ChangeCard(toNext))
            lines.UpdateSerif();
    }

    async Task ChangeCardType()
    {
        if (IsCarouselBusy)
            return;
        view.Costume.Object.IsActive = HomeModel.IsAnim2D = !HomeModel.IsAnim2D;
        await Task.WhenAll(view.Carousel.ChangeCardType(HomeModel.IsAnim2D), Wait.RealSeconds(CARD_CHANGE_DELAY_VALUE, Lifetime));
    }

    async Task OpenCardSetting()
    {
        if (IsCarouselBusy || !await view.CardSetting.OpenCardSetting(SceneAssetManager!))
            return;
        await SetUpCard();
        lines.UpdateSerif();
    }

    async Task OpenAnim2dCostume()
    {
        if (IsCarouselBusy || view.Carousel.GetCurrentCard is not { } card)
            return;
        ShowChrome(false);
        var panel = new HomeAnim2dCostumeChangePresenter(view.CostumePanel, card).Choose(Lifetime);
        // Changing to the costume scene closes the panel.
        await Go(SceneConstants.CHARACTER_ANIM2DCOSTUME, new Anim2DCostumeArgs(card.CharacterId, true, card.Place.Position));
        await panel;
        ShowChrome(true);
    }

    // ---- the whole picture

    void SetFullScreen(bool isOn)
    {
        App.Current.Input.Pointers.IgnoreRepeat();
        view.NormalScreen.Object.IsActive = isFull = isOn;
        ShowChrome(!isOn);
    }

    void ShowChrome(bool isShown)
    {
        view.ShowControls(isShown, FullScreenSeconds);
        SystemScene.SetVisibleAnimation(isShown, false, isShown, FullScreenSeconds).Forget();
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        if (view.CostumePanel.IsShown)
            view.CostumePanel.Back.Click();
        else if (isFull)
            SetFullScreen(false);
        else
            return false;
        return true;
    }

    protected override void OnDestroyed()
    {
        ScreenController.ApplyScreenSizeSetting(ScreenController.CurrentScreenSizeSetting(), updatePlayerPrefs: false);
        base.OnDestroyed();
    }
}
