using QV.Contracts;

namespace QV.Shell;

/// <summary>
/// Tells the player about errors, and offers to try again or to return to the title. The screen is uncovered first, and the details are
/// logged.
/// </summary>
public static class Trouble
{
    // The table of texts may not be loaded yet, so these texts are built in.
    const string Failed = "うまくいきませんでした";
    const string TryAgain = "通信状態のよい環境で、もう一度お試しください";
    const string BackToTitle = "問題が発生しました\nタイトルへ戻って、もう一度お試しください";
    const string NotWritable = "データの保存先に書き込めません\nフォルダの権限を確かめて、もう一度お試しください";
    const string OpenAgain = "ゲームを開き直してください\n直らないときは、空き容量と保存先のフォルダを確かめてください";
    const string Unreadable =
        "\nを読み込めません\n権限やディスクを確かめて、もう一度お試しください\n直らないときは、このファイルを別の場所へ移してください";
    const string GoOn = "問題が発生しました\n続けられないときは、タイトルへ戻ってください";

    sealed class ShownErrors
    {
        public readonly HashSet<string> Faults = [];
        public bool IsOpen;
    }

    /// <summary>
    /// Handles an uncaught exception: uncovers the screen and tells the player, who may continue or return to the title. An error that
    /// repeats, perhaps in every frame, is shown again only if the screen would stay covered.
    /// </summary>
    public static void Tell(Exception fault)
    {
        var shown = App.Current.Single<ShownErrors>();
        bool isNew = shown.Faults.Add($"{fault.GetType()} {fault.StackTrace}");
        if (shown.IsOpen || App.Current.Quitting.IsCancellationRequested || !(isNew || PracticeSceneFadeManager.Instance.IsFading))
            return;
        shown.IsOpen = true;
        Recover(shown, fault, App.Current.Quitting.Token).Forget();
    }

    static async Task Recover(ShownErrors shown, Exception fault, CancellationToken token)
    {
        try
        {
            // Wait until the frame is over: the code that failed may be about to change the scene itself.
            await Wait.Frame(token);
            if (ProxyBase.IsLeaving)
                return;
            await PracticeSceneFadeManager.Instance.FadeIn();
            if (fault is CallException { Refusal: null } || DialogManager.Instance.GetDialog("ErrorDialog") is not { } dialog)
                return;
            if (await dialog.Ask(Failed, Explain(fault, GoOn), ["タイトルへ", "閉じる"], token) != 0)
                return;
            DialogManager.Instance.HideAll();
            await Go(SceneConstants.TITLE);
        }
        finally
        {
            shown.IsOpen = false;
        }
    }

    /// <summary>Runs a step until it succeeds; after each failure the player is asked to try again.</summary>
    public static async Task UntilDone(Func<Task> step, CancellationToken token)
    {
        while (true)
            try
            {
                await step();
                return;
            }
            catch (Exception fault) when (!token.IsCancellationRequested)
            {
                if (fault is not OperationCanceledException)
                    App.Current.Log.Error(fault.ToString());
                // A call has told the player itself, unless it left the server's words to its caller.
                bool isTold = fault is CallException { Refusal: null };
                if (!isTold && !ProxyBase.IsLeaving)
                    await AskToRetry(Explain(fault, TryAgain), token);
                await Wait.Frame(token);
                // Callers that outlive the change of scene, such as the system scene, then try again.
                await Wait.While(() => ProxyBase.IsLeaving || (isTold && DialogManager.Instance.IsShow), token);
                await Wait.Frame(token);
            }
    }

    static async Task AskToRetry(string message, CancellationToken token)
    {
        if (DialogManager.Instance.GetDialog("ErrorDialog") is not { } dialog)
        {
            await Wait.RealSeconds(2, token);
            return;
        }
        await PracticeSceneFadeManager.Instance.FadeIn();
        await dialog.Ask(Failed, message, ["もう一度"], token);
    }

    /// <summary>Ends the program, because another running game uses the same data folder.</summary>
    public static Task QuitSecondCopy(CancellationToken token) =>
        Quit("すでに開いています", "環湾リーグは、ほかのウィンドウで開いています\n続きは、そちらで遊んでください", token);

    /// <summary>Ends the program, because its own server or world did not start and is started only once.</summary>
    /// <param name="folder">The folder with the player's data, if it is not the one of this run.</param>
    public static Task QuitAfterFailedStart(Exception fault, CancellationToken token, string? folder = null) =>
        Quit(
            "ゲームを始められません",
            QVConstants.App.File.IsNotWritable(fault)
                ? $"{Path.GetFullPath(folder ?? GameFiles.Folder.Root)}\nに書き込めません\nフォルダの権限を確かめてください\n「--data 場所」を付けて起動すると、別の場所で遊べます"
                : Explain(fault, OpenAgain),
            token
        );

    /// <summary>Waits until the system lets the files with the account id be read. Without them, another player would begin.</summary>
    public static async Task UntilAccountRead(CancellationToken token)
    {
        while (LocalPrefs.AccountFileOutOfReach is { } file)
        {
            await AskAtStart("データを読み込めません", file + Unreadable, "もう一度", token);
            LocalPrefs.ReadAccountAgain();
        }
    }

    static async Task Quit(string title, string message, CancellationToken token)
    {
        await AskAtStart(title, message, "終了する", token);
        App.Current.Quitting.Cancel();
        throw new OperationCanceledException(App.Current.Quitting.Token);
    }

    /// <summary>Tells the player that the data was damaged, and from when the copy is that replaces it, if there is one.</summary>
    public static Task TellDataLoss(DateTime? copyFrom, CancellationToken token) =>
        AskAtStart(
            "データが壊れていました",
            copyFrom is { } time
                ? $"{time:M月d日 H:mm}の控えから、続きを始めます\nそのあとに進めたところは、残っていません"
                : "控えがないので、はじめからになります\n壊れたデータは、消さずに残してあります",
            "わかりました",
            token
        );

    static async Task AskAtStart(string title, string message, string button, CancellationToken token)
    {
        await Wait.Until(static () => DialogManager.Instance.GetDialog("ErrorDialog") != null, token);
        await DialogManager.Instance.GetDialog("ErrorDialog")!.Ask(title, message, [button], token);
    }

    /// <summary>Tells the player that the scene cannot continue, and opens the title, which loads all tables anew.</summary>
    public static async Task ToTitle(Exception fault)
    {
        App.Current.Log.Error(fault.ToString());
        await PracticeSceneFadeManager.Instance.FadeIn();
        ProxyBase.GoTitleDialog(Failed, Explain(fault, BackToTitle)).Forget();
    }

    /// <summary>What the player can do about the error, if that is known.</summary>
    static string Explain(Exception fault, string otherwise) =>
        (fault as CallException)?.Refusal?.Message
        ?? (
            fault is UnreadableFileException { File: var file } ? file + Unreadable
            : QVConstants.App.File.IsStorageFull(fault) ? QVConstants.App.File.CAPACITY_SHORTAGE
            : QVConstants.App.File.IsNotWritable(fault) ? NotWritable
            : otherwise
        );
}
