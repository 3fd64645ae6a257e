using QV.Api;
using QV.CutScene;
using QV.Match.Skill;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.Lottery;

/// <summary>How the match stands for the user.</summary>
public enum MatchSituation
{
    None,
    Dominance,
    Inferior,
    Antagonist,
}

public enum BattleResult
{
    NONE = -1,
    LOSE,
    DRAW,
    WIN,
}

/// <summary>One play.</summary>
public sealed class LotteryResultData : ICutScenePlay
{
    public TechniqueCutType TechniqueCutType { get; set; }
    public CutSceneResultType CutSceneResultType { get; set; }
    public bool IsUserSideAction { get; set; }
    public Progress Progress { get; set; }

    /// <summary>The counted plays of this half that came before.</summary>
    public int Turn { get; set; }

    /// <summary>Where the play began, and where the next one begins.</summary>
    public int PrevCourtIndex { get; set; }
    public int CourtIndex { get; set; }

    /// <summary>The team that holds the ball afterwards, and the card id of its holder.</summary>
    public IMatchTeam HavingBallUserTeam { get; set; } = null!;
    public int HavingBallCharaId { get; set; }

    /// <summary>The play that must follow, if any.</summary>
    public TechniqueCutType NextCutScene { get; set; }

    /// <summary>The running score after this play.</summary>
    public int UserGoalCount { get; set; }
    public int RivalGoalCount { get; set; }
    public int TensionPoint { get; set; }
    public IReadOnlyList<SkillActivation> ActivatedSkills { get; set; } = [];
    public LotteryEffectData? EffectData { get; set; }

    // Shots only: who takes part, and the values that the shot panel shows.
    public bool IsGoal { get; set; }
    public int ShootCharacterId { get; set; }
    public BasePlayerData? ActionChara { get; set; }
    public BasePlayerData? BlockChara { get; set; }
    public BasePlayerData? CooperationChara { get; set; }
    public int ShootPlayerValue { get; set; }
    public int ShootPlayerCheer { get; set; }
    public int ShootCooperationValue { get; set; }
    public int ShootCooperationCheer { get; set; }
    public int ShootDefenseValue { get; set; }

    // What the screen shows meanwhile. Only the match scene writes these.
    public int DrawUserGoalCount { get; private set; }
    public int DrawRivalGoalCount { get; private set; }
    public int DrawTurn { get; private set; }
    public Progress DrawProgress { get; private set; }
    public int TimeLimitOfsset { get; set; }

    public bool IsUserSide => IsUserSideAction;
    public bool IsShoot => TechniqueCutType == TechniqueCutType.SHOOT;
    public bool IsCooperation => CooperationChara != null;

    /// <summary>Kick-offs and kick-ins do not count towards the ten plays of a half.</summary>
    public bool IsCounted => TechniqueCutType > TechniqueCutType.KICKIN;
    public bool IsActions =>
        TechniqueCutType
            is not (
                TechniqueCutType.KICKOFF
                or TechniqueCutType.KICKIN
                or TechniqueCutType.GOAL_CLEARANCE
                or TechniqueCutType.SHOOT
                or TechniqueCutType.BALL
            );

    /// <summary>The minute of the half.</summary>
    public int TimeLimit => TimeLimitOfsset + Turn * MatchConst.MATCH_TIME_UNIT;
    public MatchSituation Situation => SituationOf(UserGoalCount, RivalGoalCount);

    public BattleResult GetBattleResult() => GetBattleResult(UserGoalCount, RivalGoalCount);

    public static BattleResult GetBattleResult(int myScore, int targetScore) => BattleResult.DRAW + myScore.CompareTo(targetScore);

    public static MatchSituation SituationOf(int userGoals, int rivalGoals) =>
        userGoals > rivalGoals ? MatchSituation.Dominance
        : userGoals < rivalGoals ? MatchSituation.Inferior
        : MatchSituation.Antagonist;

    public bool IsGoalOf(bool isUserSide) => IsGoal && IsUserSideAction == isUserSide;

    public void SetShoot(bool isGoal, BasePlayerData actionChara, BasePlayerData? blockChara)
    {
        IsGoal = isGoal;
        ActionChara = actionChara;
        BlockChara = blockChara;
        ShootCharacterId = isGoal ? actionChara.CharacterId : 0;
    }

    public void SetDrawData(int userScore, int rivalScore, int turn, Progress progress)
    {
        DrawUserGoalCount = userScore;
        DrawRivalGoalCount = rivalScore;
        DrawTurn = turn;
        DrawProgress = progress;
    }

    /// <summary>A lottery counts only its own goal; this makes it the running score.</summary>
    internal void AddScore(LotteryResultData before)
    {
        UserGoalCount += before.UserGoalCount;
        RivalGoalCount += before.RivalGoalCount;
    }
}

public static class PlayOrder
{
    public static List<LotteryResultData> InOrder(this IEnumerable<LotteryResultData> plays) =>
        [.. plays.OrderBy(static play => (play.Progress, play.Turn))];
}
