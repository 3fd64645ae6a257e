namespace QV.UI;

/// <summary>Shows a page of the game's server in a large frame.</summary>
public class WebViewDialog : AnimationDialogBase
{
    readonly string name;
    readonly TextPlate title = Band("title");

    protected QVButton CloseButton { get; } = Button("Close", "");
    public WebViewController Page { get; } = new();

    public WebViewDialog(string name = "WebViewDialogBig")
    {
        this.name = name;
        TitleText = title.Label;
        Buttons = [CloseButton];
    }

    protected override SceneObject Build()
    {
        var room = Group("Room", Page);
        var frame = Frame(name, DialogSize.Large, title, null, room, CloseButton.At(Bottom, 0, 48, 330, 96));
        room.Rect.Insets = (60, 150, 48, 84);
        return frame;
    }

    /// <summary>Opens a page. Ends when the player closes the dialog or reaches an address that ends the visit.</summary>
    /// <returns>That address, or null.</returns>
    public async Task<Uri?> Browse(
        string address,
        string heading,
        CancellationToken token,
        Func<Uri, bool>? stopsAt = null,
        Action<string, Uri>? onMessage = null
    )
    {
        await Wait.While(() => IsShow, token);
        Uri? end = null;
        void Stop(Uri at)
        {
            end = at;
            Hide();
        }
        Page.Heading = heading;
        Page.StopsAt = stopsAt;
        Page.OnMessage = onMessage;
        Page.Stopped += Stop;
        try
        {
            Show(heading, "", [Text("DIALOG_CLOSE")], Hide);
            Page.ShowWebView(address);
            await Wait.While(() => IsShow, token);
            return end;
        }
        finally
        {
            Page.Stopped -= Stop;
            if (!IsDestroyed)
            {
                Hide();
                Page.DestroyWebview();
            }
        }
    }
}

public static class WebViewUtility
{
    /// <summary>The shared dialog for pages, which exists as long as the game.</summary>
    public static WebViewDialog Dialog => (WebViewDialog)DialogManager.Instance.GetDialog("WebViewDialogBig")!;

    /// <summary>Shows a page until the player closes it; nothing if the address is empty.</summary>
    public static Task ShowWebView(string address, string titleKey, CancellationToken token) =>
        address == "" ? Task.CompletedTask : Dialog.Browse(address, TextManager.Instance.GetText(titleKey), token);

    /// <summary>Shows the consent page of the fan community until it sends its result. Returns false when the player closed it before that.</summary>
    public static async Task<bool> AskConsent(string address, CancellationToken token)
    {
        var dialog = DialogManager.Instance.GetDialog<PlumeryWebViewDialog>()!;
        bool isAnswered = false;
        void Receive(string message, Uri from)
        {
            if (LoginProxy.ReadConsent(message, from.AbsoluteUri, address) == null)
                return;
            isAnswered = true;
            dialog.Hide();
        }
        await dialog.Browse(address, Text("PLUMERY_WEBVIEW_DIALOG_TITLE"), token, onMessage: Receive);
        return isAnswered;
    }

    /// <summary>Opens the contact page in the browser. Its address contains the player's support id.</summary>
    /// <returns>False if there is no such page.</returns>
    public static bool OpenContact()
    {
        if (QVConstants.Option.Support.GetUrl(ConnectUrlType.Contact) is not { Length: > 0 } page)
            return false;
        ProxyHooks.Instance.OpenBrowser(page + UserIdEncryptor.GetQuery($"{LoginProxy.Instance.UserInfo.user_id}"));
        return true;
    }

    public static Task ShowWebView(ConnectUrlType type, CancellationToken token) =>
        ShowWebView(QVConstants.Option.Support.GetUrl(type), QVConstants.Option.Support.GetTitleKey(type) ?? "SUPPORT_TEXT", token);
}
