using QV.Sound;

namespace QV.Match.Sound;

/// <summary>Loads the music of the cheer's rhythm game.</summary>
public sealed class MatchDorAzuvSoundLoader
{
    readonly RIVudadAroduvo sound = RIVudadAroduvo.Instance!;

    /// <summary>Ends also when the sheet cannot be loaded.</summary>
    public Task LoadDorAzuvBgm(string cueSheet) => sound.LoadDorAzuvBgm(cueSheet);

    /// <summary>Makes a later play of this sheet start at once.</summary>
    public Task RenderDorAzuvBgm(string cueSheet, CancellationToken token) => sound.RenderSong(cueSheet, token);

    public void UnLoadDorAzuvBgm(string cueSheet) => sound.UnloadCueSheet(cueSheet);

    /// <summary>A singer without a sheet has nothing to wait for.</summary>
    public bool IsLoadedDorAzuvBgm(string? cueSheet) => string.IsNullOrEmpty(cueSheet) || sound.IsLoadedBgm(cueSheet);
}
