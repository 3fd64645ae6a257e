namespace QV.Shell;

/// <summary>Sharing on a desktop: the words go to the clipboard and the picture into the data folder, for the player to post.</summary>
public sealed class SocialManager : Singleton<SocialManager>
{
    public static string Folder => Path.Combine(GameFiles.Folder.Root, "shared");

    /// <param name="imgPath">A picture file; empty for words alone.</param>
    public void Share(Action? finished, string? imgPath, string text, string? url)
    {
        App.Current.Input.Source.Clipboard = string.IsNullOrEmpty(url) ? text : $"{text}\n{url}";
        Toasts.Show(Text(Keep(imgPath) ? "SHARE_COPIED_AND_SAVED" : "SHARE_COPIED"), "check");
        finished?.Invoke();
    }

    static bool Keep(string? picture)
    {
        if (string.IsNullOrEmpty(picture))
            return false;
        try
        {
            string name = $"{ServerClock.Instance.Now:yyyyMMdd-HHmmss}-{Path.GetFileName(picture)}";
            File.Copy(picture, Path.Combine(Directory.CreateDirectory(Folder).FullName, name), overwrite: true);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn($"The picture to share was not saved: {fault.Message}");
            return false;
        }
    }
}
