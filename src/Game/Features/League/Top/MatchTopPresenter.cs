/*
 * Runs the league's top from the server call to the choice of the next scene. Initialize continues
 * the tutorial or asks the server for the season, then builds the model, preloads the pictures,
 * fills the view and connects the buttons. ShowFirstHelp starts the opening animation, and Welcome
 * announces unlocked stories. TemporaryVariable.Match carries state between scenes: a finished
 * match leaves its return flag and story ids there, and the tap handlers write the match type for
 * the scene that follows.
 */
using QV.Match.Lobby;
using QV.Story;
using QV.Temporary;
using R3;
using MatchType = QV.Api.MatchType;
using StoryType = QV.UI.StoryUnlockElementData.StoryType;

namespace QV.MatchTop;

/// <summary>The entry of the league, and the screen to which a match returns.</summary>
public sealed class MatchTopPresenter(MatchTopView view) : LobbySceneBase
{
    const int TutorialStepOfMatch = (int)TutorialStep.HomeToMatch;
    MatchTopModel model = null!;

    static MatchVariables Match => TemporaryVariable.Match;

    protected override async Task Initialize()
    {
        // This screen's help is shown only on request.
        LocalPrefs.Instance.Set(QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY + SceneConstants.MATCH_TOP, true);
        // Stays null in the tutorial and after a failed call; the model is then not loaded and
        // holds no season, event or campaigns.
        int? seasonId = null;
        if (UserProxy.IsTutorial)
            await ContinueTutorial();
        else if (await LeagueTopProxy.Instance.LeagueTop(Match.IsMatchReturn, Lifetime, CallOptions.NoLoading) is { IsOk: true } answer)
        {
            seasonId = answer.Value.current_league_season_id;
            // Cleared only after a good answer, so a failed call leaves the flag for the next
            // visit.
            Match.IsMatchReturn = false;
            // The opponent screen gives this same key to its ListRefresh, so removing it discards
            // the refresh state stored there.
            if (answer.Value.is_enabled_target_refresh)
                LocalPrefs.Instance.Remove(QVConstants.MatchBattleSelect.MATCH_BATTLE_SELECT_REFRESH_KEY);
        }

        PassChatTextConverter.Instance.SetAssetManager(SceneAssetManager);
        // The model fixes its standing and its time when it is made, so it comes after the server
        // call and the tutorial step above.
        model = new(Tables, ProxyBase.Data!, ProxyBase.NowServerTime);
        if (seasonId != null)
            model.Load(seasonId.Value);
        // Without a main deck the captain is 0, and that id goes to both the preload and the
        // figure.
        int captain = model.MainDeck?.CaptainCardId ?? 0;
        await PreloadAsset([LeagueClassInfo.GetPath(model.Standing.ClassId), LobbyKit.StadiumPath, CaptainFigure.PathOf(captain)]);
        await view.Captain.Show(captain, "determined");
        view.Show(model);
        // The messenger, which opens above this screen, brings presents and completes missions.
        On(
            ProxyBase.OnPresentCount.Prepend(LeagueTopProxy.Instance.PresentCount),
            presents => view.ShowBadges(presents, QVConstants.Mission.GetMissionCompleteCount() > 0)
        );
        ShowVoteBadges();

        OnTap(view.League.Button, OpenLeague);
        OnTap(view.Event.Button, OpenEvent);
        OnTap(view.HistoryButton, OpenHistory);
        OnTap(view.RewardButton, static () => Go(SceneConstants.MATCH_REWARD));
        OnTap(view.TaskButton, static () => Go(SceneConstants.MISSION));
        OnTap(view.PresentButton, static () => Go(SceneConstants.PRESENT_BOX));
        OnTap(view.CampaignButton, () => view.CampaignDialog.Tell(Text("MATCH_TOP_CAMPAIGN_DIALOG_TITLE"), model.Campaigns, Lifetime));
    }

    async Task ContinueTutorial()
    {
        // Three cases: a player past this step is sent on to the next one, a player before it is
        // first moved up on the server, and a player exactly at it just runs it.
        int step = ProxyBase.User!.TutorialStep;
        if (step > TutorialStepOfMatch)
        {
            SystemScene.NextTutorial();
            return;
        }
        if (step < TutorialStepOfMatch)
            (await TutorialProxy.Instance.TutorialStep(TutorialStepOfMatch, Lifetime)).Demand();
        SystemScene.RunTutorial(TutorialStepOfMatch);
    }

    void ShowVoteBadges()
    {
        // Reads the model, so it must follow its creation in Initialize.
        if (UserProxy.IsTutorial || model.Running(EventKind.SchoolVote) is not { } vote)
            return;
        string path = AssetDataLoad.GetEventBadgeGameImagePath(vote.Id);
        view.League.Badge.LoadImage(path).Forget();
        // Asks for a running event directly, because model.Event stays null until Load has
        // succeeded.
        if (model.Running(EventKind.Doubles) != null)
            view.Event.Badge.LoadImage(path).Forget();
    }

    protected override void ShowFirstHelp()
    {
        // The view's parts are invisible and take no taps until this runs. It is not awaited, so
        // the captain's nod and the help do not wait for the animation.
        view.Performer.Run().Forget();
        view.Captain.Play("nod");
        base.ShowFirstHelp();
    }

    /// <summary>Announces the stories that the last match has unlocked.</summary>
    protected override async Task Welcome()
    {
        // The three kinds are shown one after another, and each list is dropped once it has been
        // dealt with, so a later visit does not announce it again.
        await ShowStories(StoryType.CARD, Match.CardStoryIds);
        Match.CardStoryIds = null;
        await ShowStories(StoryType.SCHOOL, Match.SchoolStoryIds);
        Match.SchoolStoryIds = null;
        await ShowStories(StoryType.EVENT, Match.EventStoryIds);
        Match.EventStoryIds = null;
    }

    /// <summary>
    /// Opens one dialog for the whole list if at least one story in it is unread. A null or empty
    /// list, or one in which no unread story is found, completes at once.
    /// </summary>
    Task ShowStories(StoryType type, List<int>? ids)
    {
        // A resumed match leads home, where the player may have read them before he comes here.
        if (ids?.Exists(id => StoryUnlockElementData.Of(type, id) is { HasReadStamp: false }) != true)
            return Task.CompletedTask;
        var dialog = new StoryUnlockDialog();
        dialog.Init(
            () =>
            {
                SystemScene.SetVisible(false, false);
                StoryDataController.Instance.HideDuringStory(view.Object, Lifetime).Forget();
            },
            () =>
            {
                // Reverses the SetVisible call of the first callback and starts this screen's
                // music again.
                SystemScene.SetVisible(true, true);
                StartBgm();
            }
        );
        return Dialogs.Open(dialog, opened => opened.ShowDialog(type, ids, Lifetime));
    }

    static Task OpenLeague()
    {
        LobbyFlow.NextTutorial();
        // League and event both lead to the assist selection, so the type must be set before the
        // scene changes.
        Match.MatchType = MatchType.LEAGUE;
        return Go(SceneConstants.MATCH_ASSIST_SELECT);
    }

    Task OpenHistory()
    {
        // Without a running event the id is 0.
        TemporaryVariable.EventDoubles.EventId = model.EventId;
        return Go(SceneConstants.MATCH_HISTORY);
    }

    async Task OpenEvent()
    {
        // The first call enrols the player, so whether he has been there is read before it.
        bool hasVisited = ProxyBase.Data!.EventDoubles.Values.Any(row => row.EventId == model.EventId);
        await EventDoublesTopProxy.Instance.EventDoublesTop(Match.IsMatchReturn, Lifetime, CallOptions.OwnErrors);
        await DoublesEvent.FormFirstDeck(Lifetime);
        // The calls above may end with the scene being left; going on would then start a second
        // change of scene.
        if (ProxyBase.IsLeaving)
            return;
        TemporaryVariable.EventDoubles.EventId = model.EventId;
        // On a first visit the match type stays as it was, since the way leads to the event's own
        // top and not to the assist selection.
        if (hasVisited)
            Match.MatchType = MatchType.EVENT_DOUBLES;
        await Go(hasVisited ? SceneConstants.MATCH_ASSIST_SELECT : SceneConstants.EVENT_DOUBLES_TOP);
    }

    protected override async Task GoBack()
    {
        // The tutorial moves on only after the change to the home scene. Without a user the
        // comparison is false and nothing follows.
        await Go(SceneConstants.HOME);
        if (ProxyBase.User?.TutorialStep > TutorialStepOfMatch)
            LobbyFlow.NextTutorial();
    }
}
