namespace QV.Sound;

/// <summary>The cue sheets that are loaded or on their way, and how many scenes need each.</summary>
sealed class CueSheets
{
    /// <summary>How long a play waits for a sheet that nobody is loading.</summary>
    const double Patience = 10;

    readonly HashSet<string> sheets = [];
    readonly HashSet<string> failed = [];
    readonly Dictionary<string, Task> loads = [];
    readonly Dictionary<string, int> owners = [];

    public bool Has(string cueSheet) => sheets.Contains(cueSheet);

    /// <summary>The sheet counts as loaded, but there is nothing in it; it may be loaded again.</summary>
    public bool HasFailed(string cueSheet) => failed.Contains(cueSheet);

    /// <summary>
    /// Loads a sheet once, whoever asks meanwhile. It counts as loaded even when its file is missing: its cues then pass in
    /// silence, and nobody waits for them.
    /// </summary>
    public async Task Load(string cueSheet, Func<Task<CueSheet>> read)
    {
        if (cueSheet == "" || sheets.Contains(cueSheet) && !failed.Contains(cueSheet))
            return;
        if (!loads.TryGetValue(cueSheet, out var load))
        {
            var sheet = read();
            App.Current.Audio.Add(cueSheet, sheet);
            loads[cueSheet] = load = sheet;
        }
        bool isLoaded = await Succeeds(load);
        // The sheet was unloaded, or requested again, while it was loading.
        if (loads.GetValueOrDefault(cueSheet) != load)
            return;
        loads.Remove(cueSheet);
        sheets.Add(cueSheet);
        if (isLoaded)
            failed.Remove(cueSheet);
        else
            failed.Add(cueSheet);
    }

    /// <summary>Awaits a load whose fault the engine has told already.</summary>
    public static async Task<bool> Succeeds(Task load)
    {
        await load.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        return load.IsCompletedSuccessfully;
    }

    /// <summary>
    /// Ends when the sheet is loaded. One that nobody loads is given up after a while, so that no sound comes long after its moment.
    /// </summary>
    public async Task<bool> WaitFor(string cueSheet, CancellationToken token)
    {
        if (sheets.Contains(cueSheet))
            return true;
        double since = Time.RealNow;
        await Wait.Until(
            () =>
            {
                if (loads.ContainsKey(cueSheet))
                    since = Time.RealNow;
                return sheets.Contains(cueSheet) || Time.RealNow > since + Patience;
            },
            token
        );
        if (!sheets.Contains(cueSheet))
            App.Current.Log.WarnOnce($"The sounds '{cueSheet}' were asked for but never loaded");
        return sheets.Contains(cueSheet);
    }

    public void Unload(string cueSheet)
    {
        App.Current.Audio.Remove(cueSheet);
        sheets.Remove(cueSheet);
        failed.Remove(cueSheet);
        loads.Remove(cueSheet);
    }

    public void Clear() => sheets.Clear();

    /// <summary>A scene needs the sheet until it lets go of it.</summary>
    public void Hold(string cueSheet) => owners[cueSheet] = owners.GetValueOrDefault(cueSheet) + 1;

    /// <summary>True for the last scene that lets go of the sheet.</summary>
    public bool LetGo(string cueSheet)
    {
        int others = owners.GetValueOrDefault(cueSheet) - 1;
        if (others > 0)
            owners[cueSheet] = others;
        else
            owners.Remove(cueSheet);
        return others <= 0;
    }
}
