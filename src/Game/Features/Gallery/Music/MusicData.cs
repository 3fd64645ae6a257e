using QV.DorAzuv;

namespace QV.GalleryMusic;

public enum MusicState
{
    None,
    Play,

    /// <summary>Paused, or played to its end.</summary>
    Stop,

    /// <summary>Its sound files are not downloaded yet.</summary>
    NotData,
}

/// <summary>A cheer song as the gallery plays it: always with the same five singers.</summary>
public sealed record MusicData(MusicMaster Master, MusicState State = MusicState.None)
{
    public static readonly IReadOnlyList<int> SongPeopleCharacterList = [3, 7, 13, 19, 24];

    /// <summary>The band's cue sheet, then those of the singers.</summary>
    public IEnumerable<string> CueSheets =>
        [DorAzuvMixPlayer.BandSheetOf(Master), .. DorAzuvMixPlayer.SingerSheetsOf(Master, SongPeopleCharacterList)];
    public IEnumerable<string> Files => CueSheets.SelectMany(static sheet => (string[])[sheet + ".acb", sheet + ".awb"]);
    public string ThumbnailPath => AssetDataLoad.GetGallerySoundThumbnailImagePath(Master.IconPath);
}
