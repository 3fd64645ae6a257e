using QV.Match.Cheer;
using QV.Match.CutScene;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Team;

namespace QV.Match;

/// <summary>One match from its two seeds: the same teams, tables and seeds give the same plays, before and after the cheer.</summary>
public sealed class MatchSimulation
{
    const int Seeds = 1000;
    readonly MatchContext context;

    public MatchSimulation(MatchContext context, UserTeamBase user, IMatchTeam rival, int lotterySeed, int secondHalfLotterySeed)
    {
        this.context = context;
        // The server keeps no second seed for a two-on-two match.
        LotterySeed = lotterySeed;
        SecondHalfLotterySeed = context.IsDoubles ? NextSeed(lotterySeed) : secondHalfLotterySeed;
        TensionData = new(user.TeamTotalPhysical);
        CardSkillManager = new(context, user, rival);
        LotteryManager = new(context, user, rival, TensionData, CardSkillManager);
        CutSceneDataManager = new(context, user, rival);
    }

    public int LotterySeed { get; }
    public int SecondHalfLotterySeed { get; }
    public TensionData TensionData { get; }
    public CardSkillManager CardSkillManager { get; }
    public MatchLotteryManager LotteryManager { get; }
    public CutSceneDataManager CutSceneDataManager { get; }
    public bool IsLotteryDoHighTouch { get; private set; }

    /// <summary>The counted plays of all halves.</summary>
    public List<LotteryResultData> Plays => CutSceneDataManager.GetNoKickOffResultDatas(LotteryManager.LotteryMatchData);

    public static int NextSeed(int seed) => (seed + 1) % Seeds;

    public void Play(bool isTutorial = false)
    {
        context.Dice.Seed(LotterySeed);
        IsLotteryDoHighTouch =
            context.Dice.Range(0, 100) < context.Tables.LeagueSetting(QVConstants.MatchResult.RESULT_HIGHTOUCH_RUSH_PROBABILITY, 0);
        if (isTutorial)
            LotteryManager.CreateTutorialLotteryData();
        else
            LotteryManager.Initialize();
    }

    /// <summary>Draws the plays after the cheer anew, once the highlights have said where the cheer falls.</summary>
    /// <returns>The new counted plays; none in the tutorial, whose plays are scripted.</returns>
    public List<LotteryResultData> Redraw(CheerState cheer, bool isActivateSpecialSkill)
    {
        if (LotteryManager.IsTutorial)
            return [];
        context.Cheer = cheer;
        context.Dice.Seed(SecondHalfLotterySeed);
        var plays = Plays;
        int shown = CutSceneDataManager.PrevCheerHighlightCutNum;
        var last = plays[shown - 1];
        TensionData.UpdateCheerGaugeFromPlayValuation(cheer.Rate);
        LotteryManager.ReLotteryCutSceneBySpecialSkill(last, isActivateSpecialSkill, plays.Count - shown);
        return Plays[shown..];
    }
}
