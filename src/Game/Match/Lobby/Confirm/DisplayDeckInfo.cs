namespace QV.MatchBattleConfirm;

/// <summary>A league or two-on-two deck as the screens before a match show it.</summary>
public sealed class DisplayDeckInfo
{
    readonly DeckPower power;

    public DisplayDeckInfo(UDeckDO deck)
        : this(deck.Name, deck.Number, deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, deck.CalcPower()) =>
        CaptainNumber = deck.CaptainNumber;

    public DisplayDeckInfo(UEventDoublesDeckDO deck)
        : this(deck.Name, deck.Number, deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, deck.CalcPower()) { }

    DisplayDeckInfo(string? name, int number, List<int> starters, List<int> bench, DeckPower power)
    {
        Name = name ?? "";
        Number = number;
        StartingMemberCardIdList = starters;
        BenchMemberCardIdList = bench;
        this.power = power;
    }

    public int Power => power.Sum;
    public int Offense => power.Offense;
    public int Defense => power.Defense;
    public int Physical => power.Physical;

    /// <summary>In full, although only a share of it counts in <see cref="Power"/>.</summary>
    public int Mental => power.Mental;
    public string Name { get; }
    public int Number { get; }
    public IReadOnlyList<int> StartingMemberCardIdList { get; }
    public IReadOnlyList<int> BenchMemberCardIdList { get; }

    /// <summary>The captain's slot from 1; a two-on-two deck has none, -1.</summary>
    public int CaptainNumber { get; } = -1;
}
