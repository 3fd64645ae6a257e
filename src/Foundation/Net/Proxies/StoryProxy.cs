namespace QV.Proxy;

/// <summary>Reports what the player has read. The rewards are in the player's data.</summary>
public sealed class StoryProxy : ProxyBase<StoryProxy>
{
    public Task<Answer<UserGetDO>> StoryEndRequest(StoryType type, int story, CancellationToken token, CallOptions options = 0) =>
        PostForData("story/end", new StoryEndRequestVO { story_type = (int)type, story_id = story }, token, options);

    /// <summary>Unlocks an episode with a key.</summary>
    public Task<Answer<UserGetDO>> StoryReleaseRequest(StoryType type, int story, CancellationToken token, CallOptions options = 0) =>
        PostForData("story/release", new StoryReleaseRequestVO { story_type = (int)type, story_id = story }, token, options);

    public Task<Answer<UserGetDO>> StoryPhotoReadRequest(int photo, CancellationToken token, CallOptions options = 0) =>
        PostForData("story/photo/read", new StoryPhotoReadRequestVO { story_school_photo_id = photo }, token, options);
}

/// <summary>Opens the story of an event.</summary>
public sealed class EventProxy : ProxyBase<EventProxy>
{
    public Task<Answer<UserGetDO>> StoryEventTopRequest(int eventId, CancellationToken token, CallOptions options = 0) =>
        PostForData("event/story/top", new StoryEventTopRequestVO { event_id = eventId }, token, options);
}
