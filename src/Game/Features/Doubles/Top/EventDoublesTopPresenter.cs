/*
 * Runs the event's hub screen. Initialize asks the server for the player's standing, fills the
 * model, shows it, wires the buttons and preloads the art. Welcome then uses what Initialize
 * prepared, the loaded opening and prologueData, to play the introduction in order. From then on
 * Frame counts the star player's time down in the model and redraws the match panel. Without an
 * answer the screen still opens, but with no opening, prologue, rank or star player.
 */
using QV.Common.ResIcon;
using QV.Match.Lobby;
using QV.Shell;
using QV.Story;
using QV.Temporary;
using R3;
using static QV.QVConstants.Story.Event;

namespace QV.EventDoublesTop;

/// <summary>The hub of a two-on-two event. A first visit shows the opening, then the prologue, then the help.</summary>
public sealed class EventDoublesTopPresenter(EventDoublesTopView view) : LobbySceneBase
{
    EventDoublesTopModel model = null!;
    StoryEventMaster? prologueData;
    /// <summary>
    /// The server time up to which the model's remaining star seconds are counted. Frame subtracts
    /// the time since then and moves it forward, so no second is counted twice.
    /// </summary>
    DateTime shownAt;

    TutorialArgs HelpArgs => new() { PictureStoryLoadTipsPath = AssetDataLoad.GetEventTipsImagePath(model.EventID) };
    /// <summary>
    /// The event's id is part of the key, so each event has its own mark: event 12 uses
    /// EVENT_DOUBLES_TOP_FIRST_TRANSITION12.
    /// </summary>
    string OpeningKey => $"EVENT_DOUBLES_TOP_FIRST_TRANSITION{model.EventID}";

    protected override async Task Initialize()
    {
        TemporaryVariable.Match.isAppearStarPlayer = false;
        model = new(Tables, DoublesEvent.Master);
        SystemScene.SetHelpArgs(HelpArgs);
        bool isOn = DoublesEvent.Watch(this, showsResults: true);
        var answer = isOn ? await OnEventDoublesTopApi() : null;
        var own = ProxyBase.Data!.EventDoubles.Values.FirstOrDefault(row => row.EventId == model.EventID);
        model.SetResponseData(answer?.Top, own, shownAt = ProxyBase.NowServerTime);
        // True only with an answer, which the next line relies on when it reads the story list.
        bool isIntroduced = answer != null && ShellHooks.Instance.ShowsFirstHelp;
        prologueData = isIntroduced ? model.PrologueOf(answer!.StoryEventList) : null;
        view.Show(model);
        // The messenger, which opens above this screen, completes missions.
        On(ProxyBase.OnMissionBadge.Prepend(true), () => view.MissionBadge.SetActive(QVConstants.Mission.GetMissionCompleteCount() > 0, 0));
        SetupButtonSubscribe();
        if (model.EventID != 0)
            await Preload(isOpeningDue: isIntroduced && !LocalPrefs.Instance.Get<bool>(OpeningKey));
    }

    /// <summary>Null after a refusal, of which the player has been told: the screen then shows what the client knows.</summary>
    async Task<EventDoublesTopDO?> OnEventDoublesTopApi()
    {
        var match = TemporaryVariable.Match;
        var answer = await EventDoublesTopProxy.Instance.EventDoublesTop(match.IsMatchReturn, Lifetime, CallOptions.NoLoading);
        // A successful answer clears the flag; after a refusal it keeps its value, so the next
        // request sends it again.
        match.IsMatchReturn &= !answer.IsOk;
        if (answer.IsOk && DoublesEvent.Phase == EventPhase.Open)
            await DoublesEvent.FormFirstDeck(Lifetime);
        return answer.Value;
    }

    async Task Preload(bool isOpeningDue)
    {
        string background = AssetDataLoad.GetEventBackgroundImagePath(model.EventID);
        string logo = AssetDataLoad.GetEventLogoImagePath(model.EventID);
        // The opening's pictures and effects join the preload only when the opening is due, so
        // later visits do not fetch them here.
        await PreloadAsset([background, logo, .. isOpeningDue ? AssetDataLoad.GetStartPerformerPathList(model.EventID) : []]);
        await Task.WhenAll(view.LogoLoader.LoadImage(logo), view.BgLoader.LoadImage(background));
        if (isOpeningDue)
            await view.Opening.OnLoadStartPerformerAsync(SceneAssetManager!, model.EventID);
        // True only if the template was loaded and made. The menu and the back button then stay
        // hidden until Welcome resets them; if loading failed they are never hidden.
        if (view.Opening.IsPerformer)
            SystemScene.SetVisible(menu: false, back: false);
    }

    void SetupButtonSubscribe()
    {
        OnTap(view.MatchNormalButton.Taps.Merge(view.MatchStarButton.Taps), static _ => OpenMatch());
        OnTap(view.RankingButton, static () => Go(SceneConstants.EVENT_DOUBLES_RANKING));
        OnTap(view.RewardButton, OpenRewards);
        OnTap(view.ExchangeButton, OnTransitionExchangeItemListScene);
        OnTap(view.AchievementButton, OpenMissions);
        OnTap(view.PasschatButton, () => Go(SceneConstants.STORY_EVENT_SECTION, new StoryEventArgs(EventId: model.EventID)));
        // The view hides the icon while RewardData is null, so a tap implies a reward.
        OnTap(view.RewardIcon.IconButtonOnClickAsObservable(), _ => ShowReward(model.RewardData!));
        OnTap(view.TutorialEndButton.Taps.Merge(view.TutorialEndClose.Taps), _ => CloseTutorialEnd());
    }

    /// <summary>The help has to wait for the opening and the prologue.</summary>
    protected override void ShowFirstHelp() { }

    protected override async Task Welcome()
    {
        if (view.Opening.IsPerformer)
        {
            await view.Opening.OnPlayStartPerformer();
            // Stored only after the opening has run to its end, so one that was broken off is due
            // again at the next visit.
            LocalPrefs.Instance.Set(OpeningKey, true);
            SystemScene.ResetVisible();
            await view.PlayEntrance();
            // The player can have opened the help or another screen while the buttons came in; the prologue's dialog would lie below it.
            await Wait.While(() => SystemScene.IsTutorialRunning || SystemScene.IsTransition, Lifetime);
        }
        if (prologueData != null && await OfferPrologue(prologueData))
            return;
        SystemScene.RunEventFirstHelp(model.EventID, HelpArgs);
        // Every start of a help drops this action, so it fires only for a help that has just begun.
        SystemScene.TutorialManager.EndTutorialAction = () =>
            view.Alive()?.SetTutorialEndActive(true, SystemScene.BackButtonHelpPos, SystemScene.HelpButton);
    }

    /// <summary>True when the player has left for the story.</summary>
    Task<bool> OfferPrologue(StoryEventMaster story)
    {
        foreach (
            var (key, value) in ((string, int)[])
                [(ROUTE_STORY_EVENT_PART, 0), (ROUTE_STORY_EVENT_CHAPTER, 0), (ROUTE_STORY_EVENT_ID, model.EventID)]
        )
            LocalPrefs.Instance.Set(key, value, autoSave: false);
        // DoADV receives no story, so the controller has to hold the story and its episode before
        // the call.
        var state = StoryDataController.Instance;
        state.SetReadStoryInfo(story.Id, story.NextStoryId, story.AdvResource, story.ReleasePoint, 0, story.Title, story.Summary);
        state.SetEpisode(story.Id, story.AdvResource, StoryManager.Mode.Event);
        return StoryManager.Instance.DoADV(Lifetime);
    }

    public override void Frame()
    {
        base.Frame();
        if (!IsInitialized || model is not { IsStarPlayer: true })
            return;
        // The star leaves by the server's clock, which also runs while this machine sleeps.
        var now = ProxyBase.NowServerTime;
        // The model stops at 0. With 3 seconds left and 5 passed it gives max(3 - 5, 0) = 0, the
        // star player is gone, and the redraw below swaps the star button for the normal one.
        // Later frames return early.
        model.UpdateStarPlayerRemainTime((float)(now - shownAt).TotalSeconds);
        shownAt = now;
        view.ShowMatchPanel(model);
    }

    static Task OpenMatch()
    {
        // Set before the scene change, since Go is given no match type.
        TemporaryVariable.Match.MatchType = Api.MatchType.EVENT_DOUBLES;
        return Go(SceneConstants.MATCH_ASSIST_SELECT);
    }

    Task ShowReward(ResIconData reward) => EventRewardDetails.Open(reward, view.ItemDialog, isEventDoubles: true);

    Task OpenRewards() => Go(SceneConstants.EVENT_DOUBLES_REWARD, new EventDoublesRewardArgs(model.EventRanking, model.EventScore));

    static Task OpenMissions() =>
        Go(
            SceneConstants.MISSION,
            new MissionArgs(QVConstants.EventDoubles.Mission.GetDefaultType(), QVConstants.EventDoubles.Mission.GetDefaultPeriodId())
        );

    async Task OnTransitionExchangeItemListScene()
    {
        // Moves on only when the list has arrived and the event's exchange row exists; without an
        // event the lookup uses id 0. Otherwise the player stays here.
        if (
            await QVConstants.App.Exchange.OnApiCallExchangeListRequest(Lifetime) is { Value: { } items }
            && Tables.ExchangeMasterTable.FindById(DoublesEvent.Master?.ExchangeId ?? 0) is { } exchange
        )
            await Go(SceneConstants.EXCHANGE_ITEM_LIST, ExchangeItemListArgs.Of(exchange, items));
    }

    void CloseTutorialEnd() => view.SetTutorialEndActive(false, SystemScene.BackButtonHelpPos, SystemScene.HelpButton);

    /// <summary>Escape closes the last line of the help before it leads back.</summary>
    protected override bool EnableIngameAndroidBackKey()
    {
        if (!view.TutorialEndClose.Object.IsActiveInTree)
            return false;
        CloseTutorialEnd();
        return true;
    }

    /// <summary>
    /// Going back does nothing while the opening exists. Once it has been played and destroyed,
    /// IsPerformer is false and the way home is open.
    /// </summary>
    protected override Task GoBack() => view.Opening.IsPerformer ? Task.CompletedTask : Go(SceneConstants.HOME);
}
