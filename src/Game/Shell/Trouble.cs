using QV.UI;

namespace QV.Shell;

/// <summary>
/// The one way in which something that went wrong reaches the player: with a new try, or with the way back to the title.
/// Nobody stays in front of a covered screen.
/// </summary>
public static class Trouble
{
    /// <summary>Runs a step until it succeeds; after each failure the player is asked to try again.</summary>
    public static async Task UntilDone(Func<Task> step, CancellationToken token)
    {
        while (true)
            try
            {
                await step();
                return;
            }
            // What was cancelled has told the player why, and leads away from here.
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                App.Current.Log.Error(fault.ToString());
                await AskToRetry(fault.Message, token);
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
        await dialog.Ask(TextOr("COMMON_ERROR_TITLE", "うまくいきませんでした"), message, [TextOr("COMMON_RETRY", "もう一度")], token);
    }

    /// <summary>Tells that a scene cannot go on, and leads to the title.</summary>
    public static async Task ToTitle(Exception fault)
    {
        App.Current.Log.Error(fault.ToString());
        await PracticeSceneFadeManager.Instance.FadeIn();
        CreateGotoTitleErrorDialog(TextOr("COMMON_ERROR_TITLE", "うまくいきませんでした"), fault.Message);
    }

    /// <summary>The common error dialog with the one way that is left: back to the title, where all tables load anew.</summary>
    public static void CreateGotoTitleErrorDialog(string title, string description)
    {
        if (DialogManager.Instance.GetDialog("ErrorDialog") is { } dialog)
            dialog.Show(title, description, ["タイトルへ戻る"], () => BackToTitle(dialog).Forget());
    }

    static async Task BackToTitle(DialogBase dialog)
    {
        dialog.Hide();
        await PracticeSceneFadeManager.Instance.FadeOut();
        DialogManager.Instance.HideAll();
        ProxyBase.RequireMasterReload = true;
        await SceneTransitioner.GetHandler().NextScene(SceneConstants.TITLE);
    }

    static string TextOr(string key, string own) =>
        Master.Database.MasterDataDB.IsMasterCommonLoaded && TextManager.Instance.GetText(key) is { Length: > 0 } text && text != "--" ? text : own;
}
