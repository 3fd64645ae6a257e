/*
 * Turns a voice marker into a speaker and a line, with one class for each way of choosing. Of
 * picks the class by the marker's PlayType and fills in marker, cast and match data; the caller
 * then runs Choose. Choose finds a speaker, through Lookup or among the user's members, and hands
 * him to Say, which asks a voice data reader for the line. A null at any of these steps means that
 * nothing is spoken.
 */
using QV.CustomMarker;
using QV.CutScene;
using QV.Match.Lottery;
using Cast = System.Collections.Generic.IReadOnlyDictionary<string, QV.CutScene.ICutSceneMember>;
using PlayType = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.Match;

/// <summary>Chooses the speaker and the line of one kind of voice marker.</summary>
public abstract class BasePlayTypeMatch
{
    protected MatchVoiceMarker Marker { get; private set; } = null!;
    protected Cast Cast { get; private set; } = null!;
    protected MatchDataManager Data { get; private set; } = null!;

    protected static IReadOnlyList<BasePlayerData> UserMembers => MatchTeamManager.Instance.GetUserMemberList();

    /// <summary>A two-on-two team has none.</summary>
    protected static BasePlayerData? UserCaptain => UserMembers.FirstOrDefault(static member => member.IsCaptain);
    protected static bool IsSchool => DatabaseManager.Instance.SchoolOf(UserMembers) != null;

    /// <summary>Null for a kind of line that is not spoken in cuts.</summary>
    public static BasePlayTypeMatch? Of(MatchVoiceMarker marker, Cast cast, MatchDataManager data)
    {
        // The range arm relies on the numeric order of PlayType: a value inserted between its two
        // ends is treated as a line during action.
        BasePlayTypeMatch? type = marker.PlayType switch
        {
            PlayType.MatchIntro => new PlayTypeMatchIntro(),
            PlayType.MatchIntroReply => new PlayTypeMatchIntroReply(),
            >= PlayType.MatchDribbleOffense and <= PlayType.MatchInstruction => new PlayTypeMatchDuringAction(),
            PlayType.MatchBeforeCheer => new PlayTypeMatchBeforeCheer(),
            PlayType.MatchGoal => new PlayTypeMatchGoal(),
            PlayType.MatchResult => new PlayTypeMatchResult(),
            _ => null,
        };
        if (type != null)
        {
            // Set only after construction, so a subclass must not use these three in its
            // constructor or field initializers.
            type.Marker = marker;
            type.Cast = cast;
            type.Data = data;
        }
        return type;
    }

    /// <summary>Null when nobody has a line.</summary>
    public abstract MarkerVoice? Choose();

    /// <summary>
    /// Not a pure query: it also updates the passer that MatchDataManager remembers. Without an
    /// argument it uses the marker's own pattern.
    /// </summary>
    protected MatchVoiceParam? Lookup(MatchVoicePattern? pattern = null) =>
        Data.GetMatchDuringCharacterVoiceParam(Marker.PlayType, pattern ?? Marker.PlayVoicePattern, Cast);

    protected MarkerVoice? Say<TReader>(ICutSceneMember? speaker, Func<int, TReader> reader)
        where TReader : VoiceDataReader, IMarkerVoiceDataReader
    {
        if (speaker == null)
            return null;
        var lines = reader(speaker.CharacterId);
        // The dice must be in place before the line is asked for in the next step.
        lines.Dice = Data.LotteryManager.VoiceDice;
        return lines.GetMarkerCharacterVoiceMaster() is { } line ? new(speaker, line) : null;
    }
}

public sealed class PlayTypeMatchIntro : BasePlayTypeMatch
{
    /// <summary>
    /// Only the pattern for the first character looks into the cast. Other patterns, or a missing
    /// first character, leave the line to the captain, and without a captain nobody speaks.
    /// </summary>
    public override MarkerVoice? Choose() =>
        Say(
            (Marker.PlayVoicePattern == MatchVoicePattern.OffsetChara01 ? MatchDataManager.MemberOf(Marker.PlayVoicePattern, Cast) : null)
                ?? UserCaptain,
            id => new MatchIntroVoiceDataReader(id, Marker.PlayVoicePattern, Marker.GeneralType, IsSchool)
        );
}

/// <summary>The captain's best partner answers him.</summary>
public sealed class PlayTypeMatchIntroReply : BasePlayTypeMatch
{
    public override MarkerVoice? Choose()
    {
        // Without a captain every level is 0. The filter below then leaves nobody, MaxBy returns
        // null and the reply is dropped.
        static int Level(BasePlayerData member) => UserCaptain?.MembersCooperation.GetValueOrDefault(member.CharacterId) ?? 0;
        return Say(
            UserMembers.Where(static member => Level(member) > 0).MaxBy(Level),
            id => new MatchIntroReplyVoiceDataReader(id, Marker.GeneralType, IsSchool)
        );
    }
}

public sealed class PlayTypeMatchDuringAction : BasePlayTypeMatch
{
    /// <summary>
    /// The reader gets the name of the PlayType as text, so renaming an enum member changes what it
    /// is asked for.
    /// </summary>
    public override MarkerVoice? Choose() =>
        Lookup() is { } voice
            ? Say(voice.Speaker, id => new MatchDuringVoiceDataReader($"{Marker.PlayType}", id, voice.PartnerId, voice.Tone, voice.Block))
            : null;
}

public sealed class PlayTypeMatchBeforeCheer : BasePlayTypeMatch
{
    /// <summary>
    /// Without a cut or a result the situation counts as Antagonist.
    /// </summary>
    public override MarkerVoice? Choose() =>
        Say(
            Lookup()?.Speaker,
            id => new MatchBeforeCheerVoiceDataReader(id, (int)(Data.CutSceneData?.ResultData?.Situation ?? MatchSituation.Antagonist))
        );
}

public sealed class PlayTypeMatchGoal : BasePlayTypeMatch
{
    public override MarkerVoice? Choose() => Say(Lookup()?.Speaker, static id => new MatchGoalVoiceDataReader(id));
}

/// <summary>The captain speaks alone or for the team; two members speak to each other.</summary>
public sealed class PlayTypeMatchResult : BasePlayTypeMatch
{
    /// <summary>
    /// How many people the line speaks for or between, as passed to the reader.
    /// </summary>
    const int Alone = 1;
    const int Pair = 2;
    const int Team = 5;

    /// <summary>
    /// A draw, a defeat and a missing result all count as no victory.
    /// </summary>
    bool IsVictory => Data.LotteryManager.LastLotteryResultData?.GetBattleResult() == BattleResult.WIN;

    /// <summary>
    /// The order of the arms matters. With two or more in the cast, the first two characters
    /// address each other; with fewer, the same patterns fall through to the captain speaking
    /// alone. Member is tested before the range, so it gets the team line.
    /// </summary>
    public override MarkerVoice? Choose() =>
        Marker.PlayVoicePattern switch
        {
            MatchVoicePattern.OffsetChara01 when Cast.Count > 1 => ToPartner(MatchVoicePattern.OffsetChara02),
            MatchVoicePattern.OffsetChara02 when Cast.Count > 1 => ToPartner(MatchVoicePattern.OffsetChara01),
            MatchVoicePattern.Member => ByCaptain(Team),
            <= MatchVoicePattern.OffsetChara02 => ByCaptain(Alone),
            _ => null,
        };

    /// <summary>
    /// A team without a captain is represented by its first member, so the list must not be empty.
    /// The zeros stand for no partner and no level.
    /// </summary>
    MarkerVoice? ByCaptain(int people) =>
        Say(UserCaptain ?? UserMembers[0], id => new MatchResultVoiceDataReader(id, 0, 0, people, IsVictory));

    /// <summary>
    /// The speaker must be a BasePlayerData, since only that carries the cooperation levels; for
    /// another kind of member there is no line.
    /// </summary>
    MarkerVoice? ToPartner(MatchVoicePattern partner)
    {
        if ((Lookup()?.Speaker, Lookup(partner)?.Speaker) is not (BasePlayerData speaker, { } target))
            return null;
        // The level is the speaker's own towards the target, and 1 if he has none or the team has
        // no captain.
        int level = UserCaptain == null ? 1 : speaker.MembersCooperation.GetValueOrDefault(target.CharacterId, 1);
        return Say(speaker, id => new MatchResultVoiceDataReader(id, target.CharacterId, level, Pair, IsVictory));
    }
}
