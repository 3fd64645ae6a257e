/*
 * Settles contests between players, makes weighted draws and works out how far the tension gauge
 * moves. A contest lottery first calls GetCutResult, which compares attack with defence and fills
 * in a shot's values, and then CalcCheerFluctuation with the outcome. The only state is the match
 * context, whose Dice the lotteries use too. The number and order of draws here therefore affect
 * the plays that follow.
 */
using QV.Api;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.Lottery;

/// <summary>The draws and sums that all plays share. Everything is computed in single precision, in this order.</summary>
public sealed class LotteryHelper(MatchContext context)
{
    const float TeamSize = 5;
    const float LargestRatio = 1.5f;

    /// <summary>By tension level; it scales the user's side only.</summary>
    static readonly float[] CHEER_MAGNIFICATION = [0.5f, 0.75f, 1, 1.25f, 1.25f];

    public MatchDice Dice => context.Dice;
    public IMasterTables Tables => context.Tables;

    /// <summary>Walks from the heaviest entry on. Always makes one draw; without any weight it gives the default key.</summary>
    public TKey? WeightRandom<TKey>(IReadOnlyList<(TKey Key, int Weight)> src)
    {
        // With weights 70 and 30, a draw of 70 gives the heavier key; 71 leaves 1 after it and
        // gives the other. Equal weights keep their order in the source, since the sort is stable.
        int rest = Dice.Range(1, src.Sum(static entry => entry.Weight) + 1);
        foreach (var (key, weight) in src.OrderByDescending(static entry => entry.Weight))
            if ((rest -= weight) <= 0)
                return key;
        return default;
    }

    public CardPositionType DrawPosition(IEnumerable<CardPositionType> types, IPositionWeights row) =>
        WeightRandom([.. types.Select(type => (type, row.GetWeightValue((int)type)))]);

    /// <summary>The contest between the player who acts and his blocker. A shot's values are written into the play.</summary>
    public CutSceneResultType GetCutResult(
        BasePlayerData actionChara,
        BasePlayerData? blockChara,
        LotteryParamNormal param,
        LotteryResultData play
    )
    {
        // No draw is made here, and a shot's values stay unset.
        if (blockChara == null)
            return CutSceneResultType.SUCCESS;
        var action = param.ActionUserTeam;
        var block = param.BlockUserTeam;
        // This may use a draw, ahead of those for the outcome.
        var partner = play.IsShoot ? DrawPartner(actionChara, action) : null;
        // The level is used as an index, so it must lie between 0 and 4.
        float tension = CHEER_MAGNIFICATION[(int)param.EffectData.TensionData.TensionLevel];
        float actionRate = action.IsUserSide ? tension : 1;
        float blockRate = block.IsUserSide ? tension : 1;
        // Tension scales the team's share, not the player's own value: a total of 500 at rate 0.5
        // adds 50.
        float teamOffense = actionRate * action.TeamTotalOffense / TeamSize;
        float teamPhysical = actionRate * action.TeamTotalPhysical / TeamSize;
        float defense = blockRate * block.TeamTotalDefense / TeamSize + blockChara.AfterCalcSkillDefense;
        float attack = play.TechniqueCutType switch
        {
            TechniqueCutType.SHOOT => teamOffense + actionChara.AfterCalcSkillOffense,
            TechniqueCutType.DRIBBLE => teamPhysical + actionChara.AfterCalcSkillPhysical,
            TechniqueCutType.PASS => (teamOffense + teamPhysical) * 0.5f
                + (actionChara.AfterCalcSkillOffense + actionChara.AfterCalcSkillPhysical) / 2,
            _ => 0,
        };
        if (play.IsShoot)
        {
            // The part of the raw offense that tension adds. At rate 1.25 an offense of 101 gives
            // 25; at 0.75 it gives -26, because Floor rounds down. It is 0 for the rival.
            int CheerOf(BasePlayerData player) => (int)MathF.Floor(actionRate * player.Offense - player.Offense);
            // Taken before the partner and the court correction are added, so the recorded value
            // is lower or higher than the attack that decides the shot.
            play.ShootPlayerValue = (int)MathF.Floor(attack);
            play.ShootPlayerCheer = CheerOf(actionChara);
            play.ShootDefenseValue = (int)MathF.Floor(defense);
            if (partner != null)
            {
                play.CooperationChara = partner;
                play.ShootCooperationValue = partner.AfterCalcSkillPhysical;
                play.ShootCooperationCheer = CheerOf(partner);
            }
            float correction = Row(
                Tables.ShootCorrectionLotteryMasterTable.FindByCourtIndex(param.CourtIndex),
                param.CourtIndex
            ).ShootCorrection;
            // The correction is a percentage: attack 100, partner 20 and correction 10 give 132.
            attack = (attack + (partner?.AfterCalcSkillPhysical ?? 0)) * (1 + correction / 100);
        }
        int power = action.TeamTotalParam + block.TeamTotalParam;
        // The lead as a percentage of the blocking team's total defence: 150 against 120 with a
        // total of 600 gives 5. Max prevents a division by zero.
        float difference = (attack - defense) / Math.Max(block.TeamTotalDefense, 1) * 100;
        float share = power == 0 ? 50 : (float)action.TeamTotalParam / power * 100;
        // Team totals of 3000 and 2000 give a share of 60; with a difference of 5, a draw up to 65
        // succeeds. Only a miss costs the second draw below.
        if (Dice.UpTo(100) <= share + difference)
            return CutSceneResultType.SUCCESS;
        return IsStealBall(difference) ? CutSceneResultType.BALL_LOST : CutSceneResultType.FAILED;
    }

    /// <summary>
    /// The larger the attacker's lead, the rarer the steal: a difference of 30 loses the ball on a
    /// draw up to 70, and otherwise the play merely fails.
    /// </summary>
    public bool IsStealBall(float lottery) => Dice.UpTo(100) <= 100 - lottery;

    /// <summary>One of those with whom the shooter plays best, if that is well enough.</summary>
    BasePlayerData? DrawPartner(BasePlayerData shooter, IMatchTeam team)
    {
        const string key = QVConstants.Match.InGame.MATCH_COOPERATION_MIN_VALUE;
        int least = Row(Tables.LeagueSettingMasterTable.FindBySettingKey(key), key).SettingValue;
        // A member without an entry ranks below all who have one.
        int LevelOf(BasePlayerData member) => shooter.MembersCooperation.GetValueOrDefault(member.CharacterId, int.MinValue);
        int best = team.StartingMembers.Max(LevelOf);
        // Equals at the top are drawn by chance; if the best level is too low, no draw is made.
        return best < least ? null : Dice.Pick([.. team.StartingMembers.Where(member => LevelOf(member) == best)]);
    }

    /// <summary>How far a play moves the tension gauge; a positive number favours the user.</summary>
    public static int CalcCheerFluctuation(
        BasePlayerData actionChara,
        BasePlayerData? blockChara,
        float playMag,
        bool isActionSuccess,
        LotteryParamBase param
    )
    {
        var action = param.ActionUserTeam;
        var block = param.BlockUserTeam;
        float ratio =
            blockChara == null
                ? 0.5f
                : (float)(actionChara.AfterCalcSkillPhysical + action.TeamTotalPhysical)
                    / Math.Max(blockChara.AfterCalcSkillPhysical + block.TeamTotalPhysical, 1);
        // Mental values of 1000 in sum, playMag 0.75 and a ratio of 2, capped at 1.5, give 1125.
        // The cast drops any fraction.
        int value = (int)((actionChara.AfterCalcSkillMental + action.TeamTotalMental) * playMag * Math.Min(ratio, LargestRatio));
        // A user's success and a rival's failure both count for the user; the other two cases
        // count against him.
        return action.IsUserSide == isActionSuccess ? value : -value;
    }

    /// <summary>A row that the simulation cannot do without.</summary>
    public static T Row<T>(T? row, object key)
        where T : class => row ?? throw new InvalidDataException($"{typeof(T).Name} has no row for {key}");
}
