using QV.Common.ResIcon;
using static QV.QVConstants.App.Item;

namespace QV.Home.PresentBox;

/// <summary>One present as the screen holds it.</summary>
public sealed record PresentBoxCellData(int PresentId, int RouteId, int RewardId, RewardType RewardType, int RewardAmount)
{
    public ItemFilterType ItemFilterType { get; init; }
    public string RewardName { get; init; } = "";

    /// <summary>Where it came from.</summary>
    public string GetPresentPath { get; init; } = "";

    /// <summary>The time that was left when the record was made; none without a deadline.</summary>
    public TimeSpan? ReceiveRestTime { get; init; }

    /// <summary>When it was received.</summary>
    public DateTime? GetTime { get; init; }
    public bool IsHistory { get; init; }
    public bool IsTimeLimit => ReceiveRestTime != null;

    /// <summary>Shared by the copies of a record; it gets its sprites when the icons are loaded.</summary>
    public ResIconData Icon { get; } = new((int)RewardType, RewardId, RewardAmount);

    public static PresentBoxCellData Of(PresentVO present, IMasterTables tables, DateTime now) =>
        new(present.id, present.route_id, present.reward_id, (RewardType)present.reward_type, present.reward_num)
        {
            RewardName = tables.RewardName(present.reward_type, present.reward_id) ?? "",
            ItemFilterType = CategoryOf(present, tables),
            GetPresentPath = tables.RouteText(present.message, present.route_id, present.route_params),
            ReceiveRestTime = string.IsNullOrEmpty(present.received_at) ? Period.Read(present.receive_limit_at) - now : null,
            GetTime = Period.Read(present.received_at),
        };

    public static PresentBoxCellData Of(UPresentVO row, IMasterTables tables, DateTime now) =>
        Of(
            new PresentVO
            {
                id = row.id,
                reward_type = row.reward_type,
                reward_id = row.reward_id,
                reward_num = row.reward_num,
                route_id = row.route_id,
                route_params = row.route_params,
                message = row.message,
                receive_limit_at = row.receive_limit_at,
                received_at = row.received_at,
            },
            tables,
            now
        );

    /// <summary>What has no name in the tables counts as a card.</summary>
    static ItemFilterType CategoryOf(PresentVO present, IMasterTables tables) =>
        (RewardType)present.reward_type switch
        {
            RewardType.Item when tables.ItemMasterTable.FindById(present.reward_id) is { } item => ItemTypeToItemFilterType.To(
                (ItemKind)item.Type
            ),
            not RewardType.Card when tables.RewardName(present.reward_type, present.reward_id) is { Length: > 0 } => ItemFilterType.Other,
            _ => ItemFilterType.Card,
        };
}
