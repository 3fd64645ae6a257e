/*
 * Holds invented result values without any logic: single numbers for rank, league and friend
 * points, and three lists whose rows join an id to an amount, all read by ResultPartsTest.
 */
namespace QV.MatchResultTest;

/// <summary>The values of an invented result, for the developers' scenes.</summary>
public sealed record MatchResultParam(
    int user_rank,
    int user_rank_exp,
    int league_class_id,
    int league_point,
    int friend_point,
    IReadOnlyList<UserItem> gain_items,
    IReadOnlyList<UserSchoolStoryPoint> school_story_point,
    IReadOnlyList<UserCardReliability> card_reliability
);

public sealed record UserItem(int id, int num);

public sealed record UserSchoolStoryPoint(int id, int point);

public sealed record UserCardReliability(int id, int reliability);
