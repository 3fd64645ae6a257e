/*
 * Runs the top screen of a story event, from which buttons lead to stories, practice, league,
 * exchange and rewards. Initialize builds the model, starts the pictures, wires the buttons and
 * asks the server for the player's standing. Welcome then uses the prologue that Initialize found.
 * The model reads points from the player's data at each call, so taps work with the current
 * values.
 */
using QV.Story;
using QV.Temporary;

namespace QV.StoryEvent;

/// <summary>The hub of a story event. It offers the prologue until that is read; the first help follows.</summary>
public sealed class StoryEventTopPresenter(StoryEventTopView view) : MenuSceneBase
{
    StoryEventTopModel model = null!;
    StoryEventMaster? prologue;

    TutorialArgs HelpArgs => new() { PictureStoryLoadTipsPath = AssetDataLoad.GetEventTipsImagePath(model.EventId) };

    protected override async Task Initialize()
    {
        int eventId = ArgsAs<StoryEventTopArgs>().EventId;
        model = new(eventId);
        // Loading starts here and is awaited only after the request, so the two run side by side.
        var pictures = view.Show(model);
        OnViewButtonsSubscribe();
        SystemScene.SetHelpArgs(HelpArgs);
        // The prologue is read from the player's data, so it is looked up only after the answer.
        // After a failure it stays null and Welcome offers nothing.
        if ((await EventProxy.Instance.StoryEventTopRequest(eventId, Lifetime)).IsOk)
            prologue = model.Prologue;
        await pictures;
        view.PlayEntrance();
    }

    void OnViewButtonsSubscribe()
    {
        OnTap(view.Stories, () => Go(SceneConstants.STORY_EVENT_SECTION, new StoryEventArgs(EventId: model.EventId)));
        OnTap(view.Practice, static () => Go(SceneConstants.PRACTICE));
        OnTap(view.League, OnCallLeagueTopApi);
        OnTap(view.Exchange, OnTransitionExchangeItemListScene);
        OnTap(view.Rewards, OpenRewards);
        OnTap(
            view.Help,
            () => WebViewUtility.ShowWebView(QVConstants.Option.Support.GetUrl(ConnectUrlType.Help), "SUPPORT_HELP", Lifetime)
        );
        OnTap(view.RewardItemIcon.IconButtonOnClickAsObservable(), _ => ShowNextReward());
    }

    /// <summary>The help has to wait for the prologue.</summary>
    protected override void ShowFirstHelp() { }

    protected override async Task Welcome()
    {
        // The help runs when PlayStory returns false, which includes a prologue that was read
        // before.
        if (prologue != null && !await PlayStory(prologue))
            SystemScene.RunEventFirstHelp(model.EventId, HelpArgs);
    }

    /// <summary>True when the player has left for the story.</summary>
    async Task<bool> PlayStory(StoryEventMaster story)
    {
        var state = StoryDataController.Instance;
        if (state.IsReadStory(StoryManager.Mode.Event, story.Id))
            return false;
        // The dialog below is handed neither route nor story, so both have to be set before it
        // opens.
        StoryEventEpisodeModel.KeepRoute(new(story.Part, story.Chapter, story.EventId));
        state.Select(StoryManager.Mode.Event, story.Id);
        return await StoryDialogExecutor.OnViewAdvConfirmVoiceDialog(Lifetime);
    }

    Task OpenRewards() => Go(SceneConstants.STORY_EVENT_REWARD, new StoryEventRewardArgs(model.EventId, model.GetCurrentPoint()));

    /// <summary>
    /// Once every reward is reached there is no next one, and the tap does nothing.
    /// </summary>
    Task ShowNextReward() =>
        model.GetNextReward() is { } next
            ? EventRewardDetails.Open(next.IconWithAmount, view.ItemDialog, isEventDoubles: false)
            : Task.CompletedTask;

    async Task OnCallLeagueTopApi()
    {
        var match = TemporaryVariable.Match;
        if (!(await LeagueTopProxy.Instance.LeagueTop(match.IsMatchReturn, Lifetime, CallOptions.NoLoading)).IsOk)
            return;
        // The request above still needs this flag. It is cleared only after success, so a failed
        // call leaves it set for the next tap.
        match.IsMatchReturn = false;
        match.MatchType = Api.MatchType.LEAGUE;
        LocalPrefs.Instance.Save();
        await Go(SceneConstants.MATCH_ASSIST_SELECT);
    }

    async Task OnTransitionExchangeItemListScene()
    {
        // The scene opens only if the request brings records and the event's exchange has a master
        // row. An event without a row looks up id 0.
        if (
            await QVConstants.App.Exchange.OnApiCallExchangeListRequest(Lifetime) is { Value: { } records }
            && DatabaseManager.Instance.ExchangeMasterTable.FindById(model.Master?.ExchangeId ?? 0) is { } exchange
        )
            await Go(SceneConstants.EXCHANGE_ITEM_LIST, ExchangeItemListArgs.Of(exchange, records));
    }
}
