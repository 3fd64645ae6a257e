namespace QV.StoryEventReward;

/// <summary>The event whose rewards are shown. The reward screen starts no countdown.</summary>
public sealed class StoryEventRewardModel(int eventId) : CountdownModel
{
    public enum GreadeEnum
    {
        NONE = -1,
        LOW,
        MIDDLE,
        HIGH,
    }

    public int EventID => eventId;

    /// <summary>Null for an unknown event.</summary>
    public EventMaster? EventMasterData { get; } = DatabaseManager.Instance.EventMasterTable.FindById(eventId);

    // The player's standing. The reward screen shows none of it.
    public string TeamName { get; init; } = "";
    public int OverallValue { get; init; }
    public int NowLeaguePoint { get; init; }
    public int NextLeaguePoint { get; init; }
}
