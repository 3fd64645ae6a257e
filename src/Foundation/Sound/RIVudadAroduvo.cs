namespace QV.Sound;

/// <summary>
/// The game's sound manager, with one channel each for music, effects and voices. A playback waits until its cue sheet is loaded. It
/// belongs to the system scene and exists as long as the game.
/// </summary>
public sealed class RIVudadAroduvo : SingletonComponent<RIVudadAroduvo>
{
    public const string ACB_EXTENSION = ".acb";
    public const string AWB_EXTENSION = ".awb";

    readonly CueSheets sheets = new();
    string musicSheet = "";
    readonly SoundChannel bgm = new(
        new() { Loops = true },
        ["Bgm", "Bgm_InGame", "Me_Practice"],
        QVConstants.App.Setting.BGM_VOLUME_KEY,
        0.25f
    );
    readonly SoundChannel se = new(
        new() { Overlaps = true },
        ["Me_PracticeResult", "Se", "Env", "Se_Play"],
        QVConstants.App.Setting.SE_VOLUME_KEY,
        0.5f
    );
    readonly SoundChannel voice = new(new(), ["Voice", "Voice_EffectProcessed"], QVConstants.App.Setting.VOICE_VOLUME_KEY, 0.5f);

    /// <summary>Finds and reads the files of cue sheets.</summary>
    internal SoundFiles Files { get; init; } = new();

    /// <summary>Whether the mouth of a speaker in a story moves.</summary>
    public bool IsLipsync { get; set; } = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsDestroyed)
            return;
        ReSetVolume();
        Object.Keep();
    }

    /// <summary>Plays a sound of the interface, if these sounds are loaded. If they could not be, they are tried again.</summary>
    public void PlaySystemSe(string cueName)
    {
        if (HasFailed(QVConstants.Se.System.CUESHEET))
            LoadSe(QVConstants.Se.System.CUESHEET).Forget();
        else if (IsAddCaSheSoundData(QVConstants.Se.System.CUESHEET))
            PlaySe(QVConstants.Se.System.CUESHEET, cueName).Forget();
    }

    protected override void OnStarted()
    {
        // The first rendering of a song takes seconds. Begin with the title's while the first screens are shown.
        if (App.Current.Audio.HasOutput)
            Run(token => CueSheets.Succeeds(Files.RenderSongs(token)));
        Run(Begin);
    }

    protected override void OnDestroyed()
    {
        foreach (var channel in (SoundChannel[])[bgm, se, voice])
            channel.Source.Stop();
        base.OnDestroyed();
    }

    /// <summary>Runs the steps independently: a failed one does not stop the others.</summary>
    async Task Begin(CancellationToken token)
    {
        await Try("mix", ReadMix);
        await Try("system sounds", _ => LoadSe(QVConstants.Se.System.CUESHEET));
        ReSetVolume();

        async Task Try(string what, Func<CancellationToken, Task> step)
        {
            try
            {
                await step(token);
            }
            catch (Exception fault) when (!token.IsCancellationRequested)
            {
                App.Current.Log.Error($"The {what} cannot be loaded: {fault.Message}");
            }
        }
    }

    async Task ReadMix(CancellationToken token)
    {
        if (await Files.Find(QVConstants.Se.System.ACF_FILE_NAME, token) is { } path)
            await AudioGameManager.RegisterMix(path, token);
    }

    // ---- cue sheets

    public bool IsAddCaSheSoundData(string cueSheet) => sheets.Has(cueSheet);

    public bool IsLoadedBgm(string cueSheet) => sheets.Has(cueSheet);

    /// <inheritdoc cref="CueSheets.HasFailed"/>
    internal bool HasFailed(string cueSheet) => sheets.HasFailed(cueSheet);

    public async Task LoadSe(string cueSheet)
    {
        await AddCueSheet(cueSheet, needAwbFile: false);
        if (App.Current.Audio.HasOutput)
            MakeSounds(cueSheet).Forget();
    }

    /// <summary>Makes the sounds of a loaded sheet one after another, so that none is late when it is first played.</summary>
    static async Task MakeSounds(string cueSheet)
    {
        foreach (var track in App.Current.Audio.Sheet(cueSheet)?.Cues.SelectMany(static cue => cue.Tracks) ?? [])
            await CueSheets.Succeeds(track.Make());
    }

    public Task LoadVoice(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: false);

    /// <summary>Loads a sheet of music and releases the previous one.</summary>
    public Task LoadBgm(string cueSheet) => ReplaceMusic(cueSheet, AddCueSheet);

    /// <summary>Loads the cheering song and its voices, in addition to the music. The caller has to unload them.</summary>
    public Task LoadDorAzuvBgm(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: true);

    public Task LoadPrologueSe(string cueSheet) => AddPrologueCueSheet(cueSheet, needAwbFile: false);

    public Task LoadPrologueVoice(string cueSheet) => AddPrologueCueSheet(cueSheet, needAwbFile: false);

    public Task LoadPrologueBgm(string cueSheet) => ReplaceMusic(cueSheet, AddPrologueCueSheet);

    async Task ReplaceMusic(string cueSheet, Func<string, bool, Task> load)
    {
        // Music that could not be loaded is tried again, or the menus would stay silent.
        if (cueSheet == musicSheet && !sheets.HasFailed(cueSheet))
            return;
        if (musicSheet != "")
            UnloadCueSheet(musicSheet);
        musicSheet = cueSheet;
        await load(cueSheet, true);
    }

    /// <summary>Loads a sheet from the downloaded assets. Long music has a second file.</summary>
    public Task AddCueSheet(string cueSheet, bool needAwbFile) => sheets.Load(cueSheet, () => Files.Read(cueSheet, needAwbFile, Lifetime));

    /// <summary>
    /// Renders the song of a sheet without loading the sheet. Songs are stored as files, so that a later playback starts at once. If the
    /// sheet cannot be read, that playback reports the error.
    /// </summary>
    public Task RenderSong(string cueSheet, CancellationToken token, bool needAwbFile = true) =>
        CueSheets.Succeeds(Files.Render(cueSheet, needAwbFile, token));

    /// <summary>Loads a sheet that is shipped with the game.</summary>
    public Task AddPrologueCueSheet(string cueSheet, bool needAwbFile) =>
        sheets.Load(cueSheet, () => Files.ReadShipped(QVConstants.ADV.PrologueSoundPath + cueSheet + ACB_EXTENSION));

    /// <summary>Loads a shipped sheet by its whole path. Its cue has the name of the file.</summary>
    public void LoadVoiceFromStreamingAssets(string filePath) => sheets.Load(filePath, () => Files.ReadShipped(filePath)).Forget();

    public void LoadVoiceFromAbsolutePath(string cueName, string? acbPath, string? awbPath) =>
        sheets.Load(cueName, () => Files.Read(acbPath, awbPath)).Forget();

    public void UnloadCueSheet(string cueSheet)
    {
        sheets.Unload(cueSheet);
        // Otherwise the same music could never be loaded again.
        if (musicSheet == cueSheet)
            musicSheet = "";
    }

    /// <inheritdoc cref="CueSheets.Hold"/>
    internal void Hold(string cueSheet) => sheets.Hold(cueSheet);

    /// <summary>Unloads the sheet if no other scene needs it.</summary>
    internal void LetGo(string cueSheet)
    {
        if (sheets.LetGo(cueSheet))
            UnloadCueSheet(cueSheet);
    }

    public void UnloadSceneCueSheet(IEnumerable<string> cueSheets)
    {
        foreach (string cueSheet in cueSheets)
            LetGo(cueSheet);
    }

    public void UnloadAllCueSheet()
    {
        foreach (string cueSheet in App.Current.Audio.Sheets.ToArray())
            UnloadCueSheet(cueSheet);
        sheets.Clear();
        ResetSoundSource();
    }

    public void ResetSoundSource()
    {
        bgm.Reset();
        se.Reset();
        voice.Reset();
    }

    // ---- playing

    public Task PlayBgm(string cueSheet, CancellationToken token = default) => PlayBgm(cueSheet, "", token);

    public Task PlayBgm(string cueSheet, string cueName, CancellationToken token = default) =>
        PlayAlone(
            bgm,
            cueSheet,
            token,
            () =>
            {
                bgm.Choose(cueSheet, cueName);
                bgm.Source.Play();
            }
        );

    async Task PlayAlone(SoundChannel channel, string cueSheet, CancellationToken token, Action play)
    {
        if (cueSheet != "")
            await channel.WaitAlone(wait => PlayLoaded(cueSheet, wait, play), token);
    }

    public Task PlaySe(string cueSheet, IReadOnlyDictionary<string, string>? selectorInfo = null, CancellationToken token = default) =>
        PlaySe(cueSheet, "", selectorInfo, token);

    public Task PlaySe(
        string cueSheet,
        string cueName,
        IReadOnlyDictionary<string, string>? selectorInfo = null,
        CancellationToken token = default
    ) =>
        PlayLoaded(
            cueSheet,
            token,
            () =>
            {
                SetSeAudioSource(cueSheet, cueName, selectorInfo);
                PlaySe();
            }
        );

    public Task PlayVoice(string cueSheet, string selector, string label, CancellationToken token = default) =>
        PlayVoice(cueSheet, "", selector, label, token);

    public Task PlayVoice(string cueSheet, string cueName, string selector, string label, CancellationToken token = default) =>
        PlayAlone(
            voice,
            cueSheet,
            token,
            () =>
            {
                SetVoiceAudioSource(cueSheet, cueName, selector, label);
                PlayVoice();
            }
        );

    public void SetSeAudioSource(string cueSheet, string cueName, IReadOnlyDictionary<string, string>? selectorInfo)
    {
        se.Choose(cueSheet, cueName);
        if (selectorInfo == null)
            se.Source.ClearSelectors();
        else
            foreach (var (selector, label) in selectorInfo)
                se.Source.SetSelector(selector, label);
    }

    public void SetVoiceAudioSource(string cueSheet, string cueName, string selector, string label)
    {
        voice.Choose(cueSheet, cueName);
        if (selector == "")
            voice.Source.ClearSelectors();
        else
            voice.Source.SetSelector(selector, label);
    }

    /// <summary>Plays the sound that was set last. Returns the id of the playback, or 0 if none was set.</summary>
    public int PlaySe() => Play(se);

    public int PlayVoice() => Play(voice);

    static int Play(SoundChannel channel) => channel.Source.CueSheet == "" ? 0 : channel.Source.Play().Id;

    // ---- channels

    public void StopBgm() => bgm.Source.Stop();

    public void StopSe() => se.Source.Stop();

    public void StopVoice() => voice.Source.Stop();

    public void StopBgm(float fadeOut)
    {
        SetPrepareStopBGM(fadeOut);
        StopBgm();
    }

    public void StopSe(float fadeOut)
    {
        SetPrepareStopSE(fadeOut);
        StopSe();
    }

    public void StopVoice(float fadeOut)
    {
        SetPrepareStopVoice(fadeOut);
        StopVoice();
    }

    /// <summary>Sets the fade-out in seconds for all following stops.</summary>
    public void SetPrepareStopBGM(float fadeOut) => bgm.FadeOut = fadeOut;

    public void SetPrepareStopSE(float fadeOut) => se.FadeOut = fadeOut;

    public void SetPrepareStopVoice(float fadeOut) => voice.FadeOut = fadeOut;

    public void PauseBgm(bool isPause) => bgm.Source.Pause(isPause);

    public void PauseSe(bool isPause) => se.Source.Pause(isPause);

    public void PauseVoice(bool isPause) => voice.Source.Pause(isPause);

    public void SetStartTimeBgm(int startTime) => bgm.StartSeconds = startTime;

    public void SetStartTimeSe(int startTime) => se.StartSeconds = startTime;

    public void SetStartTimeVoice(int startTime) => voice.StartSeconds = startTime;

    public void SetFadeInBgm(float fadeIn) => bgm.FadeIn = fadeIn;

    public void SetFadeInSe(float fadeIn) => se.FadeIn = fadeIn;

    public void SetFadeInVoice(float fadeIn) => voice.FadeIn = fadeIn;

    /// <summary>The pitch in hundredths of a semitone.</summary>
    public void SetPitchBgm(float pitch) => bgm.Source.Pitch = pitch;

    public void SetPitchSe(float pitch) => se.Source.Pitch = pitch;

    public void SetPitchVoice(float pitch) => voice.Source.Pitch = pitch;

    public void SetLoopBgm(bool loop) => bgm.Source.Loops = loop;

    public void SetLoopSe(bool loop) => se.Source.Loops = loop;

    public void SetLoopVoice(bool loop) => voice.Source.Loops = loop;

    /// <summary>
    /// Prepares the next play. The volume is the source's own, on top of the channel's. The methods of <see cref="ISoundPlayer"/> with the
    /// same names set that of the channel.
    /// </summary>
    public void SetPrepareBGM(float volume, int startTime, float fadeIn, float pitch, bool loop) =>
        bgm.Prepare(volume, startTime, fadeIn, pitch, loop);

    /// <inheritdoc cref="SetPrepareBGM"/>
    public void SetPrepareSE(float volume, int startTime, float fadeIn, float pitch, bool loop) =>
        se.Prepare(volume, startTime, fadeIn, pitch, loop);

    /// <inheritdoc cref="SetPrepareBGM"/>
    public void SetPrepareVoice(float volume, int startTime, float fadeIn, float pitch, bool loop) =>
        voice.Prepare(volume, startTime, fadeIn, pitch, loop);

    /// <summary>True if this music is playing and no other is about to replace it.</summary>
    public bool IsPlayingBgm(string cueSheet, string cueName) =>
        !bgm.IsWaiting
        && bgm.Source.Playback is { IsOver: false, IsPaused: false }
        && (bgm.Source.CueSheet, bgm.Source.CueName) == (cueSheet, cueName == "" ? cueSheet : cueName);

    public bool IsSEPlayEnd => se.IsOver;
    public bool IsVoicePlayEnd => voice.IsOver;
    public bool IsVoicePlayEndOrPrep => voice.IsOver || voice.Source.State == PlayState.Preparing;
    public bool IsVoicePlaying => !voice.IsOver;
    public SoundSource GetVoiceSource => voice.Source;

    /// <summary>How far the playing voice opens the mouth, from 0 to 1.</summary>
    public float GetMouthInfo() => voice.MouthHeight;

    /// <summary>How much the voice forms each of the vowels a, i, u, e and o.</summary>
    public IReadOnlyList<float> GetMorphTargetBlendAmount() => voice.Vowels;

    // ---- volumes

    /// <summary>The player's setting. The first call stores the default value.</summary>
    public float GetVolumeBgm() => bgm.StoredVolume;

    public float GetVolumeSe() => se.StoredVolume;

    public float GetVolumeVoice() => voice.StoredVolume;

    /// <summary>Changes the current volume, but not the stored setting.</summary>
    public void SetVolumeBgm(float volume) => bgm.Volume = volume;

    public void SetVolumeSe(float volume) => se.Volume = volume;

    public void SetVolumeVoice(float volume) => voice.Volume = volume;

    public void ReSetVolumeBgm() => SetVolumeBgm(GetVolumeBgm());

    public void ReSetVolumeSe() => SetVolumeSe(GetVolumeSe());

    public void ReSetVolumeVoice() => SetVolumeVoice(GetVolumeVoice());

    public void ReSetVolume()
    {
        ReSetVolumeBgm();
        ReSetVolumeSe();
        ReSetVolumeVoice();
    }

    /// <summary>Sets the volume of everything except the music and the taps of the cheering song.</summary>
    public void SetVolumeDorAzuv(float volume)
    {
        foreach (string category in (string[])["Me_PracticeResult", "Se", "Env"])
            App.Current.Audio.SetVolume(category, volume);
        SetVolumeVoice(volume);
    }

    async Task PlayLoaded(string cueSheet, CancellationToken token, Action play)
    {
        if (cueSheet == "")
            return;
        using var either = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        if (await sheets.WaitFor(cueSheet, either.Token))
            play();
    }
}
