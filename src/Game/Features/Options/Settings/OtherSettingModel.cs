using QV.Loading;

namespace QV.Option.Settings;

/// <summary>The download of everything that is still missing. The long loading does the work and comes back.</summary>
static class OtherSettingModel
{
    public static async Task DataDownloadCheck(CancellationToken token)
    {
        long size = LongLoading.GetDownloadAllSize();
        if (size == 0)
            await Tell("FIRST_DL_TITLE", "COMMON_DIALOG_NO_DATA_DOWNLOAD_DESCRIPTION", "COMMON_DIALOG_NOT_DOWNLOAD_BUTTON");
        else if (GameFiles.FreeSpace < size)
            await Tell("INSUFFICIENT_STORAGE_CAPACITY_TITLE", "INSUFFICIENT_STORAGE_CAPACITY", "INSUFFICIENT_STORAGE_BUTTON");
        else if (await Confirm(size, token))
            await TransitionLoadingScene();

        Task Tell(string title, string text, string close) => Dialogs.Tell(Text(title), Text(text), token, Text(close));
    }

    static Task<bool> Confirm(long size, CancellationToken token)
    {
        string kind = LocalPrefs.Instance.Get<bool>("FIRST_DOWNLOADED") ? "ADDITIONAL_DL" : "FIRST_DL";
        return Dialogs.Confirm(Text(kind + "_TITLE"), Text(kind + "_SIZE_INFO", QVConstants.App.Common.GetDownloadSizeMB(size)), token);
    }

    /// <summary>Right after the tutorial's match the screens fetch what they need by themselves.</summary>
    static Task TransitionLoadingScene() =>
        ProxyBase.User?.GetTutorialStep == TutorialStep.MatchEnded
            ? Go(SceneConstants.SETTINGS)
            : Go(SceneConstants.LONG_LOADING, new LongLoadingArgs(SceneConstants.SETTINGS, IsFull: true));
}
