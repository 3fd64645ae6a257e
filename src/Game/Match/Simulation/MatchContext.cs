using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>Everything outside the two teams that the simulation reads.</summary>
public sealed record MatchContext(IMasterTables Tables, MatchType MatchType)
{
    public MatchDice Dice { get; init; } = new();

    /// <summary>The two-on-two event that is played, and the story event that runs; 0 for none.</summary>
    public int DoublesEventId { get; init; }
    public int StoryEventId { get; init; }

    /// <summary>Null until the match is on the screen. Skills that wait for a cheer do not activate before that.</summary>
    public CheerState? Cheer { get; set; }

    public bool IsDoubles => MatchType == MatchType.EVENT_DOUBLES;
    public int Halves => IsDoubles ? 1 : MatchConst.MATCH_HALF_MAX;

    /// <summary>Whether a row of a cut table is meant for this kind of match.</summary>
    public bool Suits(int useType) => useType == (int)MatchType || useType == (int)MatchConst.HighlightUseType.All;
}

/// <summary>The cheer, as the conditions of skills see it.</summary>
/// <param name="CharacterId">Who is cheered; 0 before anybody is chosen.</param>
/// <param name="Rate">How well it went; 1 is a full gauge.</param>
public sealed record CheerState(bool IsFinished, int CharacterId, float Rate)
{
    public static CheerState Resumed(IMasterTables tables, LeagueResumeCheerInfoVO cheer) =>
        Reported(tables, cheer.card_id, cheer.music_id, cheer.music_score, cheer.is_cheering_max);

    /// <summary>A finished cheer, from the values that the server keeps. A running match uses the same, so that it resumes alike.</summary>
    public static CheerState Reported(IMasterTables tables, int cardId, int musicId, int musicScore, bool isMax) =>
        new(
            true,
            tables.CardMasterTable.FindById(cardId)?.CharacterId ?? 0,
            // The score is cut to a whole number, which can leave a full gauge just short of 1.
            Math.Max(tables.CalcCheerRateGauge(musicId, musicScore), isMax ? 1 : 0)
        );
}
