/*
 * Holds two dialogs of the title screen: a menu of services and the agreement to the terms. The
 * menu builds its buttons from a table and hands the tapped one back through Choose as a
 * MenuChoice. The terms dialog adds a row of page buttons to the common frame; their texts and
 * taps are set only in OnStarted.
 */
namespace QV.Title;

public enum MenuChoice
{
    Close,
    TakeOver,
    Support,
    News,
    Download,
    ClearCache,
    DeleteUser,
}

/// <summary>The services of the title screen, one large button each.</summary>
public sealed class MenuContentDialog : AnimationDialogBase
{
    /// <summary>
    /// The order here is the order on screen, and Build finds the choice of a button by its index.
    /// Close has no entry, so none of these buttons answers it.
    /// </summary>
    static readonly (MenuChoice Choice, string Icon, string Text)[] Ways =
    [
        (MenuChoice.News, "bell", "お知らせ"),
        (MenuChoice.TakeOver, "swap", "データ引き継ぎ"),
        (MenuChoice.Download, "download", "一括ダウンロード"),
        (MenuChoice.ClearCache, "refresh", "キャッシュ削除"),
        (MenuChoice.Support, "help", "サポート"),
        (MenuChoice.DeleteUser, "trash", "データ消去"),
    ];

    readonly TextPlate title = Kit.Band("Title");
    readonly QVButton close = Kit.Round("Close", "close");
    readonly QVButton[] ways =
    [
        .. Ways.Select(static way =>
            Kit.Button(way.Choice.ToString(), way.Text, way.Icon, way.Choice == MenuChoice.DeleteUser ? Kind.Danger : Kind.Plain)
        ),
    ];

    public MenuContentDialog() => (TitleText, Buttons) = (title.Label, [close]);

    protected override SceneObject Build()
    {
        OnTap(close, Hide);
        var frame = Kit.Frame(nameof(MenuContentDialog), DialogSize.Medium, title, close);
        for (int i = 0; i < ways.Length; i++)
        {
            // Taken out of the table before the lambda, which would otherwise read i after the
            // loop has ended.
            var choice = Ways[i].Choice;
            OnTap(ways[i], () => Answer(choice));
            // The column is i % 2 and the row i / 2, so i = 5 lands at x 570, y 468. A seventh
            // entry would open a fourth row at y 642.
            frame.AddChild(ways[i].At(Edge.TopLeft, 75 + i % 2 * 495, 120 + i / 2 * 174, 465, 132));
        }
        return frame;
    }

    public Task<MenuChoice> Choose(CancellationToken token) => AskFor(MenuChoice.Close, () => Show(Text("TITLE_MENU"), ""), token);
}

/// <summary>Asks for the agreement to the terms, which can be read from here.</summary>
public sealed class TermsOfService(string name) : FrameDialog(name, DialogSize.Medium)
{
    static readonly (ConnectUrlType Page, string Icon, string Key)[] Pages =
    [
        (ConnectUrlType.Terms, "story", "SUPPORT_AGREEMENT"),
        (ConnectUrlType.PrivacyPolicy, "lock", "SUPPORT_POLICY"),
        (ConnectUrlType.GlobalConsent, "help", "SUPPORT_GLOBAL_CONSENT"),
    ];
    /// <summary>
    /// Created without text, in the order of Pages; OnStarted relies on that order.
    /// </summary>
    readonly QVButton[] pages = [.. Pages.Select(static page => Kit.Button(page.Page.ToString(), "", page.Icon))];

    protected override IReadOnlyList<INode> Content() => [Row()];

    SceneObject Row()
    {
        var row = Group("Pages");
        row.Add(new RowLayout { Spacing = 24, Align = new(0.5f, 0.5f) });
        foreach (var page in pages)
        {
            row.AddChild(page);
            page.Rect.Size = new(330, 84);
        }
        // Three buttons of 330 with two gaps of 24 take 1038 of the 1050, so a further page needs
        // narrower buttons or a wider row.
        return row.At(Bottom, 0, 12, 1050, 84);
    }

    protected override SceneObject Build()
    {
        var frame = base.Build();
        // Only possible after base.Build, since the description must exist by then.
        DescriptionText!.Rect.Insets = (0, 120, 0, 0);
        return frame;
    }

    protected override void OnStarted()
    {
        for (int i = 0; i < pages.Length; i++)
        {
            // Declared inside the loop, so each tap opens its own page.
            var (page, _, key) = Pages[i];
            pages[i].Text = TextManager.Instance.GetText(key);
            OnTap(pages[i], () => WebViewUtility.ShowWebView(page, Lifetime));
        }
        // Hides the last button when there is no community. This goes by position, so
        // GlobalConsent has to stay at the end of Pages.
        pages[^1].Object.IsActive = QVConstants.Option.Support.HasCommunity;
    }
}
