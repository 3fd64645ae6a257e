namespace QV.Sound;

/// <summary>
/// The sound of a scene, for its views and dialogs. The volumes set here are those of whole channels: for quieter music, multiply the
/// player's own setting, and restore it with the manager's ReSetVolume. Times are in seconds.
/// </summary>
public interface ISoundPlayer
{
    Task LoadSe(string cueSheet);
    void LoadBgm(string cueSheet);
    Task LoadAsyncBgm(string cueSheet);
    bool IsLoadedBgm(string cueSheet);
    void LoadVoice(string cueSheet);
    Task LoadAsyncVoice(string cueSheet);
    void LoadVoiceFromStreamingAssets(string filePath);
    void LoadVoiceFromAbsolutePath(string cueName, string? acbPath, string? awbPath);
    void LoadPrologueSe(string cueSheet);
    void LoadPrologueBgm(string cueSheet);
    Task LoadPrologueVoice(string cueSheet);
    void Unload(string cueSheet);
    void UnloadSceneCache();

    /// <summary>Call this when the scene ends. Later requests are not loaded, and nothing waits for them.</summary>
    void Close();
    void PlayBgm(string cueSheet, string cueName = "");
    void PlaySe(string cueSheet, string cueName = "", IReadOnlyDictionary<string, string>? selector = null);
    void PlayVoice(string cueSheet, string cueName = "", string selector = "", string label = "");
    void StopBgm();
    void StopBgm(float fadeOut);
    void StopSe();
    void StopSe(float fadeOut);
    void StopVoice();
    void StopVoice(float fadeOut);
    void PauseBgm(bool isPause);
    void PauseSe(bool isPause);
    void PauseVoice(bool isPause);
    bool IsVoicePlaying { get; }
    IReadOnlyList<float> GetMorphTargetBlendAmount();
    void SetVolumeBgm(float volume);
    void SetStartTimeBgm(int startTime);
    void SetFadeInBgm(float fadeIn);
    void SetPitchBgm(float pitch);
    void SetLoopBgm(bool loop);
    void SetVolumeSe(float volume);
    void SetStartTimeSe(int startTime);
    void SetFadeInSe(float fadeIn);
    void SetPitchSe(float pitch);
    void SetLoopSe(bool loop);
    void SetVolumeVoice(float volume);
    void SetStartTimeVoice(int startTime);
    void SetFadeInVoice(float fadeIn);
    void SetPitchVoice(float pitch);
    void SetLoopVoice(bool loop);
    void SetPrepareBGM(float volume, int startTime, float fadeIn, float pitch, bool isLoop);
    void SetPrepareSe(float volume, int startTime, float fadeIn, float pitch, bool isLoop);
    void SetPrepareVoice(float volume, int startTime, float fadeIn, float pitch, bool isLoop);
}
