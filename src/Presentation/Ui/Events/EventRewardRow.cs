using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>One reward of an event in a list.</summary>
/// <param name="TargetPoint">The event points at which it is earned.</param>
/// <param name="NowPoint">The player's event points.</param>
public sealed record EventRewardRow(int Type, int Id, int Amount, int TargetPoint = 0, int NowPoint = 0)
{
    public bool IsHave => NowPoint >= TargetPoint;
    public bool IsCard => (RewardType)Type == RewardType.Card;

    /// <summary>The icon without the amount, because the lists write that beside it.</summary>
    public ResIconData Icon => new(Type, Id, 0, IsCard);

    public ResIconData IconWithAmount => Icon with { Amount = IsCard ? 0 : Amount };

    public string Name => DatabaseManager.Instance.GoodsName(Type, Id) ?? "";

    public static IEnumerable<EventRewardRow> OfGroup(int groupId, int targetPoint = 0, int nowPoint = 0) =>
        DatabaseManager
            .Instance.EventRewards(groupId)
            .Select(row => new EventRewardRow(row.RewardType, row.RewardId, row.RewardNum, targetPoint, nowPoint));

    /// <summary>All point rewards of an event, in ascending order of their points.</summary>
    public static IEnumerable<EventRewardRow> OfPoints(int eventId, int nowPoint) =>
        DatabaseManager
            .Instance.EventPointRewardMasterTable.FindByEventId(eventId)
            .OrderBy(static step => step.EventPoint)
            .SelectMany(step => OfGroup(step.RewardGroupId, step.EventPoint, nowPoint));
}
