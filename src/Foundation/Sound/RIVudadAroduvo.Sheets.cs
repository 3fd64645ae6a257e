namespace QV.Sound;

// The cue sheets: how they are loaded and released.
public sealed partial class RIVudadAroduvo
{
    /// <summary>Finds and reads the files of cue sheets.</summary>
    internal SoundFiles Files { get; init; } = new();

    public bool IsAddCaSheSoundData(string cueSheet) => sheets.Has(cueSheet);

    public bool IsLoadedBgm(string cueSheet) => sheets.Has(cueSheet);

    /// <inheritdoc cref="CueSheets.HasFailed"/>
    internal bool HasFailed(string cueSheet) => sheets.HasFailed(cueSheet);

    public Task LoadSe(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: false);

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

    // ---- unloading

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
}
