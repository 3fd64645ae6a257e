namespace QV.UI;

/// <summary>The notices of the league. Each opens its page.</summary>
public sealed class NewsDialog() : FrameDialog("NewsDialog", DialogSize.Large, buttons: 1, Kind.Plain)
{
    static readonly Dictionary<int, (string Name, Func<Color> Color)> Kinds = new()
    {
        [2] = ("イベント", static () => Tone.Aqua),
        [3] = ("スカウト", static () => Tone.Good),
        [8] = ("不具合", static () => Tone.Muted),
    };

    readonly SceneObject rows = Group("Rows");
    readonly Label empty = Label("Empty", "", Face.Talk, Tone.Muted);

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
        return [Scroll("List", rows).At(Fill), empty.At(Center)];
    }

    /// <summary>Ends when the player closes it.</summary>
    public async Task Browse(CancellationToken token)
    {
        if (IsShow || (await NewsProxy.Instance.GetNewsData(token)).Value is not { } news)
            return;
        foreach (var old in rows.Children.ToArray())
            old.Destroy();
        foreach (
            var item in (news.news ?? []).OrderByDescending(static item => item.is_attention).ThenByDescending(static item => item.sort_id)
        )
            rows.AddChild(Row(item));
        empty.Text = rows.Children.Count == 0 ? Text("NEWS_NOT_LIST") : "";
        await Ask(Text("NEWS_APP_NEWS"), "", [Text("DIALOG_CLOSE")], token);
    }

    SceneObject Row(NewsItemVO item)
    {
        var (kind, color) = Kinds.GetValueOrDefault(item.news_type, ("お知らせ", static () => Tone.Main));
        var heading = Label("Title", item.title ?? "", Face.Lead);
        (heading.Fit, heading.Wraps, heading.HasMarkup) = (TextFit.Shrink, false, false);
        var open = Area("Open");
        OnTap(open, () => WebViewUtility.ShowWebView(item.page_url ?? "", "NEWS_APP_NEWS", Lifetime));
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
            open.At(Fill)
        );
    }
}
