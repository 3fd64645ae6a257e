/*
 * Offers a two-column menu of support actions, driven by one table that holds the icon, text key
 * and action of each button. Build places the buttons and ties each to its entry by index, and
 * Browse fills in their texts and waits for the dialog to end. The order of the table matters: the
 * first entry gets the keyboard's mark, and the last is shown only if there is a community.
 */
namespace QV.UI;

/// <summary>Help, contact, the player's medals and the legal pages. The pages open above it.</summary>
public sealed class SupportDialog : AnimationDialogBase
{
    const float Across = 495;
    const float Down = 87;
    static readonly (string Icon, string Key, Func<CancellationToken, Task> Open)[] Ways =
    [
        ("help", "SUPPORT_HELP", Page(ConnectUrlType.Help)),
        ("chat", "SUPPORT_INQUIRY", ContactUs),
        ("story", "SUPPORT_AGREEMENT", Page(ConnectUrlType.Terms)),
        ("lock", "SUPPORT_POLICY_BUTTON", Page(ConnectUrlType.PrivacyPolicy)),
        ("info", "SUPPORT_COPY_LIGHT", Page(ConnectUrlType.CopyRight)),
        ("star", "SUPPORT_CREDIT", Page(ConnectUrlType.Credit)),
        ("ticket", "SUPPORT_MONEY_BUTTON", Page(ConnectUrlType.PaymentServiceAct)),
        ("shop", "SUPPORT_TRANSACTION_BUTTON", Page(ConnectUrlType.SpecifiedCommercialTransactions)),
        ("medal", "SUPPORT_MEDAL", static token => DialogManager.Instance.GetDialog<ShopHaveMedalDialog>()!.Tell(token)),
        ("settings", "SUPPORT_PRIVACY_OPTION", AskCommunity),
    ];

    readonly TextPlate title = Band("title");
    readonly QVButton close = Button("Close", "");
    readonly QVButton[] ways = [.. Ways.Select(static way => Button(way.Key, "", way.Icon))];

    public SupportDialog()
    {
        TitleText = title.Label;
        Buttons = [close];
    }

    static Func<CancellationToken, Task> Page(ConnectUrlType page) => token => WebViewUtility.ShowWebView(page, token);

    static async Task ContactUs(CancellationToken token)
    {
        // Asks again whenever the contact could not be opened, until it opens or the player
        // declines.
        while (await Dialogs.Confirm(Text("SUPPORT_CONTACT_US_DIALOG_TITLE"), Text("SUPPORT_CONTACT_US_DIALOG_DESCRIPTION"), token))
        {
            if (WebViewUtility.OpenContact())
                return;
        }
    }

    /// <summary>The fan community has its own page for the consent to use the player's data.</summary>
    static async Task AskCommunity(CancellationToken token)
    {
        var page = await LoginProxy.Instance.PlumeryContent(token);
        // Without an address there is nothing to ask, and the user is updated only if AskConsent
        // returns true.
        if (page.Value is { Length: > 0 } address && await WebViewUtility.AskConsent(address, token))
            await LoginProxy.Instance.UserUpdate(token, CallOptions.NoLoading);
    }

    protected override SceneObject Build()
    {
        var frame = Frame(nameof(SupportDialog), DialogSize.Medium, title, null, close.At(Bottom, 0, 27, 330, 84));
        for (int i = 0; i < ways.Length; i++)
        {
            // Copied out of the loop, because a lambda that used i would see its final value at
            // the tap, which is past the end of the table.
            var open = Ways[i].Open;
            OnTap(ways[i], () => open(Showtime));
            // Even indices go left, odd ones right. Index 3 lands at 75 + 495 = 570 across and 102
            // + 87 = 189 down.
            frame.AddChild(ways[i].At(TopLeft, 75 + i % 2 * Across, 102 + i / 2 * Down, Across - 30, 75));
        }
        ways[0].Object.Add(new FirstChoice());
        return frame;
    }

    /// <summary>Ends when the player closes it.</summary>
    public Task Browse(CancellationToken token)
    {
        for (int i = 0; i < ways.Length; i++)
            ways[i].Text = TextManager.Instance.GetText(Ways[i].Key);
        ways[^1].Object.IsActive = QVConstants.Option.Support.HasCommunity;
        string[] labels = [TextManager.Instance.GetText("OPTION_SUPPORT_DIALOG_BUTTON")];
        return Ask(TextManager.Instance.GetText("SUPPORT_TEXT"), "", labels, token);
    }
}
