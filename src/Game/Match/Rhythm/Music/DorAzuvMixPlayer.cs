/*
 * Sets up one source for the band and five for singers, and leaves playing and timing to
 * MusicClock. The longer Initialize assigns the sheets and calls the shorter one, which resets the
 * clock, gives all sources the same cue and applies the mix. The mix decides singPeople, from
 * which SourcesInUse picks the singers to prepare and play, so Initialize has to come before
 * Prepare and Play.
 */
using System.Text.Json;
using Art.Sound;
using static QV.QVConstants.MatchCheerMusic;

namespace QV.DorAzuv;

/// <summary>Plays a cheer song: the band and up to five singers, each from a sheet of its own. The caller loads the sheets and stops it.</summary>
public sealed class DorAzuvMixPlayer : MusicClock
{
    const int Singers = 5;
    const float PanMax = 90;
    const float BandVolume = 1;
    const float BandDistance = 0.6f;
    const float SingerVolume = 0.6f;
    const float SingerDistance = 1;
    readonly SoundSource[] charaSources = [.. Enumerable.Range(0, Singers).Select(static _ => new SoundSource())];
    TextResource? mixData;
    int singPeople;

    /// <summary>
    /// Singers without a sheet or cue are dropped here, while AllSources keeps them, so that Stop
    /// and Pause also reach a source that a later mix no longer uses.
    /// </summary>
    protected override IEnumerable<SoundSource> SourcesInUse =>
        [Main, .. charaSources.Take(singPeople).Where(static source => source is { CueSheet: not "", CueName: not "" })];
    protected override IEnumerable<SoundSource> AllSources => [Main, .. charaSources];

    /// <summary>A character's own song is one recording with his voice in it.</summary>
    public static string BandSheetOf(MusicMaster song) =>
        song.MusicType == CHARACTER_SONG_TYPE ? song.CueFile : song.CueFile + COMMON_INST_SUFFIX;

    /// <summary>
    /// The id is padded to four digits, so 12 ends the name with 0012. A character song yields no
    /// sheets, which leaves the singer sources empty.
    /// </summary>
    public static IEnumerable<string> SingerSheetsOf(MusicMaster song, IEnumerable<int> characters) =>
        song.MusicType == CHARACTER_SONG_TYPE ? [] : characters.Select(id => $"{song.CueFile}{CHARA_SONG_SUFFIX}{id:D4}");

    /// <summary>
    /// Maps 0 to -90, 0.5 to 0 and 1 to 90 degrees.
    /// </summary>
    public static float PanValueToPanAngle(float panValue) => (panValue - 0.5f) * 2 * PanMax;

    public void Initialize(MusicMaster master, IEnumerable<int> songCharacters, TextResource? mix, float totalTime)
    {
        SetCueSheetInst(BandSheetOf(master));
        string[] sheets = [.. SingerSheetsOf(master, songCharacters)];
        // Runs over all five sources, not just the given sheets, so that a singer left from the
        // previous song is cleared. Sheets beyond the fifth are ignored.
        for (int i = 0; i < Singers; i++)
            SetCueSheetCharacter(sheets.ElementAtOrDefault(i) ?? "", i);
        Initialize(master.CueFile, mix, totalTime);
    }

    /// <summary>Sets up another cue and mix with the same sheets.</summary>
    public void Initialize(string musicCueName, TextResource? mix, float totalTime)
    {
        // This replaces the property behind TimeCurrent, so subscribers have to subscribe again
        // after each set-up.
        ResetClock(totalTime);
        SetCueName(musicCueName);
        mixData = mix;
        ApplyMixData();
    }

    public void SetCueName(string musicCueName)
    {
        Main.CueName = musicCueName;
        SetCharactersCueName(musicCueName);
    }

    public void SetCharactersCueName(string cueName)
    {
        foreach (var source in charaSources)
            source.CueName = cueName;
    }

    public void SetCueSheetInst(string cueSheet) => Main.CueSheet = cueSheet;

    public void SetCueSheetCharacter(string cueSheet, int index)
    {
        if (index < Singers)
            charaSources[index].CueSheet = cueSheet;
    }

    /// <summary>Sets pans, sends and buses. The volumes of the sources are fixed, whatever the description says.</summary>
    public void ApplyMixData()
    {
        // Blank text or a JSON null leaves every setting as it was, singPeople included; malformed
        // text makes Deserialize throw.
        if (string.IsNullOrWhiteSpace(mixData?.Text) || JsonSerializer.Deserialize<DorAzuvMixData>(mixData.Text) is not { } mix)
            return;
        Set(Main, BandVolume, BandDistance, mix.bgmMixData, DorAzuvMixData.BandBus);
        // The channels that remain close ranks: if the first of three is muted, the second and
        // third set sources 0 and 1.
        var channels = Array.FindAll(mix.charaMixDatas, static channel => !channel.isMute);
        if (mix.singPeopleAmount < channels.Length)
            return;
        singPeople = Math.Min(channels.Length, Singers);
        for (int i = 0; i < singPeople; i++)
            Set(charaSources[i], SingerVolume, SingerDistance, channels[i], DorAzuvMixData.SingerBus);
        foreach (var bus in mix.busMixDatas)
        {
            App.Current.Audio.Bus(bus.busName).Volume = bus.volume;
            App.Current.Audio.SetSend(bus.busName, bus.sendToBusName, bus.sendBusLevel);
        }
    }

    static void Set(SoundSource source, float volume, float distance, DorAzuvMixChannelData channel, string bus)
    {
        source.Volume = volume;
        source.PanDistance = distance;
        source.PanAngle = PanValueToPanAngle(channel.pan);
        source.SetSend(bus, channel.sendBusLevel);
    }
}
