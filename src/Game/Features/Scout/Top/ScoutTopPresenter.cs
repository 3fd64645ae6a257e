/*
 * Runs the scout screen: loads the offers, wires the view's events, and turns choices of tab,
 * banner and draw into changes of view or scene. Choosing a tab rebuilds the banner list and
 * selects its first banner; taps and list movements also end in SelectBanner, which starts
 * OnChangeScoutBanner. The flag IsScoutSetUp spans such a change, and other choices are dropped
 * while it is set. When the change ends, the list's position is compared with the selection once
 * more, so scrolling in the meantime is not lost.
 */
using QV.Loading;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

public sealed class ScoutTopPresenter(ScoutTopView view) : MenuSceneBase
{
    ScoutTopModel model = new([]);
    ScoutBanner? selectBanner;

    /// <summary>A change of banner is being staged: the screen takes no other choice meanwhile.</summary>
    bool IsScoutSetUp
    {
        get;
        // The view locks its tabs only. MoveList, SelectBanner and Draw therefore check the flag
        // themselves.
        set => view.Interactable = !(field = value);
    }

    protected override async Task Initialize()
    {
        var defaultTab = ArgsAs<ScoutTopArgs>().Tab;
        var answer = await ScoutProxy.Instance.ScoutList(Lifetime, CallOptions.NoLoading | CallOptions.OwnErrors);
        // In the tutorial the answer must be a success. Otherwise the screen opens even after a
        // refusal, which is told by a dialog at the end.
        if (UserProxy.IsTutorial)
            answer.Demand();
        model = new(ScoutProxy.Instance.ScoutListResponse);
        view.ShowBalances();
        await Object
            .Add(new LoadedAssetBundleChecker())
            .PreloadAsset(SceneAssetManager, [.. model.ImagePreload().Distinct(), "Bgm_Gacha.acb", "Bgm_Gacha.awb"]);
        RegisterView();
        LocalPrefs.Instance.Set(QVConstants.Home.ScoutAlreadyViewBadgeKey, true);
        SystemScene.SetScoutBadge(false);

        var tabs = model.GetActiveTabList();
        // Initialize reports the default tab at once, so the first banner's change begins inside
        // this call. A requested tab without scouts gives IndexOf -1, which Max turns into 0, the
        // first tab.
        view.Tabs.Initialize(
            [.. tabs.Select(static tab => Text($"SCOUT_TOP_CATEGORY_{tab.ToString().ToUpperInvariant()}"))],
            Math.Max(tabs.IndexOf(defaultTab), 0),
            index => SelectCategory(tabs[index])
        );
        // Holds the entrance animation back until the first scout's picture and details are in
        // place. Without any tab no change has begun, and the wait ends at once.
        await Wait.While(() => IsScoutSetUp, Lifetime);
        view.Performer.AnimationStart();
        if (UserProxy.IsTutorial)
            SystemScene.RunTutorial((int)(model.HasFirstScout ? TutorialStep.Scouting : TutorialStep.ScoutEnded));
        if (answer.Refusal is { } refusal)
            Run(token => MaintenanceDialog.Tell(refusal, token));
    }

    protected override Task GoBack() => Go(SceneConstants.HOME);

    void RegisterView()
    {
        OnTap(view.Up, () => MoveList(-1));
        OnTap(view.Down, () => MoveList(1));
        OnTap(view.BannerTaps, banner => SelectBanner(banner, AnimationType.SameTabType));
        On(view.Banners.OnChangeListIndex, index => SelectBanner(view.BannerAt(index), AnimationType.SameTabType));
        OnTap(view.Detail.OnClickScoutRotButton, Draw);
        OnTap(view.Detail.Rates, () => WithScout(scout => view.RateDialogFor(scout).Tell(scout, Lifetime)));
        OnTap(view.Detail.About, () => WithScout(scout => view.DetailDialog.Tell(scout.MasterInfo, Lifetime)));
        OnTap(view.Detail.History, () => view.HistoryDialog.Tell(Lifetime));
        OnTap(view.Detail.Legal, () => ScoutUtility.ShowLegalNotice(Lifetime));
        OnTap(view.Balances.Shop, static () => Go(SceneConstants.SHOP_TOP));
    }

    Task WithScout(Func<ScoutObject, Task> flow) => selectBanner == null ? Task.CompletedTask : flow(selectBanner.ScoutData);

    void MoveList(int step)
    {
        if (!IsScoutSetUp)
            view.MoveListBanner(view.Banners.NowIndex + step);
    }

    void SelectCategory(TabType category)
    {
        if (model.SelectScoutCategory(category) is not { } scouts)
            return;
        KeepArgs(this, new ScoutTopArgs(category));
        view.CreateScoutList(scouts);
        SelectBanner(view.BannerAt(0), AnimationType.DiffTabType);
    }

    /// <summary>
    /// Besides blocking choices during a change, this drops the banner already selected. That
    /// matters after a tap: the list moves to the tapped banner and then reports its index, which
    /// would otherwise stage the same scout again.
    /// </summary>
    void SelectBanner(ScoutBanner? banner, AnimationType type)
    {
        if (banner != null && banner != selectBanner && !IsScoutSetUp)
            OnChangeScoutBanner(banner, type).Forget();
    }

    async Task OnChangeScoutBanner(ScoutBanner banner, AnimationType type)
    {
        // Must be read before selectBanner is overwritten. The first scout is set up directly,
        // since there is no earlier offer to fade out and the entrance animation follows.
        bool isFirst = selectBanner == null;
        selectBanner = banner;
        IsScoutSetUp = true;
        view.MoveListBanner(banner.ListIndex);
        view.Mark(banner);
        await view.Detail.LoadNextScoutBackgroundImage(banner.ScoutData.MasterInfo.Id).WaitAsync(Lifetime);
        if (isFirst)
            SetUpDetail();
        else
            await view.Performer.Run(type, SetUpDetail);
        // The flag has to fall before the next call, or SelectBanner would refuse. If the list
        // still rests on this banner, that call does nothing.
        IsScoutSetUp = false;
        // The player may have scrolled on during the change.
        SelectBanner(view.BannerAt(view.Banners.NowIndex), AnimationType.SameTabType);

        void SetUpDetail() => view.SetupScoutDetail(banner.ScoutData, model.TabType);
    }

    async Task Draw(GashaConditionMaster condition)
    {
        // The checks run from left to right, so no draw is requested during a change or without a
        // scout. A null result leaves the player on this screen.
        if (IsScoutSetUp || selectBanner == null || await view.Draw.Request(selectBanner.ScoutData, condition, Lifetime) is not { } draw)
            return;
        await ScoutDraw.Replace(
            ScoutDraw.IsStaged(draw) ? SceneConstants.SCOUT_EFFECT : SceneConstants.SCOUT_RESULT,
            new ScoutDrawArgs(draw, model.TabType)
        );
    }
}
