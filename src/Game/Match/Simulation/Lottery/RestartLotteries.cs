/*
 * Restarts play after a goal, an out ball or at the start of a half by choosing who holds the ball
 * next, with no contest between the teams. Each lottery overrides Decide, draws players through
 * PickByPriority and writes the receiver's card id into the play. Only the kick-off can also
 * change which team has the ball. MatchLotteryManager then hands the ball to that card, so the
 * result must name a member of HavingBallUserTeam.
 */
using QV.Api;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.Lottery;

/// <summary>A play that brings the ball back into the game. Nobody contests it.</summary>
public abstract class RestartLottery(LotteryHelper helper, TechniqueCutType type, CardPositionType first, CardPositionType second)
    : LotteryBase<LotteryParamNormal>(helper, type)
{
    /// <summary>One draw among the players of the first position that has any.</summary>
    protected BasePlayerData PickByPriority(IMatchTeam team, params BasePlayerData?[] ignored)
    {
        // A position with nobody left after the ignored players is passed over without using a
        // draw, so the list of ignored players affects the draws that a replay must repeat.
        foreach (var position in (ReadOnlySpan<CardPositionType>)[first, second, CardPositionType.Fixo, CardPositionType.Goleiro])
            if (team.GetPlayerFromCardType(position, ignored) is { Count: > 0 } players)
                return Dice.Pick(players)!;
        throw new InvalidOperationException($"'{team.DeckName}' has nobody to take the ball");
    }
}

public sealed class LotteryKickOff(LotteryHelper helper)
    : RestartLottery(helper, TechniqueCutType.KICKOFF, CardPositionType.Pivo, CardPositionType.Ala)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        var team = param.ActionUserTeam;
        // Once either team carries the flag nothing is drawn, and the acting team kicks off.
        if (!team.IsFirstKickOff && !param.BlockUserTeam.IsFirstKickOff)
            (team = LotteryFirstKickOffTeam(team, param.BlockUserTeam)).IsFirstKickOff = true;
        // The kicker is not stored. The draw only keeps this player from also being the receiver,
        // and it must stay because later draws depend on it.
        var kicker = PickByPriority(team, team.Goleiro);
        play.HavingBallCharaId = PickByPriority(team, kicker, team.Goleiro).CardId;
        // The drawn team may not be the acting one, so team and side are both written here.
        play.HavingBallUserTeam = team;
        play.IsUserSideAction = team.IsUserSide;
        play.CutSceneResultType = CutSceneResultType.SUCCESS;
        play.CourtIndex = MatchConst.INITIAL_COURT_IDX;
    }

    /// <summary>The stronger team is the likelier to begin.</summary>
    IMatchTeam LotteryFirstKickOffTeam(IMatchTeam action, IMatchTeam block)
    {
        var (user, rival) = action.IsUserSide ? (action, block) : (block, action);
        int lead = user.TeamTotalParam.CompareTo(rival.TeamTotalParam);
        // A stronger user team gives 50 + 25 = 75, so it begins in about 75 of 100 draws; equal
        // teams give 50, a weaker one 25.
        return MatchConst.LOTTERY_KICK_OFF_BASE_VALUE + lead * MatchConst.LOTTERY_KICK_OFF_REVISE_VALUE >= Dice.UpTo(100) ? user : rival;
    }
}

public sealed class LotteryKickIn(LotteryHelper helper)
    : RestartLottery(helper, TechniqueCutType.KICKIN, CardPositionType.Ala, CardPositionType.Pivo)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        var team = param.ActionUserTeam;
        var kicker = PickByPriority(team);
        play.HavingBallCharaId = PickByPriority(team, kicker, team.Goleiro).CardId;
        play.CutSceneResultType = CutSceneResultType.SUCCESS;
    }
}

public sealed class LotteryGoalClearance(LotteryHelper helper)
    : RestartLottery(helper, TechniqueCutType.GOAL_CLEARANCE, CardPositionType.Ala, CardPositionType.Pivo)
{
    protected override void Decide(LotteryParamNormal param, LotteryResultData play)
    {
        play.HavingBallCharaId = PickByPriority(param.ActionUserTeam, param.ActionUserTeam.Goleiro).CardId;
        // Both sides restart one court in front of their own goal: 2 for the user, 4 for the
        // rival.
        play.CourtIndex = play.IsUserSideAction ? MatchConst.START_COURT_IDX + 1 : MatchConst.MAX_COURT_NUM - 1;
    }
}
