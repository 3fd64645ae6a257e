using QV.Api;

namespace QV.Match.Lottery;

public interface ILotteryCutScene<in TLotteryParam>
{
    LotteryResultData Lottery(TLotteryParam param);
}

/// <summary>Decides the plays of one kind. It keeps nothing from one play to the next.</summary>
public abstract class LotteryBase<TLotteryParam>(LotteryHelper helper, TechniqueCutType type) : ILotteryCutScene<TLotteryParam>
    where TLotteryParam : LotteryParamBase
{
    protected LotteryHelper Helper => helper;
    protected MatchDice Dice => helper.Dice;
    protected IMasterTables Tables => helper.Tables;

    /// <summary>Unless the lottery says otherwise, the ball stays with the team and in its court.</summary>
    public LotteryResultData Lottery(TLotteryParam param)
    {
        var play = new LotteryResultData
        {
            TechniqueCutType = type,
            IsUserSideAction = param.ActionUserTeam.IsUserSide,
            HavingBallUserTeam = param.ActionUserTeam,
            CourtIndex = param.CourtIndex,
        };
        Decide(param, play);
        if (param is LotteryParamNormal { EffectData: var effect })
        {
            play.EffectData = effect;
            play.TensionPoint = effect.TensionData.TensionPoint;
        }
        return play;
    }

    protected abstract void Decide(TLotteryParam param, LotteryResultData play);

    /// <summary>Moves the ball after a pass or a dribble.</summary>
    /// <param name="next">Who has it after a success.</param>
    protected static void PassOn(TLotteryParam param, LotteryResultData play, BasePlayerData next, BasePlayerData? blocker)
    {
        switch (play.CutSceneResultType)
        {
            case CutSceneResultType.SUCCESS:
                play.HavingBallCharaId = next.CardId;
                param.BlockUserTeam.SetNextLotteryIgnore(blocker?.CardId ?? -1);
                break;
            case CutSceneResultType.BALL_LOST:
                play.HavingBallUserTeam = param.BlockUserTeam;
                play.HavingBallCharaId = blocker!.CardId;
                break;
            default:
                play.NextCutScene = TechniqueCutType.KICKIN;
                break;
        }
    }
}
