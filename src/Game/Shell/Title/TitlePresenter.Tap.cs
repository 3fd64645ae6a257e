/*
 * Takes a tap on the title through its checks to the next scene. TitleTap deals with a closed
 * service first, asks the gates one after another, lets CompleteWorld finish the sample world, and
 * then chooses a scene from the player's tutorial step or a match left open. These routes end in
 * GoOn, which compares the download size with the confirm limit and the free space, and goes
 * either straight to the scene or to LONG_LOADING with the scene as an argument. GoOn clears
 * isTitleTap only just before it changes the scene, so a refused download leaves the flag as it
 * was.
 */
using QV.AssetBundle;
using QV.Master.Database;
using QV.Shell;
using QV.Temporary;

namespace QV.Title;

// A tap on the title leads on: past the gates, through the download, to the next scene.
public sealed partial class TitlePresenter
{
    async Task TitleTap()
    {
        if (serviceStatus == 1)
        {
            await WebViewUtility.ShowWebView(TitleModel.CloseWebviewUrl(), "TITLE_SERVICE_CLOSE_WEBVIEW_TITLE", Lifetime);
            return;
        }
        if (closed is { } notice)
        {
            await Go(notice.Code == Maintenance ? SceneConstants.MAINTENANCE : SceneConstants.TEMPORARY_MAINTENANCE, [notice.Message]);
            return;
        }
        // The first gate that answers false ends the tap, and the later ones are not asked.
        // isTitleTap is read last because it may have changed while the gates were awaited.
        if (!await PassVersion() || !await PassBan() || !await PassTerms() || !await HasPlayer() || !await PassCommunity() || !isTitleTap)
            return;
        await CompleteWorld();
        await (
            ProxyBase.User!.GetTutorialStep switch
            {
                TutorialStep.Prologue => GoOn(FirstRoad.FirstScene(), isFullLoad: false),
                TutorialStep.PresentBox or TutorialStep.PresentsReceived => GoOn(SceneConstants.HOME),
                TutorialStep.HomeToMatch => GoOn(FirstRoad.Or(SceneConstants.MATCH_TOP)),
                _ => model.LeagueResumeCheckDo is { } match ? ResumeMatch(match) : GoOn(SceneConstants.HOME),
            }
        );
    }

    /// <summary>At the very first start the sample world is still being made while the title is shown.</summary>
    async Task CompleteWorld()
    {
        var hooks = AssetHooks.Instance;
        // A finished world is not enough: isWorldNew stays true when an earlier run was broken off
        // before its reload, and the next tap then makes up for it.
        if (hooks.WorldReady.IsCompletedSuccessfully && !isWorldNew)
            return;
        isWorldNew = true;
        try
        {
            await Trouble.UntilDone(() => Watch(hooks), Lifetime);
            ProxyBase.RequireMasterReload = true;
            await Trouble.UntilDone(Reload, Lifetime);
            isWorldNew = false;
        }
        finally
        {
            view.HideProgress();
        }
    }

    async Task Watch(AssetHooks hooks)
    {
        while (!hooks.WorldReady.IsCompleted)
        {
            view.ShowProgress("環湾の町をつくっています…", hooks.WorldProgress());
            await Wait.Frame(Lifetime);
        }
        // The loop also ends when the task failed. Awaiting it here throws that failure on to
        // Trouble.UntilDone, which offers a new try.
        await hooks.WorldReady;
    }

    async Task ResumeMatch(LeagueResumeCheckDO match)
    {
        int choice = await Ask(
            QVConstants.App.CommonDialog.DIALOG,
            "RESUME_MATCH_TITLE",
            "RESUME_MATCH_MESSAGE",
            "RESUME_MATCH_YES",
            "RESUME_MATCH_NO"
        );
        bool goesOn = choice == 0 && FirstRoad.Has(SceneConstants.TIPS_LOADING);
        var memory = TemporaryVariable.Match;
        (memory.LeagueMatchResumeDo, memory.IsMatchReturn) = (goesOn ? match : null, !goesOn);
        model.LeagueResumeCheckDo = null;
        await GoOn(goesOn ? SceneConstants.TIPS_LOADING : SceneConstants.HOME);
    }

    /// <summary>Goes to the next scene, through the download when there is something to fetch.</summary>
    async Task GoOn(string scene, bool isFullLoad = false)
    {
        long size = TitleModel.GetDataSize(isFullLoad);
        // Size 0 goes straight to the scene, and a small partial download goes to LONG_LOADING
        // without a question. A size equal to the limit, or a full load of any size above 0, has
        // to be confirmed.
        if (size <= 0 || (size < QVConstants.App.Common.DOWNLOAD_CONFIRM_SIZE && !isFullLoad))
        {
            isTitleTap = false;
            if (size > 0)
                await Go(SceneConstants.LONG_LOADING, new LongLoadingArgs(scene, isFullLoad));
            else
                await Go(scene);
            return;
        }
        if (GameFiles.FreeSpace < size)
        {
            await Ask("CommonDialogIncluded_S", "INSUFFICIENT_STORAGE_CAPACITY_TITLE", "INSUFFICIENT_STORAGE_CAPACITY", "DIALOG_OK");
            return;
        }
        if (!await ConfirmDownload(size))
            return;
        isTitleTap = false;
        await Go(SceneConstants.LONG_LOADING, new LongLoadingArgs(scene, isFullLoad));
    }

    async Task<bool> ConfirmDownload(long size)
    {
        bool isFirst = !LocalPrefs.Instance.Get<bool>("FIRST_DOWNLOADED");
        string kind = isFirst ? "FIRST_DL" : "ADDITIONAL_DL",
            text = string.Format(Text(kind + "_SIZE_INFO"), QVConstants.App.Common.GetDownloadSizeMB(size));
        // Without a dialog nobody can answer, so the download counts as accepted and the tap still
        // leads on.
        if (DialogManager.Instance.GetDialog("CommonDialogIncluded_S") is not { } dialog)
            return true;
        return await dialog.Ask(Text(kind + "_TITLE"), text, [Text("DIALOG_YES"), Text("DIALOG_NO")], Lifetime) == 0;
    }
}
