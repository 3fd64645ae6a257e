/*
 * Hands a text, an optional link and an optional picture over to the desktop. Share fills the
 * clipboard first, so the text is there even if the picture cannot be saved. Keep then copies the
 * picture and tells the player the result itself, since the callback carries none.
 */
using QV.Contracts;

namespace QV.Shell;

/// <summary>Sharing on a desktop: copies the text to the clipboard and the picture to the player's pictures folder.</summary>
public sealed class SocialManager : Singleton<SocialManager>
{
    public static string Folder => ShellHooks.Instance.Pictures ?? Path.Combine(GameFiles.Folder.Root, "shared");

    /// <param name="imgPath">A picture file; empty to share only the text.</param>
    public void Share(Action? finished, string? imgPath, string text, string? url)
    {
        App.Current.Input.Source.Clipboard = string.IsNullOrEmpty(url) ? text : $"{text}\n{url}";
        if (string.IsNullOrEmpty(imgPath))
            Toasts.Show(Text("SHARE_COPIED"), "check");
        else
            Keep(imgPath).Forget();
        // Keep only awaits in its error branch, so a picture is normally saved by now, but an
        // error dialog may still be open.
        finished?.Invoke();
    }

    static async Task Keep(string picture)
    {
        try
        {
            // The time to the second keeps repeated shares of one picture apart.
            string name = $"{ServerClock.Instance.Now:yyyyMMdd-HHmmss}-{Path.GetFileName(picture)}";
            SafeFile.Write(Path.Combine(Directory.CreateDirectory(Folder).FullName, name), File.ReadAllBytes(picture));
            Toasts.Show(Text("SHARE_COPIED_AND_SAVED", Path.GetFileName(Folder)), "check");
            ShellHooks.Instance.OpenFolder(Folder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A picture that cannot be read ends here too, not only a failed write.
            App.Current.Log.Warn($"The picture to share was not saved: {fault.Message}");
            if (QVConstants.App.File.IsStorageFull(fault))
                await ScreenShotCapture.TellThatStorageIsFull(CancellationToken.None);
            else
                await Dialogs.Tell(
                    Text("PROFILE_EDIT_SAVE_ERROR_TITLE"),
                    Text("SHARE_NOT_SAVED", Path.GetFileName(Folder)),
                    CancellationToken.None
                );
        }
    }
}
