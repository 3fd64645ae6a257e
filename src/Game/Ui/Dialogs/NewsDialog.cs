/*
 * Lists the league's notices over a close button and a switch that stops the list from opening
 * unasked. One Browse fetches the notices and passes them to the other, which refills the rows and
 * waits for the player to close. Row builds a notice, and tapping it calls Read, which marks it as
 * seen and opens its page in the shared web view. The dialog is reused, so each Browse sets its
 * texts, switch and rows anew.
 */
namespace QV.UI;

/// <summary>The notices of the league. Each opens its page.</summary>
public sealed class NewsDialog() : FrameDialog("NewsDialog", DialogSize.Large, buttons: 1, Kind.Plain)
{
    /// <summary>
    /// Colours are functions, so they are read when a row is built and not when this table is.
    /// Types without an entry fall back to a general name in Row.
    /// </summary>
    static readonly Dictionary<int, (string Name, Func<Color> Color)> Kinds = new()
    {
        [2] = ("イベント", static () => Tone.Aqua),
        [3] = ("スカウト", static () => Tone.Good),
        [8] = ("不具合", static () => Tone.Muted),
    };

    readonly SceneObject rows = Group("Rows");
    readonly Label empty = Label("Empty", "", Face.Talk, Tone.Muted),
        notTodayText = Line("NotTodayText", "", Face.Small, Tone.Muted);
    readonly Toggle notToday = Switch("NotToday");

    protected override IReadOnlyList<INode> Content()
    {
        rows.Add(
            new RowLayout
            {
                IsVertical = true,
                Spacing = 15,
                FillsAcross = true,
                FitsContent = true,
                Align = new(0, 0),
                Padding = new(6, 12, 6, 6),
            }
        );
        // On means "do not show", so the opposite is saved.
        On(notToday.Changes, static isOn => NewsForceOpenSetting.SaveSetting(!isOn));
        // The negative offsets drop the switch and its text below the content, to the height of
        // the button.
        return
        [
            Scroll("List", rows).At(Fill),
            empty.At(Center),
            notToday.At(BottomLeft, 12, -105),
            notTodayText.At(BottomLeft, 141, -105, 360, 54),
        ];
    }

    /// <summary>Ends when the player closes it.</summary>
    public async Task Browse(CancellationToken token)
    {
        // Does nothing while the dialog is open, and shows none if the answer carries no value.
        if (!IsShow && (await NewsProxy.Instance.GetNewsData(token)).Value is { } news)
            await Browse(news, token);
    }

    /// <summary>The same with a list that the caller has fetched.</summary>
    public async Task Browse(NewsVO news, CancellationToken token)
    {
        notTodayText.Text = Text("NEWS_TODAY_NO_SHOW");
        // Set silently, so that opening the dialog does not trigger the save in Content.
        notToday.SetSilently(!NewsForceOpenSetting.IsForceOpen);
        rows.DestroyChildObject();
        // Attention outranks sort_id: a marked notice with 1 comes before a plain one with 9. A
        // missing list counts as empty.
        foreach (
            var item in (news.news ?? []).OrderByDescending(static item => item.is_attention).ThenByDescending(static item => item.sort_id)
        )
            rows.AddChild(Row(item));
        // Counted after the refill, so this relies on destroyed rows leaving Children at once.
        empty.Text = rows.Children.Count == 0 ? Text("NEWS_NOT_LIST") : "";
        await Ask(Text("NEWS_APP_NEWS"), "", [Text("DIALOG_CLOSE")], token);
    }

    SceneObject Row(NewsItemVO item)
    {
        var (kind, color) = Kinds.GetValueOrDefault(item.news_type, ("お知らせ", static () => Tone.Main));
        // Titles come from the data, so they are kept to one line, shrunk to fit, and any tags in
        // them appear as plain characters.
        var heading = Label("Title", item.title ?? "", Face.Lead);
        (heading.Fit, heading.Wraps, heading.HasMarkup) = (TextFit.Shrink, false, false);
        // Added last and over the whole row, so a tap anywhere on it opens the notice.
        var open = Area("Open");
        var unseen = New();
        unseen.Object.IsActive = !NewsListLocalSaver.IsSeen(item);
        OnTap(open, () => Read(item, unseen.Object));
        return Sized(
            "Notice",
            new(1200, 111),
            Image("Sheet", Parts.Panel(24, 1)).At(Fill),
            Image("End", Parts.RowEnd, item.is_attention ? Tone.Coral : color()).At(Left, w: 60),
            Tag("Kind", item.is_attention ? "重要" : kind, item.is_attention ? Tone.Coral : color()).At(TopLeft, 84, 15, h: 36),
            Label("Date", Period.Read(item.start_at) is { } since ? $"{since:yyyy/MM/dd}" : "", Face.Note, Tone.Muted)
                .At(TopLeft, 246, 15, 240, 36),
            heading.At(BottomLeft, 87, 12, 1080, 45),
            Icon("Arrow", "right", Tone.Main).At(Right, 33, 0, 42, 42),
            unseen.At(TopLeft, 420, 15, h: 36),
            open.At(Fill)
        );
    }

    async Task Read(NewsItemVO item, SceneObject unseen)
    {
        // Saved before the page opens, so the notice counts as seen even if the page fails to
        // load.
        NewsListLocalSaver.SaveOne(item);
        unseen.IsActive = false;
        var page = WebViewUtility.Dialog.Page;
        // The pattern is lent to the shared page for this visit only; a missing setting becomes an
        // empty string.
        page.BrisbelUrl = DatabaseManager.Instance.Setting("BRISBEL_URL_PATTERN") ?? "";
        try
        {
            await WebViewUtility.ShowWebView(item.page_url ?? "", "NEWS_APP_NEWS", Lifetime);
        }
        finally
        {
            // The dialog shows other pages too, whose links must not carry the player's id.
            page.BrisbelUrl = "";
        }
    }
}
