using static QV.FriendSceneInfo;

namespace QV.Social;

/// <summary>One change of the relation to another player: its question, its request and its result.</summary>
/// <param name="Key">The beginning of the keys of its question; empty for none.</param>
/// <param name="Side">The side of the relation that it sets or clears.</param>
public sealed record FollowAction(
    string Key,
    FriendStatusState Side,
    bool Adds,
    Func<int, CancellationToken, CallOptions, Task<Answer<FriendStatus[]>>> Send
)
{
    public static FollowAction FollowAdd => new("FOLLOW_ADD", FriendStatusState.Follow, true, FriendProxy.Instance.FollowAdd);
    public static FollowAction FollowRemove => new("FOLLOW_REMOVE", FriendStatusState.Follow, false, FriendProxy.Instance.FollowRemove);
    public static FollowAction FollowerAdd => new("", FriendStatusState.Follower, true, FriendProxy.Instance.FollowerAdd);
    public static FollowAction FollowerRemove =>
        new("FOLLOWER_REMOVE", FriendStatusState.Follower, false, FriendProxy.Instance.FollowerRemove);

    public int After(int friendType) => Adds ? friendType | (int)Side : friendType & ~(int)Side;

    public static string OnErrorFollowRelation(long code) => Text(FollowWarningText.GetValueOrDefault(code, "FRIEND_ERROR_OTHER"));

    /// <summary>Asks, then sends. True when the relation has changed.</summary>
    /// <param name="mayFollowMore">The user is below his follow limit.</param>
    public async Task<bool> Run(FriendInformation player, bool mayFollowMore, string warningTitleKey, CancellationToken token)
    {
        if (Key != "" && !await Confirm(player.name ?? "", token))
            return false;
        if (!mayFollowMore && (Side, Adds) == (FriendStatusState.Follow, true))
        {
            await Dialogs.Tell(Text(warningTitleKey), OnErrorFollowRelation(MAX_FOLLOW), token);
            return false;
        }
        var answer = await Send(player.user_id, token, CallOptions.OwnErrors);
        await SocialKit.Explain(answer.Refusal, Adds ? warningTitleKey : "FRIEND_ERROR_TITLE", token);
        // Some managers follow back at once.
        if (answer.Value is [var now])
            player.friend_type = now.friend_status;
        return answer.IsOk || (answer.Failure == Failure.Unreadable && await IsDone(player.user_id, token));
    }

    /// <summary>The server may have carried out a request whose answer could not be read.</summary>
    async Task<bool> IsDone(int user, CancellationToken token) =>
        (await FriendProxy.Instance.GetFriendProfile(user, token, CallOptions.OwnErrors)).Value is { user_profile.friend_type: var now }
        && After(now) == now;

    async Task<bool> Confirm(string name, CancellationToken token)
    {
        var question = new FrameDialog("FollowConfirmDialog", firstKind: Adds ? Kind.Go : Kind.Danger);
        question.DescriptionText!.HasMarkup = false;
        string title = Text($"{Key}_DIALOG_TITLE");
        string description = Text($"{Key}_DIALOG_DISCRIPTION", name);
        return await Dialogs.Open(question, dialog => dialog.Ask(title, description, [Text("DIALOG_YES"), Text("DIALOG_NO")], token)) == 0;
    }
}
