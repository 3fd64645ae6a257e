namespace QV.EventVote;

/// <summary>A threshold of the player's vote total, and what it earns.</summary>
public sealed record PersonalRewardItems(int Point, IReadOnlyList<EventVoteItemListCellData> RewardItems);

/// <summary>A vote event: its phase, targets, items and rewards, and the player's total.</summary>
public sealed class EventVoteModel(EventMaster eventData, EventVoteTopDataVO top)
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    public EventMaster EventData => eventData;
    public int EventId => eventData.Id;
    public int TotalVotePoint { get; set; } = top.total_vote_point;
    public IReadOnlyList<EventVoteTopDataVO.VoteTarget> TargetList { get; set; } = top.vote_targets ?? [];

    public static string OfficialURL => Tables.Setting(QVConstants.EventVote.SETTING_KEY_OFFICIAL_URL) ?? "";

    bool IsSchoolVote => (EventKind)eventData.EventType == EventKind.SchoolVote;

    /// <summary>The vote on show: of several, the one with the lowest id.</summary>
    public static EventMaster? FindOpenEvent() =>
        QVConstants.Event.GetOpenEventMasterListSortById().FirstOrDefault(static row => QVConstants.EventVote.IsVoteEvent(row.EventType));

    /// <summary>The server's answer is about this vote: all its targets stand for election there.</summary>
    public static bool IsOf(EventMaster vote, EventVoteTopDataVO top) =>
        (top.vote_targets ?? []).All(target =>
            Tables.EventVoteMasterTable.Rows.Any(row => row.EventId == vote.Id && row.TargetId == target.target_id)
        );

    public EventPhase GetEventStatus() => EventRules.PhaseOf(eventData, ServerClock.Instance.Now);

    public IReadOnlyList<ItemMaster> GetVoteItems() => [.. Tables.ItemMasterTable.Rows.Where(item => item.EventId == EventId)];

    public static int GetVotePoint(IEnumerable<EventVoteExecRequestVO.ConsumeItem> items) =>
        items.Sum(static item => item.num * (Tables.ItemMasterTable.FindById(item.item_id)?.EffectValue ?? 0));

    public IReadOnlyList<PersonalRewardItems> GetPersonalRewardItems() =>
        [.. Tables.EventVotePersonalRewardMasterTable.Rows.Where(tier => tier.EventId == EventId).Select(RewardsOf)];

    /// <summary>The last tier once all are reached; none for an event without tiers.</summary>
    public PersonalRewardItems? GetVoteNextRewardItem() =>
        Tables.NextVoteReward(EventId, TotalVotePoint) is { } tier ? RewardsOf(tier) : null;

    static PersonalRewardItems RewardsOf(EventVotePersonalRewardMaster tier) =>
        new(
            tier.Point,
            [
                .. Tables
                    .EventRewards(tier.RewardGroupId)
                    .Select(static row => EventVoteItemListCellData.Of((RewardType)row.RewardType, row.RewardId, row.RewardNum)),
            ]
        );

    /// <summary>The chat in which a target thanks its voters.</summary>
    public StoryEventMaster? GetPasschatStory(int targetId) =>
        Tables.EventVoteMasterTable.Rows.FirstOrDefault(row => row.EventId == EventId && row.TargetId == targetId) is { } target
            ? Tables.StoryEventMasterTable.FindById(target.StoryEventId)
            : null;

    public void Vote(EventVoteExecDO answer) => TotalVotePoint = answer.TotalVotePoint;

    public EventVoteTopDataVO.VoteTarget? FindTarget(int targetId) => TargetList.FirstOrDefault(target => target.target_id == targetId);

    public bool IsLeader(int targetId) =>
        FindTarget(targetId) is { } target && TargetList.All(other => other.achievement_rate <= target.achievement_rate);

    /// <summary>Only schools have a logo and a name in the dialogs.</summary>
    public string GetTargetLogoImage(int targetId) => IsSchoolVote ? AssetDataLoad.GetCommonTeamlogoLargeImagePath(targetId) : "";

    public string GetTargetName(int targetId) => IsSchoolVote ? GetTargetCaption(targetId) : "";

    /// <summary>The name on a target's tile.</summary>
    public string GetTargetCaption(int targetId) =>
        (IsSchoolVote ? Tables.SchoolMasterTable.FindById(targetId)?.Name : Tables.CharacterMasterTable.FindById(targetId)?.FullName) ?? "";

    public IEnumerable<string> GetAssetBundleImages() =>
        [
            AssetDataLoad.GetEventBackgroundImagePath(EventId),
            AssetDataLoad.GetEventLogoImagePath(EventId),
            .. TargetList.SelectMany(target =>
                new[]
                {
                    GetTargetLogoImage(target.target_id),
                    AssetDataLoad.GetEventButtonImagePath(EventId, target.target_id),
                    AssetDataLoad.GetEventButtonImagePath(EventId, target.target_id, sns: true),
                }
            ),
        ];
}
