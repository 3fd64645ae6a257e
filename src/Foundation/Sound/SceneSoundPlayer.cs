/*
 * Gives one scene access to the shared sound manager and keeps track of what the scene must give
 * back. Most loads pass through IsNeeded, which records the sheet's name and holds the sheet once;
 * Unload and UnloadSceneCache let go of it again. Playbacks carry the token of the current
 * cancellation source, so those still waiting for a sheet end with the scene. Volumes, fades,
 * pitch and loops go straight to the manager's channels, where they outlast this player.
 */
namespace QV.Sound;

/// <summary>
/// The sound of one scene. It releases the sheets that it loaded when the scene ends, and cancels playbacks that still wait for a sheet.
/// </summary>
public sealed class SceneSoundPlayer : ISoundPlayer
{
    readonly RIVudadAroduvo soundManager =
        RIVudadAroduvo.Instance ?? throw new InvalidOperationException("The sound manager comes with the system scene, before any other");
    readonly HashSet<string> sheets = [];
    CancellationTokenSource scene = new();

    /// <summary>True if this player has already loaded the sheet. Marks it as loaded.</summary>
    bool IsCache(string cueSheet)
    {
        // A name that is already recorded counts as cached unless its loading failed. The caller
        // then loads it again, without a second hold.
        if (!sheets.Add(cueSheet))
            return !soundManager.HasFailed(cueSheet);
        // Runs once for each recorded name, to match the single LetGo when the name is released.
        soundManager.Hold(cueSheet);
        return false;
    }

    /// <summary>
    /// IsCache must come last because it records and holds the sheet. An empty name or a closed
    /// scene must leave no such trace.
    /// </summary>
    bool IsNeeded(string cueSheet) => cueSheet != "" && !scene.IsCancellationRequested && !IsCache(cueSheet);

    // ---- sheets

    public Task LoadSe(string cueSheet) =>
        cueSheet != QVConstants.Se.System.CUESHEET && IsNeeded(cueSheet) ? soundManager.LoadSe(cueSheet) : Task.CompletedTask;

    /// <summary>
    /// Does not record the sheet, so the end of the scene does not release music loaded this way.
    /// It can play on into the next scene.
    /// </summary>
    public void LoadBgm(string cueSheet)
    {
        if (cueSheet != "")
            soundManager.LoadBgm(cueSheet).Forget();
    }

    /// <summary>
    /// Records the music, unlike LoadBgm. For a recorded sheet that has not failed the task is
    /// already complete, so awaiting it does not prove that the sheet is loaded.
    /// </summary>
    public Task LoadAsyncBgm(string cueSheet) => IsNeeded(cueSheet) ? soundManager.LoadBgm(cueSheet) : Task.CompletedTask;

    public bool IsLoadedBgm(string cueSheet) => soundManager.IsLoadedBgm(cueSheet);

    public void LoadVoice(string cueSheet) => LoadAsyncVoice(cueSheet).Forget();

    public Task LoadAsyncVoice(string cueSheet) => IsNeeded(cueSheet) ? soundManager.LoadVoice(cueSheet) : Task.CompletedTask;

    /// <summary>
    /// The whole path serves as the sheet's name, also for Unload.
    /// </summary>
    public void LoadVoiceFromStreamingAssets(string filePath)
    {
        if (IsNeeded(filePath))
            soundManager.LoadVoiceFromStreamingAssets(filePath);
    }

    public void LoadVoiceFromAbsolutePath(string cueName, string? acbPath, string? awbPath)
    {
        if (IsNeeded(cueName))
            soundManager.LoadVoiceFromAbsolutePath(cueName, acbPath, awbPath);
    }

    public void LoadPrologueSe(string cueSheet)
    {
        if (IsNeeded(cueSheet))
            soundManager.LoadPrologueSe(cueSheet).Forget();
    }

    public void LoadPrologueBgm(string cueSheet)
    {
        if (cueSheet != "")
            soundManager.LoadPrologueBgm(cueSheet).Forget();
    }

    public Task LoadPrologueVoice(string cueSheet) => IsNeeded(cueSheet) ? soundManager.LoadPrologueVoice(cueSheet) : Task.CompletedTask;

    public void Unload(string cueSheet)
    {
        // Ignores sheets that this player did not record, so a hold is never given back twice.
        if (sheets.Remove(cueSheet))
            soundManager.LetGo(cueSheet);
    }

    public void UnloadSceneCache()
    {
        scene.Cancel();
        // A cancelled source cannot be reused. The new one lets the same player load and play
        // again.
        scene = new();
        soundManager.UnloadSceneCueSheet(sheets);
        sheets.Clear();
    }

    public void Close()
    {
        UnloadSceneCache();
        // Cancels the fresh source too, so that IsNeeded refuses further sheets and later
        // playbacks get a cancelled token.
        scene.Cancel();
    }

    // ---- plays

    public void PlayBgm(string cueSheet, string cueName = "") => soundManager.PlayBgm(cueSheet, cueName, scene.Token).Forget();

    /// <summary>
    /// The token only ends the wait for the sheet; a sound that has started plays on. Without a
    /// selector, earlier selectors are cleared.
    /// </summary>
    public void PlaySe(string cueSheet, string cueName = "", IReadOnlyDictionary<string, string>? selector = null) =>
        soundManager.PlaySe(cueSheet, cueName, selector, scene.Token).Forget();

    /// <summary>
    /// A newer voice cancels one that still waits. An empty cue name means the cue named like the
    /// sheet.
    /// </summary>
    public void PlayVoice(string cueSheet, string cueName = "", string selector = "", string label = "") =>
        soundManager.PlayVoice(cueSheet, cueName, selector, label, scene.Token).Forget();

    public void StopBgm() => soundManager.StopBgm();

    /// <summary>
    /// The fade-out, in seconds, stays set for later stops: after 0.5, a plain StopBgm also fades
    /// for 500 ms.
    /// </summary>
    public void StopBgm(float fadeOut) => soundManager.StopBgm(fadeOut);

    public void StopSe() => soundManager.StopSe();

    public void StopSe(float fadeOut) => soundManager.StopSe(fadeOut);

    public void StopVoice() => soundManager.StopVoice();

    public void StopVoice(float fadeOut) => soundManager.StopVoice(fadeOut);

    public void PauseBgm(bool isPause) => soundManager.PauseBgm(isPause);

    public void PauseSe(bool isPause) => soundManager.PauseSe(isPause);

    public void PauseVoice(bool isPause) => soundManager.PauseVoice(isPause);

    public bool IsVoicePlaying => soundManager.IsVoicePlaying;

    public IReadOnlyList<float> GetMorphTargetBlendAmount() => soundManager.GetMorphTargetBlendAmount();

    // ---- settings

    public void SetVolumeBgm(float volume) => soundManager.SetVolumeBgm(volume);

    public void SetStartTimeBgm(int startTime) => soundManager.SetStartTimeBgm(startTime);

    public void SetFadeInBgm(float fadeIn) => soundManager.SetFadeInBgm(fadeIn);

    public void SetPitchBgm(float pitch) => soundManager.SetPitchBgm(pitch);

    public void SetLoopBgm(bool loop) => soundManager.SetLoopBgm(loop);

    public void SetVolumeSe(float volume) => soundManager.SetVolumeSe(volume);

    public void SetStartTimeSe(int startTime) => soundManager.SetStartTimeSe(startTime);

    public void SetFadeInSe(float fadeIn) => soundManager.SetFadeInSe(fadeIn);

    public void SetPitchSe(float pitch) => soundManager.SetPitchSe(pitch);

    public void SetLoopSe(bool loop) => soundManager.SetLoopSe(loop);

    public void SetVolumeVoice(float volume) => soundManager.SetVolumeVoice(volume);

    public void SetStartTimeVoice(int startTime) => soundManager.SetStartTimeVoice(startTime);

    public void SetFadeInVoice(float fadeIn) => soundManager.SetFadeInVoice(fadeIn);

    public void SetPitchVoice(float pitch) => soundManager.SetPitchVoice(pitch);

    public void SetLoopVoice(bool loop) => soundManager.SetLoopVoice(loop);

    /// <summary>
    /// The volume goes to the music categories, not to the source as in the manager's method of the
    /// same name.
    /// </summary>
    public void SetPrepareBGM(float volume, int startTime, float fadeIn, float pitch, bool isLoop)
    {
        SetVolumeBgm(volume);
        SetStartTimeBgm(startTime);
        SetFadeInBgm(fadeIn);
        SetPitchBgm(pitch);
        SetLoopBgm(isLoop);
    }

    /// <summary>
    /// The volume reaches all categories of the effects channel, so it also changes effects that
    /// other callers play.
    /// </summary>
    public void SetPrepareSe(float volume, int startTime, float fadeIn, float pitch, bool isLoop)
    {
        SetVolumeSe(volume);
        SetStartTimeSe(startTime);
        SetFadeInSe(fadeIn);
        SetPitchSe(pitch);
        SetLoopSe(isLoop);
    }

    public void SetPrepareVoice(float volume, int startTime, float fadeIn, float pitch, bool isLoop)
    {
        SetVolumeVoice(volume);
        SetStartTimeVoice(startTime);
        SetFadeInVoice(fadeIn);
        SetPitchVoice(pitch);
        SetLoopVoice(isLoop);
    }
}
