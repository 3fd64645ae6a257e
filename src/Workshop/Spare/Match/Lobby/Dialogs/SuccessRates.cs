/*
 * Estimates how two teams do against each other in shots, saves, cuts and tension. Shots and saves
 * go through UserShot and RivalShot, which call CalcSuccessRate for one pair of cards, and the
 * results are averaged over the pairs. Cuts and tension use the sums of whole teams. The rates are
 * calculated at each read and are not limited to 0 to 100, which is left to the display.
 */
namespace QV.MatchBattleSelect;

/// <summary>Estimated rates, in percent, for a match between two teams. Each is a pair: the player's, then the opponent's.</summary>
/// <param name="Starters">Offense and defense of those starters that the player owns, the goalkeeper last.</param>
public sealed record SuccessRates(
    DeckPower Deck,
    IReadOnlyList<(int Offense, int Defense)> Starters,
    LeagueCardInfoVO Assist,
    LeagueTargetVO Rival
)
{
    /// <summary>
    /// Divides the sum of a team into the share of one member.
    /// </summary>
    const int TeamSize = 5;

    int AssistTotal => Assist.status_offense + Assist.status_defense + Assist.status_physical + Assist.status_mental;
    /// <summary>
    /// An integer division: a total of 999 gives 199 for each member.
    /// </summary>
    int AssistShare => AssistTotal / TeamSize;
    int UserDefense => Deck.Defense + Assist.status_defense;
    public int UserPower => Deck.Sum + AssistTotal;

    /// <summary>The rates for a deck of the player's own cards.</summary>
    public static SuccessRates Of(IReadOnlyList<int> starters, IReadOnlyList<int> bench, AssistResponseVO assist, LeagueTargetVO rival) =>
        new(
            DeckUtility.CalcParameter(starters, bench),
            [
                .. starters
                    .Select(CardMaster.GetUserCardDO)
                    .OfType<UCardDO>()
                    .Select(static card => (card.StatusOffense, card.StatusDefense)),
            ],
            assist.captain_card_info,
            rival
        );

    /// <summary>
    /// Adds the attacker's share of both teams' power to his lead in the duel, measured against the
    /// defending team's defense. With powers of 6000 and 4000 the first part is 60. With team
    /// values of 2000 each and single values of 500 and 300, the second is (400 + 500 - 700) / 2000
    /// * 100 = 10, which makes 70. The second part is negative for a weaker attacker.
    /// </summary>
    public static float CalcSuccessRate(
        float oTotalPower,
        float oTotalPowerOffense,
        float dTotalPower,
        float dTotalPowerDefense,
        float offense,
        float defense
    ) =>
        Ratio(oTotalPower, oTotalPower + dTotalPower) * 100
        + Ratio(oTotalPowerOffense / TeamSize + offense - (dTotalPowerDefense / TeamSize + defense), dTotalPowerDefense) * 100;

    /// <summary>
    /// Pairs each of the player's starters with each of the opponent's, so five against five give
    /// 25 values to average. A starter the player doesn't own is missing from Starters and simply
    /// doesn't count.
    /// </summary>
    public (float User, float Rival) ShootSuccessRate =>
        (
            Average(from own in Starters from other in Rival.starting_cards select UserShot(own.Offense, other)),
            Average(from own in Starters from other in Rival.starting_cards select RivalShot(other, own.Defense))
        );

    /// <summary>0 for a team without a goalkeeper.</summary>
    public (float User, float Rival) SaveSuccessRate =>
        (
            Starters is [.., var keeper] ? 100 - Average(Rival.starting_cards.Select(other => RivalShot(other, keeper.Defense))) : 0,
            Rival.starting_cards is [.., var rivalKeeper] ? 100 - Average(Starters.Select(own => UserShot(own.Offense, rivalKeeper))) : 0
        );

    public (float User, float Rival) CutSuccessRate
    {
        get
        {
            int offense = Deck.Offense + Assist.status_offense;
            // Each side's rate is 100 minus the success of the other side's attack. It takes one
            // calculation with team sums, not an average over pairs of cards.
            return (
                100 - CalcSuccessRate(Rival.power, Rival.power_offense, UserPower, UserDefense, Rival.power_offense, UserDefense),
                100 - CalcSuccessRate(UserPower, offense, Rival.power, Rival.power_defense, offense, Rival.power_defense)
            );
        }
    }

    public (float User, float Rival) TensionFluctuationRate
    {
        get
        {
            // The ratio of mental values scales a tenth of the team's own physical value. With
            // 1200 against 1000 and a physical value of 500, the result is 1.2 * 500 / 10 = 60.
            int mental = Deck.Mental + Assist.status_mental;
            return (
                Ratio(mental, Rival.power_mental) * (Deck.Physical + Assist.status_physical) / 10,
                Ratio(Rival.power_mental, mental) * Rival.power_physical / 10
            );
        }
    }

    /// <summary>
    /// The assist's share strengthens the player's card, here in offense and in RivalShot in
    /// defense. The opponent's card counts with its plain value.
    /// </summary>
    float UserShot(int offense, LeagueCardInfoVO defender) =>
        CalcSuccessRate(UserPower, UserDefense, Rival.power, Rival.power_defense, offense + AssistShare, defender.status_defense);

    float RivalShot(LeagueCardInfoVO shooter, int defense) =>
        CalcSuccessRate(Rival.power, Rival.power_defense, UserPower, UserDefense, shooter.status_offense, defense + AssistShare);

    /// <summary>
    /// A division of floats by 0 would give infinity or NaN, which would spread through the
    /// averages.
    /// </summary>
    static float Ratio(float part, float whole) => whole == 0 ? 0 : part / whole;

    /// <summary>
    /// Average throws for an empty sequence of floats, so a team without cards gets a single 0
    /// instead.
    /// </summary>
    static float Average(IEnumerable<float> values) => values.DefaultIfEmpty().Average();
}
