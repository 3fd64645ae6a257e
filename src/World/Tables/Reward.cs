namespace QV.World;

/// <summary>A reward. The ids of items, cards, titles and costumes do not overlap, so the id determines the kind.</summary>
public readonly record struct Reward(int Type, int Id, int Num)
{
    public const int Item = 1;
    public const int Card = 2;
    public const int Uniform = 3;
    public const int PracticeCostume = 4;
    public const int HomeCostume = 5;
    public const int Menu = 7;
    public const int Title = 8;

    static readonly (int From, int To, int Type)[] Kinds =
    [
        (101, 3099, HomeCostume),
        (7101, 7699, Menu),
        (8001, 8999, Title),
        (10101, 59999, Uniform),
        (80001, 89999, Title),
        (90101, 93099, PracticeCostume),
        (1_000_000, 19_999_999, Item),
        (20_001_001, 20_999_999, Card),
    ];

    /// <summary>The kind of the reward with this id, or 0 when there is none.</summary>
    public static int TypeOf(int id) => Kinds.FirstOrDefault(kind => id >= kind.From && id <= kind.To).Type;
}
