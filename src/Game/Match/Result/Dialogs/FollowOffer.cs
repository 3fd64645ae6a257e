using System.Globalization;

namespace QV.MatchResult;

/// <summary>A player as the offer to follow shows him.</summary>
/// <param name="LastPlayTime">As the server wrote it.</param>
public sealed record FollowPlayerInfo(
    int CaptainCard,
    int Rank,
    string Name,
    string LastPlayTime,
    string Comment,
    int CardLevel,
    int ImageType,
    int CaptainSkillId,
    int CaptainSkillLevel
);

/// <summary>The offer to follow the player who lent his card.</summary>
public sealed record FollowOffer(int UserId, FollowPlayerInfo Player)
{
    const string USER_ID_PREFIX = "user_";

    static readonly Dictionary<long, string> Refusals = new()
    {
        [ServerCode.AlreadyFollowed] = "FOLLOW_DIALOG_MSG_ALREADY_FOLLOW",
        [ServerCode.FollowLimit] = "FOLLOW_MATCH_DIALOG_MSG_FOLLOW_LIMIT",
        [ServerCode.FollowerLimit] = "FOLLOW_DIALOG_MSG_FOLLOW_MAX",
    };

    /// <summary>Null for a lender who is no real player, is followed already, or whose card the tables lack.</summary>
    public static FollowOffer? For(MatchResultAssistVO? assist, IMasterTables tables) =>
        assist is { friend_status: (int)Relation.None or (int)Relation.Followed, captain_card_info: var card }
        && int.TryParse(assist.id.Replace(USER_ID_PREFIX, ""), CultureInfo.InvariantCulture, out int user)
        && tables.CardMasterTable.FindById(card.card_id) != null
            ? new(
                user,
                new(
                    card.card_id,
                    assist.user_rank,
                    assist.user_name,
                    assist.last_login_at,
                    assist.message,
                    card.card_level,
                    card.image_type,
                    card.captain_skill_id,
                    card.captain_skill_level
                )
            )
            : null;

    /// <summary>Ends when the player has heard how it went.</summary>
    public async Task RequestFriendAdd(CancellationToken token)
    {
        var answer = await FriendProxy.Instance.FollowAdd(UserId, token, CallOptions.OwnErrors);
        if (answer.IsOk)
            await FollowResultDialog.Tell(
                "RESULT_FOLLOW_CONFIRM_DIALOG_SUCCESS_TITLE",
                Text("RESULT_FOLLOW_DIALOG_MSG_SUCCESS", Player.Name),
                token
            );
        else if (answer.Refusal is { } refusal)
            await FollowResultDialog.Tell(
                "RESULT_FOLLOW_CONFIRM_DIALOG_FAILED_TITLE",
                Refusals.TryGetValue(refusal.Code, out string? key) ? Text(key) : refusal.Message,
                token
            );
    }
}
