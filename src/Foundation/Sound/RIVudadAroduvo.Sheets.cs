namespace QV.Sound;

/// <summary>Which cue sheets are loaded, and who needs them.</summary>
public sealed partial class RIVudadAroduvo
{
    public const string ACB_EXTENSION = ".acb";
    public const string AWB_EXTENSION = ".awb";

    /// <summary>How long a play waits for a sheet that nobody is loading.</summary>
    const double Patience = 10;

    readonly HashSet<string> sheets = [];
    readonly HashSet<string> failed = [];
    readonly Dictionary<string, Task> loads = [];
    readonly Dictionary<string, int> owners = [];
    string musicSheet = "";

    /// <summary>Finds and reads the files of sheets.</summary>
    internal SoundFiles Files { get; init; } = new();

    public bool IsAddCaSheSoundData(string cueSheet) => sheets.Contains(cueSheet);

    public bool IsLoadedBgm(string cueSheet) => sheets.Contains(cueSheet);

    // ---- loading

    public Task LoadSe(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: false);

    public Task LoadVoice(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: false);

    /// <summary>Music has one place: the sheet before leaves when the next one is asked for.</summary>
    public Task LoadBgm(string cueSheet) => ReplaceMusic(cueSheet, AddCueSheet);

    /// <summary>The cheering song and its singers, beside the music. Whoever loads them unloads them.</summary>
    public Task LoadDorAzuvBgm(string cueSheet) => AddCueSheet(cueSheet, needAwbFile: true);

    public Task LoadPrologueSe(string cueSheet) => AddPrologueCueSheet(cueSheet, needAwbFile: false);

    public Task LoadPrologueVoice(string cueSheet) => AddPrologueCueSheet(cueSheet, needAwbFile: false);

    public Task LoadPrologueBgm(string cueSheet) => ReplaceMusic(cueSheet, AddPrologueCueSheet);

    async Task ReplaceMusic(string cueSheet, Func<string, bool, Task> load)
    {
        // Music that could not be loaded is tried again, or the menus would stay silent.
        if (cueSheet == musicSheet && !HasFailed(cueSheet))
            return;
        if (musicSheet != "")
            UnloadCueSheet(musicSheet);
        musicSheet = cueSheet;
        await load(cueSheet, true);
    }

    /// <summary>A sheet of the downloaded assets. Long music has a second file.</summary>
    public Task AddCueSheet(string cueSheet, bool needAwbFile) => Add(cueSheet, cueSheet, token => Read(cueSheet, needAwbFile, token));

    async Task<CueSheet> Read(string cueSheet, bool needAwbFile, CancellationToken token)
    {
        var sheet = await Files.Find(needAwbFile ? cueSheet + ACB_EXTENSION : cueSheet, token);
        var stream = needAwbFile ? await Files.Find(cueSheet + AWB_EXTENSION, token) : null;
        return await Files.Read(sheet, stream);
    }

    /// <summary>
    /// Renders the song of a sheet without loading the sheet. Songs are kept as files, so that a later play starts at once.
    /// A sheet that cannot be read is left to that play to report.
    /// </summary>
    public Task RenderSong(string cueSheet, CancellationToken token, bool needAwbFile = true) =>
        Succeeds(Render(cueSheet, needAwbFile, token));

    async Task Render(string cueSheet, bool needAwbFile, CancellationToken token)
    {
        foreach (var track in (await Read(cueSheet, needAwbFile, token)).Cues.SelectMany(static cue => cue.Tracks))
            (await track.Make() as IDisposable)?.Dispose();
    }

    /// <summary>A sheet that is shipped with the game.</summary>
    public Task AddPrologueCueSheet(string cueSheet, bool needAwbFile) =>
        Add(cueSheet, cueSheet, _ => Files.ReadShipped(QVConstants.ADV.PrologueSoundPath + cueSheet + ACB_EXTENSION));

    /// <summary>A shipped sheet that is known by its whole path; its cue is named like the file.</summary>
    public void LoadVoiceFromStreamingAssets(string filePath) => Add(filePath, filePath, _ => Files.ReadShipped(filePath)).Forget();

    public void LoadVoiceFromAbsolutePath(string cueName, string? acbPath, string? awbPath) =>
        Add(cueName, cueName, _ => Files.Read(acbPath, awbPath)).Forget();

    /// <summary>
    /// Loads a sheet once, whoever asks meanwhile. It counts as loaded even when its file is missing: its cues then pass in
    /// silence, and nobody waits for them.
    /// </summary>
    async Task Add(string key, string name, Func<CancellationToken, Task<CueSheet>> read)
    {
        if (key == "" || sheets.Contains(key) && !failed.Contains(key))
            return;
        if (!loads.TryGetValue(key, out var load))
        {
            var sheet = read(Lifetime);
            App.Current.Audio.Add(name, sheet);
            loads[key] = load = sheet;
        }
        bool isLoaded = await Succeeds(load);
        // Unloaded, or loaded anew, while its file was on the way.
        if (loads.GetValueOrDefault(key) != load)
            return;
        loads.Remove(key);
        sheets.Add(key);
        if (isLoaded)
            failed.Remove(key);
        else
            failed.Add(key);
    }

    /// <summary>Awaits a load whose fault the engine has told already.</summary>
    static async Task<bool> Succeeds(Task load)
    {
        await load.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        return load.IsCompletedSuccessfully;
    }

    /// <summary>The sheet counts as loaded, but there is nothing in it; it may be loaded again.</summary>
    internal bool HasFailed(string cueSheet) => failed.Contains(cueSheet);

    // ---- unloading

    public void UnloadCueSheet(string cueSheet)
    {
        App.Current.Audio.Remove(cueSheet);
        sheets.Remove(cueSheet);
        failed.Remove(cueSheet);
        loads.Remove(cueSheet);
        // Otherwise the same music could never be loaded again.
        if (musicSheet == cueSheet)
            musicSheet = "";
    }

    /// <summary>A scene needs the sheet until it lets go of it.</summary>
    internal void Hold(string cueSheet) => owners[cueSheet] = owners.GetValueOrDefault(cueSheet) + 1;

    /// <summary>The last scene that lets go of a sheet unloads it.</summary>
    internal void LetGo(string cueSheet)
    {
        int others = owners.GetValueOrDefault(cueSheet) - 1;
        if (others > 0)
        {
            owners[cueSheet] = others;
            return;
        }
        owners.Remove(cueSheet);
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

    /// <summary>
    /// Plays as soon as the sheet is loaded. A sheet that nobody loads is given up after a while, so that no sound comes
    /// long after its moment.
    /// </summary>
    async Task PlayLoaded(string cueSheet, CancellationToken token, Action play)
    {
        if (cueSheet == "")
            return;
        if (!sheets.Contains(cueSheet))
        {
            using var either = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
            double since = Time.RealNow;
            await Wait.Until(
                () =>
                {
                    if (loads.ContainsKey(cueSheet))
                        since = Time.RealNow;
                    return sheets.Contains(cueSheet) || Time.RealNow > since + Patience;
                },
                either.Token
            );
            if (!sheets.Contains(cueSheet))
            {
                App.Current.Log.WarnOnce($"The sounds '{cueSheet}' were asked for but never loaded");
                return;
            }
        }
        play();
    }
}
