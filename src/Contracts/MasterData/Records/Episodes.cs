namespace QV.MasterData;

/// <summary>An episode of any story. Episodes form chains through the next one's id.</summary>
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

    /// <summary>It is read in the messenger, not in the story scene.</summary>
    bool IsChat => this is StoryCombinationMaster { IsPasschat: true } or StoryEventMaster { IsPasschat: > 0 };
}

public sealed partial class StorySchoolMaster : IEpisode;

public sealed partial class StoryCardMaster : IEpisode;

public sealed partial class StoryCombinationMaster : IEpisode;

public sealed partial class StoryEventMaster : IEpisode;

public sealed partial class StoryOtherMaster : IEpisode;
