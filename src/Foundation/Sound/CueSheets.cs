namespace QV.Sound;

/// <summary>The cue sheets that are loaded or being loaded, and how many scenes need each.</summary>
sealed class CueSheets
{
    /// <summary>How long a playback waits for a sheet that is not being loaded, in seconds.</summary>
    const double LongestWait = 10;

    readonly HashSet<string> sheets = [];
    readonly HashSet<string> failed = [];
    readonly Dictionary<string, Task> loads = [];
    readonly Dictionary<string, int> owners = [];

    public bool Has(string cueSheet) => sheets.Contains(cueSheet);

    /// <summary>True if the sheet could not be read. It counts as loaded, but is empty, and can be loaded again.</summary>
    public bool HasFailed(string cueSheet) => failed.Contains(cueSheet);

    /// <summary>
    /// Loads a sheet once; further callers wait for the same load. A sheet whose file is missing also counts as loaded, so that no playback
    /// waits for it. Its cues are silent.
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

    /// <summary>Waits for a load whose exception has already been reported.</summary>
    public static async Task<bool> Succeeds(Task load)
    {
        await load.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        return load.IsCompletedSuccessfully;
    }

    /// <summary>Ends when the sheet is loaded. Returns false after a while if it is not being loaded, so that no sound comes much too late.</summary>
    public async Task<bool> WaitFor(string cueSheet, CancellationToken token)
    {
        if (sheets.Contains(cueSheet))
            return true;
        double since = Time.RealNow;
        bool wasAsked = false;
        await Wait.Until(
            () =>
            {
                if (loads.ContainsKey(cueSheet))
                {
                    since = Time.RealNow;
                    wasAsked = true;
                }
                return sheets.Contains(cueSheet) || Time.RealNow > since + LongestWait;
            },
            token
        );
        // Whoever skips a cut unloads its sounds, even while they load.
        if (!sheets.Contains(cueSheet) && !wasAsked)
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

    /// <summary>Counts a scene that needs the sheet.</summary>
    public void Hold(string cueSheet) => owners[cueSheet] = owners.GetValueOrDefault(cueSheet) + 1;

    /// <summary>Counts a scene that no longer needs the sheet. Returns true if it was the last one.</summary>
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
