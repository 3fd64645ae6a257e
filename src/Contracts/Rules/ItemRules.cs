using QV.MasterData;

namespace QV.Rules;

/// <summary>Items with a meaning of their own. Medals and friend points are balances of the player, no item rows.</summary>
public static class ItemIds
{
    /// <summary>Free and paid medals together.</summary>
    public const int Medals = 1000001;
    public const int FreeMedals = 1000002;
    public const int PaidMedals = 1000003;
    public const int FriendPoints = 2000001;

    /// <summary>Opens episodes of past events.</summary>
    public const int StoryKey = 10000001;
}

/// <summary>The kinds of items.</summary>
public enum ItemKind
{
    None,
    Medal,
    FriendPoint,
    PracticeSupport,
    GrowthBoard,
    ProfileBackground,
    ApRecovery,
    MpRecovery,
    TrainingBook,
    ScoutTicket,
    StoryRelease,
    BoardReset,
    Exchange = 14,
    Event,
    Stamp,
    Vote,
}

public static class ItemRules
{
    /// <summary>What recovery items give back: a share of the highest AP, rounded up for each item, or whole MP.</summary>
    public static int Recovery(ItemMaster item, int highestAp) =>
        (ItemKind)item.Type switch
        {
            ItemKind.ApRecovery => (highestAp * item.EffectValue + 99) / 100,
            ItemKind.MpRecovery => item.EffectValue,
            _ => 0,
        };

    public static bool IsValid(ItemMaster item, DateTime now) => Period.Holds(item.ValidFrom, item.ValidTo, now);
}
