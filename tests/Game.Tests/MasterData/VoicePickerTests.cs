/*
 * Checks which voice line each reader picks for a situation. The constructor turns the short texts
 * in Lines into rows for character 12 and preloads them. The one test then runs a table of cases,
 * each pairing the expected line id with what a reader returned, where null means that no line
 * fits. Ids come from the place in Lines, so a text inserted in the middle shifts the ids that the
 * cases expect; new ones belong at the end.
 */
using QV;
using QV.CustomMarker;
using QV.MasterData;
using static QV.MasterData.MatchVoiceGeneralType;

namespace Game.Tests.MasterData;

public sealed class VoicePickerTests : GameTest
{
    /// <summary>Play type and the four selection texts; the line's id is its place, from 1.</summary>
    static readonly string[] Lines =
    [
        "CARDENHANCE,,,,,null",
        "cardenhance,,,,,NULL",
        "MatchIntro,3,1",
        "MatchIntro,3,0",
        "MatchIntroReply,,0",
        "MatchBeforeCheer,1",
        "MatchBeforeCheer",
        "MatchShoot,7,2,a",
        "MatchShoot",
        "MatchResult,1,,1",
        "MatchResult,1,4,2,2",
        "MatchResult,1,3,2,1",
        "MatchResult,1,3,2,2",
        "MatchVersus,0",
        "MatchVersus,7",
        "PracticeResult,Success-BigSuccess",
        "PracticeResult,CombinationLv,3,5",
        "practiceplaying,kick",
        "Favorite,x",
        "Favorite,0",
        "CardBoard,AbilityUp",
        "CardBoard,Awaken,55",
    ];

    public VoicePickerTests()
    {
        var tables = new DatabaseBuilder()
            .Append([.. Lines.Select(static (line, i) => Line(i + 1, (line + ",,,,,").Split(',')))])
            .Append([new CCharacterCallNameMaster { Id = 12007, Tone = 2 }])
            .Open();
        DatabaseManager.Instance.Preload(tables);
        DatabaseManager.Instance.PreloadCommon(tables);
    }

    static CharacterVoiceMaster Line(int id, string[] texts) =>
        new()
        {
            Id = id,
            CharacterId = 12,
            PlayType = texts[0],
            GeneralParam_1 = texts[1],
            GeneralParam_2 = texts[2],
            GeneralParam_3 = texts[3],
            GeneralParam_4 = texts[4],
            DeletedAt = texts[5],
        };

    [Fact]
    public void Each_picker_finds_the_line_of_its_situation_or_none()
    {
        (int? Id, CharacterVoiceMaster? Line)[] cases =
        [
            (2, new CardEnhanceVoiceDataReader(12).GetValue()),
            (2, new CardEnhanceVoiceDataReader(0).GetRandomValue(12)),
            (null, new CardEnhanceVoiceDataReader(13).GetRandomValue()),
            (3, new MatchIntroVoiceDataReader(12, MatchVoicePattern.None, GeneralType4, isSchool: true).GetValue()),
            (4, new MatchIntroVoiceDataReader(12, MatchVoicePattern.None, GeneralType4, isSchool: false).GetValue()),
            (null, new MatchIntroVoiceDataReader(12, MatchVoicePattern.None, GeneralType2, isSchool: true).GetValue()),
            (null, new MatchIntroReplyVoiceDataReader(12, GeneralType4, isSchool: true).GetValue()),
            (7, new MatchBeforeCheerVoiceDataReader(12, 2).GetValue()),
            (8, new MatchDuringVoiceDataReader("MatchShoot", 12, 7, 2, "a").GetMarkerCharacterVoiceMaster()),
            (9, new MatchDuringVoiceDataReader("MatchShoot", 12, 7, 2, "b").GetValue()),
            (13, new MatchResultVoiceDataReader(12, 7, 3, 2, victoryFlag: true).GetValue()),
            (10, new MatchResultVoiceDataReader(12, 7, 2, 2, victoryFlag: true).GetValue()),
            (10, new MatchResultVoiceDataReader(12, 8, 9, 2, victoryFlag: true).GetValue()),
            (null, new MatchResultVoiceDataReader(12, 0, 0, 5, victoryFlag: true).GetValue()),
            (15, new MatchVersusVoiceDataReader(12, 7, 0).GetValue()),
            (14, new MatchVersusVoiceDataReader(12, 8, 0).GetValue()),
            (16, new PracticeVoiceDataReader().GetValueForResult(12, PracticeMenuResult.BigSuccess)),
            (null, new PracticeVoiceDataReader().GetValueForResult(12, PracticeMenuResult.SuperSuccess)),
            (null, new PracticeVoiceDataReader().GetValue(12, "kick")),
            (17, new PracticeResultVoiceDataReader(12).GetValue(3)),
            (null, new PracticeResultVoiceDataReader(12).GetValue(6)),
            (19, new FavoriteVoiceDataReader(0).GetValue(12, 0)),
            (21, new CardBoardVoiceDataReader(12).GetReleasePanelVoice(QVConstants.App.CardBoard.IconType.MentalUp)),
            (22, new CardBoardVoiceDataReader(12).GetAwakenVoice(55)),
            (null, new CardBoardVoiceDataReader(12).GetValue()),
        ];
        // Comparing whole lists of ids shows the place of a wrong pick, and a missing line
        // compares as null.
        Assert.Equal(cases.Select(static one => one.Id), cases.Select(static one => one.Line?.Id));
    }
}
