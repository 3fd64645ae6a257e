/*
 * Shows the server's notices as lists under three tabs beside a column of banners, and swaps them
 * for the page of a single notice within one dialog. OpenNewsDialog requests the notices and hands
 * them to Browse, which replaces the model, opens the dialog and waits until it is closed.
 * Meanwhile ShowTab fills the lists from the model, ShowNewsPage and ShowList switch between the
 * two panels, and Frame moves the banners.
 */
namespace QV.UI;

/// <summary>The notices in three tabs, with banners beside them. A tap on a notice shows its page in the same dialog.</summary>
public sealed class NewsView() : FrameDialog("NewsDialog", DialogSize.Large, buttons: 1), IFrame
{
    /// <summary>
    /// With four banners or more the list runs round endlessly; with three or fewer it stops at its
    /// end.
    /// </summary>
    const int BANNER_LOOP_AMOUNT = 4;
    const float START_AUTO_SCROLL_DELAY = 2;
    const float AUTO_SCROLL_VALUE_SECOND = 20;
    const float BannersWidth = 468;
    const float TabsHeight = 84;

    readonly TabBase tabs = Tabs("Tabs", new TabBase { SoundsAlways = true }, "", "", "");
    readonly ListView<NewsBannerCellData> banners = List("Pickups", static () => new NewsBannerCell(), NewsBannerCell.Size);
    readonly ListView<NewsItemVO> notices = List("Notices", static () => new NewsCell(), new(942, NewsCell.Height));
    readonly ListView<NewsItemVO> bugs = List("Bugs", static () => new NewsCell(), new(1416, NewsCell.Height));
    readonly NewsHeading pageHeading = new();
    readonly WebViewController page = new();
    readonly QVButton back = Round("PageBack", "back");
    readonly Label notTodayText = Line("NotTodayText", "", Face.Small, Tone.Muted);
    readonly Toggle notToday = Switch("NotToday");
    readonly SceneObject listPanel = Group("List");
    readonly SceneObject pagePanel = Group("NewsPage");
    NewsModel model = new(new());
    float autoScrollDelay;
    /// <summary>
    /// Set from the request until the dialog has closed. IsShow alone would let a second call
    /// through while the first still waits for the server.
    /// </summary>
    bool isOpening;

    protected override IReadOnlyList<INode> Content()
    {
        On(notToday.Changes, SaveNotToday);
        // The index counts from 0 but NewsTab from 1, so index 2 gives BugInfo, which is 3.
        On(tabs.Chosen, index => ShowTab((NewsTab)index + 1));
        OnTap(notices.Tapped, ShowNewsPage);
        OnTap(bugs.Tapped, ShowNewsPage);
        OnTap(banners.Tapped, banner => ShowNewsPage(banner.Item));
        OnTap(back, ShowList);
        // The two insets divide a width of 1464: the banners keep the left 468, and the notices
        // start at 474, which leaves 990 for rows of 942.
        notices.At(Fill).Rect.Insets = (BannersWidth + 6, 0, 0, TabsHeight);
        banners.At(Fill).Rect.Insets = (0, 0, 1464 - BannersWidth, TabsHeight);
        listPanel.ReplaceChildren([tabs.At(Top, h: 66), banners, notices, bugs.At(Fill).Below(TabsHeight)]);
        pagePanel.ReplaceChildren([
            back.At(TopLeft, 0, 6, 78, 78),
            pageHeading.At(TopLeft, 108, 0, 1320, 87),
            Image("Rule", null, Tone.Line).At(Top, 0, 99, h: 3),
            page.At(Fill).Below(114),
        ]);
        return [listPanel, pagePanel, notToday.At(BottomLeft, 12, -105), notTodayText.At(BottomLeft, 141, -105, 360, 54)];
    }

    /// <summary>Opens the news, unless the player chose not to see it today.</summary>
    public Task ForceOpenNews(CancellationToken token) => NewsForceOpenSetting.IsForceOpen ? OpenNewsDialog(token) : Task.CompletedTask;

    /// <summary>Ends when the player closes it, or at once when the request fails or the news is already open.</summary>
    /// <param name="newsId">The notice that is opened first; 0 shows the list.</param>
    public async Task OpenNewsDialog(CancellationToken token, int newsId = 0)
    {
        if (IsShow || isOpening)
            return;
        isOpening = true;
        try
        {
            if ((await NewsProxy.Instance.GetNewsData(token)).Value is { } news)
                await Browse(news, token, newsId);
        }
        finally
        {
            isOpening = false;
        }
    }

    /// <summary>Shows notices that the caller has requested already.</summary>
    public async Task Browse(NewsVO news, CancellationToken token, int newsId = 0)
    {
        model = new(news);
        // The dialog is built before the texts are loaded.
        foreach (var (tab, text) in tabs.GetToggles().Zip(Text("NEWS_TABS").Split(',')))
            tab.Object.GetBelow<Label>(includeInactive: true)!.Text = text;
        notices.WhenEmpty = bugs.WhenEmpty = Text("NEWS_NOT_LIST");
        notTodayText.Text = Text("NEWS_TODAY_NO_SHOW");
        page.BrisbelUrl = DatabaseManager.Instance.Setting("BRISBEL_URL_PATTERN") ?? "";
        // Set silently, because a change that is reported would run SaveNotToday, which clicks and
        // stores the choice with a new date.
        notToday.SetSilently(!NewsForceOpenSetting.IsForceOpen);
        // The task is awaited only at the end, so the steps in between fill the dialog while it is
        // open.
        var closed = Ask(Text("NEWS_APP_NEWS"), "", [Text("DIALOG_CLOSE")], token);
        ShowList();
        tabs.GetToggles()[0].IsOn = true;
        // Called directly too, so that the list comes from the new model even if the first tab was
        // already on.
        ShowTab(NewsTab.NewInfo);
        NewsBannerCellData[] pickups = [.. model.Banners];
        banners.SetScrollViewType(pickups.Length >= BANNER_LOOP_AMOUNT ? EScrollViewType.InfinityLoop : default);
        banners.Show(pickups);
        autoScrollDelay = START_AUTO_SCROLL_DELAY;
        // Only the first tab is searched. An id from another tab, or an unknown one, leaves the
        // list on show.
        if (model.ListOf(NewsTab.NewInfo).FirstOrDefault(item => item.id == newsId) is { } wanted)
            ShowNewsPage(wanted);
        await closed;
        // The dialog can be closed from a notice's page without going through ShowList, so the web
        // view is removed here as well.
        page.DestroyWebview();
    }

    /// <summary>
    /// The switch says "not today" while the setting says "may open", hence the negation. Switched
    /// on at 23:00 it holds until 5:00 the next morning, at 3:00 until 5:00 the same day.
    /// </summary>
    static void SaveNotToday(bool isOn)
    {
        UiHooks.Click();
        NewsForceOpenSetting.SaveSetting(!isOn);
    }

    void ShowTab(NewsTab tab)
    {
        // The bug tab has no banners, so it uses its own list with rows of the full width.
        bool isBugInfo = tab == NewsTab.BugInfo;
        bugs.Object.IsActive = isBugInfo;
        notices.Object.IsActive = !isBugInfo;
        banners.Object.IsActive = !isBugInfo;
        (isBugInfo ? bugs : notices).Show(model.ListOf(tab));
    }

    void ShowNewsPage(NewsItemVO item)
    {
        App.Current.Input.Pointers.IgnoreRepeat();
        // Saved before the heading is filled, so the page no longer marks the notice as new.
        NewsListLocalSaver.SaveOne(item);
        listPanel.IsActive = false;
        pagePanel.IsActive = true;
        pageHeading.Show(item);
        page.Heading = item.title ?? "";
        // A missing or relative address opens no web view; the page then has only its heading.
        if (Uri.IsWellFormedUriString(item.page_url, UriKind.Absolute))
            page.ShowWebView(item.page_url);
    }

    void ShowList()
    {
        page.DestroyWebview();
        listPanel.IsActive = true;
        pagePanel.IsActive = false;
        // Redraws the rows, so that the notice just read loses its mark, and keeps the place to
        // which the player had scrolled.
        notices.Refresh(isResetScrollBar: false);
        bugs.Refresh(isResetScrollBar: false);
    }

    /// <summary>Returns from a notice to the list, and closes the dialog from there.</summary>
    public override void OnClickAndroidBackKey()
    {
        if (pagePanel.IsActive)
            ShowList();
        else
            base.OnClickAndroidBackKey();
    }

    /// <summary>Scrolls the banners if they do not fit, until the player drags them.</summary>
    public void Frame()
    {
        if (!banners.IsRunning)
            return;
        // A drag sets the delay back to 2 seconds, so the banners move on by themselves 2 seconds
        // after it ends. Real time is used for both the delay and the movement.
        autoScrollDelay = banners.IsDragging ? START_AUTO_SCROLL_DELAY : autoScrollDelay - Time.RealDelta;
        // A list that is not endless stops once its offset reaches its room. At 20 units a second,
        // a banner 204 high takes about ten seconds to pass.
        if (autoScrollDelay <= 0 && (banners.IsEndless || banners.Offset.Y < banners.Room.Y))
            banners.Offset += new Vector2(0, AUTO_SCROLL_VALUE_SECOND * Time.RealDelta);
    }
}
