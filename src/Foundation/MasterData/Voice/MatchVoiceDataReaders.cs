/*
 * Chooses the line that a character speaks at each stage of a match, from the intro to the result.
 * Each reader hands a play type and a character to VoiceDataReader, then narrows that base class's
 * lines by comparing their general parameters, as text, with its constructor arguments. Several
 * readers try the most specific lines first and fall back to general ones; null means that nothing
 * matched. Marker requests go through GetMarkerCharacterVoiceMaster, which forwards to the
 * reader's own choice.
 */
using QV.CustomMarker;
using Moment = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.MasterData;

/// <summary>
/// The numbers matter, not only the names: the intro reader looks its lines up by them.
/// GeneralType1 is 0, so GeneralType4 finds the lines for "3", and reordering the members would
/// select other lines.
/// </summary>
public enum MatchVoiceGeneralType
{
    GeneralType1,
    GeneralType2,
    GeneralType3,
    GeneralType4,
    GeneralType5,
    GeneralType6,
    GeneralType7,
    GeneralType8,
    GeneralType9,
}

/// <param name="isSchool">True if the whole team is from one school.</param>
public sealed class MatchIntroVoiceDataReader(
    int characterId,
    MatchVoicePattern playVoicePattern,
    MatchVoiceGeneralType generalType,
    bool isSchool
) : VoiceDataReader(Moment.MatchIntro, characterId), IMarkerVoiceDataReader
{
    /// <summary>
    /// Has no influence on which line GetValue returns.
    /// </summary>
    public MatchVoicePattern PlayVoicePattern => playVoicePattern;

    /// <summary>
    /// Only a school team with GeneralType4 tries the "1" lines, and it still gets a "0" line if
    /// there are none.
    /// </summary>
    public override CharacterVoiceMaster? GetValue() =>
        (isSchool && generalType == MatchVoiceGeneralType.GeneralType4 ? Pick("1") : null) ?? Pick("0");

    CharacterVoiceMaster? Pick(string school) => OneOf(LinesFor($"{(int)generalType}").Where(line => line.GeneralParam_2 == school));

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetValue();

    /// <summary>The line for the highest level that the pair has reached.</summary>
    public static CharacterVoiceMaster? GetCooperationLvCharacterVoiceMaster(int cooperationLv, IEnumerable<CharacterVoiceMaster> lines) =>
        lines
            .Where(line => Number(line.GeneralParam_1) is >= 1 and var level && level <= cooperationLv)
            .MaxBy(static line => Number(line.GeneralParam_1));
}

public sealed class MatchIntroReplyVoiceDataReader(int characterId, MatchVoiceGeneralType generalType, bool isSchool)
    : VoiceDataReader(Moment.MatchIntroReply, characterId),
        IMarkerVoiceDataReader
{
    /// <summary>
    /// Looks for a single value without a fallback: a school team with GeneralType4 gets null if no
    /// row has "1", even where a "0" row exists.
    /// </summary>
    public override CharacterVoiceMaster? GetValue() =>
        Lines.FirstOrDefault(line => line.GeneralParam_2 == (isSchool && generalType == MatchVoiceGeneralType.GeneralType4 ? "1" : "0"));

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetValue();
}

public sealed class MatchBeforeCheerVoiceDataReader(int characterId, int situation)
    : VoiceDataReader(Moment.MatchBeforeCheer, characterId),
        IMarkerVoiceDataReader
{
    public override CharacterVoiceMaster? GetValue() => OneOf(LinesFor($"{situation}")) ?? OneOf(LinesFor(""));

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetValue();
}

/// <summary>The calls during play. If no line fits exactly, one without a partner is used.</summary>
public sealed class MatchDuringVoiceDataReader(string playType, int characterId, int partnerCharacterId, int tone, string block)
    : VoiceDataReader(playType, characterId),
        IMarkerVoiceDataReader
{
    IEnumerable<CharacterVoiceMaster> Matching =>
        LinesFor($"{partnerCharacterId}").Where(line => line.GeneralParam_2 == $"{tone}" && line.GeneralParam_3 == block);

    /// <summary>
    /// Exact matches are put in front, so a line without a partner is returned only when there are
    /// none.
    /// </summary>
    public override CharacterVoiceMaster? GetValue() => Matching.Concat(LinesFor("")).FirstOrDefault();

    /// <summary>
    /// Draws from the exact matches alone; joining both groups as GetValue does would let general
    /// lines displace fitting ones.
    /// </summary>
    public override CharacterVoiceMaster? GetRandomValue() => OneOf(Matching) ?? OneOf(LinesFor(""));

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetRandomValue();
}

public sealed class MatchGoalVoiceDataReader(int characterId) : VoiceDataReader(Moment.MatchGoal, characterId), IMarkerVoiceDataReader
{
    /// <summary>
    /// Relies on the inherited GetRandomValue, which therefore must not call GetValue back.
    /// </summary>
    public override CharacterVoiceMaster? GetValue() => GetRandomValue();

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetValue();
}

/// <param name="peopleNumber">
/// 1 for one speaker, 5 for the team. The line of a pair depends on its level and on how the two address each other.
/// </param>
public sealed class MatchResultVoiceDataReader(
    int characterId,
    int targetCharacterId,
    int cooperationLevel,
    int peopleNumber,
    bool victoryFlag
) : VoiceDataReader(Moment.MatchResult, characterId), IMarkerVoiceDataReader
{
    IEnumerable<CharacterVoiceMaster> LinesOf(int people) =>
        LinesFor(victoryFlag ? "1" : "0").Where(line => line.GeneralParam_3 == $"{people}");

    /// <summary>
    /// The fallback to a single speaker's line belongs to the pair branch only; a team of 5 without
    /// a line gets null.
    /// </summary>
    public override CharacterVoiceMaster? GetValue() =>
        peopleNumber is 1 or 5 ? OneOf(LinesOf(peopleNumber)) : PairLine() ?? OneOf(LinesOf(1));

    /// <summary>
    /// Every line up to the pair's level qualifies, not just the highest: at level 3, lines for 1,
    /// 2 and 3 do, if the tone matches. Without a call name there is no tone to compare, so the
    /// result is null.
    /// </summary>
    CharacterVoiceMaster? PairLine() =>
        DatabaseManager.Instance.CallName(CharacterId, targetCharacterId) is { } call
            ? OneOf(
                LinesOf(peopleNumber)
                    .Where(line => Number(line.GeneralParam_2) <= cooperationLevel && line.GeneralParam_4 == $"{call.Tone}")
            )
            : null;

    public CharacterVoiceMaster? GetMarkerCharacterVoiceMaster() => GetValue();
}

/// <summary>What a captain says about a defeat. The lines for a match that was not won serve a draw too.</summary>
public sealed class MatchLostVoiceDataReader(int characterId) : VoiceDataReader(Moment.MatchResult, characterId)
{
    public override CharacterVoiceMaster? GetValue() => OneOf(LinesFor("lost"));
}

public sealed class MatchVersusVoiceDataReader(int characterId, int targetCharacterId, int cooperationLv)
    : VoiceDataReader(Moment.MatchVersus, characterId)
{
    public int CooperationLv => cooperationLv;

    /// <summary>
    /// Lines about this opponent precede the general ones under "0".
    /// </summary>
    public override CharacterVoiceMaster? GetValue() => LinesFor($"{targetCharacterId}").Concat(LinesFor("0")).FirstOrDefault();

    /// <summary>
    /// Uses the level passed in, not CooperationLv, and has no general line to fall back on.
    /// </summary>
    public CharacterVoiceMaster? GetValue(int cooperationLevel, int cutId) =>
        LinesFor($"{cooperationLevel}").FirstOrDefault(line => line.GeneralParam_2 == $"{cutId}");
}

public sealed class MatchBattleSelectVoiceDataReader(int characterId) : VoiceDataReader("MatchBattleSelect", characterId);
