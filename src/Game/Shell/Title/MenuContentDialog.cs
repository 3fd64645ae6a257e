/*
 * Lets the player pick a service on the title screen and returns the pick as a MenuChoice. Ways
 * describes the buttons, Build places them and ties each to its answer, and Choose shows the
 * dialog and waits for that answer.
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
    static readonly (MenuChoice Choice, string Icon, string Text)[] Ways =
    [
        (MenuChoice.News, "bell", "お知らせ"),
        (MenuChoice.TakeOver, "swap", "データ引き継ぎ"),
        (MenuChoice.Download, "download", "一括ダウンロード"),
        (MenuChoice.ClearCache, "refresh", "キャッシュ削除"),
        (MenuChoice.Support, "help", "サポート"),
        (MenuChoice.DeleteUser, "trash", ""),
    ];

    readonly TextPlate title = Kit.Band("Title");
    readonly QVButton close = Kit.Round("Close", "close");
    /// <summary>
    /// Runs parallel to Ways: index i means the same service in both.
    /// </summary>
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
            // A copy for each pass; the lambda would otherwise share i, which has moved on by the
            // time of a tap.
            var choice = Ways[i].Choice;
            OnTap(ways[i], () => Answer(choice));
            // Two columns, filled row by row: i = 3 lands at x 570, y 294.
            frame.AddChild(ways[i].At(Edge.TopLeft, 75 + i % 2 * 495, 120 + i / 2 * 174, 465, 132));
        }
        return frame;
    }

    public Task<MenuChoice> Choose(CancellationToken token)
    {
        // Relies on DeleteUser being the last entry of Ways.
        ways[^1].Text = Text("TITLE_USER_DELETE");
        return AskFor(MenuChoice.Close, () => Show(Text("TITLE_MENU"), ""), token);
    }
}
