using QV.Api;
using QV.Match.Cheer;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>Decides a whole match before any of it is shown, and draws its rest anew after the cheer.</summary>
public sealed partial class MatchLotteryManager(
    MatchContext context,
    IMatchTeam userTeam,
    IMatchTeam opponentTeam,
    TensionData tensionData,
    CardSkillManager cardSkillManager
)
{
    const int HalfLength = MatchConst.HALF_CUT_SCENE_MAX;
    const int Centre = MatchConst.INITIAL_COURT_IDX;
    readonly List<HalfLotteryResultData> matchLotteryData = [];
    readonly LotteryFactory lotteryFactory = new(context);
    readonly LotteryEffectData effectData = new(tensionData);

    public bool IsTutorial { get; private set; }
    public Random VoiceDice => context.Dice.Voices;
    public IReadOnlyList<HalfLotteryResultData> LotteryMatchData => matchLotteryData;

    /// <summary>Its goal counts are the final score.</summary>
    public LotteryResultData? LastLotteryResultData => matchLotteryData.LastOrDefault()?.GetLastData();

    public HalfLotteryResultData GetHalfResultData(Progress progress) => matchLotteryData[(int)progress];

    public void AddHalfLotteryResultData(HalfLotteryResultData resultData) => matchLotteryData.Add(resultData);

    public static int ReverseCourtIndex(int courtIndex) => MatchConst.MAX_COURT_NUM + 1 - courtIndex;

    /// <summary>Simulates the match.</summary>
    public void Initialize()
    {
        cardSkillManager.LotterySkills(isTutorial: false);
        var skills = ActivateSkills();
        var last = new LotteryResultData();
        for (int half = 0; half < context.Halves; half++)
            last = PlayHalf((Progress)half, last, skills);
    }

    IReadOnlyList<SkillActivation> ActivateSkills()
    {
        var live = cardSkillManager.Activate(IsTutorial);
        effectData.ActivatedSkillList = cardSkillManager.GetActivationSkillList();
        foreach (var member in userTeam.StartingMembers.Concat(opponentTeam.StartingMembers))
            member.CalcSkill(effectData.ActivatedSkillList);
        return live;
    }

    LotteryResultData PlayHalf(Progress progress, LotteryResultData score, IReadOnlyList<SkillActivation> skills)
    {
        var half = new HalfLotteryResultData();
        // The opening kick-off is not recorded. That of the second half is always the user's.
        var last = Draw(TechniqueCutType.KICKOFF, ParamOf(userTeam, Centre));
        last.AddScore(score);
        SetHavingBallTeam(last);
        for (int turn = 0; turn < HalfLength; turn += last.IsCounted ? 1 : 0)
        {
            var play = Draw(NextPlay(last), ParamOf(last.HavingBallUserTeam, last.CourtIndex));
            if (turn == 0)
                play.CourtIndex = Centre;
            last = Record(half, play, last, progress, turn, skills);
        }
        half.SetSituation();
        matchLotteryData.Add(half);
        return last;
    }

    LotteryParamNormal ParamOf(IMatchTeam holder, int court) =>
        new(court, holder, holder == userTeam ? opponentTeam : userTeam, effectData);

    LotteryResultData Draw(TechniqueCutType type, LotteryParamNormal param) =>
        lotteryFactory.GetLottery<LotteryParamNormal>(type)!.Lottery(param);

    /// <summary>The play that the last one forces, or the action that the holder of the ball draws.</summary>
    TechniqueCutType NextPlay(LotteryResultData last)
    {
        if (last.NextCutScene != TechniqueCutType.None)
        {
            IgnoreNobody();
            return last.NextCutScene;
        }
        // Only a redraw finds the team without a holder: the discarded plays have moved the ball.
        var team = last.HavingBallUserTeam;
        if (team.HavingBallPlayer == null)
            team.SetHavingBallCharacter(team.FieldPlayers.RandomElementAt(context.Dice.Staging)!.CardId);
        // The court is mirrored by the side that acted last, also when it has just lost the ball. Replays depend on it.
        return LotteryActionCutScene(last.IsUserSide ? last.CourtIndex : ReverseCourtIndex(last.CourtIndex), team);
    }

    LotteryResultData Record(
        HalfLotteryResultData half,
        LotteryResultData play,
        LotteryResultData last,
        Progress progress,
        int turn,
        IReadOnlyList<SkillActivation> skills
    )
    {
        play.AddScore(last);
        play.PrevCourtIndex = last.CourtIndex;
        play.Progress = progress;
        play.Turn = turn;
        play.ActivatedSkills = skills;
        half.AddLotteryData(play);
        SetHavingBallTeam(play);
        return play;
    }

    /// <param name="courtIdx">Counted from the acting team's own goal.</param>
    public TechniqueCutType LotteryActionCutScene(int courtIdx, IMatchTeam hasBallUserTeam)
    {
        string position = $"{hasBallUserTeam.HavingBallPlayer!.MasterData.CardAttribute}";
        var row = LotteryHelper.Row(
            context.Tables.CharaActionLotteryMasterTable.FindByCardPositionTypeAndCourtIndex((position, courtIdx)),
            (position, courtIdx)
        );
        return lotteryFactory.Helper.WeightRandom([
            (TechniqueCutType.PASS, row.Pass),
            (TechniqueCutType.DRIBBLE, row.Dribble),
            (TechniqueCutType.SHOOT, row.Shoot),
        ]);
    }

    public void SetHavingBallTeam(LotteryResultData resultData)
    {
        bool isUsers = resultData.HavingBallUserTeam == userTeam;
        if (isUsers != (userTeam.HavingBallPlayer != null))
            IgnoreNobody();
        Give(isUsers, resultData.HavingBallCharaId);
    }

    public void ForceSwitchHavingBallPlayer(int targetCardId) => Give(toUser: true, targetCardId);

    public void ForceSwitchHavingBallOpponent(MatchFormation formation) =>
        Give(toUser: false, opponentTeam.FormationPositionPlayerData(formation)[0].CardId);

    void Give(bool toUser, int cardId)
    {
        (toUser ? userTeam : opponentTeam).SetHavingBallCharacter(cardId);
        (toUser ? opponentTeam : userTeam).ResetHavingBallCharacter();
    }

    void IgnoreNobody()
    {
        userTeam.SetNextLotteryIgnore(-1);
        opponentTeam.SetNextLotteryIgnore(-1);
    }

    /// <summary>Draws the plays after the cheer anew. The caller has seeded the dice with the second seed.</summary>
    /// <param name="latestData">The last play before the cheer.</param>
    /// <param name="isActivateSpecialSkill">The cheer has ended in a goal.</param>
    /// <param name="afterCutMax">The counted plays that are still to come.</param>
    public void ReLotteryCutSceneBySpecialSkill(LotteryResultData latestData, bool isActivateSpecialSkill, int afterCutMax)
    {
        if (IsTutorial)
            return;
        if (isActivateSpecialSkill)
        {
            latestData.UserGoalCount++;
            latestData.CourtIndex = Centre;
        }
        var skills = ActivateSkills();
        if (context.IsDoubles || afterCutMax > HalfLength)
            latestData = Redraw(Progress.FirstHalf, context.IsDoubles ? afterCutMax : afterCutMax - HalfLength, latestData, skills);
        if (!context.IsDoubles)
            Redraw(Progress.SecondHalf, Math.Min(afterCutMax, HalfLength), latestData, skills);
    }

    LotteryResultData Redraw(Progress progress, int count, LotteryResultData last, IReadOnlyList<SkillActivation> skills)
    {
        var half = GetHalfResultData(progress);
        int first = HalfLength - count;
        half.RemoveAfterIndex(first);
        for (int turn = first; turn < HalfLength; turn += last.IsCounted ? 1 : 0)
        {
            var type = NextPlay(last);
            var param = ParamOf(last.HavingBallUserTeam, last.CourtIndex);
            // A kick-off is drawn and thrown away before each play up to the first counted one.
            if (turn == first)
                Draw(TechniqueCutType.KICKOFF, param);
            last = Record(half, Draw(type, param), last, progress, turn, skills);
        }
        half.SetSituation();
        return last;
    }
}
