using QV.MasterData;

namespace QV.Rules;

/// <summary>The items that the program uses by their id. Medals and friend points are balances of the player, so they have no item rows.</summary>
public static class ItemIds
{
    /// <summary>The sum of free and paid medals.</summary>
    public const int Medals = 1000001;
    public const int FreeMedals = 1000002;
    public const int PaidMedals = 1000003;
    public const int FriendPoints = 2000001;

    /// <summary>Unlocks episodes of past events.</summary>
    public const int StoryKey = 10000001;
}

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
    /// <summary>The effect of a recovery item: a fraction of the maximum AP, rounded up for each item, or a number of MP.</summary>
    public static int Recovery(ItemMaster item, int highestAp) =>
        (ItemKind)item.Type switch
        {
            ItemKind.ApRecovery => (highestAp * item.EffectValue + 99) / 100,
            ItemKind.MpRecovery => item.EffectValue,
            _ => 0,
        };

    public static bool IsValid(ItemMaster item, DateTime now) => Period.Holds(item.ValidFrom, item.ValidTo, now);
}
