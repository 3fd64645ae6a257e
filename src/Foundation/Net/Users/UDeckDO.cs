namespace QV.Proxy;

/// <summary>The strength of a deck: the whole strength of the starters, and a fraction of the bench's.</summary>
/// <param name="MentalBase">The part of mental strength that counts for the power.</param>
public readonly record struct DeckPower(int Offense, int Defense, int Physical, int Mental, int MentalBase)
{
    public int Sum => Offense + Defense + Physical + MentalBase;

    public static DeckPower operator +(DeckPower a, DeckPower b) =>
        new(a.Offense + b.Offense, a.Defense + b.Defense, a.Physical + b.Physical, a.Mental + b.Mental, a.MentalBase + b.MentalBase);
}

public sealed partial class UDeckDO
{
    DeckPower power;

    public int CaptainCardId => VO.captain_number is >= 1 and <= 5 and var slot ? StartingMemberCardIdList[slot - 1] : 0;

    public List<int> StartingMemberCardIdList =>
        [VO.starting_card_id_1, VO.starting_card_id_2, VO.starting_card_id_3, VO.starting_card_id_4, VO.starting_card_id_5];

    public List<int> BenchMemberCaredIdList =>
        [VO.bench_card_id_1, VO.bench_card_id_2, VO.bench_card_id_3, VO.bench_card_id_4, VO.bench_card_id_5];

    /// <summary>Calculates the totals. Call it before showing them, because they are not updated when the cards change.</summary>
    public DeckPower CalcPower() => power = DeckUtility.CalcParameter(StartingMemberCardIdList, BenchMemberCaredIdList);

    public void InitPower() => power = default;

    public int PowerOffense => power.Offense;
    public int PowerDefense => power.Defense;
    public int PowerPhysical => power.Physical;
    public int PowerMental => power.Mental;
    public int Power => power.Sum;
}

public sealed partial class UEventDoublesDeckDO
{
    DeckPower power;

    public List<int> StartingMemberCardIdList => [VO.starting_card_id_1, VO.starting_card_id_2];

    public List<int> BenchMemberCaredIdList =>
        [
            VO.bench_card_id_1,
            VO.bench_card_id_2,
            VO.bench_card_id_3,
            VO.bench_card_id_4,
            VO.bench_card_id_5,
            VO.bench_card_id_6,
            VO.bench_card_id_7,
            VO.bench_card_id_8,
        ];

    /// <inheritdoc cref="UDeckDO.CalcPower"/>
    public DeckPower CalcPower() => power = DeckUtility.CalcParameter(StartingMemberCardIdList, BenchMemberCaredIdList);

    public int PowerOffense => power.Offense;
    public int PowerDefense => power.Defense;
    public int PowerPhysical => power.Physical;
    public int PowerMental => power.Mental;
    public int Power => power.Sum;
}
