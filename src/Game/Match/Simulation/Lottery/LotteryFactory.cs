/*
 * Picks the class that plays out a kind of cut scene and creates it anew for each call. The cheer
 * flag matters only for kick-ins, passes and dribbles.
 */
using QV.Api;

namespace QV.Match.Lottery;

/// <summary>Hands out the lottery of each kind of play.</summary>
public sealed class LotteryFactory(MatchContext context)
{
    public LotteryHelper Helper { get; } = new(context);

    /// <summary>Null when that lottery takes the other kind of parameter.</summary>
    public ILotteryCutScene<TLotteryParam>? GetLottery<TLotteryParam>(TechniqueCutType cutScene, bool isCheer = false)
    {
        // Declared as object because the two branches of a choice such as the pass share no type
        // that the compiler would find by itself.
        object lottery = cutScene switch
        {
            TechniqueCutType.KICKOFF => new LotteryKickOff(Helper),
            TechniqueCutType.KICKIN => isCheer ? new CheerLotteryKickIn(Helper) : new LotteryKickIn(Helper),
            TechniqueCutType.GOAL_CLEARANCE => new LotteryGoalClearance(Helper),
            TechniqueCutType.PASS => isCheer ? new CheerLotteryPass(Helper) : new LotteryPass(Helper),
            TechniqueCutType.DRIBBLE => isCheer ? new CheerLotteryDribble(Helper) : new LotteryDribble(Helper),
            TechniqueCutType.SHOOT => new LotteryShoot(Helper),
            _ => throw new ArgumentOutOfRangeException(nameof(cutScene), cutScene, null),
        };
        // The interface is contravariant, so a lottery written for a base parameter type also
        // passes this cast.
        return lottery as ILotteryCutScene<TLotteryParam>;
    }
}
