/*
 * Works out who speaks a line in a cut, whom it addresses and in which tone. Initialize hooks the
 * choice into the cut scene player: a marker goes to BasePlayTypeMatch, whose types come back here
 * for the speaker. Lines about a pass, a received ball or an instruction also read CutSceneData,
 * so SetPlayCutSceneData has to supply the playing cut before its markers arrive. The passer's id
 * is kept between lookups, so his line must be looked up before the receiver's.
 */
using QV.CustomMarker;
using QV.CutScene;
using QV.Match.Lottery;
using Cast = System.Collections.Generic.IReadOnlyDictionary<string, QV.CutScene.ICutSceneMember>;
using PlayType = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.Match;

/// <summary>Who says a line in a cut, to whom and in which tone.</summary>
/// <param name="PartnerId">0 for a line that names nobody.</param>
public sealed record MatchVoiceParam(ICutSceneMember Speaker, int PartnerId = 0, int Tone = 0, string Block = "");

/// <summary>What the voice markers of a match need to know about the cut that is playing.</summary>
public sealed class MatchDataManager : SingletonManager<MatchDataManager>
{
    const int PlainLevel = 1;
    const int UniqueLevel = 3;
    /// <summary>
    /// Carries the passer from his own line to the receiver's, who then answers him by this id. 0
    /// means that no passer is known.
    /// </summary>
    int passerCharactereId;

    public CutScenePlayer CutScenePlayer { get; private set; } = null!;
    public MatchLotteryManager LotteryManager { get; private set; } = null!;
    public CutSceneData? CutSceneData { get; private set; }

    static DatabaseManager Tables => DatabaseManager.Instance;

    public void Initialize(CutScenePlayer cutScenePlayer, MatchLotteryManager lotteryManager)
    {
        CutScenePlayer = cutScenePlayer;
        LotteryManager = lotteryManager;
        cutScenePlayer.Voices.Choose = (marker, cast) => BasePlayTypeMatch.Of(marker, cast, this)?.Choose();
    }

    public void SetPlayCutSceneData(CutSceneData? data) => CutSceneData = data;

    public static ICutSceneMember? MemberOf(MatchVoicePattern pattern, Cast cast) =>
        cast.GetValueOrDefault(QVConstants.CutPlayer.CHARA_OFFSET + QVConstants.CutPlayer.GetOffset((int)pattern));

    /// <summary>The main character speaks for a member who is not in the cut. Null when he is missing too.</summary>
    public MatchVoiceParam? GetMatchDuringCharacterVoiceParam(PlayType playType, MatchVoicePattern pattern, Cast cast)
    {
        var named = MemberOf(pattern, cast);
        var main = MemberOf(MatchVoicePattern.OffsetChara01, cast);
        // A line of another kind ends the exchange, so a later receiver does not answer the passer
        // of an earlier cut.
        if (playType is not (PlayType.MatchPassPasser or PlayType.MatchPassReceiver))
            passerCharactereId = 0;
        if ((named ?? main) is not { } speaker)
            return null;
        switch (playType)
        {
            case PlayType.MatchPassPasser:
                passerCharactereId = speaker.CharacterId;
                return Pair(speaker, CutSceneData?.ActionAssistList.FirstOrDefault()?.CharacterId ?? 0);
            case PlayType.MatchPassReceiver:
                return Pair(speaker, passerCharactereId);
            case PlayType.MatchBallReceiver:
                bool isPassed =
                    CutSceneData is
                    { TechniqueSignatureCutType: Api.TechniqueCutType.PASS, CutSceneResultType: Api.CutSceneResultType.SUCCESS };
                // A cut without data counts as not passed too, and so gets the "block" lines.
                return Pair(speaker, 0) with { Block = isPassed ? "" : "block" };
            // Must stand before the general instruction case, which would give the line to the
            // main character. Here the member named by the marker is missing, so the keeper of the
            // acting side speaks, or nobody.
            case PlayType.MatchInstruction when named == null:
                return KeeperOf(CutSceneData?.ResultData) is { } keeper ? new(keeper) : null;
            case PlayType.MatchInstruction or PlayType.MatchBeforeCheer or PlayType.MatchGoal:
                return new(main ?? speaker);
            case PlayType.MatchResult:
                // A speaker without a partner gets his own id as PartnerId, not 0. That happens
                // when the named member or the second character is missing.
                return new(speaker, ((named == null ? null : MemberOf(MatchVoicePattern.OffsetChara02, cast)) ?? speaker).CharacterId);
            default:
                return new(speaker);
        }
    }

    static BasePlayerData? KeeperOf(LotteryResultData? play) =>
        play == null
            ? null
            : (
                play.IsUserSideAction ? MatchTeamManager.Instance.GetUserMemberList() : MatchTeamManager.Instance.GetRivalMemberList()
            ).FirstOrDefault(static member => member.IsGoleiro);

    /// <summary>Close partners call each other by name. Others use a common line, in the tone in which they address each other.</summary>
    MatchVoiceParam Pair(ICutSceneMember speaker, int partnerId)
    {
        int level = GetCooperationLevel(speaker.CharacterId, partnerId, speaker.TeamId == BasePlayerData.UserTeamId);
        if (level == UniqueLevel)
            return new(speaker, partnerId);
        // Level 1 takes tone 1. Level 2 takes the tone stored for this speaker towards this
        // partner, or 1 if there is none.
        return new(speaker, 0, level == PlainLevel ? 1 : Tables.CallName(speaker.CharacterId, partnerId)?.Tone ?? 1);
    }

    /// <summary>Draws 1, 2 or 3. Only a pair that has grown far enough can draw 3.</summary>
    public int GetCooperationLevel(int characterId, int partnerId, bool isUserTeam)
    {
        int threshold = Tables.LeagueSetting(QVConstants.Match.ChatacterWords.COOPERATION_HIGH_MAGNIFICATION_KEY, -1);
        int unique = Tables.LeagueSetting(QVConstants.Match.ChatacterWords.CHARACTER_UNIQUE_WEIGHT_KEY, -1);
        // The row is directed: A speaking to B and B speaking to A are looked up separately.
        var pair = Tables.CharacterCombinationMasterTable.Rows.FirstOrDefault(row =>
            row.CharacterId_1 == characterId && row.CharacterId_2 == partnerId
        );
        if (pair == null || threshold < 0 || unique < 0)
            return PlainLevel;
        // The user's pair is capped by the points it has earned, a rival pair by the most the row
        // allows.
        int cap = isUserTeam ? StoryMaster.GetCombinationPoint(pair.Id) : pair.MaxLevel;
        // The two common levels share what the unique weight leaves of 100: 40 gives 30, 30 and
        // 40.
        int common = (100 - unique) / 2;
        // Draws from 1 to cap, both included; Math.Max keeps that range valid for a cap of 0. With
        // MaxLevel 10 and threshold 50 the draw must reach 5: a cap of 4 never does, a cap of 10
        // does in 6 of 10 draws.
        bool isClose = LotteryManager.VoiceDice.Next(1, Math.Max(cap, 1) + 1) >= pair.MaxLevel * threshold / 100;
        return LotteryUtility.GetArrayNumberInWeight(
            PlainLevel,
            isClose ? [common, common, unique] : [common, common],
            LotteryManager.VoiceDice
        );
    }
}
