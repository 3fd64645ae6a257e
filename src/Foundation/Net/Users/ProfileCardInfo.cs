/*
 * Turns the two forms of a profile card and its owner, the client's own row objects and the friend
 * records, into the same two immutable records, so that their users need not know the source. Each
 * Of overload maps one form, and ToRequest goes the other way for the part of the card that it
 * sends. The records are copies: a later update of the row does not reach a record that was
 * already made.
 */
using System.Globalization;

namespace QV.Proxy;

/// <summary>The contents and the design of a profile card, of the player or of another one.</summary>
public sealed record ProfileCardInfo
{
    public int LayoutType { get; init; }

    /// <summary>The item with the card's background picture; 0 for none.</summary>
    public int ManagerCardBgId { get; init; }
    public string Comment { get; init; } = "";
    public bool IsShowRank { get; init; }
    public bool IsShowClassId { get; init; }
    public bool IsShowComment { get; init; }
    public bool IsShowManagerId { get; init; }
    public bool IsShowTitle { get; init; }
    public bool IsShowChara { get; init; }

    /// <summary>Whether the block with all these values is visible.</summary>
    public bool IsShowProfile { get; init; }

    /// <summary>
    /// A switch is on only for exactly 1, so 0 and the -1 of a number that was not sent both give
    /// false.
    /// </summary>
    public static ProfileCardInfo Of(UProfileCardDO card) =>
        new()
        {
            LayoutType = card.ProfileLayoutType,
            ManagerCardBgId = card.BackgroundId,
            Comment = card.Comment ?? "",
            IsShowRank = card.IsShowRank == 1,
            IsShowClassId = card.IsShowClassId == 1,
            IsShowComment = card.IsShowComment == 1,
            IsShowManagerId = card.IsShowManagerId == 1,
            IsShowTitle = card.IsShowTitle == 1,
            IsShowChara = card.IsShowCharacter == 1,
            IsShowProfile = card.IsShowProfile == 1,
        };

    /// <summary>
    /// Must stay in step with the other overload: a property set in only one of them would silently
    /// keep its default for the other kind of card.
    /// </summary>
    public static ProfileCardInfo Of(FriendProfileCard card) =>
        new()
        {
            LayoutType = card.profile_layout_type,
            ManagerCardBgId = card.background_id,
            Comment = card.comment ?? "",
            IsShowRank = card.is_show_rank == 1,
            IsShowClassId = card.is_show_class_id == 1,
            IsShowComment = card.is_show_comment == 1,
            IsShowManagerId = card.is_show_manager_id == 1,
            IsShowTitle = card.is_show_title == 1,
            IsShowChara = card.is_show_character == 1,
            IsShowProfile = card.is_show_profile == 1,
        };

    /// <summary>The request for the profile's values. Background, comment and the visibility of the block have their own requests.</summary>
    public ProfileCardProfileEditRequestVO ToRequest()
    {
        // Reverses the tests for 1 in Of. A switch that was read from -1 is therefore sent as 0.
        static int Flag(bool isOn) => isOn ? 1 : 0;
        return new()
        {
            layout_type = LayoutType,
            is_show_rank = Flag(IsShowRank),
            is_show_class_id = Flag(IsShowClassId),
            is_show_comment = Flag(IsShowComment),
            is_show_manager_id = Flag(IsShowManagerId),
            is_show_title = Flag(IsShowTitle),
            is_show_character = Flag(IsShowChara),
        };
    }
}

/// <summary>The player to whom a profile card belongs.</summary>
public sealed record ProfileUserInfo(
    string Name,
    string Rank,
    string ManagerId,
    int LeagueClassId,
    int UserTitleLabelId,
    int UserTitleLabelNumber,
    int UserTitleTrophyId
)
{
    /// <summary>
    /// The arguments go by position and the last four are all numbers, so the compiler would not
    /// notice two of them being swapped.
    /// </summary>
    public static ProfileUserInfo Of(UUserDO user) =>
        new(
            user.Name ?? "",
            Digits(user.Rank),
            Digits(user.ManagerId),
            user.LeagueClassId,
            user.LabelTitleId,
            user.LabelTitleNumber,
            user.TrophyTitleId
        );

    public static ProfileUserInfo Of(FriendUserProfile user) =>
        new(
            user.name ?? "",
            Digits(user.rank),
            Digits(user.manager_id),
            user.league_class_id,
            user.label_title_id,
            user.label_title_number,
            user.trophy_title_id
        );

    /// <summary>
    /// Takes a long so that both int and long values fit. The result has no group separators:
    /// 1234567 stays 1234567.
    /// </summary>
    static string Digits(long number) => number.ToString(CultureInfo.InvariantCulture);
}
