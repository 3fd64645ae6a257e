using static QV.QVConstants.MatchCheerMusic;
using MusicType = QV.QVConstants.App.Music.Type;

namespace QV.Match;

/// <summary>The rules around the cheer's song: which one, who sings, and what its result is worth.</summary>
public static class CheerDraws
{
    public const int TutorialSong = 50001;
    const int PercentPerBuff = 33;

    /// <summary>The character's own songs, then the common ones.</summary>
    public static List<MusicMaster> SongsFor(int characterId) =>
        [
            .. QVConstants.App.Music.GetMusic(MusicType.CharacterCheering).Where(song => song.TargetId == characterId),
            .. QVConstants.App.Music.GetMusic(MusicType.CommonCheering).Where(static song => song.Weight > 0),
        ];

    /// <summary>Null without candidates. The draw includes both ends, so a first song without weight can come.</summary>
    public static MusicMaster? LotterySongMusic(List<MusicMaster> songs, Random dice)
    {
        int rest = dice.Next(songs.Sum(static song => song.Weight) + 1);
        return songs.Find(song => (rest -= song.Weight) <= 0);
    }

    /// <summary>The cheered character, and by chance those who play well with him.</summary>
    public static List<int> LotterySongCharacters(BasePlayerData cheered, IEnumerable<BasePlayerData> team, Random dice) =>
        [
            cheered.CharacterId,
            .. team.Select(static member => member.CharacterId)
                .Where(id =>
                    id != cheered.CharacterId && dice.Next(101) < SingerChance(cheered.MembersCooperation.GetValueOrDefault(id, 1))
                ),
        ];

    static int SingerChance(int cooperationLevel) =>
        cooperationLevel switch
        {
            1 => 0,
            2 => 10,
            _ => 20,
        };

    /// <summary>A character's song is one sheet; a common one has the band and one sheet for each singer.</summary>
    public static string[] SheetsOf(MusicMaster song, IEnumerable<int> singers) =>
        song.MusicType == CHARACTER_SONG_TYPE
            ? [song.CueFile]
            : [song.CueFile + COMMON_INST_SUFFIX, .. singers.Select(id => $"{song.CueFile}{CHARA_SONG_SUFFIX}{id:D4}")];

    /// <summary>Every sheet that a cheer for one of these characters may play, those of the common songs first.</summary>
    public static IEnumerable<string> SheetsFor(IReadOnlyList<int> team) =>
        team.SelectMany(SongsFor)
            .Distinct()
            .OrderBy(static song => song.MusicType == CHARACTER_SONG_TYPE)
            .SelectMany(song => SheetsOf(song, team));

    public static MatchManager.CheerBuffState BuffOf(float cheerRate) =>
        (MatchManager.CheerBuffState)Math.Clamp((int)(cheerRate * 100 / PercentPerBuff), 0, (int)MatchManager.CheerBuffState.High);
}
