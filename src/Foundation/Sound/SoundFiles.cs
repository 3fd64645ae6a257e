using QV.AssetBundle;

namespace QV.Sound;

/// <summary>Brings the text of cue sheets from the assets, or from what is shipped with the game.</summary>
class SoundFiles
{
    static SheetReader Reader => App.Current.Single<SheetReader>();

    /// <summary>The path of a downloaded file, or none.</summary>
    public virtual async Task<string?> Find(string loadPath, CancellationToken token)
    {
        await AssetManager.Instance.WaitForInitialize();
        await SoundResourceManager.Instance.WaitForInitialize();
        return (await AssetManager.Instance.LoadRawAssetImmediatelyAsync(loadPath, withData: false, token))?.AbsolutePath;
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

    /// <summary>Shipped sheets are known by their file's name, whatever folder is asked for.</summary>
    public Task<CueSheet> ReadShipped(string path) =>
        App.Current.Jobs.Run(() => Reader.ReadShipped(Path.GetFileNameWithoutExtension(path)));
}
