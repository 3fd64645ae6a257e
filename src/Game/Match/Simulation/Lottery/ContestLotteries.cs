/*
 * Plays out passes, dribbles and shots that depend on the players' values and the court. The base
 * Lottery starts a play with the ball on the acting side and calls Decide, which draws the people
 * involved and hands them to Contest. Contest has the helper settle the outcome and then moves the
 * tension gauge. Decide turns that outcome into a holder, a court and sometimes a next cut scene.
 * The draws share one Dice, so adding or reordering one changes what later draws give.
 */
using QV.Api;
using QV.Match.Team;
using static QV.Match.Lottery.LotteryHelper;
using static QV.Match.MatchConst;

namespace QV.Match.Lottery;

/// <summary>A play in which the holder of the ball meets a blocker, and which moves the tension gauge.</summary>
/// <param name="playMag">How strongly it moves the gauge.</param>
public abstract class ContestLottery(LotteryHelper helper, TechniqueCutType type, float playMag)
    : LotteryBase<LotteryParamNormal>(helper, type)
{
    /// <returns>True for a success.</returns>
    protected bool Contest(LotteryParamNormal param, LotteryResultData play, BasePlayerData? blocker)
    {
        // The outcome depends on the current tension level, so it must be settled before the gauge
        // moves below.
        play.CutSceneResultType = Helper.GetCutResult(param.Holder, blocker, param, play);
        bool isSuccess = play.CutSceneResultType == CutSceneResultType.SUCCESS;
        param.EffectData.TensionData.UpdateCheerPoint(CalcCheerFluctuation(param.Holder, blocker, playMag, isSuccess, param));
        return isSuccess;
    }

    /// <summary>False when a card has a position for which the tables have no weight.</summary>
    protected static bool AreWeighted(IEnumerable<CardPositionType> types) =>
        types.All(static type => type is > CardPositionType.None and <= CardPositionType.Goleiro);

    /// <summary>The goalkeeper never blocks, also when his position is drawn.</summary>
    protected BasePlayerData? DrawBlocker(IMatchTeam team, MatchFormation leftOut, IPositionWeights row) =>
        Helper.DrawPosition(team.FormationPositionType(leftOut), row) is not CardPositionType.None and var position
            ? Dice.Pick(team.GetPlayerFromCardType(position, team.Goleiro))
            : null;

    protected static void Move(LotteryResultData play, PassDirection direction)
    {
        // The court index grows towards the rival's end. A user's pass to the front adds 1 and a
        // rival's takes 1 away; a rival's pass back from 2 gives 3.
        int step = play.IsUserSideAction == (direction == PassDirection.Front) ? 1 : -1;
        play.CourtIndex = Math.Clamp(play.CourtIndex + step, MatchConst.START_COURT_IDX, MatchConst.MAX_COURT_NUM);
    }
}

public sealed class LotteryPass(LotteryHelper helper) : ContestLottery(helper, TechniqueCutType.PASS, 0.75f)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        int court = param.CourtIndex;
        var ways = Row(Tables.PassDirectionLotteryMasterTable.FindByCourtIndex(court), court);
        // With Next 70 and Prev 30, a draw up to 70 goes forward and 71 or more goes back.
        var direction = Dice.Range(1, ways.Next + ways.Prev + 1) > ways.Next ? PassDirection.Back : PassDirection.Front;
        var receiver = DrawReceiver(param, direction);
        var blocks = Row(Tables.PassBlockCharaLotteryMasterTable.FindByCourtIndex(court), court);
        var leftOut =
            !blocks.IncludeFormationGoleiro ? MatchFormation.Goleiro
            : blocks.IncludeFormationField ? MatchFormation.Bench
            : MatchFormation.Field;
        var blocker = DrawBlocker(param.BlockUserTeam, leftOut, blocks);
        // The returned flag is not needed, because PassOn reads the outcome from the play. Without
        // a blocker the outcome is a success, so PassOn never looks for a missing blocker after a
        // lost ball.
        Contest(param, play, blocker);
        // A pass that finds nobody stays with the passer.
        PassOn(param, play, receiver ?? param.Holder, blocker);
        // The court changes whatever the outcome, so a lost or failed pass also moves the ball.
        Move(play, direction);
    }

    BasePlayerData? DrawReceiver(LotteryParamNormal param, PassDirection direction)
    {
        var team = param.ActionUserTeam;
        // The row is found by the name of the direction, so renaming a PassDirection member breaks
        // the lookup and Row throws.
        var row = Row(
            Tables.PassTargetLotteryMasterTable.FindByCourtIndexAndDirection((param.CourtIndex, direction.ToString())),
            param.CourtIndex
        );
        var types = team.FormationPositionType(
            row.IncludeFormationGoleiro ? MatchFormation.Bench : MatchFormation.Goleiro,
            param.Holder.CardId
        );
        // This leaves before the draws for position and player, so Decide falls back to the
        // passer.
        if (!AreWeighted(types))
            return null;
        return Dice.Pick(
            team.GetPlayerFromCardType(Helper.DrawPosition(types, row), param.Holder, row.IncludeFormationGoleiro ? null : team.Goleiro)
        );
    }
}

public sealed class LotteryDribble(LotteryHelper helper) : ContestLottery(helper, TechniqueCutType.DRIBBLE, 0.5f)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        var blocks = Row(Tables.DribbleBlockCharaLotteryMasterTable.FindByCourtIndex(param.CourtIndex), param.CourtIndex);
        // Defenders without weights mean no blocker, and so a certain success without a draw.
        var blocker = AreWeighted(param.BlockUserTeam.FormationPositionType(MatchFormation.Goleiro))
            ? DrawBlocker(param.BlockUserTeam, MatchFormation.Goleiro, blocks)
            : null;
        // Unlike a pass, a dribble gains ground only when it succeeds.
        if (Contest(param, play, blocker))
            Move(play, PassDirection.Front);
        PassOn(param, play, param.Holder, blocker);
    }
}

public sealed class LotteryShoot(LotteryHelper helper) : ContestLottery(helper, TechniqueCutType.SHOOT, 1)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        var defenders = param.BlockUserTeam;
        // Somebody must stand in goal: with a null blocker the contest would make each shot a
        // success.
        var keeper = defenders.Goleiro ?? defenders.StartingMembers[0];
        // Contest runs first, as an argument, so the outcome and the shot values are in the play
        // before SetShoot is called.
        play.SetShoot(Contest(param, play, keeper), param.Holder, keeper);
        if (play.IsGoal)
        {
            (play.UserGoalCount, play.RivalGoalCount) = play.IsUserSideAction ? (1, 0) : (0, 1);
            // The side that conceded kicks off. The return skips the court and holder set below
            // for a miss.
            play.HavingBallUserTeam = defenders;
            play.NextCutScene = TechniqueCutType.KICKOFF;
            return;
        }
        // A miss leaves the ball at the end that the shooter attacks, for the goal clearance or
        // the kick-in.
        play.CourtIndex = play.IsUserSideAction ? MatchConst.MAX_COURT_NUM : MatchConst.START_COURT_IDX;
        if (play.CutSceneResultType == CutSceneResultType.BALL_LOST)
        {
            play.HavingBallUserTeam = defenders;
            play.HavingBallCharaId = keeper.CardId;
            play.NextCutScene = TechniqueCutType.GOAL_CLEARANCE;
        }
        else
            play.NextCutScene = TechniqueCutType.KICKIN;
    }
}
