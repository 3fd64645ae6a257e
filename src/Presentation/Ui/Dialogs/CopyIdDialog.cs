namespace QV.UI;

/// <summary>Confirms that an id was copied to the clipboard.</summary>
public sealed class CopyIdDialog() : FrameDialog(nameof(CopyIdDialog), buttons: 1)
{
    /// <summary>Copies the id to the clipboard. Ends when the player has closed the notice.</summary>
    public static Task Copy(long id, CancellationToken token)
    {
        App.Current.Input.Source.Clipboard = $"{id}";
        return Dialogs.Open(
            new CopyIdDialog(),
            dialog => dialog.Ask(Text("COPY_ID_DIALOG_TITLE"), Text("COPY_ID_DIALOG_DISCRIPTION"), [Text("DIALOG_CLOSE")], token)
        );
    }
}
