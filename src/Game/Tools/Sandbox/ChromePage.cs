/*
 * Puts trigger buttons under the slide menu, the transition curtain and the waiting sign, so that
 * each can be tried by hand. Act ties a button to an async method through Run, which supplies the
 * cancellation token. Cover and Wait show their piece, hold it for a fixed time and take it away
 * again. Notices and questions come from shared services, and OnStarted makes sure the dialogs
 * exist before Ask looks one up.
 */
namespace QV.Tools;

/// <summary>What lies above all screens: menu, curtain, waiting sign, notices and questions.</summary>
sealed class ChromePage : SceneView
{
    readonly SlideMenu menu = new();
    readonly TransitionCanvas curtain = new();
    readonly NowLoadingCanvas waiting = new();
    readonly Label answer = Label("Answer", "こたえは まだありません", Face.Lead);

    protected override SceneObject Build()
    {
        var root = Group(
            "Chrome",
            Panel(
                "Calls",
                Band("Name", "上に出るもの").At(TopLeft, -18, -27, h: 60),
                Act("Curtain", "場面転換", "swap", token => Cover(TransitionType.IN, token)).At(TopLeft, 48, 66, 375, 84),
                Act("Back", "もどる転換", "back", token => Cover(TransitionType.BACK, token)).At(TopLeft, 447, 66, 375, 84),
                Act("Wait", "通信中", "refresh", Wait).At(TopLeft, 48, 180, 375, 84),
                Act("Toast", "お知らせ", "bell", static _ => Tell()).At(TopLeft, 447, 180, 375, 84),
                Act("Ask", "たずねる", "help", Ask, Kind.Go).At(TopLeft, 48, 294, 375, 96),
                answer.At(TopLeft, 465, 294, 400, 96)
            ).At(TopLeft, 60, 174, 870, 450),
            menu.At(Fill),
            curtain.At(Fill),
            waiting.At(Fill)
        );
        menu.SetButtonInteract();
        // Follows the general call, which could otherwise undo the exception for Home.
        menu.Deinteract(SlideMenu.Type.Home);
        menu.SetStoryBadge(true);
        menu.SetScoutBadge(true);
        return root;
    }

    protected override void OnStarted()
    {
        // Initialize makes a new set of kept canvases on each call, so it runs only if one of its
        // dialogs cannot be found.
        if (DialogManager.Instance.GetDialog("CommonDialogIncluded_S") == null)
            CommonDialogLoader.Initialize();
        menu.SetToggle(true);
    }

    QVButton Act(string name, string text, string icon, Func<CancellationToken, Task> act, Kind kind = Kind.Plain)
    {
        var button = Button(name, text, icon, kind);
        button.Clicked.Add(() => Run(act));
        return button;
    }

    async Task Cover(TransitionType type, CancellationToken token)
    {
        await curtain.Cover(type);
        await Engine.Wait.RealSeconds(0.3, token);
        await curtain.Uncover();
    }

    async Task Wait(CancellationToken token)
    {
        await waiting.Begin();
        await Engine.Wait.RealSeconds(1.5, token);
        await waiting.End();
    }

    /// <summary>
    /// Returns a finished task only to fit Act; it does not wait for the notice to go.
    /// </summary>
    static Task Tell()
    {
        Toasts.Show("フレンドになりました", "friends");
        return Task.CompletedTask;
    }

    async Task Ask(CancellationToken token)
    {
        var dialog = DialogManager.Instance.GetDialog("CommonDialogIncluded_S")!;
        int chosen = await dialog.Ask("確認", "もう一本、走りますか?", ["走る!", "休む"], token);
        // The answer is the position of the chosen label: 0 is the first, and any other value gets
        // the resting text.
        answer.Text = chosen == 0 ? "もう一本! もう一本!" : "おにぎり休憩です";
    }
}
