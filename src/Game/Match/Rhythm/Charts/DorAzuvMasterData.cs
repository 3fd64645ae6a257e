/*
 * Looks up rows of the master tables by exact cue name, chart name or id, and loads the text that
 * chart and mix rows point to. The chart finders filter through ChartsOf and end in Load, so a
 * lookup without a match gives null.
 */
namespace QV.DorAzuv;

/// <summary>Finds charts, cues and mixes through the master tables, for tools. A match builds the paths from its song.</summary>
public static class DorAzuvMasterData
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    public static string? FindMusicNameByMidiName(string midiName) => Tables.CuenameYubifuMasterTable.FindByYubifuName(midiName)?.CueName;

    public static string? GetMusicCueNameByMusicId(int musicID) => Tables.IdMusicnameMasterTable.FindByMusicId(musicID)?.CueName;

    public static TextResource? FindMidiData(string musicCueName, int midiId) =>
        Load(ChartsOf(musicCueName).FirstOrDefault(row => row.YubifuId == midiId));

    /// <summary>
    /// The length check keeps an empty array from being indexed. Next leaves out its upper bound,
    /// so three rows give index 0, 1 or 2.
    /// </summary>
    public static TextResource? FindMidiDataRandom(string musicCueName) =>
        ChartsOf(musicCueName) is { Length: > 0 } rows ? Load(rows[App.Current.Random.Next(rows.Length)]) : null;

    /// <summary>
    /// Cue and number of singers must both match; there is no fall-back to a mix for another
    /// number.
    /// </summary>
    public static TextResource? LoadMixData(int singPeopleAmount, string musicCueName) =>
        Tables.CuenameMixPatternMasterTable.All.FirstOrDefault(row => row.CueName == musicCueName && row.PeopleAmount == singPeopleAmount)
            is { } found
            ? TextResource.Load(found.MixDataSourcePath)
            : null;

    static CuenameYubifuMaster[] ChartsOf(string cueName) => [.. Tables.CuenameYubifuMasterTable.All.Where(row => row.CueName == cueName)];

    static TextResource? Load(CuenameYubifuMaster? row) =>
        row == null ? null : TextResource.Load($"TextAsset/DorAzuvYubifu/{row.CueName}/{row.YubifuName}");
}
