/*
 * Collects the cue sheets from the sound library, the master tables, the voice lines and the
 * voiced episodes. All joins these sources, and each sheet names the archive that SoundPart packs
 * it into. Most of the text is built by Sheet, with a head line followed by cue lines. Singers
 * adds the songs, and Voices the spoken lines.
 */
using Art.Sound;
using QV.MasterData;

namespace QV.World;

/// <summary>A cue sheet as it is stored: its text, and the song that its cues play or sing, if there is one.</summary>
/// <param name="Archive">Sheets that are needed together are in the same archive.</param>
sealed record SoundSheet(string Archive, string Name, string Text, string Song = "")
{
    /// <summary>
    /// SoundPart builds "SoundTitle_zip" from this and compares with that very name to give the
    /// title stage, so the two must change together.
    /// </summary>
    const string Title = "Title";
    const string Everything = "Common";
    /// <summary>
    /// Whole names are compared here, but only the beginnings of names in TitleVoices.
    /// </summary>
    static readonly string[] TitleSheets = ["Se_System", "Bgm_TitleTop"];
    static readonly string[] TitleVoices = ["Voice_TitleCall_", "Voice_CompanyLogo_"];

    public static IEnumerable<SoundSheet> All(WorldContext context)
    {
        var library = new SoundLibrary();
        var players = context.Rows<CardMaster>().Select(static card => card.CharacterId).Distinct().Order().ToArray();
        // The library's own "Voice_" sheets are left out. An empty song stays empty instead of
        // being looked up, and SoundPart then writes no .awb for it.
        return
        [
            .. library
                .Sheets.Where(static sheet => !sheet.Key.StartsWith("Voice_", StringComparison.Ordinal))
                .Select(sheet => new SoundSheet(
                    TitleSheets.Contains(sheet.Key) ? Title : Everything,
                    sheet.Key,
                    sheet.Value.Text,
                    sheet.Value.Song == "" ? "" : library.SongText(sheet.Value.Song)
                )),
            .. players.Select(static player =>
                Sheet(Everything, $"Se_DecidingSkill_Chara{player:D4}", "Se", "cue DecidingSkill effect cut-awaken")
            ),
            .. Singers(context, library, players),
            .. Voices(context),
            .. VoicedEpisode.All(context).Select(static episode => episode.Sheet),
        ];
    }

    /// <summary>
    /// Each line ends with a line feed, the last one too: name "A", category "Se" and line "cue B"
    /// give "sheet A Se", then "cue B".
    /// </summary>
    static SoundSheet Sheet(string archive, string name, string category, params IEnumerable<string> lines) =>
        new(archive, name, $"sheet {name} {category}\n{string.Join('\n', lines)}\n");

    /// <summary>A song that everybody can sing has a sheet for each singer. A player's own song is a single recording.</summary>
    static IEnumerable<SoundSheet> Singers(WorldContext context, SoundLibrary library, int[] players)
    {
        const int ownSong = 4;
        const int commonSong = 5;
        // Each song's text is made once and shared by its singers. The lookups below throw if a
        // music row of type 4 or 5 has no cheer song with its id.
        var songs = CheerSong.All().ToDictionary(static cheer => cheer.MusicId, cheer => library.SongText(cheer.Song));
        // Type 4 gives one sheet, sung along by TargetId. Type 5 gives one for each player, so 20
        // players make 20 sheets with the same song. Other types give none.
        foreach (var music in context.Rows<MusicMaster>())
            if (music.MusicType == ownSong)
                yield return Sheet("Songs", music.CueFile, "Bgm_InGame", $"cue {music.CueName} sing-along {music.TargetId}") with
                {
                    Song = songs[music.Id],
                };
            else if (music.MusicType == commonSong)
                foreach (int player in players)
                    yield return Sheet(
                        "Songs",
                        $"{music.CueFile}_Chara{player:D4}",
                        "Bgm_InGame",
                        $"cue {music.CueName} sing {player}"
                    ) with
                    {
                        Song = songs[music.Id],
                    };
    }

    /// <summary>The spoken lines, in the sheets and cues that the voice table names.</summary>
    static IEnumerable<SoundSheet> Voices(WorldContext context)
    {
        // The same person may have the same line more than once. Grouping keeps the dictionary
        // from throwing on the second, and the first one's manner and reading count.
        var spoken = context
            .Lines("people/voices")
            .GroupBy(static line => (line.Int("character"), line.Text("line")))
            .ToDictionary(
                static lines => lines.Key,
                static lines => $"say {lines.Key.Item1} {lines.First()["manner"]} {lines.First()["reading"]}"
            );
        // Rows without a file name are skipped. Outside the title, the sheet's first row decides
        // the archive, so character 12 gives "Voice0012".
        return from row in context.Rows<CharacterVoiceMaster>()
            where row.FileName != ""
            group row by row.FileName into sheet
            let archive = TitleVoices.Any(start => sheet.Key.StartsWith(start, StringComparison.Ordinal))
                ? Title
                : $"Voice{sheet.First().CharacterId:D4}"
            select Sheet(archive, sheet.Key, "Voice", sheet.GroupBy(static row => row.CueName).SelectMany(Cue));

        // The first row is what the cue says by default, and rows with a selector add "or" lines.
        // A first row that has a selector appears in both. Alternatives are told apart by
        // CueSelectaName alone, so of two rows with the same name the earlier one stays.
        IEnumerable<string> Cue(IGrouping<string, CharacterVoiceMaster> cue) =>
            [
                $"cue {cue.Key} {Say(cue.First())}",
                .. cue.Where(static row => row.CueSelecta != "")
                    .DistinctBy(static row => row.CueSelectaName)
                    .Select(row => $"or {row.CueSelecta}={row.CueSelectaName} {Say(row)}"),
            ];

        // Throws if the content has no line for this character and these words, so each row that
        // is used needs one.
        string Say(CharacterVoiceMaster row) => spoken[(row.CharacterId, row.VoiceWords)];
    }
}
