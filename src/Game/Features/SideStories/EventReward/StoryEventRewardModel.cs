using QV.Match.Lobby;

namespace QV.StoryEventReward;

/// <summary>The event whose rewards are shown. The reward screen starts no countdown.</summary>
public sealed class StoryEventRewardModel(int eventId) : CountdownModel
{
    public int EventID => eventId;

    /// <summary>Null for an unknown event.</summary>
    public EventMaster? EventMasterData { get; } = DatabaseManager.Instance.EventMasterTable.FindById(eventId);
}
