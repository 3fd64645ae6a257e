/*
 * Sends the messenger's read, protect and release requests. Nothing is kept here between calls.
 * Only the read report for messages picks data out of the answer, namely the changed schools; the
 * others return the bare envelope.
 */
namespace QV.Proxy;

/// <summary>The messenger.</summary>
public sealed class PassChatProxy : ProxyBase<PassChatProxy>
{
    /// <param name="kind">Team, character or group.</param>
    /// <param name="room">The room of that kind.</param>
    /// <returns>The schools whose story points have changed.</returns>
    public async Task<Answer<USchoolVO[]>> MessageRead(int kind, int room, CancellationToken token, CallOptions options = 0) =>
        (
            await Post(
                "passchat/message/read",
                new PassChatMessageReadRequestVO { passchat_type = kind, location_id = room },
                token,
                options
            )
        ).As(static vo => vo.common.user.u_school ?? []);

    /// <summary>
    /// The caller fills the whole request, which is posted unchanged.
    /// </summary>
    public Task<Answer<ResponseBaseVO>> MessageProtect(
        PassChatMessageProtectRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("passchat/message/protect", request, token, options);

    /// <summary>
    /// Succeeds with the envelope alone, so a caller learns of changes from elsewhere than the
    /// returned value.
    /// </summary>
    public Task<Answer<ResponseBaseVO>> StoryRead(int story, CancellationToken token, CallOptions options = 0) =>
        Post("passchat/story/read", new PassChatStoryReadRequestVO { passchat_story_id = story }, token, options);

    /// <summary>
    /// Differs from StoryRead in path and request type; the id is the same kind of story id.
    /// </summary>
    public Task<Answer<ResponseBaseVO>> StoryRelease(int story, CancellationToken token, CallOptions options = 0) =>
        Post("passchat/story/release", new PassChatStoryReleaseRequestVO { passchat_story_id = story }, token, options);
}
