/*
 * Shows the title menu as a grid of service buttons and passes each tap to the callback given to
 * Browse. Services sets the order, icon and label of the buttons, and Build pairs both arrays by
 * index.
 */
namespace QV.Title;

public enum MenuChoice
{
    TakeOver,
    Support,
    News,
    Download,
    ClearCache,
    DeleteUser,
}

/// <summary>The services of the title screen, one large button each. They open above it, and it stays for the next one.</summary>
public sealed class MenuContentDialog : AnimationDialogBase
{
    static readonly (MenuChoice Choice, string Icon, string Text)[] Services =
    [
        (MenuChoice.News, "bell", "お知らせ"),
        (MenuChoice.TakeOver, "swap", "データ引き継ぎ"),
        (MenuChoice.Download, "download", "一括ダウンロード"),
        (MenuChoice.ClearCache, "refresh", "キャッシュ削除"),
        (MenuChoice.Support, "help", "サポート"),
        (MenuChoice.DeleteUser, "trash", ""),
    ];

    readonly TextPlate title = Kit.Band("Title");
    readonly QVButton close = Kit.Button("Close");
    readonly QVButton[] buttons =
    [
        .. Services.Select(static service =>
            Kit.Button(
                service.Choice.ToString(),
                service.Text,
                service.Icon,
                service.Choice == MenuChoice.DeleteUser ? Kind.Danger : Kind.Plain
            )
        ),
    ];
    /// <summary>
    /// Does nothing until Browse replaces it.
    /// </summary>
    Func<MenuChoice, Task> serve = static _ => Task.CompletedTask;

    public MenuContentDialog()
    {
        TitleText = title.Label;
        Buttons = [close];
    }

    protected override SceneObject Build()
    {
        var frame = Kit.Frame(nameof(MenuContentDialog), DialogSize.Medium, title, null, close.At(Edge.Bottom, 0, 42, 330, 90));
        for (int i = 0; i < buttons.Length; i++)
        {
            var choice = Services[i].Choice;
            // The lambda reads serve at the time of the tap, so a callback set after Build still
            // counts.
            OnTap(buttons[i], () => serve(choice));
            // Two columns, filled row by row: button 3 lands in column 1, row 1, at x 75 + 495 =
            // 570 and y 96 + 156 = 252.
            frame.AddChild(buttons[i].At(Edge.TopLeft, 75 + i % 2 * 495, 96 + i / 2 * 156, 465, 129));
        }
        buttons[0].Object.Add(new FirstChoice());
        return frame;
    }

    /// <summary>Ends when the player closes it.</summary>
    public Task Browse(Func<MenuChoice, Task> chosen, CancellationToken token)
    {
        serve = chosen;
        // Relies on DeleteUser being last in Services, where its label is empty.
        buttons[^1].Text = Text("TITLE_USER_DELETE");
        return Ask(Text("TITLE_MENU"), "", [Text("TITLE_MENU_DIALOG_CLOSE_BUTTON")], token);
    }
}
