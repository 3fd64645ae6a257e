namespace QV.MasterData;

/// <summary>An episode of any kind of story. Each episode contains the id of the next one.</summary>
public interface IEpisode
{
    int Id { get; }
    int NextStoryId { get; }
    int RewardGroupId { get; }
    int Section { get; }
    string Title { get; }
    string Summary { get; }
    string AdvResource { get; }
    string OpenAt { get; }

    /// <summary>True for episodes that are read in the messenger.</summary>
    bool IsChat => this is StoryCombinationMaster { IsPasschat: true } or StoryEventMaster { IsPasschat: > 0 };
}

public sealed partial class StorySchoolMaster : IEpisode;

public sealed partial class StoryCardMaster : IEpisode;

public sealed partial class StoryCombinationMaster : IEpisode;

public sealed partial class StoryEventMaster : IEpisode;

public sealed partial class StoryOtherMaster : IEpisode;
