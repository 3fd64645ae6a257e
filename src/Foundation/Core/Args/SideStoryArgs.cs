namespace QV;

public sealed record StoryEventArgs(int Part = 0, int Chapter = 0, int EventId = 0) : SceneArgs;

public sealed record StoryEventTopArgs(int EventId = 0) : SceneArgs;

/// <param name="Scene">The name of the reward scene. Arguments that begin otherwise were meant for another screen.</param>
public sealed record StoryEventRewardArgs(string Scene = "", int EventId = 0, int Point = 0) : SceneArgs;

/// <param name="Members">The ids of the group's characters that have a head icon.</param>
public sealed record StoryPassChatSectionArgs(IReadOnlyList<int>? Members = null, string Title = "", int GroupId = 0) : SceneArgs;
