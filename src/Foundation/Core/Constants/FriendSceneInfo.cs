/*
 * Maps the modes, sort orders and error codes of the friend screens to text keys, and turns hidden
 * values into display text. A screen passes its FriendSceneState to TextsOf for its labels, while
 * a failed follow request is explained by looking up its code in FollowWarningText. RankText and
 * OrHidden cover the two ways a hidden value appears: a rank of 0 or less, and an empty text.
 */
namespace QV;

/// <summary>The states and texts of the friend screens.</summary>
public static class FriendSceneInfo
{
    public enum FriendSceneState
    {
        None,
        AddFollowList,
        FollowList,
        FollowerList,
        RemoveFollower,

        /// <summary>Players that the server recommends.</summary>
        FavoriteFriend,
        IdSearch,
    }

    public enum FriendListSortType
    {
        None,
        Rank,
        CaptainLevel,
        LastLogin,
    }

    /// <summary>The relation of another player to the user.</summary>
    [Flags]
    public enum FriendStatusState
    {
        /// <summary>
        /// As the value is 0, HasFlag(Other) is true for every relation; compare with == to find
        /// players without any link.
        /// </summary>
        Other = 0,

        /// <summary>The user follows the other player.</summary>
        Follow = 1,

        /// <summary>The other player follows the user.</summary>
        Follower = 2,
        /// <summary>
        /// 1 | 2 = 3, so a mutual friend also passes a flag test for Follow or Follower. Test for
        /// Mutual first when the cases must differ.
        /// </summary>
        Mutual = Follow | Follower,
    }

    /// <summary>
    /// These codes are the keys of FollowWarningText. A new code needs an entry there as well, or
    /// no text is found for it.
    /// </summary>
    public const int ALREADY_FOLLOW = 40102;
    public const int ALREADY_FOLLOWER = 40103;
    public const int MAX_FOLLOW = 40104;
    public const int MAX_FOLLOWER = 40105;
    public const int UNAUTHORIZED_FOLLOW = 40106;
    public const int MANAGER_ID_LIMIT = 10;
    public const string FRIEND_SORT_TYPE_KEY = "FriendSortType";
    public const string FRIEND_SORT_ISASCENDING_KEY = "FriendSortIsAsceneding";
    public const string PRIVATE_INFO = "FRIEND_PROFILE_PRIVATE_INFO";
    public const string FOLLOW_WARNING_DIALOG_TITLE = "FOLLOW_WORNING_DIALOG_TITLE";

    /// <summary>The text keys of one list mode.</summary>
    public sealed record ModeTexts(
        string BackButtonLabel,
        string FriendEmptyLabel,
        string FriendStateButtonText = "FOLLOW_ADD",
        string FriendFollowNumTitle = "LIST_COUNT_DISP_TITLE_FOLLOW"
    );

    /// <summary>
    /// Modes name only the texts that differ from the defaults of ModeTexts: FollowList replaces
    /// the button text but keeps the count title, while RemoveFollower replaces both.
    /// AddFollowList, None and unknown values share the last arm, so a new mode without its own arm
    /// silently shows the texts for adding friends.
    /// </summary>
    public static ModeTexts TextsOf(FriendSceneState mode) =>
        mode switch
        {
            FriendSceneState.FollowList => new("FOLLOW_LIST_SCENE_BUTTON", "FOLLOW_LIST_EMPTY", "FOLLOW_REMOVE"),
            FriendSceneState.FollowerList => new("FOLLOWER_LIST_SCENE_BUTTON", "FOLLOWER_LIST_EMPTY"),
            FriendSceneState.RemoveFollower => new(
                "FOLLOWER_REMOVE_SCENE_BUTTON",
                "FOLLOWER_LIST_EMPTY",
                "FOLLOWER_REMOVE",
                "LIST_COUNT_DISP_TITLE_FOLLOWER"
            ),
            FriendSceneState.FavoriteFriend => new("RECOMMEND_LIST_BACK_BUTTON", "RECOMMENT_LIST_EMPTY"),
            FriendSceneState.IdSearch => new("ID_SEARCH_BACK_BUTTON", "ID_SEARCH_EMPTY"),
            _ => new("FOLLOW_ADD_SCENE_BUTTON", "ADD_FRIEND"),
        };

    /// <summary>
    /// None has no entry, so indexing with it throws KeyNotFoundException; use TryGetValue where no
    /// order may be chosen.
    /// </summary>
    public static readonly IReadOnlyDictionary<FriendListSortType, string> FriendSortTypeDictionary = new Dictionary<
        FriendListSortType,
        string
    >
    {
        [FriendListSortType.Rank] = "FRIEND_LIST_SORT_RANK",
        [FriendListSortType.CaptainLevel] = "FRIEND_LIST_SORT_CAPTAIN_LEVEL",
        [FriendListSortType.LastLogin] = "FRIEND_LIST_SORT_LAST_LOGIN_TIME",
    };

    /// <summary>
    /// Keys are long, and the int constants widen to it without a cast. Codes outside these five
    /// are absent, so look up with TryGetValue.
    /// </summary>
    public static readonly IReadOnlyDictionary<long, string> FollowWarningText = new Dictionary<long, string>
    {
        [ALREADY_FOLLOW] = "FOLLOW_DIALOG_MSG_ALREADY_FOLLOW",
        [ALREADY_FOLLOWER] = "FOLLOW_DIALOG_MSG_ALREADY_FOLLOWER",
        [MAX_FOLLOW] = "FOLLOW_FRIEND_DIALOG_MSG_FOLLOW_LIMIT",
        [MAX_FOLLOWER] = "FOLLOW_DIALOG_MSG_FOLLOW_MAX",
        [UNAUTHORIZED_FOLLOW] = "FOLLOW_DIALOG_MSG_UNAUTHORIZED_FOLLOW",
    };

    /// <summary>Shown in a list for a rank that a player has hidden.</summary>
    const string Hidden = "--";

    /// <summary>The server sends 0 for a hidden rank.</summary>
    public static string RankText(int rank) => rank > 0 ? $"{rank}" : Hidden;

    /// <summary>
    /// Only an exactly empty text is replaced; null and blanks come back unchanged. TextManager is
    /// asked only in the empty case.
    /// </summary>
    public static string OrHidden(string text) => text == "" ? TextManager.Instance.GetText("OPEN_SETTING_DIALOG_SETTING_NOT_OPEN") : text;
}
