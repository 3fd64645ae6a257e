using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>Opens a dialog with one call. Each is made for its question, opens above the others, and is destroyed afterwards.</summary>
public static class Dialogs
{
    /// <summary>Returns true for the first answer; Escape gives the second.</summary>
    /// <param name="isDestructive">The first answer loses data, changes or the way back, so its button is red.</param>
    public static async Task<bool> Confirm(
        string title,
        string text,
        CancellationToken token,
        string? yes = null,
        string? no = null,
        bool isDestructive = false
    ) => await Ask(title, text, [yes ?? Text("DIALOG_YES"), no ?? Text("DIALOG_NO")], token, isDestructive ? Kind.Danger : null) == 0;

    /// <summary>Shows a message. Ends when the player has closed it.</summary>
    public static Task Tell(string title, string text, CancellationToken token, string? close = null) =>
        Ask(title, text, [close ?? Text("DIALOG_CLOSE")], token);

    /// <summary>Returns the index of the chosen answer, or -1 when the dialog was closed by other code. The first answer is at the right.</summary>
    public static Task<int> Ask(string title, string text, IReadOnlyList<string> answers, CancellationToken token, Kind? first = null) =>
        Open(new FrameDialog("Question", DialogSize.Small, answers.Count, first), dialog => dialog.Ask(title, text, answers, token));

    /// <summary>Shows the rewards that the player has received.</summary>
    public static Task Received(string title, string text, IReadOnlyList<ResIconData> rewards, CancellationToken token) =>
        Open(new ReceivedDialog(), dialog => dialog.Tell(title, text, rewards, token));

    /// <summary>Adds a dialog that no screen owns to the screen for one question.</summary>
    public static async Task<T> Open<TDialog, T>(TDialog dialog, Func<TDialog, Task<T>> ask)
        where TDialog : DialogBase
    {
        var holder = Placement.Group(dialog.GetType().Name).With(new DialogContainer(dialog));
        App.Current.Single<Layer>().Root.AddChild(holder);
        try
        {
            return await ask(dialog);
        }
        finally
        {
            if (!dialog.IsDestroyed)
                dialog.HideAndDestroyContent(holder).Forget();
        }
    }

    public static Task Open<TDialog>(TDialog dialog, Func<TDialog, Task> tell)
        where TDialog : DialogBase =>
        Open(
            dialog,
            async opened =>
            {
                await tell(opened);
                return true;
            }
        );

    sealed class Layer
    {
        public SceneObject Root { get; } = SceneObject.Flat("QuestionCanvas", new Canvas { Order = CanvasOrder.Questions }).Keep();
    }
}
