using Art.Sound;
using QV.Tools;

namespace QV.DorAzuv;

/// <summary>The mixer for the band and the singers of a cheer song, with a row for each.</summary>
public sealed class DorAzuvMixToolManager(int singers) : SceneView
{
    const float RowGap = 3;
    readonly BgmTestor bgmTestor = new();
    readonly BgmTestor[] charaTestor = [.. Enumerable.Range(0, singers).Select(static _ => new BgmTestor())];

    public BgmTestor BgmTestor => bgmTestor;
    public IReadOnlyList<BgmTestor> CharaTestor => charaTestor;

    protected override SceneObject Build() =>
        Panel("Mixer", Down(RowGap, [.. Testors.Select(static row => row.WithSize(1770, BgmTestor.Height - RowGap))]).At(Fill, 24, 6));

    /// <param name="parts">The name and the cue sheet for each singer's row.</param>
    public void Initialize(string bandSheet, IReadOnlyList<(string Name, string Sheet)> parts)
    {
        bgmTestor.SendBusName = DorAzuvMixData.BandBus;
        bgmTestor.Source.CueSheet = bandSheet;
        bgmTestor.Label = "伴奏";
        foreach (var (testor, (name, sheet)) in charaTestor.Zip(parts))
        {
            testor.SendBusName = DorAzuvMixData.SingerBus;
            testor.Source.CueSheet = sheet;
            testor.Label = name;
            testor.Source.PanDistance = 1;
        }
    }

    public void SetCueName(string bgmName, IReadOnlyList<string> musicNameList)
    {
        bgmTestor.Source.CueName = bgmName;
        foreach (var (testor, cue) in charaTestor.Zip(musicNameList))
            testor.Source.CueName = cue;
    }

    IEnumerable<BgmTestor> Testors => charaTestor.Prepend(bgmTestor);

    /// <summary>After each change of a mute switch, passes on whether anything is audible.</summary>
    public void AddAudibleListener(Action<bool> callback)
    {
        foreach (var testor in Testors)
            testor.AddMuteToggleListener(_ => callback(Testors.Any(static one => !one.Mute)));
    }

    /// <summary>Starts all parts that are not muted at the same sample.</summary>
    public void PlayMusic()
    {
        StopMusic();
        SoundSource.PlayTogether(Testors.Where(static testor => !testor.Mute).Select(static testor => testor.Source));
    }

    public void StopMusic()
    {
        foreach (var testor in Testors)
            testor.Source.Stop();
    }
}
