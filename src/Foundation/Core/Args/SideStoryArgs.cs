namespace QV;

public sealed record StoryEventArgs(int Part = 0, int Chapter = 0, int EventId = 0) : SceneArgs;

public sealed record StoryEventTopArgs(int EventId = 0) : SceneArgs;

public sealed record StoryEventRewardArgs(int EventId = 0, int Point = 0) : SceneArgs;

/// <param name="Members">The ids of the group's characters that have a head icon.</param>
public sealed record StoryPassChatSectionArgs(IReadOnlyList<int>? Members = null, string Title = "", int GroupId = 0) : SceneArgs;
