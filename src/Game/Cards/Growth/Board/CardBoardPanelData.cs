/*
 * Turns one panel's record into what the board works with: typed effects, costs joined from the
 * master tables, and an observable status. The constructor sets the status from the record and the
 * card's values; after that only Release changes it. The model and the views share the instance
 * and read its status when they need it.
 */
using R3;
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard;

public sealed record ConsumeItemData(int ItemId, int ItemNum, string Name, string Description);

public sealed record PanelEffectData(CardBoardPanelData PanelData, EffectType EffectType, int EffectValue)
{
    public bool IsCaptainSkill => EffectType is EffectType.CaptainSkillEnhance or EffectType.CaptainSkillEvolution;
    public bool IsNormalSkill => EffectType is EffectType.NormalSkillEnhance or EffectType.NormalSkillEvolution;
}

/// <summary>One panel of a card's board. Whether it is locked is decided once, by the card's values at that time.</summary>
public sealed class CardBoardPanelData
{
    readonly CardBoardPanelListVO record;
    readonly IMasterTables tables;
    readonly ReactiveProperty<PanelStatus> status;

    public CardBoardPanelData(CardBoardPanelListVO record, UCardDO card, IMasterTables tables)
    {
        this.record = record;
        this.tables = tables;
        // Each effect refers back to its panel, so that the grouping of effects can ask what else
        // the panel does. A null list gives no effects.
        PanelEffects =
        [
            .. (record.effect_data ?? []).Select(effect => new PanelEffectData(this, (EffectType)effect.effect_type, effect.effect_value)),
        ];
        status = new(record.is_open ? PanelStatus.Released : PanelStatus.Releasable);
        // An unmet condition replaces the status just set, whatever the record said; a met one
        // leaves the lock texts null.
        if (CardRules.IsPanelReached(record.condition_type, ConditionValue, card.CardLevel, card.LimitBreakCount, card.CardReliability))
            return;
        // The view expects two short texts, so the card level passes an empty first one: a value
        // of 30 gives "" and "Lv.30". Types other than the first two get the last text.
        status.Value = PanelStatus.Locked;
        (LockedReasonText, LockedReasonShortTexts) = ConditionType switch
        {
            ConditionType.CardLevel => ("Lvが不足しています", new[] { "", $"Lv.{ConditionValue}" }),
            ConditionType.CardBreakthrough => ("限界突破数が不足しています", ["限界突破", $"+{ConditionValue}"]),
            _ => ("信頼度が不足しています", ["信頼度", $"<size=14>Lv.{ConditionValue}</size>"]),
        };
    }

    public int Id => record.id;
    public string Name => record.name ?? "";
    public string Description => record.description ?? "";

    /// <summary>Column and row, from 1 at the lower left.</summary>
    public int X => record.panel_x;
    public int Y => record.panel_y;
    public int BeforePanelId => record.before_panel_id;
    public ConditionType ConditionType => (ConditionType)record.condition_type;
    public int ConditionValue => record.condition_value;
    public int ReleaseMedal => record.release_medal;
    public int ConsumeGroupId => record.consume_group_id;
    public IconType IconType => (IconType)record.icon_type;
    public bool IsStart => IconType == IconType.Start;

    /// <summary>Steps from the start panel.</summary>
    public int MinStep { get; set; }

    public ReadOnlyReactiveProperty<PanelStatus> Status => status;
    public bool IsReleased => status.Value == PanelStatus.Released;
    public bool IsLocked => status.Value == PanelStatus.Locked;
    public string? LockedReasonText { get; }
    public IReadOnlyList<string>? LockedReasonShortTexts { get; }
    public IReadOnlyList<PanelEffectData> PanelEffects { get; }
    /// <summary>
    /// Worked out on the first reading and kept, since the search goes through the whole cost
    /// table.
    /// </summary>
    public IReadOnlyList<ConsumeItemData> ConsumeItems => field ??= [.. GetConsumeItems()];

    public bool Has(EffectType type) => PanelEffects.Any(effect => effect.EffectType == type);

    /// <summary>
    /// A locked panel stays locked, even when this is called.
    /// </summary>
    public void Release()
    {
        if (!IsLocked)
            status.Value = PanelStatus.Released;
    }

    /// <summary>
    /// Gives one entry per cost row, so an item with two rows in the group comes twice, and users
    /// must sum by id as the model does. An item without a master row keeps its id and number with
    /// empty texts.
    /// </summary>
    IEnumerable<ConsumeItemData> GetConsumeItems() =>
        from cost in tables.CardPanelConsumeItemMasterTable.Rows
        where cost.GroupId == ConsumeGroupId
        let item = tables.ItemMasterTable.FindById(cost.ItemId)
        select new ConsumeItemData(cost.ItemId, cost.ItemNum, item?.Name ?? "", item?.Description ?? "");
}
