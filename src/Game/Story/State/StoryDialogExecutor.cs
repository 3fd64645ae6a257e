using QV.ADV;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>The questions before an episode and the rewards after it, for any screen.</summary>
public static class StoryDialogExecutor
{
    static StoryDataController State => StoryDataController.Instance;

    /// <summary>The selected school or prologue episode can be read with voices.</summary>
    public static bool IsVoiceBtnMask => State.ReadStoryMode == Mode.Prologue || State.VoicesOf(State.StoryInfo?.StoryId ?? 0) != null;

    /// <summary>Asks whether the selected episode is read with voices, then opens it. False when the player cancelled.</summary>
    /// <param name="onPlay">Runs before the scene is left; not for card and cross stories.</param>
    public static async Task<bool> OnViewAdvConfirmVoiceDialog(CancellationToken token, Action? onPlay = null)
    {
        bool isShort = State.ReadStoryMode is Mode.Player or Mode.Cross;
        bool isSchool = State.ReadStoryMode == Mode.School;
        bool isMask = isSchool && !IsVoiceBtnMask;
        string cueSheet = isSchool ? State.GetSchoolCueSheet(State.StoryInfo?.StoryId ?? 0) : "";
        bool? answer = isShort
            ? await Dialogs.Open(new AdvSmallConfirmVoiceDialog(), dialog => dialog.Ask(token))
            : await Dialogs.Open(new AdvConfirmVoiceDialog(), dialog => dialog.Ask(State.StoryInfo?.Title ?? "", cueSheet, isMask, token));
        if (answer is not { } hasVoice)
            return false;
        if (!isShort)
            onPlay?.Invoke();
        // Without voices there was nothing to choose, so the next episode is heard if it has some.
        State.IsAdvVoicePlay = hasVoice || isMask;
        State.IsDebugScene = false;
        await Go(SceneConstants.ADVSCENE, new AdvArgs(IsDownloadTold: hasVoice));
        return true;
    }

    /// <summary>The photo album's offer to read the story of a photo.</summary>
    public static async Task OnViewStoryReadAnnounceDialog(StorySchoolMaster master, int schoolPoint, CancellationToken token)
    {
        if (!await Dialogs.Open(new StoryReadAnnounceDialog(), dialog => dialog.Ask(master.Title, token)))
            return;
        State.SetReadStoryInfo(
            master.Id,
            master.NextStoryId,
            master.AdvResource,
            master.ReleasePoint,
            schoolPoint,
            master.Title,
            master.Summary
        );
        LocalPrefs.Instance.Set(QVConstants.Story.ROUTE_STORY_ALBUM_SCHOOL_ID, master.SchoolId, autoSave: false);
        State.SetEpisode(master.Id, master.AdvResource, Mode.School);
        State.SetReadStoryInfoPrevSceneName(SceneConstants.PHOTO_ALBUM);
        await StoryManager.Instance.DoADV(token);
    }

    /// <summary>True when the player wants to spend key items on an event episode.</summary>
    public static Task<bool> OnViewStoryReleseAnnounceDialog(string itemName, int itemCnt, CancellationToken token) =>
        Dialogs.Confirm(
            Text("STORY_EVENT_RELEASE_DIALOG_SUCCESS_TITLE"),
            Text("STORY_EVENT_RELEASE_DIALOG_SUCCESS_DESCRIPTION", itemName, itemCnt),
            token,
            Text("STORY_EVENT_RELEASE_DIALOG_SUCCESS_BUTTON"),
            Text("DIALOG_CANCEL")
        );

    /// <summary>Tells that there is no last story to read again.</summary>
    public static Task OnViewDebugStoryNotReadDialog(CancellationToken token) =>
        Dialogs.Tell(Text("STORY_DEBUG_READ_DIALOG_TITLE"), Text("STORY_DEBUG_READ_DIALOG_DESCRIPTION"), token, Text("DIALOG_YES"));

    /// <summary>Shows the rewards of the story being read, scene or chat; ends at once when it has none.</summary>
    public static Task OnAdvResultDialog(CancellationToken token) =>
        State.GetStoryRewardParameters() is { Count: > 0 } rewards
            ? Dialogs.Open(
                new AdvEndSubscriptionDialog(),
                dialog =>
                {
                    dialog.SetResultItems(rewards);
                    return dialog.Tell(token);
                }
            )
            : Task.CompletedTask;
}
