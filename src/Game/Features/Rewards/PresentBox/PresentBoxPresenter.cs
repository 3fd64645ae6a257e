using QV.Loading;
using R3;

namespace QV.Home.PresentBox;

/// <summary>The present box: what waits for the player, received one by one or a page at a time, and the history.</summary>
public sealed class PresentBoxPresenter(PresentBoxView view) : MenuSceneBase
{
    readonly PresentBoxModel model = new();
    readonly PresentBoxItemList pages = new();
    readonly PresentBoxReceiver receiver = new(view);

    protected override async Task Initialize()
    {
        Wire();
        if (UserProxy.IsTutorial)
            SystemScene.NextTutorial();
        bool isLesson = ProxyBase.User?.TutorialStep == (int)TutorialStep.PresentBox;
        model.CreatePresentList(RowsOf((await PresentBoxProxy.Instance.GetPresentList(isLesson, Lifetime)).Demand()));
        if (!UserProxy.IsTutorial)
            await LoadHistory();
        var icons = new RewardResIconPreloader(SceneAssetManager!);
        foreach (var row in AllRows)
            icons.AppendIconImage(row.RewardType, row.RewardId);
        await Object.Add(new LoadedAssetBundleChecker()).PreloadAsset(SceneAssetManager, [.. icons.PreloadPaths.Distinct()]);
        view.FilterDialog.LoadSetting();
        await Refresh();
    }

    void Wire()
    {
        On(view.Tabs.Chosen, _ => ChangeTab());
        // The messenger, which opens above this screen, brings presents.
        On(
            ProxyBase.OnPresentCount.DistinctUntilChanged().Where(_ => SystemScene.PassChatButton is { IsActivePassChat: true }),
            async _ =>
            {
                await Reload();
                await Refresh();
            }
        );
        OnTap(view.Filter, Filter);
        OnTap(view.PrevPage, () => Turn(-1));
        OnTap(view.NextPage, () => Turn(1));
        // One stream for both ways to receive, so that only one receipt runs at a time.
        var one = view.Presents.Tapped.Select(static row => new[] { row });
        var page = view.GetAll.Taps.Select(_ => pages.CurrentRows.ToArray());
        OnTap(one.Merge(page), Receive);
        OnTap(view.GetAll, SystemScene.NextTutorial);
    }

    protected override void OnDestroyed()
    {
        PresentBoxProxy.Instance.EndLesson();
        base.OnDestroyed();
    }

    IEnumerable<PresentBoxCellData> AllRows => model.PresentBoxList.Concat(model.HistoryList);

    static IEnumerable<PresentBoxCellData> RowsOf(PresentVO[] presents) =>
        presents.Select(static present => PresentBoxCellData.Of(present, DatabaseManager.Instance, ServerClock.Instance.Last));

    /// <summary>The box works without its history: after a failure the history tab asks again.</summary>
    async Task LoadHistory()
    {
        if ((await PresentBoxProxy.Instance.GetHistory(Lifetime)).Value is { } history)
            model.CreateHistoryList(RowsOf(history));
    }

    async Task ChangeTab()
    {
        if (view.IsHistoryMode && !model.IsGetHistory)
            await LoadHistory();
        await Refresh();
    }

    async Task Filter()
    {
        if (await view.FilterDialog.Choose(Lifetime))
            await Refresh();
    }

    async Task Receive(PresentBoxCellData[] presents)
    {
        var answer = await receiver.ReceivePresents(presents, Lifetime);
        if (answer.IsOk)
            model.Apply(answer.Value);
        else if (answer.Failure == Failure.Unreadable)
            await Reload();
        else
            return;
        await Refresh();
    }

    /// <summary>
    /// Fetches the lists again. After a lost answer the server refuses presents that it has given already, and the whole page with them.
    /// </summary>
    async Task Reload()
    {
        if ((await PresentBoxProxy.Instance.GetPresentList(isTutorial: false, Lifetime)).Value is { } presents)
            model.CreatePresentList(RowsOf(presents));
        await LoadHistory();
    }

    void Turn(int by)
    {
        pages.Turn(by);
        view.Show(pages);
    }

    /// <summary>Shows the first page of the tab.</summary>
    async Task Refresh()
    {
        await LoadIcons();
        pages.CreatePageData((view.IsHistoryMode ? model.HistoryList : model.PresentBoxList).Where(view.FilterDialog.Accepts));
        view.Show(pages);
    }

    Task LoadIcons()
    {
        var icons = new RewardResIconPreloader(SceneAssetManager!);
        return Task.WhenAll(AllRows.Where(static row => row.Icon.RewardItemSprite == null).ToArray().Select(Load));

        async Task Load(PresentBoxCellData row)
        {
            // A card has its frame before its picture; other rewards have one picture.
            var sprites = await Task.WhenAll(icons.IconPreloadTasks(row.RewardType, row.RewardId, isImageThumb: false, Lifetime));
            if (sprites is [.., { } picture])
                row.Icon.SetSprite(picture, sprites.Length > 1 ? sprites[0] : null);
        }
    }
}
