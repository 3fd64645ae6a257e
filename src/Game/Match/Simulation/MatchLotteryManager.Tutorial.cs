using QV.Api;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match;

// The tutorial's match is scripted: the rival scores at the end of the first half, the user at the end of the second.
public sealed partial class MatchLotteryManager
{
    public void CreateTutorialLotteryData()
    {
        IsTutorial = true;
        userTeam.IsFirstKickOff = true;
        cardSkillManager.LotterySkills(IsTutorial);
        var skills = ActivateSkills();
        var goal = ScriptHalf(Progress.FirstHalf, opponentTeam, new(), skills);
        ScriptHalf(Progress.SecondHalf, userTeam, goal, skills);
    }

    /// <summary>One side kicks off; the other comes close in the last but one play, and scores in the last.</summary>
    LotteryResultData ScriptHalf(Progress progress, IMatchTeam scorers, LotteryResultData score, IReadOnlyList<SkillActivation> skills)
    {
        var half = new HalfLotteryResultData();
        for (int turn = 0; turn < HalfLength; turn++)
        {
            var play = new LotteryResultData
            {
                TechniqueCutType = TechniqueCutType.PASS,
                Progress = progress,
                Turn = turn,
                PrevCourtIndex = Centre,
                CourtIndex = Centre,
                ActivatedSkills = skills,
            };
            play.AddScore(score);
            half.AddLotteryData(play);
        }
        bool isUser = scorers.IsUserSide;
        int forward = isUser ? 1 : -1;
        var approach = half.HalfData[^2];
        var shot = half.HalfData[^1];
        SetLotteryResultData(half.HalfData[0], !isUser);
        SetLotteryResultData(approach, isUser);
        approach.CourtIndex = approach.PrevCourtIndex = Centre + forward;
        SetLotteryResultData(shot, isUser);
        shot.CourtIndex = shot.PrevCourtIndex = Centre + 2 * forward;
        shot.TechniqueCutType = TechniqueCutType.SHOOT;
        shot.AddScore(isUser ? new() { UserGoalCount = 1 } : new() { RivalGoalCount = 1 });
        var param = ParamOf(scorers, shot.CourtIndex);
        shot.SetShoot(true, shot.ActionChara!, param.BlockUserTeam.Goleiro ?? (isUser ? shot.BlockChara : null));
        // Only the values for the shot panel are wanted; the goal is fixed.
        lotteryFactory.Helper.GetCutResult(shot.ActionChara!, shot.BlockChara, param, shot);
        half.SetSituation();
        matchLotteryData.Add(half);
        return shot;
    }

    /// <summary>Lets the first starters of both teams meet in a scripted play.</summary>
    public void SetLotteryResultData(LotteryResultData play, bool isUserSideAction)
    {
        var (action, block) = isUserSideAction ? (userTeam, opponentTeam) : (opponentTeam, userTeam);
        play.IsUserSideAction = isUserSideAction;
        play.ActionChara = action.StartingMembers[0];
        play.BlockChara = block.StartingMembers[0];
        play.HavingBallUserTeam = action;
        play.HavingBallCharaId = play.ActionChara.CharacterId;
    }

    /// <summary>The tutorial's cheer always brings a goal.</summary>
    public void UpdateTutorialResultData()
    {
        var second = GetHalfResultData(Progress.SecondHalf);
        foreach (var play in second.HalfData)
        {
            play.UserGoalCount++;
            play.TensionPoint = userTeam.TeamTotalMental + userTeam.TeamTotalPhysical;
        }
        var last = GetHalfResultData(Progress.FirstHalf).GetLastData()!;
        last.UserGoalCount++;
        last.PrevCourtIndex = Centre;
        last.IsUserSideAction = false;
        second.SetSituation();
    }
}
