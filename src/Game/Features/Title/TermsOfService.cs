/*
 * Serves both the first agreement and the renewed one: Agree picks the dialog name and texts,
 * fetches that dialog from the DialogManager and waits for the answer. The dialog itself adds a
 * row of buttons that open the legal pages in a web view.
 */
namespace QV.Title;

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
    /// Same order as Pages, on which OnStarted relies. Three buttons with two gaps of 18 take 1008
    /// of the row's 1014.
    /// </summary>
    readonly QVButton[] pages = [.. Pages.Select(static page => Button(page.Page.ToString(), "", page.Icon).WithSize(324, 84))];

    /// <param name="isTermUpdate">The player has agreed before, to terms that have changed since.</param>
    public static async Task<bool> Agree(bool isTermUpdate, CancellationToken token)
    {
        string community = QVConstants.Option.Support.HasCommunity ? "_PLUMERY" : "";
        var (dialog, title, body) = isTermUpdate
            ? (
                "TermsOfServiceUpdated",
                "TERMS_OF_SERVICE_UPDATED_TITLE",
                $"{Text("TITLE_TERMS_RENEW" + community)}\n\n{Text("TITLE_TERMS_RENEW_BODY" + community)}"
            )
            : ("TermsOfService", "TERMS_OF_SERVICE_TITLE", Text("TITLE_TERMS_NO_AGREE" + community));
        // Zero is the place of AGREE in the list; any other answer counts as a refusal.
        return await DialogManager.Instance.GetDialog(dialog)!.Ask(Text(title), body, [Text("AGREE"), Text("DISAGREE")], token) == 0;
    }

    protected override IReadOnlyList<INode> Content() => [Across(18, pages).At(Bottom, 0, 12, 1014, 84)];

    protected override SceneObject Build()
    {
        // The base must build first, since DescriptionText is used right after.
        var frame = base.Build();
        DescriptionText!.Rect.Insets = (0, 120, 0, 0);
        return frame;
    }

    protected override void OnStarted()
    {
        foreach (var (button, (page, _, key)) in pages.Zip(Pages))
        {
            button.Text = Text(key);
            OnTap(button, () => WebViewUtility.ShowWebView(page, Lifetime));
        }
        // With a community all three pages stay; otherwise the last, GlobalConsent, is hidden.
        if (QVConstants.Option.Support.HasCommunity)
            return;
        // Two pages have room for their whole names.
        pages[^1].Object.IsActive = false;
        // Two wide buttons and one gap take 948.
        Array.ForEach(pages, static button => button.WithSize(465, 84));
    }
}
