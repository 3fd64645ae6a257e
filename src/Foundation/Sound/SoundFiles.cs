using QV.AssetBundle;

namespace QV.Sound;

/// <summary>Reads the texts of cue sheets from the downloaded or the shipped assets.</summary>
class SoundFiles
{
    static SheetReader Reader => App.Current.Single<SheetReader>();

    /// <summary>The path of a downloaded file, or null.</summary>
    public virtual async Task<string?> Find(string loadPath, CancellationToken token)
    {
        await AssetManager.Instance.WaitForInitialize();
        await SoundResourceManager.Instance.WaitForInitialize();
        return (await AssetManager.Instance.LoadRawAssetImmediatelyAsync(loadPath, withData: false, token))?.AbsolutePath;
    }

    /// <param name="hasStream">True for long music, which has a second file.</param>
    public async Task<CueSheet> Read(string cueSheet, bool hasStream, CancellationToken token)
    {
        var sheet = await Find(hasStream ? cueSheet + RIVudadAroduvo.ACB_EXTENSION : cueSheet, token);
        var stream = hasStream ? await Find(cueSheet + RIVudadAroduvo.AWB_EXTENSION, token) : null;
        return await Read(sheet, stream);
    }

    /// <summary>Renders the sounds of a sheet, so that they exist as files.</summary>
    public async Task Render(string cueSheet, bool hasStream, CancellationToken token) =>
        await Render(await Read(cueSheet, hasStream, token));

    /// <summary>Renders the songs that are shipped with the game, one after another.</summary>
    public async Task RenderSongs(CancellationToken token)
    {
        var reader = Reader;
        foreach (var sheet in await App.Current.Jobs.Run(() => reader.Songs.ToArray(), token))
        {
            token.ThrowIfCancellationRequested();
            await Render(sheet);
        }
    }

    static async Task Render(CueSheet sheet)
    {
        foreach (var track in sheet.Cues.SelectMany(static cue => cue.Tracks))
            (await track.Make() as IDisposable)?.Dispose();
    }

    public async Task<CueSheet> Read(string? sheetPath, string? streamPath)
    {
        if (string.IsNullOrEmpty(sheetPath))
            throw new FileNotFoundException("There is no such file among the assets");
        var (sheet, song) = await App.Current.Jobs.Run(() =>
            (File.ReadAllText(sheetPath), string.IsNullOrEmpty(streamPath) ? "" : File.ReadAllText(streamPath))
        );
        return Reader.Read(sheet, song);
    }

    /// <summary>Reads a shipped sheet by its file name; the folder is ignored.</summary>
    public Task<CueSheet> ReadShipped(string path)
    {
        var reader = Reader;
        return App.Current.Jobs.Run(() => reader.ReadShipped(Path.GetFileNameWithoutExtension(path)));
    }
}
