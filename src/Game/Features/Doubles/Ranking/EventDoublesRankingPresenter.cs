/*
 * Runs the ranking screen: it asks for a page of places, keeps it in model and passes it to the
 * view and the list. Tabs, page buttons and the button for the player's own place go through
 * Request, which locks list and buttons meanwhile, and UpdateView replaces the model when an
 * answer holds a page. A visit to a profile stores the scroll place in the scene's arguments, from
 * which Initialize restores it.
 */
using QV.Match.Lobby;
using R3;

namespace QV.EventDoublesRanking;

/// <summary>The ranking of the event, a hundred places at a time.</summary>
public sealed class EventDoublesRankingPresenter(EventDoublesRankingView view) : MenuSceneBase
{
    /// <summary>Seconds after each request during which buttons and tabs take no taps.</summary>
    const float UpdateStopSeconds = 3.5f;

    /// <summary>How many atlas pages the faces of all cards fill.</summary>
    const int FacePages = 3;

    EventDoublesRankingModel model = EventDoublesRankingModel.Empty;

    static long UserId => ProxyBase.User!.Id;
    static EventDoublesRankingProxy Proxy => EventDoublesRankingProxy.Instance;
    EventDoublesRankingListView List => view.RankingScrollView;

    protected override async Task Initialize()
    {
        view.InitializeComponent(DoublesEvent.Id);
        view.Show(model);
        // When the watch says no, the screen stays on the empty model and no handlers are
        // connected.
        if (!DoublesEvent.Watch(this, showsResults: true))
            return;
        var kept = ArgsAs<EventDoublesRankingArgs>();
        (await EventDoublesRankingApi(kept.StartRanking, kept.RefreshType, CallOptions.NoLoading)).Demand();
        if (kept.IsKeepPosition)
        {
            // Must follow the request, because it sets the list's current rows again and limits
            // the scroll place to their height.
            List.RecoverKeepPosition(kept);
            // The place is kept for one way back only.
            KeepArgs(this, new EventDoublesRankingArgs());
        }

        App.Current.Drawing.Pages.Reserve(FacePages);

        // A change of tab also reports the toggle that goes off. Without the filter, that one
        // would ask for its page too.
        foreach (var (i, toggle) in view.RankingTabToggles.Index())
            On(toggle.Changes.Where(static isOn => isOn), _ => ChooseTab(view.GetTabRankFrom(i + 1)));
        // The earlier page opens at its end and the later one at its top, so reading goes on
        // across the border. With pages of 100 and a start of 101, these ask from 1 and from 201.
        OnTap(List.UpperButton, () => EventDoublesRankingApi(model.PreviousStart, ERefreshType.Bottom));
        OnTap(List.LowerButton, () => EventDoublesRankingApi(model.NextStart, ERefreshType.Top));
        OnTap(view.MyRankingButton, EventDoublesMyRankingApi);
        OnTap(List.Tapped, SceneJumpFriendProfile);
    }

    async Task ChooseTab(int rankFrom)
    {
        view.ChangeRankingTab(rankFrom);
        UiHooks.Click();
        // The tab of the page already shown sends no request.
        if (rankFrom != model.StartRanking)
            await EventDoublesRankingApi(rankFrom, ERefreshType.Top);
        // After a failed request the model still has its old start, so this turns the tab back to
        // the page that shows.
        view.ChangeRankingTab(model.StartRanking);
    }

    async Task<Answer<EventDoublesRankingVO>> EventDoublesRankingApi(
        int ranking,
        ERefreshType refreshType,
        CallOptions options = CallOptions.None
    )
    {
        var answer = await Request(Proxy.EventDoublesRanking(DoublesEvent.Id, ranking, Lifetime, options));
        // Without a page the old model stays, so the same button asks for the same places again.
        if (answer.Value is { } page)
            UpdateView(new(page, ranking, refreshType));
        return answer;
    }

    async Task EventDoublesMyRankingApi()
    {
        if (await Request(Proxy.EventDoublesMyRanking(DoublesEvent.Id, Lifetime)) is not { Value: { } page })
            return;
        // The request names no place, so the start is taken from the first row: rank 201 makes the
        // next page begin at 301. An empty page keeps the former start.
        UpdateView(new(page, page.ranking_data.FirstOrDefault()?.rank ?? model.StartRanking, ERefreshType.Top));
        // Searches the rows that UpdateView has just set, so it has to come second.
        view.SetMyRankingValue(List.SetUserIdOrderDisplay(UserId));
    }

    /// <summary>Locks the list until the answer. The buttons also wait for it, so that no older answer can replace a newer one.</summary>
    async Task<Answer<EventDoublesRankingVO>> Request(Task<Answer<EventDoublesRankingVO>> call)
    {
        List.Stop();
        // Set before the task below starts, which would otherwise take the answer as already in.
        List.IsLocked = true;
        view.SetButtonEnable(false);
        double end = Time.Now + UpdateStopSeconds;
        // Runs beside the request and frees the buttons at the later of two moments, the answer or
        // 3.5 seconds after the start. An answer after 1 second leaves them off for 2.5 more.
        Run(async token =>
        {
            await Wait.While(() => List.IsLocked, token);
            await Wait.Until(() => Time.Now >= end, token);
            view.SetButtonEnable(true);
        });
        try
        {
            return await call;
        }
        finally
        {
            // Also reached when the call throws. A list left locked would keep the task above
            // waiting and the buttons off.
            List.IsLocked = false;
        }
    }

    void UpdateView(EventDoublesRankingModel shown)
    {
        // The model is assigned first, since the next line reads rows and settings from it.
        view.Show(model = shown);
        List.SetData(model.Page.ranking_data, model.SettingFor(UserId));
    }

    async Task SceneJumpFriendProfile(EventDoublesRankingActionRankingData row)
    {
        if (row.user_id == UserId)
            return;
        // Taken before the change of scene, with the start and refresh type that load the same
        // page on return.
        KeepArgs(this, List.SetKeepPositionData(new(model.StartRanking, model.ViewRefreshType)));
        var friend = new FriendInformation
        {
            user_id = row.user_id,
            name = row.user.name,
            rank = row.user.rank,
            last_login_at = "",
            label_title_id = row.user.label_title_id,
            trophy_title_id = row.user.trophy_title_id,
            leader_card_id = row.user.captain_card_id,
            leader_card_level = row.user.card_level,
            leader_card_image_type = row.user.captain_card_image_type,
        };
        await Go(SceneConstants.FRIEND_PROFILE, new FriendProfileArgs(friend));
    }
}
