using QV.DorAzuv;
using QV.Sound;

namespace QV.Tools;

/// <summary>The cue sheets of the common cheer song for some singers. They are unloaded with the tool that uses them.</summary>
public sealed class CheerSheets(IEnumerable<int> singers) : Component
{
    const int Song = 50001;
    readonly MusicMaster song =
        DatabaseManager.Instance.MusicMasterTable.FindById(Song) ?? throw new InvalidOperationException($"There is no song {Song}");

    public string Cue => song.CueName;
    public string Band => DorAzuvMixPlayer.BandSheetOf(song);
    public IReadOnlyList<string> Singers => [.. DorAzuvMixPlayer.SingerSheetsOf(song, singers)];

    public Task Load() => Task.WhenAll(Singers.Prepend(Band).Select(RIVudadAroduvo.Instance!.LoadDorAzuvBgm));

    protected override void OnDestroyed()
    {
        foreach (string sheet in Singers.Prepend(Band))
            RIVudadAroduvo.Instance?.UnloadCueSheet(sheet);
    }
}
