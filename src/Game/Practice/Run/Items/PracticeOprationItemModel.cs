using ItemEffectType = QV.QVConstants.Practice.ItemEffectType;
using PositionType = QV.QVConstants.App.Chara.PositionType;

namespace QV.Practice;

/// <summary>The support items of one menu: what is left of each, and who got which.</summary>
public sealed class PracticeOprationItemModel(IReadOnlyDictionary<int, int> held)
{
    const int BONUS_EFFECT = 2;

    static readonly Dictionary<ItemEffectType, PositionType> BornusType = new()
    {
        [ItemEffectType.MotoUpGoleiro] = PositionType.Goleiro,
        [ItemEffectType.MotoUpFixo] = PositionType.Fixo,
        [ItemEffectType.MotoUpAla] = PositionType.Ala,
        [ItemEffectType.MotoUpPivo] = PositionType.Pivo,
    };

    readonly Dictionary<int, int> bringInItem = new(held);

    public PracticeOprationUseItemHistory History { get; } = new();

    public int CountOf(int itemId) => bringInItem.GetValueOrDefault(itemId);

    public bool CanUse(int itemId, int motivation) => motivation < QVConstants.Practice.MAX_MOTIVATION && CountOf(itemId) > 0;

    /// <summary>A refusal consumes nothing.</summary>
    public bool UseItem(int charaId, int itemId, int motivation)
    {
        if (!CanUse(itemId, motivation))
            return false;
        History.AddHistory(charaId, itemId);
        bringInItem[itemId]--;
        return true;
    }

    /// <summary>An item for a field position counts double for a character who plays there.</summary>
    public static PracticeUseItemEffect GetItemEffectData(ItemEffectType type, int value, PositionType? position)
    {
        bool isBonus = BornusType.TryGetValue(type, out var favoured) && favoured == position;
        return new(type, isBonus ? value * BONUS_EFFECT : value, isBonus);
    }
}

public readonly record struct PracticeUseItemEffect(ItemEffectType EffectType, int EffectValue, bool EffectBonusFlg)
{
    /// <summary>The other items take effect on the server, when the menu ends.</summary>
    public bool RaisesMotivation => EffectType is >= ItemEffectType.MotoUpGoleiro and <= ItemEffectType.MotoUp;
}

public sealed class PracticeOprationUseItemHistory
{
    readonly Dictionary<int, Dictionary<int, int>> useItemHistory = [];

    /// <summary>By character id and item id, the number of uses.</summary>
    public IReadOnlyDictionary<int, Dictionary<int, int>> History => useItemHistory;

    public void AddHistory(int charaId, int itemId)
    {
        useItemHistory.TryAdd(charaId, []);
        useItemHistory[charaId][itemId] = useItemHistory[charaId].GetValueOrDefault(itemId) + 1;
    }
}
