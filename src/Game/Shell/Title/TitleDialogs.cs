using QV.UI;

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
    static readonly (MenuChoice Choice, string Icon, string Key)[] Ways =
    [
        (MenuChoice.News, "bell", "TITLE_MENU_INFORMATION_BUTTON"),
        (MenuChoice.TakeOver, "swap", "TITLE_MENU_TAKEOVER"),
        (MenuChoice.Download, "download", "TITLE_MENU_DOWNLOAD"),
        (MenuChoice.ClearCache, "refresh", "TITLE_MENU_CACHE_CLEAR"),
        (MenuChoice.Support, "help", "SUPPORT_TEXT"),
        (MenuChoice.DeleteUser, "trash", "TITLE_USER_DELETE"),
    ];

    readonly TextPlate title = Kit.Band("Title");
    readonly QVButton close = Kit.Round("Close", "close");
    readonly QVButton[] ways = [.. Ways.Select(static way => Kit.Button(way.Choice.ToString(), "", way.Icon, way.Choice == MenuChoice.DeleteUser ? Kind.Danger : Kind.Plain))];

    protected override SceneObject Build()
    {
        var frame = Kit.Frame(nameof(MenuContentDialog), DialogSize.Medium, title, close);
        for (int i = 0; i < ways.Length; i++)
            frame.AddChild(ways[i].At(Edge.TopLeft, 75 + i % 2 * 495, 120 + i / 2 * 174, 465, 132));
        return frame;
    }

    public async Task<MenuChoice> Choose(CancellationToken token)
    {
        title.Text = TextManager.Instance.GetText("TITLE_MENU");
        for (int i = 0; i < ways.Length; i++)
            ways[i].Text = TextManager.Instance.GetText(Ways[i].Key);
        var chosen = new TaskCompletionSource<MenuChoice>(TaskCreationOptions.RunContinuationsAsynchronously);
        void Offer(QVButton button, MenuChoice choice)
        {
            button.Clicked.Clear();
            button.Clicked.Add(() => chosen.TrySetResult(choice));
        }
        for (int i = 0; i < ways.Length; i++)
            Offer(ways[i], Ways[i].Choice);
        Offer(close, MenuChoice.Close);
        Show();
        using var link = token.Register(() => chosen.TrySetCanceled(token));
        try
        {
            return await chosen.Task;
        }
        finally
        {
            this.Alive()?.Hide();
        }
    }

    public override void OnClickAndroidBackKey() => close.Click();
}
