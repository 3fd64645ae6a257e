using QV.Shell;

namespace QV.Title;

/// <summary>The title's dialogs, in the words of the text table.</summary>
static class TitleQuestion
{
    /// <summary>Asks by name of the dialog; -1 when there is no such dialog.</summary>
    public static async Task<int> Ask(CancellationToken token, string dialog, string title, string description, params string[] buttons)
    {
        if (DialogManager.Instance.GetDialog(dialog) is not { } found)
            return -1;
        return await found.Ask(Text(title), description == "" ? "" : Text(description), [.. buttons.Select(Text)], token);
    }
}
