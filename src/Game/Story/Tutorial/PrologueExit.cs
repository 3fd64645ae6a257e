using QV.AssetBundle;
using QV.Loading;
using QV.Master.Database;
using QV.Shell;

namespace QV.ADV;

/// <summary>The steps from the end of the prologue into the game, shared by the story's ending and <see cref="StoryTutorialSceneStep"/>.</summary>
static class PrologueExit
{
    public static Task ReportStep(int step, CancellationToken token, CallOptions options = CallOptions.None) =>
        Trouble.UntilDone(async () => (await TutorialProxy.Instance.TutorialStep(step, token, options)).Demand(), token);

    /// <summary>Gives the bytes that the game still has to download, and tells the player when they are many.</summary>
    public static async Task<long> CheckDownload(CancellationToken token)
    {
        long size = MasterDataDB.GetDownloadDataSize() + LongLoading.GetDownloadSize();
        if (size >= QVConstants.App.Common.DOWNLOAD_CONFIRM_SIZE)
            await OpenDownloadDialog(size, token);
        return size;
    }

    static Task OpenDownloadDialog(long size, CancellationToken token) =>
        Dialogs.Ask(
            Text("FIRST_DL_TITLE"),
            Text("FIRST_DL_SIZE_INFO", QVConstants.App.Common.GetDownloadSizeMB(size)),
            [Text("DIALOG_YES")],
            token
        );

    /// <summary>Leaves a covered screen for this scene; when a download is due, through the opening movie.</summary>
    public static async Task Enter(string scene, bool isDownloadDue, CancellationToken token)
    {
        AssetManager.Instance.ChangeMode(AssetManager.Mode.Remote);
        if (!isDownloadDue && !MasterDataDB.IsMasterDataLoaded)
            await Trouble.UntilDone(MasterDataDB.InitializeDataBase, token);
        await (isDownloadDue ? GoCovered(SceneConstants.OPENING_MOVIE, new LongLoadingArgs(scene)) : GoCovered(scene));
    }
}
