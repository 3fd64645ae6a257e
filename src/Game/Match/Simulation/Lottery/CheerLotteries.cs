using QV.Api;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.Lottery;

/// <summary>A pass or dribble whose outcome hangs on the cheer alone. It reads no table and leaves court and tension as they are.</summary>
public abstract class CheerLottery(LotteryHelper helper, TechniqueCutType type) : LotteryBase<LotteryParamCheer>(helper, type)
{
    /// <summary>The chance in percent; what helps the user hinders the rival.</summary>
    public static int GetSuccessWeight(bool isUserSide, float cheerRate)
    {
        int user = cheerRate switch
        {
            >= 0.8f => 100,
            >= 0.5f => 80,
            _ => 20,
        };
        return isUserSide ? user : 100 - user;
    }

    protected void Contest(LotteryParamCheer param, LotteryResultData play, BasePlayerData next)
    {
        var blocker = Dice.Pick(param.BlockUserTeam.FieldPlayers.FindAll(static player => !player.IgnoreLottery));
        bool isSuccess = Dice.UpTo(101) <= GetSuccessWeight(play.IsUserSideAction, param.CheerRate);
        play.CutSceneResultType = isSuccess ? CutSceneResultType.SUCCESS : CutSceneResultType.BALL_LOST;
        PassOn(param, play, next, blocker);
    }
}

public sealed class CheerLotteryPass(LotteryHelper helper) : CheerLottery(helper, TechniqueCutType.PASS)
{
    protected override void Decide(LotteryParamCheer param, LotteryResultData play) =>
        Contest(param, play, Dice.Pick(param.ActionUserTeam.FieldPlayers.FindAll(player => player != param.Holder))!);
}

public sealed class CheerLotteryDribble(LotteryHelper helper) : CheerLottery(helper, TechniqueCutType.DRIBBLE)
{
    protected override void Decide(LotteryParamCheer param, LotteryResultData play) => Contest(param, play, param.Holder);
}

/// <summary>The user's side kicks in to the cheered card, the rival's to anybody on the field.</summary>
public sealed class CheerLotteryKickIn(LotteryHelper helper) : LotteryBase<LotteryParamCheer>(helper, TechniqueCutType.KICKIN)
{
    protected override void Decide(LotteryParamCheer param, LotteryResultData play)
    {
        var team = param.ActionUserTeam;
        var holder = team.IsUserSide ? team.GetCharacterData(param.CheerCardId) : DrawOther(team, DrawOther(team, null));
        play.HavingBallCharaId = holder!.CardId;
        play.CutSceneResultType = CutSceneResultType.BALL_LOST;
    }

    BasePlayerData? DrawOther(IMatchTeam team, BasePlayerData? leftOut)
    {
        var types = team.FormationPositionType(MatchFormation.Goleiro, leftOut?.CardId ?? -1);
        return Dice.Pick(team.GetPlayerFromCardType(Helper.WeightRandom([.. types.Select(static type => (type, 100))]), leftOut));
    }
}
